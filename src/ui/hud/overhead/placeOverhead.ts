import { $gameMap, $gamePlayer, $gameVozi } from '../../../engine/model/game.ts'
import type { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'

/** Half as wide as a sign over the heroine that tells which key does something here. */
export const signHalf = 55
const sameHeight = 40
/** So close to the box hangs the lowest of what is put over it. */
const lowest = 24
/** Words that rise over the heroine's head: half as wide, and how far over it they end. */
const tip = { half: 120, top: 110 } as const
/** Half as wide as a speech bubble, and how far from the speaker's feet something may be under it. */
const speech = { half: 200, height: 130 } as const

/** Puts a sprite some pixels above a character's hit box; below it, for whom it would be in the way there. */
export function placeOverhead(sprite: Sprite, character: Game_CharacterBase, distance: number): void {
  const { t, b } = character.hitOffsets()
  const isBelow = character.isReverseBarUpToDown() || isUnderSpeech(character)
  const away = isBelow ? b + distance : -t - distance - heightOfSigns(character)
  sprite.position.set(character.px - $gameMap.displayLeft(), character.py - $gameMap.displayTop() + away)
}

/** Whether the heroine or her companion says something there. */
function isUnderSpeech({ px, py }: Game_CharacterBase): boolean {
  return [$gamePlayer, $gameVozi].some(
    speaker =>
      Math.abs(px - speaker.px) < speech.half &&
      Math.abs(py - speaker.py) < speech.height &&
      !speaker.isRemove() &&
      speaker.floatMessage() !== '',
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
