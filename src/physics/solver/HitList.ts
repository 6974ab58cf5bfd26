import type { Hull } from './Hull.ts'
import { cellOf } from './HullGrid.ts'

/** Hulls in the order of finding. Made once and filled again and again: an array that empties starts anew. */
export class HitList {
  count = 0
  readonly hulls: Hull[] = []

  add(hull: Hull): void {
    this.hulls[this.count++] = hull
  }

  /** Adds who of the candidates stops the body at its tentative place, in the order in which a grid finds them. */
  gather(body: Hull, candidates: readonly Hull[], count: number, enough: number): void {
    const { x1, y1, x2, y2 } = body
    const first = this.count
    for (let i = 0; i < count; i++) {
      const hull = candidates[i]!
      if (!hull.isThere || hull.x1 >= x2 || hull.x2 <= x1 || hull.y1 >= y2 || hull.y2 <= y1) continue
      if (body.isStoppedBy(hull)) this.insert(hull, first, body)
    }
    if (this.count > enough) this.count = enough
  }

  /** Among those from `first` on, where a grid would have found it. */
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

const lasting: HitList[] = []

/** One for as long as the program runs. */
export function lastingHits(): HitList {
  const list = new HitList()
  lasting.push(list)
  return list
}

/** What stands behind their counts would keep places in memory that were left long ago. */
export function forgetHits(): void {
  for (const list of lasting) list.hulls.length = list.count = 0
}
