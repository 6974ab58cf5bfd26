import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { openBubbles } from './openBubbles.ts'

/** Half as wide as a sign over the heroine that tells which key does something here. */
export const signHalf = 55
const sameHeight = 40
/** So close to the box hangs the lowest of what is put over it. */
const lowest = 24
/** Words that rise over the heroine's head: half as wide, and how far over it they end. */
const tip = { half: 64, top: 76 } as const
/** About half as wide as what is put over a character, and as high. */
const small = { half: 40, height: 20 } as const

/** Puts a sprite some pixels above a character's hit box; below it, where it would be in the way of words. */
export function placeOverhead(sprite: Sprite, character: Game_CharacterBase, distance: number): void {
  const { t, b } = character.hitOffsets()
  const [x, y] = [character.px - $gameMap.displayLeft(), character.py - $gameMap.displayTop()]
  const above = y - t - distance - heightOfSigns(character)
  const isBelow = character.isReverseBarUpToDown() || isOnWords(x, above)
  sprite.position.set(x, isBelow ? y + b + distance : above)
}

function isOnWords(x: number, y: number): boolean {
  return [...openBubbles.values()].some(
    ({ left, top, right, bottom }) =>
      left < x + small.half && right > x - small.half && top < y && bottom > y - small.height,
  )
}

/** How much higher than usual something small must hang to keep clear of the signs. */
function heightOfSigns(character: Game_CharacterBase): number {
  const higher = $gamePlayer.py - character.py
  const isBeside = Math.abs(character.px - $gamePlayer.px) < signHalf && Math.abs(higher) < sameHeight
  return isBeside ? Math.max(0, $gamePlayer.signsReach() - higher - character.hitOffsetT() - lowest) : 0
}

/** How much higher a speech bubble must hang, half so wide and with its lower edge there, to hide no sign and no tip. */
export function liftOverWords(x: number, bottom: number, half: number, height: number): number {
  const { px, py } = $gamePlayer
  const distance = Math.abs(x - px)
  const head = py - $gamePlayer.hitOffsetT()
  const signs = distance < half + signHalf ? $gamePlayer.signsReach() : 0
  const hasTip = distance < half + tip.half && $gamePlayer.nextPlayerFloatingTips() !== undefined
  const top = Math.min(signs > 0 ? py - signs : head, hasTip ? head - tip.top : head)
  return top < head && bottom > top && bottom - height < head ? bottom - top : 0
}
