import { type HitList, lastingHits } from './HitList.ts'
import type { Hull } from './Hull.ts'
import type { HullGrid } from './HullGrid.ts'

const found = lastingHits()

/** Bodies that can be found by where they are. */
export interface Bodies {
  add(hull: Hull): void
  remove(hull: Hull): void
  find(body: Hull, hits: HitList, enough?: number): void
}

/** What may stand in a body's way: other bodies, and behind them terrain. */
export class Surroundings {
  readonly bodies: Bodies
  /** Null: terrain doesn't count. */
  readonly terrain: HullGrid | null

  constructor(bodies: Bodies, terrain: HullGrid | null) {
    this.bodies = bodies
    this.terrain = terrain
  }

  /** Fills the list with what stops the body at its tentative place; answers whether there is anything. */
  find(body: Hull, hits: HitList, enough = Infinity): boolean {
    hits.count = 0
    this.bodies.find(body, hits, enough)
    if (this.terrain && hits.count < enough) body.near.find(body, this.terrain, hits, enough)
    return hits.count > 0
  }

  first(body: Hull): Hull | null {
    return this.find(body, found, 1) ? found.hulls[0]! : null
  }

  isFree(body: Hull): boolean {
    return !this.find(body, found, 1)
  }
}
