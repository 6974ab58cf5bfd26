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
  /** Of each piece: x1, y1, x2, y2. Side by side they are compared in no time, and most of them are beside the way. */
  private edges = new Int32Array(32)

  /** A box without any ground, around where the body last met none: most of the time it is still in there. */
  private readonly clear = { of: null as HullGrid | null, x1: 0, y1: 0, x2: 0, y2: 0 }

  /** Adds the same hits in the same order as the grid would. */
  find(body: Hull, terrain: HullGrid, hits: HitList, enough: number): void {
    const { x1, y1, x2, y2 } = body
    const { clear } = this
    if (terrain === clear.of && x1 >= clear.x1 && x2 <= clear.x2 && y1 >= clear.y1 && y2 <= clear.y2) return
    if (terrain !== this.terrain || x1 < this.x1 || x2 > this.x2 || y1 < this.y1 || y2 > this.y2)
      this.lookAround(body, terrain)
    const { pieces, edges } = this
    const first = hits.count
    let isClear = true
    for (let i = 0, edge = 0; i < pieces.length; i++, edge += 4)
      if (edges[edge]! < x2 && edges[edge + 2]! > x1 && edges[edge + 1]! < y2 && edges[edge + 3]! > y1) {
        isClear = false
        if (body.isStoppedBy(pieces[i]!)) hits.insert(pieces[i]!, first, body)
      }
    if (isClear) this.findClear(body)
    else if (hits.count > enough) hits.count = enough
  }

  /** All that it knows but the pieces: none of them overlaps the body. */
  private findClear({ y1, x2, y2 }: Hull): void {
    const { clear, pieces, edges } = this
    clear.of = this.terrain
    clear.x1 = this.x1
    clear.y1 = this.y1
    clear.x2 = this.x2
    clear.y2 = this.y2
    for (let i = 0; i < 4 * pieces.length; i += 4)
      if (edges[i + 1]! >= y2) clear.y2 = Math.min(clear.y2, edges[i + 1]!)
      else if (edges[i + 3]! <= y1) clear.y1 = Math.max(clear.y1, edges[i + 3]!)
      else if (edges[i]! >= x2) clear.x2 = Math.min(clear.x2, edges[i]!)
      else clear.x1 = Math.max(clear.x1, edges[i + 2]!)
  }

  private lookAround({ x1, y1, x2, y2 }: Hull, terrain: HullGrid): void {
    this.terrain = terrain
    this.x1 = x1 - margin
    this.y1 = y1 - margin
    this.x2 = x2 + margin
    this.y2 = y2 + margin
    terrain.collect(this.x1, this.y1, this.x2, this.y2, this.pieces)
    const { pieces } = this
    if (this.edges.length < 4 * pieces.length) this.edges = new Int32Array(8 * pieces.length)
    for (let i = 0; i < pieces.length; i++) {
      const piece = pieces[i]!
      this.edges[4 * i] = piece.x1
      this.edges[4 * i + 1] = piece.y1
      this.edges[4 * i + 2] = piece.x2
      this.edges[4 * i + 3] = piece.y2
    }
  }
}
