import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Hull } from '../solver/Hull.ts'

const pieces: Hull[] = []

/**
 * Pixels from the middle of the feet down to the ground. A body rests on a slope with one corner of its box; its picture
 * has to stand on the slope all the same.
 */
export function gapOverSlope(character: Game_CharacterBase): number {
  if (!character._groundHitObj?.terrain || character.vertices || character._invertMode) return 0
  const { px, py } = character
  const left = character.hitOffsetL()
  const right = character.hitOffsetR()
  const farthest = left + right
  $gameMap._terrain.collect(px - left, py, px + right, py + farthest, pieces)
  if (pieces.every(piece => piece.isBox)) return 0
  let gap = farthest
  for (const piece of pieces) gap = Math.min(gap, Math.max(0, topAt(piece, px) - py))
  return gap < farthest ? gap : 0
}

/** Where the ground's surface lies in a column; nowhere is infinitely deep. */
function topAt({ points, isBox, facing, rx, ry, x1, x2, y1 }: Hull, x: number): number {
  if (x < x1 || x >= x2) return Infinity
  if (isBox || !points) return y1
  let top = Infinity
  points.forEach((from, i) => {
    const to = points[(i + 1) % points.length]!
    const share = (x - rx - from.x * facing) / ((to.x - from.x) * facing)
    if (share >= 0 && share <= 1) top = Math.min(top, ry + from.y + (to.y - from.y) * share)
  })
  return top
}
