import { $gameMap } from '../../../../src/engine/model/game.ts'

/** A stretch of floor where nobody should stand. */
export type Danger = readonly [left: number, right: number]

export const around = (x: number, half: number): Danger => [x - half, x + half]

export const isIn = (x: number, dangers: readonly Danger[]) =>
  dangers.some(([left, right]) => x > left && x < right)

/** `blocked`: somebody stands there, whom nobody gets past. Of two places as near, the one on the way to `goal`. */
export function nearestSafe(
  x: number,
  dangers: readonly Danger[],
  blocked = Number.NaN,
  goal = Number.NEGATIVE_INFINITY,
): number {
  const side = goal > x ? 1 : -1
  for (let way = 10; way < 1000; way += 10)
    for (const place of [x + way * side, x - way * side]) {
      const isPast = (place - blocked) * (x - blocked) < 0
      if (place > 60 && place < $gameMap.pixelWidth() - 60 && !isPast && !isIn(place, dangers)) return place
    }
  return x
}
