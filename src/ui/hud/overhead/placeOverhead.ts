import type { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { $gameMap, $gamePlayer } from '../../../model/globals.ts'

const signHeight = 36

/** Puts a sprite some pixels above a character's hit box; below it, for whom it would be in the way there. */
export function placeOverhead(sprite: Sprite, character: Game_CharacterBase, distance: number): void {
  const { t, b } = character.hitOffsets()
  const away = character.isReverseBarUpToDown()
    ? b + distance
    : -t - distance - (character === $gamePlayer ? heightOfSigns() : 0)
  sprite.position.set(character.px - $gameMap.displayLeft(), character.py - $gameMap.displayTop() + away)
}

/** What tells the heroine which key does something here hangs over her, too. */
const heightOfSigns = () =>
  [$gamePlayer.interactSign(), $gamePlayer.interactSignDown()].filter(sign => sign !== '').length * signHeight
