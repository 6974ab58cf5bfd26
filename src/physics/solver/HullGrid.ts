import type { HitList } from './HitList.ts'
import type { Hull } from './Hull.ts'

/** Pixels. */
const cellSize = 192

/** Cells from the middle of the world to its ends; what lies beyond is filed in the last one. */
const farthest = 256

/** More than any map has: bodies have been flying far and wide, so the grid starts afresh. */
const tooManyCells = 4096

/** The hulls of one cell, by collision class, and in a class by the order of filing. */
class Cell {
  count = 0
  readonly hulls: Hull[] = []
  readonly flags: number[] = []

  add(hull: Hull): void {
    const { hulls, flags } = this
    let place = this.count++
    for (; place > 0 && flags[place - 1]! > hull.flag; place--) {
      hulls[place] = hulls[place - 1]!
      flags[place] = flags[place - 1]!
    }
    hulls[place] = hull
    flags[place] = hull.flag
  }

  remove(hull: Hull): void {
    const { hulls, flags } = this
    let place = 0
    while (place < this.count && hulls[place] !== hull) place++
    if (place === this.count) return
    this.count--
    for (; place < this.count; place++) {
      hulls[place] = hulls[place + 1]!
      flags[place] = flags[place + 1]!
    }
  }
}

/** The cells under a hull, column by column. Most hulls stay above the same ones for many steps. */
export class CellWindow {
  /** All cells of the grid that it looks at. */
  of: Map<number, Cell> | null = null
  x1 = 0
  y1 = 0
  x2 = 0
  y2 = 0
  readonly cells: Cell[] = []
}

/** Finds hulls by where they are: each is filed in all cells that its box touches. */
export class HullGrid {
  cells = new Map<number, Cell>()
  /** Characters move while they are filed here: their hulls are read anew whenever somebody asks. */
  readonly isLive: boolean

  constructor(isLive = false) {
    this.isLive = isLive
  }

  clear(): void {
    if (this.cells.size > tooManyCells) this.cells = new Map()
    for (const cell of this.cells.values()) cell.count = 0
  }

  add(hull: Hull): void {
    const cells = this.cellsUnder(hull)
    for (let i = 0; i < cells.length; i++) cells[i]!.add(hull)
  }

  /** From where it was when it was added. */
  remove(hull: Hull): void {
    const cells = this.cellsUnder(hull)
    for (let i = 0; i < cells.length; i++) cells[i]!.remove(hull)
  }

  /**
   * Adds to the hits whatever stops the body at its tentative place: cells from left to right and in a column down, in a
   * cell class by class. Ends as soon as there are `enough`.
   */
  find(body: Hull, hits: HitList, enough = Infinity): void {
    const { x1, y1, x2, y2, meets } = body
    const cells = this.cellsUnder(body)
    for (let c = 0; c < cells.length; c++) {
      const { hulls, flags, count } = cells[c]!
      for (let i = 0; i < count; i++) {
        if ((meets & (1 << flags[i]!)) === 0) continue
        const other = hulls[i]!
        if (other === body) continue
        if (this.isLive) other.readPlace()
        if (other.x1 >= x2 || other.x2 <= x1 || other.y1 >= y2 || other.y2 <= y1) continue
        if (this.isLive) other.read()
        if (hits.includes(other) || !body.isStoppedBy(other)) continue
        hits.add(other)
        if (hits.count >= enough) return
      }
    }
  }

  cellsUnder(hull: Hull): Cell[] {
    const x1 = cellOf(hull.x1)
    const y1 = cellOf(hull.y1)
    const x2 = cellOf(hull.x2 - 1)
    const y2 = cellOf(hull.y2 - 1)
    const { window } = hull
    if (
      window.of === this.cells &&
      window.x1 === x1 &&
      window.y1 === y1 &&
      window.x2 === x2 &&
      window.y2 === y2
    )
      return window.cells
    window.of = this.cells
    window.x1 = x1
    window.y1 = y1
    window.x2 = x2
    window.y2 = y2
    let count = 0
    for (let x = x1; x <= x2; x++) for (let y = y1; y <= y2; y++) window.cells[count++] = this.cell(x, y)
    window.cells.length = count
    return window.cells
  }

  cell(x: number, y: number): Cell {
    const key = keyOf(x, y)
    let cell = this.cells.get(key)
    if (!cell) this.cells.set(key, (cell = new Cell()))
    return cell
  }

  /** Fills a list with everything whose box reaches into an area. */
  collect(x1: number, y1: number, x2: number, y2: number, list: Hull[]): void {
    let count = 0
    for (let x = cellOf(x1); x <= cellOf(x2 - 1); x++)
      for (let y = cellOf(y1); y <= cellOf(y2 - 1); y++) {
        const cell = this.cells.get(keyOf(x, y))
        for (let i = 0; i < (cell?.count ?? 0); i++) {
          const hull = cell!.hulls[i]!
          if (hull.x1 >= x2 || hull.x2 <= x1 || hull.y1 >= y2 || hull.y2 <= y1) continue
          const known = list.indexOf(hull)
          if (known < 0 || known >= count) list[count++] = hull
        }
      }
    list.length = count
  }
}

/** Towards 0: the cells on both sides of 0 are one. */
export function cellOf(pixel: number): number {
  return Math.max(-farthest, Math.min((pixel / cellSize) | 0, farthest - 1))
}

function keyOf(x: number, y: number): number {
  return (x + farthest) * 2 * farthest + y + farthest
}
