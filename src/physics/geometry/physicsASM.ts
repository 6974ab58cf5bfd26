/**
 * Tests of boxes, convex polygons, points and segments, without garbage: shapes lie in a shared buffer as x0, y0, x1,
 * y1 ..., each addressed by the index of its first number and the index behind its last. Every test may overwrite the
 * buffer, so write the shapes right before you ask. Points may turn either way; polygons own their edges.
 */
export const physicsASMHeap64 = new Float64Array(8192)

const heap = physicsASMHeap64

/** Boxes reach from an anchor to the left, top, right and bottom. The right and the bottom edge are outside. */
export function isRectOutBound(
  x1: number,
  y1: number,
  l1: number,
  t1: number,
  r1: number,
  b1: number,
  x2: number,
  y2: number,
  l2: number,
  t2: number,
  r2: number,
  b2: number,
): boolean {
  return x1 + r1 <= x2 - l2 || x2 + r2 <= x1 - l1 || y1 + b1 <= y2 - t2 || y2 + b2 <= y1 - t1
}

export function isConvexPolygonIntersect(s1: number, e1: number, s2: number, e2: number): boolean {
  // Boxes first: it is quick, and polygons that lie flat on one line have no edge that parts them along it.
  if (isApart(s1, e1, s2, e2, 1, 0) || isApart(s1, e1, s2, e2, 0, 1)) return false
  return !hasPartingEdge(s1, e1, s1, e1, s2, e2) && !hasPartingEdge(s2, e2, s1, e1, s2, e2)
}

function hasPartingEdge(s: number, e: number, s1: number, e1: number, s2: number, e2: number): boolean {
  let x = heap[e - 2]!
  let y = heap[e - 1]!
  for (let i = s; i < e; i += 2) {
    const nextX = heap[i]!
    const nextY = heap[i + 1]!
    if (nextX !== x && nextY !== y && isApart(s1, e1, s2, e2, nextY - y, x - nextX)) return true
    x = nextX
    y = nextY
  }
  return false
}

/** Whether the shadows that two polygons throw on the line along (x, y) leave a gap. */
function isApart(s1: number, e1: number, s2: number, e2: number, x: number, y: number): boolean {
  let min1 = Infinity
  let max1 = -Infinity
  for (let i = s1; i < e1; i += 2) {
    const at = heap[i]! * x + heap[i + 1]! * y
    if (at < min1) min1 = at
    if (at > max1) max1 = at
  }
  let min2 = Infinity
  let max2 = -Infinity
  for (let i = s2; i < e2; i += 2) {
    const at = heap[i]! * x + heap[i + 1]! * y
    if (at < min2) min2 = at
    if (at > max2) max2 = at
  }
  return max1 < min2 || max2 < min1
}

export function isPointInConvexPolygon(x: number, y: number, s: number, e: number): boolean {
  const behind = e
  heap[behind] = x
  heap[behind + 1] = y
  return isConvexPolygonIntersect(s, e, behind, behind + 2)
}

export function isSegmentIntersect(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  x3: number,
  y3: number,
  x4: number,
  y4: number,
): boolean {
  if (Math.max(x1, x2) < Math.min(x3, x4) || Math.max(x3, x4) < Math.min(x1, x2)) return false
  if (Math.max(y1, y2) < Math.min(y3, y4) || Math.max(y3, y4) < Math.min(y1, y2)) return false
  return (
    side(x1, y1, x2, y2, x3, y3) * side(x1, y1, x2, y2, x4, y4) <= 0 &&
    side(x3, y3, x4, y4, x1, y1) * side(x3, y3, x4, y4, x2, y2) <= 0
  )
}

/** Above 0 on one side of the line through two points, below 0 on the other, 0 on it. */
function side(x1: number, y1: number, x2: number, y2: number, x: number, y: number): number {
  return (x2 - x1) * (y - y1) - (y2 - y1) * (x - x1)
}
