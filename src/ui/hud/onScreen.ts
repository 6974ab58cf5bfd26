import type { Point } from '../../core/UtilsGeometry.ts'
import { $gameMap } from '../../engine/model/game.ts'

/** Where a point of the map is seen, for whatever lies over the map and isn't zoomed with it. */
export function onScreen(x: number, y: number): Point {
  const scale = $gameMap.scale()
  return {
    x: Math.round((x - $gameMap.displayLeft()) * scale),
    y: Math.round((y - $gameMap.displayTop()) * scale),
  }
}
