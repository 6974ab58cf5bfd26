import type { HitList } from './HitList.ts'
import type { Hull } from './Hull.ts'
import type { HullGrid } from './HullGrid.ts'

/** Pixels around a body in which it knows the ground: many steps go by before it has to look again. */
const margin = 96

/** The few pieces of terrain that a body can reach. Terrain never moves, so they are looked up once for many questions. */
export class NearTerrain {
  private terrain: HullGrid | null = null
  private x1 = 0
  private y1 = 0
  private x2 = 0
  private y2 = 0
  private readonly pieces: Hull[] = []

  /** Adds the same hits in the same order as the grid would. */
  find(body: Hull, terrain: HullGrid, hits: HitList, enough: number): void {
    const { x1, y1, x2, y2 } = body
    if (terrain !== this.terrain || x1 < this.x1 || x2 > this.x2 || y1 < this.y1 || y2 > this.y2)
      this.lookAround(body, terrain)
    hits.gather(body, this.pieces, this.pieces.length, enough)
  }

  private lookAround({ x1, y1, x2, y2 }: Hull, terrain: HullGrid): void {
    this.terrain = terrain
    this.x1 = x1 - margin
    this.y1 = y1 - margin
    this.x2 = x2 + margin
    this.y2 = y2 + margin
    terrain.collect(this.x1, this.y1, this.x2, this.y2, this.pieces)
  }
}
