import type { HitList } from './HitList.ts'
import type { Hull } from './Hull.ts'
import { cellOf, type HullGrid } from './HullGrid.ts'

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
    const first = hits.count
    const { pieces } = this
    for (let i = 0; i < pieces.length; i++) {
      const piece = pieces[i]!
      if (piece.x1 >= x2 || piece.x2 <= x1 || piece.y1 >= y2 || piece.y2 <= y1) continue
      if (!body.isStoppedBy(piece)) continue
      let place = hits.count++
      for (; place > first && isFoundBefore(piece, hits.hulls[place - 1]!, body); place--)
        hits.hulls[place] = hits.hulls[place - 1]!
      hits.hulls[place] = piece
    }
    if (hits.count > enough) hits.count = enough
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

/** The grid goes through its cells column by column, and in a cell by the order of filing. */
function isFoundBefore(a: Hull, b: Hull, body: Hull): boolean {
  const column = cellOf(body.x1)
  const row = cellOf(body.y1)
  return (
    (Math.max(cellOf(a.x1), column) - Math.max(cellOf(b.x1), column) ||
      Math.max(cellOf(a.y1), row) - Math.max(cellOf(b.y1), row) ||
      a.rank - b.rank) < 0
  )
}
