import { randomInt, shuffleArray } from '../../core/UtilsRandom.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { type Cell, Kind, pieces } from './pieces.ts'

const width = 10
const height = 20

/** The middle of a new piece: whether those with three cells in a row can turn depends on what lies around it. */
const middle = { column: 5, row: 0 } as const
const lopsided: readonly number[] = [Kind.L, Kind.reversedL, Kind.T]

/** A board of cells, and a piece among them that can be moved and turned as far as it has room. */
export class FallingPiece extends Game_EventBehavior {
  /** Row by row from the top; 0 is an empty cell. */
  dataMatrix: number[][] = Array.from({ length: height }, () => Array<number>(width).fill(0))
  /** Its kind, how often it was turned, and how far it has come from where it was new. */
  activeItemIdx = 0
  activeItemRotationIdx = 0
  activeItemOffset = { x: 0, y: 0 }
  nextItemIdx = 0
  /** The kinds in the order in which they come, and the last that has. */
  nextSeq: number[] = []
  nextSeqIdx = 0

  mapWidth(): number {
    return width
  }

  mapHeight(): number {
    return height
  }

  /** Each kind comes once in eight pieces, and one of them twice. */
  generateRandomItem(): number {
    if (this.nextSeqIdx < this.nextSeq.length - 1) this.nextSeqIdx++
    else {
      const kinds = pieces.map((_, kind) => kind)
      this.nextSeq = [...kinds, randomInt(0, kinds.length - 1)]
      shuffleArray(this.nextSeq)
      this.nextSeqIdx = 0
    }
    return this.nextSeq[this.nextSeqIdx]!
  }

  activeRotationShape(): readonly Cell[] {
    return pieces[this.activeItemIdx]![this.activeItemRotationIdx]!
  }

  /** Where a cell of the piece is now. */
  cellPos(cellIdx: number): { x: number; y: number } {
    const [column, row] = this.activeRotationShape()[cellIdx]!
    return { x: column + this.activeItemOffset.x, y: row + this.activeItemOffset.y }
  }

  isOnBoard(x: number, y: number): boolean {
    return x >= 0 && x < this.mapWidth() && y >= 0 && y < this.mapHeight()
  }

  isOccupied(x: number, y: number): boolean {
    return this.isOnBoard(x, y) && this.dataMatrix[y]![x] !== 0
  }

  /** The row of the highest cell in the column; of an empty one, the row below the board. */
  topOf(column: number): number {
    const row = this.dataMatrix.findIndex(row => row[column] !== 0)
    return row < 0 ? this.mapHeight() : row
  }

  /** Whether no way leads out between the blocks: the board is open above and on both sides. */
  isShutIn(x: number, y: number): boolean {
    const seen = new Set<string>()
    const ways: Cell[] = [[x, y]]
    for (const [column, row] of ways) {
      const place = `${column},${row}`
      if (row >= this.mapHeight() || this.isOccupied(column, row) || seen.has(place)) continue
      if (!this.isOnBoard(column, row)) return false
      seen.add(place)
      ways.push([column - 1, row], [column + 1, row], [column, row - 1], [column, row + 1])
    }
    return true
  }

  /** Whether something is in the way of the piece, so many cells further on. */
  checkCurrentActiveItemCollide(ox = 0, oy = 0): boolean {
    return this.activeRotationShape().some((_, index) => {
      const { x, y } = this.cellPos(index)
      return !this.isOnBoard(x + ox, y + oy) || this.isOccupied(x + ox, y + oy)
    })
  }

  moveActiveItem(isLeft = false): void {
    this.shiftIfFree(isLeft ? -1 : 1, 0)
  }

  private shiftIfFree(x: number, y: number): boolean {
    if (this.checkCurrentActiveItemCollide(x, y)) return false
    this.activeItemOffset.x += x
    this.activeItemOffset.y += y
    return true
  }

  /** Turns the piece, and moves it a little where that gives it room. Answers whether it has turned. */
  rotateActiveItem(reverse = false): boolean {
    const before = this.activeItemRotationIdx
    const turns = pieces[this.activeItemIdx]!.length
    this.activeItemRotationIdx = (before + (reverse ? turns - 1 : 1)) % turns
    if (this.findRoomToTurn(before)) return true
    this.activeItemRotationIdx = before
    return false
  }

  private findRoomToTurn(before: number): boolean {
    const { activeItemIdx: kind, activeItemRotationIdx: turn } = this
    if (this.shiftIfFree(0, 0)) return true
    if (lopsided.includes(kind) && !this.testLTShapeKickRule()) return false
    if (this.shiftIfFree(1, 0) || this.shiftIfFree(-1, 0)) return true
    if (kind === Kind.I && turn === 0)
      return this.wasBeside(before, [1, 0], [-1, 0]) && (this.shiftIfFree(2, 0) || this.shiftIfFree(-2, 0))
    if (kind === Kind.I && turn === 1)
      return this.wasBeside(before, [0, 1], [0, 2]) && (this.shiftIfFree(0, -1) || this.shiftIfFree(0, -2))
    return kind === Kind.T && turn === 2 && this.shiftIfFree(0, -1)
  }

  /** Whether anything was in the way on these sides before the turn. */
  private wasBeside(before: number, ...ways: [x: number, y: number][]): boolean {
    const turn = this.activeItemRotationIdx
    this.activeItemRotationIdx = before
    const isBlocked = ways.some(([x, y]) => this.checkCurrentActiveItemCollide(x, y))
    this.activeItemRotationIdx = turn
    return isBlocked
  }

  /** Of the nine cells around its middle the first that is taken decides: on the right it is in the way. */
  testLTShapeKickRule(): boolean {
    const { x, y } = this.activeItemOffset
    for (const row of [-1, 0, 1])
      for (const column of [-1, 0, 1])
        if (this.isOccupied(middle.column + column + x, middle.row + row + y)) return column < 1
    return true
  }
}
