import type { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { $gameMap, $gamePlayer } from '../../../model/globals.ts'

/** Half as wide as a sign over the heroine that tells which key does something here. */
const signHalf = 55
const sameHeight = 40
/** So close to the box hangs the lowest of what is put over it. */
const lowest = 24

/** Puts a sprite some pixels above a character's hit box; below it, for whom it would be in the way there. */
export function placeOverhead(sprite: Sprite, character: Game_CharacterBase, distance: number): void {
  const { t, b } = character.hitOffsets()
  const away = character.isReverseBarUpToDown()
    ? b + distance
    : -t - distance - heightOfSigns(character, 0, lowest)
  sprite.position.set(character.px - $gameMap.displayLeft(), character.py - $gameMap.displayTop() + away)
}

/** How much higher something so wide, and usually so far above the box, must hang to keep clear of the signs. */
export function heightOfSigns(character: Game_CharacterBase, half: number, usual: number): number {
  const higher = $gamePlayer.py - character.py
  const isBeside = Math.abs(character.px - $gamePlayer.px) < half + signHalf && Math.abs(higher) < sameHeight
  return isBeside ? Math.max(0, $gamePlayer.signsReach() - higher - character.hitOffsetT() - usual) : 0
}
