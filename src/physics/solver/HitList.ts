import type { Hull } from './Hull.ts'

/** Hulls in the order of finding. Made once and filled again and again: an array that empties starts anew. */
export class HitList {
  count = 0
  readonly hulls: Hull[] = []

  add(hull: Hull): void {
    this.hulls[this.count++] = hull
  }

  includes(hull: Hull): boolean {
    for (let i = 0; i < this.count; i++) if (this.hulls[i] === hull) return true
    return false
  }
}
