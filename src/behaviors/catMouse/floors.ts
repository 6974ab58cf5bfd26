import { $gameMap } from '../../engine/model/game.ts'

const apart = 288
const topmost = { y: 364, floor: 6 } as const

/** Counted from the lowest. */
export function calcChaskoFloor(y: number): number {
  if (y <= topmost.y) return topmost.floor
  return Math.trunc(($gameMap.height() * $gameMap.tileHeight() - (y - 6)) / apart)
}
