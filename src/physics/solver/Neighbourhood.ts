import type { HitList } from './HitList.ts'
import type { Hull } from './Hull.ts'
import { LastingOrder } from './LastingOrder.ts'

/** Pixels that a body may be moved beside its own way, around corners and up slopes, before it meets new neighbours. */
const margin = 8

/**
 * All bodies of one step. Each knows at once who can get near it, and most bodies are alone: so the many questions of a
 * sweep cost next to nothing.
 */
export class Neighbourhood {
  private hulls: readonly Hull[] = []
  private readonly fromLeft = new LastingOrder()
  private order: Int32Array = new Int32Array(0)
  /** The reaches in that order, side by side: x1, y1, x2, y2. */
  private reaches = new Int32Array(0)
  private latestRank = 0

  begin(hulls: readonly Hull[]): void {
    this.hulls = hulls
    this.latestRank = 0
  }

  /** The hull stands where its step begins, and has its full speed. */
  join(hull: Hull): void {
    hull.neighbours.count = 0
    hull.isThere = true
    hull.rank = this.latestRank++
    reachOut(hull, margin + 2 * Math.ceil(Math.max(Math.abs(hull.fullX), Math.abs(hull.fullY))))
  }

  /** Also from one place to another: whoever is added again is found last. */
  add(hull: Hull): void {
    hull.isThere = true
    hull.rank = this.latestRank++
    if (isOutOfReach(hull)) this.moveFar(hull)
  }

  remove(hull: Hull): void {
    hull.isThere = false
  }

  /** Adds to the hits whatever stops the body at its tentative place, in the order of a grid. */
  find(body: Hull, hits: HitList, enough = Infinity): void {
    if (isOutOfReach(body)) this.moveFar(body)
    const { count, hulls } = body.neighbours
    if (count > 0) hits.gather(body, hulls, count, enough)
  }

  private sortFromLeft(): void {
    const { hulls, fromLeft } = this
    const count = hulls.length
    fromLeft.makeRoom(count)
    if (this.reaches.length < 4 * count) this.reaches = new Int32Array(8 * count)
    for (let i = 0; i < count; i++) fromLeft.keys[i] = hulls[i]!.reachX1
    this.order = fromLeft.sort(count)
    const { order, reaches } = this
    for (let i = 0; i < count; i++) {
      const hull = hulls[order[i]!]!
      reaches[4 * i] = hull.reachX1
      reaches[4 * i + 1] = hull.reachY1
      reaches[4 * i + 2] = hull.reachX2
      reaches[4 * i + 3] = hull.reachY2
    }
  }

  /** After everybody has joined. */
  introduce(): void {
    this.sortFromLeft()
    const { hulls, order, reaches } = this
    const end = 4 * hulls.length
    for (let a = 0; a < end; a += 4) {
      const y1 = reaches[a + 1]!
      const x2 = reaches[a + 2]!
      const y2 = reaches[a + 3]!
      for (let b = a + 4; b < end && reaches[b]! < x2; b += 4)
        if (reaches[b + 1]! < y2 && reaches[b + 3]! > y1) meet(hulls[order[a >> 2]!]!, hulls[order[b >> 2]!]!)
    }
  }

  /** Somebody was pushed far from its way. */
  private moveFar(hull: Hull): void {
    reachOut(hull, margin)
    for (const other of this.hulls)
      if (other !== hull && !hull.neighbours.includes(other) && reachEachOther(hull, other)) meet(hull, other)
  }
}

function reachOut(hull: Hull, distance: number): void {
  hull.reachX1 = hull.x1 - distance
  hull.reachY1 = hull.y1 - distance
  hull.reachX2 = hull.x2 + distance
  hull.reachY2 = hull.y2 + distance
}

function isOutOfReach(hull: Hull): boolean {
  return hull.x1 < hull.reachX1 || hull.x2 > hull.reachX2 || hull.y1 < hull.reachY1 || hull.y2 > hull.reachY2
}

function reachEachOther(a: Hull, b: Hull): boolean {
  return a.reachX1 < b.reachX2 && b.reachX1 < a.reachX2 && a.reachY1 < b.reachY2 && b.reachY1 < a.reachY2
}

function meet(a: Hull, b: Hull): void {
  a.neighbours.add(b)
  b.neighbours.add(a)
}
