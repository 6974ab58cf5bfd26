import type { Point } from '../../core/UtilsGeometry.ts'

/** The slanted edges of a convex polygon, each as x, y, limit: all points of the polygon have x * px + y * py <= limit. */
export const noSlants = new Float64Array(0)

const numbers = 3

/** As steep as this, a slope is a wall. */
export const steepestSlope = 2

export function slantsOf(points: readonly Point[], facing: number): Float64Array {
  const slants: number[] = []
  let last = points[points.length - 1]!
  for (const point of points) {
    if (point.x !== last.x && point.y !== last.y) {
      const x = point.y - last.y
      const y = (last.x - point.x) * facing
      const at = points.map(other => x * other.x * facing + y * other.y)
      const edge = x * point.x * facing + y * point.y
      // The points may turn either way, so the polygon may lie on either side of its edge.
      if (edge >= Math.max(...at)) slants.push(x, y, edge)
      else slants.push(-x, -y, -Math.min(...at))
    }
    last = point
  }
  return Float64Array.from(slants)
}

/** Whether an edge parts a box from the polygon. Both own their edges; the corners are relative to the polygon. */
export function isBoxBeyondSlant(
  slants: Float64Array,
  x1: number,
  y1: number,
  x2: number,
  y2: number,
): boolean {
  for (let i = 0; i < slants.length; i += numbers) {
    const x = slants[i]!
    const y = slants[i + 1]!
    if (x * (x > 0 ? x1 : x2) + y * (y > 0 ? y1 : y2) > slants[i + 2]!) return true
  }
  return false
}

/** Whole pixels that the steepest slope among them rises within one. Walls don't count. */
export function riseOf(slants: Float64Array): number {
  let rise = 1
  for (let i = 0; i < slants.length; i += numbers) {
    const gradient = Math.abs(slants[i]! / slants[i + 1]!)
    if (gradient < steepestSlope) rise = Math.max(rise, Math.ceil(gradient))
  }
  return rise
}
