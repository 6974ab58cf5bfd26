import type { Point } from '../../core/UtilsGeometry.ts'
import type { BodyShape } from '../body/BodyState.ts'
import { isConvexPolygonIntersect, physicsASMHeap64 } from '../geometry/physicsASM.ts'
import { isBoxBeyondSlant, noSlants, slantsOf } from '../geometry/slants.ts'

/** The shape of a body at a place where it is tried: a box, or a polygon in its box. */
export class Outline {
  rx = 0
  ry = 0
  /** How far the box reaches from the anchor, as the body stands now. */
  left = 0
  top = 0
  right = 0
  bottom = 0
  /** Edges of the whole pixels that the box touches at (rx, ry). Small integers, so that comparing them costs nothing. */
  x1 = 0
  y1 = 0
  x2 = 0
  y2 = 0
  isBox = true
  points: readonly Point[] | null = null
  /** -1: the points are mirrored. */
  facing = 1
  slants: Float64Array = noSlants
  upsideDown = false

  /** Which way its head is: -1 up the screen, 1 down. */
  get up(): number {
    return this.upsideDown ? 1 : -1
  }

  readShape(state: BodyShape): void {
    const mirrored = state._mirrorLR
    const upsideDown = state._invertMode
    // The box of a polygon reaches a pixel past its last point on the right, whichever way the body looks.
    const ownEdge = state.vertices ? 1 : 0
    this.left = mirrored ? state._hitOffsetR - ownEdge : state._hitOffsetL
    this.right = mirrored ? state._hitOffsetL + ownEdge : state._hitOffsetR
    this.top = upsideDown ? state._hitOffsetB : state._hitOffsetT
    this.bottom = upsideDown ? state._hitOffsetT : state._hitOffsetB
    this.upsideDown = upsideDown
    this.isBox = state._isFastRect
    this.readPoints(state.vertices, mirrored ? -1 : 1)
  }

  readPoints(points: readonly Point[] | null, facing: number): void {
    if (points === this.points && (facing === this.facing || !points)) return
    this.points = points
    this.facing = facing
    this.slants = points ? slantsOf(points, facing) : noSlants
  }

  cacheEdges(): void {
    this.x1 = Math.floor(this.rx - this.left) | 0
    this.y1 = Math.floor(this.ry - this.top) | 0
    this.x2 = Math.ceil(this.rx + this.right) | 0
    this.y2 = Math.ceil(this.ry + this.bottom) | 0
  }

  /** Tries a place. */
  place(rx: number, ry: number): void {
    this.rx = rx
    this.ry = ry
    this.cacheEdges()
  }

  overlapsFrom(x: number, y: number, other: Outline): boolean {
    if (x + this.right <= other.rx - other.left || other.rx + other.right <= x - this.left) return false
    if (y + this.bottom <= other.ry - other.top || other.ry + other.bottom <= y - this.top) return false
    if (this.isBox && other.isBox) return true
    if (!this.points && !other.upsideDown) return this.overlapsSlants(x, y, other)
    const end = this.writeShape(x, y, 0)
    return isConvexPolygonIntersect(0, end, end, other.writeShape(other.rx, other.ry, end))
  }

  /** A box and a polygon whose boxes overlap: only the slanted edges can still keep them apart. */
  overlapsSlants(x: number, y: number, polygon: Outline): boolean {
    const x1 = x - this.left - polygon.rx
    const y1 = y - this.top - polygon.ry
    const x2 = x + this.right - 1 - polygon.rx
    const y2 = y + this.bottom - 1 - polygon.ry
    // Polygons own their edges, boxes don't: that matters where a box has half pixels.
    if (x2 < -polygon.left || x1 > polygon.right - 1) return false
    if (y2 < -polygon.top || y1 > polygon.bottom - 1) return false
    return !isBoxBeyondSlant(polygon.slants, x1, y1, x2, y2)
  }

  /** Writes the shape into the geometry buffer and answers the index behind it. */
  writeShape(x: number, y: number, offset: number): number {
    const heap = physicsASMHeap64
    const points = this.points
    if (points) {
      for (let i = 0; i < points.length; i++) {
        heap[offset++] = points[i]!.x * this.facing + x
        heap[offset++] = points[i]!.y + y
      }
      return offset
    }
    heap[offset] = heap[offset + 6] = x - this.left
    heap[offset + 1] = heap[offset + 3] = y - this.top
    heap[offset + 2] = heap[offset + 4] = x + this.right - 1
    heap[offset + 5] = heap[offset + 7] = y + this.bottom - 1
    return offset + 8
  }
}
