import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/** Whoever fights the heroine often keeps to the half of the room where she isn't. */
export const isPlayerRight = () => $gamePlayer.px > $gameMap.centerX()

export const faceMiddle = (who: Game_CharacterBase) =>
  who.setDirection(who.px > $gameMap.centerX() ? Direction.left : Direction.right)
