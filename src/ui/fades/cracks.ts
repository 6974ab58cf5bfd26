import type { Point } from './openings.ts'

interface BorderPoint extends Point {
  /** 0 top, 1 right, 2 bottom, 3 left. A corner still belongs to the edge before it. */
  edgeState: number
}

/** Where one comes to after so many pixels along the border, clockwise from the top left corner. */
export function edgeLengthToPoint(width: number, height: number, length: number): BorderPoint {
  if (length > 2 * width + height) return { x: 0, y: 2 * (width + height) - length, edgeState: 3 }
  if (length > width + height) return { x: 2 * width + height - length, y: height, edgeState: 2 }
  if (length > width) return { x: width, y: length - width, edgeState: 1 }
  return { x: length, y: 0, edgeState: 0 }
}

/** So many points spread evenly along the border, and its corners. */
export function breakPoints(width: number, height: number, count: number): Point[] {
  /** At which each edge begins. */
  const corners = [
    { x: 0, y: 0 },
    { x: width, y: 0 },
    { x: width, y: height },
    { x: 0, y: height },
  ]
  const points: Point[] = []
  let edge = 0
  for (let i = 0; i < count; i++) {
    const { x, y, edgeState } = edgeLengthToPoint(width, height, (i * 2 * (width + height)) / count)
    while (edge < edgeState) points.push(corners[++edge]!)
    points.push({ x, y })
  }
  return points
}

const between = (a: Point, b: Point): Point => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 })

/** The pieces of a pane: a ring of triangles around the centre, and one of quadrilaterals around those. */
export function shatter(border: readonly Point[], centre: Point): Point[][] {
  return border.flatMap((point, i) => {
    const next = border[(i + 1) % border.length]!
    const [near, nextNear] = [between(centre, point), between(centre, next)]
    return [
      [centre, near, nextNear],
      [point, next, nextNear, near],
    ]
  })
}
