import { $gamePlayer } from '../../engine/model/game.ts'
import { isRectOutBound } from '../../physics/geometry/physicsASM.ts'
import { onScreen } from './onScreen.ts'

/** Whether the heroine stands behind a box that starts at the upper edge of the screen. */
export function isUnder(x: number, width: number, height: number): boolean {
  const { px, py } = $gamePlayer
  const { l, t, r, b } = $gamePlayer.hitOffsets()
  const body = onScreen(px, py)
  const from = onScreen(px - l, py - t)
  const to = onScreen(px + r, py + b)
  const [left, top, right, bottom] = [body.x - from.x, body.y - from.y, to.x - body.x, to.y - body.y]
  return !isRectOutBound(body.x, body.y, left, top, right, bottom, x, 0, 0, 0, width, height)
}
