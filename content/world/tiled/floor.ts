import { type TileSet, tileSize } from '../../pictures/tiles.ts'
import { type TileFacts, tileFacts } from '../../pictures/tilesets/shapes.ts'

/** A solid shape in Tiled pixels: a box, or the triangle of a slope. */
export type Piece = { x: number; y: number; width: number; height: number } | { points: [number, number][] }

/** One tile of a slope: how much it climbs, seen from its low end, and how high it starts; in tiles. */
interface Slope {
  toRight: boolean
  rise: number
  start: number
}

const slopes = {
  slopeUpLow: { toRight: true, rise: 0.5, start: 0 },
  slopeUpHigh: { toRight: true, rise: 0.5, start: 0.5 },
  slopeDownHigh: { toRight: false, rise: 0.5, start: 0.5 },
  slopeDownLow: { toRight: false, rise: 0.5, start: 0 },
  steepUp: { toRight: true, rise: 1, start: 0 },
  steepDown: { toRight: false, rise: 1, start: 0 },
} satisfies Partial<Record<keyof TileSet['tiles'], Slope>>

type Solid = 'full' | Slope | [x: number, y: number, width: number, height: number]

/**
 * The ground under the feet, in as few pieces as it takes. Painted tiles can't be walked on as they are: on a slope a
 * body must touch one shape alone, else it takes the next tile's edge for a wall.
 */
export class Floor {
  readonly #set: TileSet
  readonly #width: number
  readonly #height: number
  readonly #solids: (Solid | undefined)[]

  /** `tiles`: local ids row by row, -1 where there is none. */
  constructor(set: TileSet, width: number, tiles: ArrayLike<number>) {
    const facts = tileFacts(set)
    this.#set = set
    this.#width = width
    this.#height = tiles.length / width
    this.#solids = Array.from(tiles, id => (id < 0 ? undefined : this.#solidOf(id, facts.get(id))))
  }

  pieces(): Piece[] {
    // from below: a slope over several rows is taken at its foot
    const triangles: Piece[] = []
    for (let cell = this.#solids.length - 1; cell >= 0; cell--) triangles.push(...this.#takeSlope(cell))
    return [...triangles, ...this.#takeBlocks(), ...this.#takeBoxes()]
  }

  #solidOf(id: number, facts: TileFacts | undefined): Solid {
    for (const [name, slope] of Object.entries(slopes))
      if (this.#set.tiles[name as keyof typeof slopes].id === id) return slope
    return facts?.box ?? 'full'
  }

  #at(x: number, y: number): Solid | undefined {
    return x < 0 || x >= this.#width ? undefined : this.#solids[y * this.#width + x]
  }

  #take(x: number, y: number): void {
    this.#solids[y * this.#width + x] = undefined
  }

  /** The whole slope that begins in this cell, as one triangle down to the level of its foot. */
  #takeSlope(cell: number): Piece[] {
    const first = this.#solids[cell]
    if (typeof first !== 'object' || Array.isArray(first) || first.start !== 0) return []
    const { toRight, rise } = first
    const step = toRight ? 1 : -1
    const foot = [cell % this.#width, Math.floor(cell / this.#width)] as const
    let length = 0
    for (;;) {
      const x = foot[0] + step * length
      const climbed = Math.floor(length * rise)
      const tile = this.#at(x, foot[1] - climbed)
      if (typeof tile !== 'object' || Array.isArray(tile)) break
      if (tile.toRight !== toRight || tile.rise !== rise || tile.start !== (length * rise) % 1) break
      if (!this.#isFilled(x, foot[1] - climbed + 1, foot[1])) break
      length++
    }
    for (let i = 0; i < length; i++)
      for (let y = foot[1] - Math.floor(i * rise); y <= foot[1]; y++) this.#take(foot[0] + step * i, y)
    const low = (toRight ? foot[0] : foot[0] + 1) * tileSize
    const far = low + step * length * tileSize
    const bottom = (foot[1] + 1) * tileSize
    const points: [number, number][] = [
      [low, bottom],
      [far, bottom - length * rise * tileSize],
      [far, bottom],
    ]
    return [{ points }]
  }

  #isFilled(x: number, from: number, to: number): boolean {
    for (let y = from; y <= to; y++) if (this.#at(x, y) !== 'full') return false
    return true
  }

  /** Whole tiles: rows first, so that floors have no seams, then rows of one width on top of each other. */
  #takeBlocks(): Piece[] {
    const blocks: { x: number; y: number; width: number; height: number }[] = []
    for (let y = 0; y < this.#height; y++) {
      for (let x = 0; x < this.#width; x++) {
        let width = 0
        while (this.#at(x + width, y) === 'full') width++
        if (width === 0) continue
        const above = blocks.find(
          block => block.x === x && block.width === width && block.y + block.height === y,
        )
        if (above) above.height++
        else blocks.push({ x, y, width, height: 1 })
        x += width
      }
    }
    return blocks.map(({ x, y, width, height }) => ({
      x: x * tileSize,
      y: y * tileSize,
      width: width * tileSize,
      height: height * tileSize,
    }))
  }

  /** Kerbs, half tiles: neighbours of one height make one piece. */
  #takeBoxes(): Piece[] {
    const pieces: { x: number; y: number; width: number; height: number }[] = []
    this.#solids.forEach((solid, cell) => {
      if (!Array.isArray(solid)) return
      const [x, y, width, height] = solid
      const left = (cell % this.#width) * tileSize + x
      const top = Math.floor(cell / this.#width) * tileSize + y
      const before = pieces.at(-1)
      if (before && before.x + before.width === left && before.y === top && before.height === height)
        before.width += width
      else pieces.push({ x: left, y: top, width, height })
    })
    return pieces
  }
}
