import { $gameMap, $gamePlayer } from '../../model/globals.ts'
import { isRectOutBound } from '../../physics/geometry/physicsASM.ts'

/** Whether the heroine stands behind a box that starts at the upper edge of the screen. */
export function isUnder(x: number, width: number, height: number): boolean {
  const { l, t, r, b } = $gamePlayer.hitOffsets()
  const left = $gamePlayer.px - $gameMap.displayLeft()
  const top = $gamePlayer.py - $gameMap.displayTop()
  return !isRectOutBound(left, top, l, t, r, b, x, 0, 0, 0, width, height)
}
