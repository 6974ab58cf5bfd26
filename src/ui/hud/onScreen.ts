import type { Point } from '../../core/UtilsGeometry.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { view } from '../../engine/model/ports.ts'

/** Where a point of the map is seen, for whatever lies over the map and isn't zoomed with it. */
export function onScreen(x: number, y: number): Point {
  const scale = $gameMap.scale()
  return {
    x: Math.round((x - $gameMap.displayLeft()) * scale),
    y: Math.round((y - $gameMap.displayTop()) * scale),
  }
}

/** The nearest place where something that reaches so far to both sides isn't cut off by a side of the screen. */
export const betweenSides = (x: number, reach: number): number =>
  Math.min(Math.max(x, reach), view.width - reach)
