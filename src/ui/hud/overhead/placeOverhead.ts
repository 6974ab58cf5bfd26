import type { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { $gameMap, $gamePlayer } from '../../../model/globals.ts'

/** One of those over the heroine that tell which key does something here. */
const sign = { height: 36, half: 55 } as const

/** Puts a sprite some pixels above a character's hit box; below it, for whom it would be in the way there. */
export function placeOverhead(sprite: Sprite, character: Game_CharacterBase, distance: number): void {
  const { t, b } = character.hitOffsets()
  const away = character.isReverseBarUpToDown() ? b + distance : -t - distance - heightOfSigns(character, 0)
  sprite.position.set(character.px - $gameMap.displayLeft(), character.py - $gameMap.displayTop() + away)
}

/** How much higher something so wide must hang over a character to keep clear of the signs. */
export function heightOfSigns({ px, py }: Game_CharacterBase, half: number): number {
  const isBeside =
    Math.abs(px - $gamePlayer.px) < half + sign.half && Math.abs(py - $gamePlayer.py) < sign.height
  if (!isBeside) return 0
  const signs = [$gamePlayer.interactSign(), $gamePlayer.interactSignDown()].filter(text => text !== '')
  return signs.length * sign.height
}
