import type { Hull } from './Hull.ts'
import { cellOf } from './HullGrid.ts'

/** Hulls in the order of finding. Made once and filled again and again: an array that empties starts anew. */
export class HitList {
  count = 0
  readonly hulls: Hull[] = []

  add(hull: Hull): void {
    this.hulls[this.count++] = hull
  }

  /** Keeps the hits from `first` on in the order in which a grid finds them. */
  insert(hull: Hull, first: number, body: Hull): void {
    const { hulls } = this
    let place = this.count++
    for (; place > first && isFoundBefore(hull, hulls[place - 1]!, body); place--)
      hulls[place] = hulls[place - 1]!
    hulls[place] = hull
  }

  includes(hull: Hull): boolean {
    for (let i = 0; i < this.count; i++) if (this.hulls[i] === hull) return true
    return false
  }
}

/** A grid goes through its cells column by column, in a cell class by class, and in a class by the order of filing. */
function isFoundBefore(a: Hull, b: Hull, body: Hull): boolean {
  const column = cellOf(body.x1)
  const row = cellOf(body.y1)
  return (
    (Math.max(cellOf(a.x1), column) - Math.max(cellOf(b.x1), column) ||
      Math.max(cellOf(a.y1), row) - Math.max(cellOf(b.y1), row) ||
      a.flag - b.flag ||
      a.rank - b.rank) < 0
  )
}
