import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { flagMatrix, flagRows } from '../body/collisionClasses.ts'
import type { HitList } from './HitList.ts'

/** Pixels. */
const cellSize = 192

/** Cells from the middle of the world to its ends; what lies beyond is filed in the last one. */
const reach = 256

/** More cells than any map has: bodies have been flying far and wide, so the grid starts afresh. */
const tooManyCells = 4096

/** The bodies of one cell, by collision class. Lists keep their length when they empty: filling them is then free. */
class Cell {
  /** Bit n is set while the list of class n holds somebody. */
  flags = 0
  readonly lists: Game_CharacterBase[][] = flagMatrix.map(() => [])
  readonly counts: number[] = flagMatrix.map(() => 0)

  add(body: Game_CharacterBase, flag: number): void {
    const list = this.lists[flag]!
    const count = this.counts[flag]!
    for (let i = 0; i < count; i++) if (list[i] === body) return
    list[count] = body
    this.counts[flag] = count + 1
    this.flags |= 1 << flag
  }

  remove(body: Game_CharacterBase, flag: number): void {
    const list = this.lists[flag]!
    const count = this.counts[flag]!
    let i = 0
    while (i < count && list[i] !== body) i++
    if (i === count) return
    for (; i < count - 1; i++) list[i] = list[i + 1]!
    this.counts[flag] = count - 1
    if (count === 1) this.flags &= ~(1 << flag)
  }

  clear(): void {
    this.flags = 0
    this.counts.fill(0)
  }
}

/** Finds bodies by where they are: each is filed in all cells that its box touches, under its collision class. */
export class PhysicsGrid {
  static readonly _flagMatrix = flagMatrix

  _allMembers: Game_CharacterBase[]
  readonly cells = new Map<number, Cell>()

  constructor(members: Game_CharacterBase[] = []) {
    this._allMembers = members
    this.rebuild()
  }

  reset(members: Game_CharacterBase[]): void {
    this._allMembers = members
    this.rebuild()
  }

  rebuild(): void {
    if (this.cells.size > tooManyCells) this.cells.clear()
    for (const cell of this.cells.values()) if (cell.flags !== 0) cell.clear()
    for (const body of this._allMembers) this.gridOpAdd(body)
  }

  /** Joins the list only; `rebuild` files it. */
  push(...members: Game_CharacterBase[]): void {
    this._allMembers.push(...members)
  }

  forEach(visit: (member: Game_CharacterBase) => void): void {
    this._allMembers.forEach(visit)
  }

  sort(compare: (a: Game_CharacterBase, b: Game_CharacterBase) => number): void {
    this._allMembers.sort(compare)
  }

  gridOpAdd(body: Game_CharacterBase): void {
    const flag = body.physicsFlag()
    const lastX = lastColumn(body)
    const lastY = lastRow(body)
    for (let x = firstColumn(body); x <= lastX; x++)
      for (let y = firstRow(body); y <= lastY; y++) this.cell(x, y).add(body, flag)
  }

  gridOpDel(body: Game_CharacterBase): void {
    const flag = body.physicsFlag()
    const lastX = lastColumn(body)
    const lastY = lastRow(body)
    for (let x = firstColumn(body); x <= lastX; x++)
      for (let y = firstRow(body); y <= lastY; y++) this.cells.get(keyOf(x, y))?.remove(body, flag)
  }

  cell(x: number, y: number): Cell {
    const key = keyOf(x, y)
    let cell = this.cells.get(key)
    if (!cell) this.cells.set(key, (cell = new Cell()))
    return cell
  }

  /**
   * Adds to the hits whom the body runs into at its tentative place: cells from left to right and down, in a cell class
   * by class, in a class by the order of filing. Stops as soon as there are `enough`.
   */
  getObjGrid(body: Game_CharacterBase, hits: HitList, enough = Infinity): void {
    const left = body._rx - body.hitOffsetL()
    const top = body._ry - body.hitOffsetT()
    const right = body._rx + body.hitOffsetR()
    const bottom = body._ry + body.hitOffsetB()
    const wanted = flagRows[body.physicsFlag()]!
    const lastX = cellOf(right - 1)
    const lastY = cellOf(bottom - 1)
    const firstY = cellOf(top)
    for (let x = cellOf(left); x <= lastX; x++)
      for (let y = firstY; y <= lastY; y++) {
        const cell = this.cells.get(keyOf(x, y))
        if (cell === undefined) continue
        for (let flags = cell.flags & wanted, flag = 0; flags !== 0; flags >>= 1, flag++) {
          if ((flags & 1) === 0) continue
          const list = cell.lists[flag]!
          const count = cell.counts[flag]!
          for (let i = 0; i < count; i++) {
            const other = list[i]!
            if (other._rx - other.hitOffsetL() >= right || other._rx + other.hitOffsetR() <= left) continue
            if (other._ry - other.hitOffsetT() >= bottom || other._ry + other.hitOffsetB() <= top) continue
            if (other === body || hits.includes(other) || !body.hitTest(other)) continue
            hits.add(other)
            if (hits.count >= enough) return
          }
        }
      }
  }
}

/** Nobody: for questions about terrain alone. */
export const emptyPhysicsGrid = new PhysicsGrid()

const firstColumn = (body: Game_CharacterBase) => cellOf(body._rx - body.hitOffsetL())
const lastColumn = (body: Game_CharacterBase) => cellOf(body._rx + body.hitOffsetR() - 1)
const firstRow = (body: Game_CharacterBase) => cellOf(body._ry - body.hitOffsetT())
const lastRow = (body: Game_CharacterBase) => cellOf(body._ry + body.hitOffsetB() - 1)

/** Towards 0: the cells on both sides of 0 are one. */
function cellOf(pixel: number): number {
  return Math.max(-reach, Math.min(Math.trunc(pixel / cellSize), reach - 1))
}

function keyOf(x: number, y: number): number {
  return (x + reach) * 2 * reach + y + reach
}
