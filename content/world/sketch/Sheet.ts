import type { TileSet } from '../../pictures/tiles.ts'

/** A drawing of letters, one a tile. Lines may be shorter than the map: what isn't drawn is empty. */
export class Sheet {
  readonly width: number
  readonly height: number
  readonly #rows: string[]

  /** `foot`: the map's row on which the drawing's last one lies. */
  constructor(text: string, width: number, height: number, foot = height - 1) {
    const rows = text
      .replace(/^\n/, '')
      .replace(/\n[ \t]*$/, '')
      .split('\n')
    if (rows.length > foot + 1)
      throw new Error(`The drawing has ${rows.length} rows, there is room for ${foot + 1}`)
    const long = rows.findIndex(row => row.length > width)
    if (long >= 0)
      throw new Error(`Row ${long} of the drawing is ${rows[long]!.length} wide, the map ${width}`)
    this.width = width
    this.height = height
    this.#rows = [...Array(foot + 1 - rows.length).fill(''), ...rows, ...Array(height - 1 - foot).fill('')]
  }

  /** Beyond its edges a map goes on as it ends. */
  at(x: number, y: number): string {
    const row = this.#rows[Math.min(Math.max(y, 0), this.height - 1)]!
    return row[Math.min(Math.max(x, 0), this.width - 1)] ?? ' '
  }

  /** How many of the same letter stand in a row before this one. */
  before(x: number, y: number): number {
    let count = 0
    while (x - count > 0 && this.at(x - count - 1, y) === this.at(x, y)) count++
    return count
  }

  each(visit: (letter: string, x: number, y: number) => void): void {
    for (let y = 0; y < this.height; y++)
      for (let x = 0; x < this.width; x++) if (this.at(x, y) !== ' ') visit(this.at(x, y), x, y)
  }
}

/** What a layer is laid on. */
export interface Site {
  width: number
  height: number
  sets: readonly TileSet[]
  terrain: Sheet
  /** Row of the last line of drawings that show things. */
  foot?: number
  seed: number
}
