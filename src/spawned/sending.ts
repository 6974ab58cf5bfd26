import { $gameMap } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'

/** Hands it over to the map at a place. */
export function send(made: Game_CharacterBase, x: number, y: number): void {
  made.placeAt(x, y)
  $gameMap.createCharacter(made)
}

export const sendFromMiddle = (made: Game_CharacterBase, user: Game_CharacterBase) =>
  send(made, user.physicsCenterX(), user.physicsCenterY())

/** Whoever loses his footing when somebody comes down with a crash. */
export const othersOnTheGround = (user: Game_CharacterBase) =>
  $gameMap._physicsDynamicObject.filter(
    other => other !== user && other.battleObject() && other.isGrounding(),
  )
