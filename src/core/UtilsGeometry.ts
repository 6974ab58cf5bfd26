import { round } from './UtilsNumbers.ts'

export interface Point {
  x: number
  y: number
}

export interface Bounds {
  minX: number
  minY: number
  maxX: number
  maxY: number
}

export function verticesBound(points: readonly Point[]): Bounds {
  const bounds = { minX: Infinity, minY: Infinity, maxX: -Infinity, maxY: -Infinity }
  for (const { x, y } of points) {
    bounds.minX = Math.min(bounds.minX, x)
    bounds.minY = Math.min(bounds.minY, y)
    bounds.maxX = Math.max(bounds.maxX, x)
    bounds.maxY = Math.max(bounds.maxY, y)
  }
  return bounds
}

/** Whether four points stand on the corners of their bounds. */
export function isVerticesRect(points: readonly Point[], bounds: Bounds): boolean {
  if (points.length !== 4) return false
  const { minX, minY, maxX, maxY } = bounds
  return points.every(({ x, y }) => (x === minX || x === maxX) && (y === minY || y === maxY))
}

/** Direction of a vector: 0 points up, and the angle grows clockwise, from above -PI/2 up to 3/2 PI. */
export function rotationDXDY(x: number, y: number): number {
  if (y === 0) return x === 0 ? 0 : x > 0 ? Math.PI / 2 : 1.5 * Math.PI
  if (x === 0) return y > 0 ? Math.PI : 0
  const angle = Math.atan(-x / y)
  return y < 0 ? angle : Math.PI + angle
}

/** The points of a polygon with n corners around (0, 0), in whole pixels, with an edge at the top. */
export function makeRegularPolygon(r: number, n: number, expandX = 1, expandY = 1): Point[] {
  return Array.from({ length: n }, (_, i) => {
    const angle = (2 * Math.PI * i) / n + Math.PI / n
    return { x: round(r * Math.sin(angle) * expandX), y: round(-r * Math.cos(angle) * expandY) }
  })
}
