import type { Game_TumbloxVoziBomb } from '../../companion/weapons/Game_TumbloxVoziBomb.ts'
import { randomInt } from '../../core/UtilsRandom.ts'
import { create, nameOf } from '../../engine/model/classes.ts'
import { $gameMap, $gamePlayer, $gameSwitches, $gameTemp, $gameVozi } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import type {
  Game_TumbloxCell,
  Game_TumbloxNextCell,
  Game_TumbloxObtainItem,
  Game_TumbloxTerrain,
} from './cells.ts'
import { FallingPiece } from './FallingPiece.ts'
import { pieces } from './pieces.ts'

/** Tiles to the left of the board. */
const boardColumn = 13
/** The box that shows the next piece, in cells of the board. */
const preview = { x: 11, y: 9, width: 4, height: 3 } as const
/** Out of sight until their first step. */
const nowhere = 40_000

/** Either ends the game: the heroine has won, or lost. */
const over = { won: 178, lost: 179 } as const
const toppedOut = 205

/** Steps from one row to the next; who lies gets half as many more, to be moved once again. */
const rowSteps = 60
const restRate = 1.5
const oldCellSteps = 2

/** The jump of whoever comes out from under the blocks. */
const hop = 6

const cleared = 236

const none = -1

/** What a cell holds, as `factorA` of whoever stands for it. On the board it is one more: 0 is no cell. */
export const Content = { nothing: 0, bomb: 1, cabbage: 2, pepper: 3 } as const

/** What hasn't come for so many pieces is next, the first of them first: what it is, its counter, its cell now and next. */
const contents = [
  [Content.bomb, 4, 'bombItemUpTimes', 'bombCellIdx', 'nextBombCellIdx'],
  [Content.cabbage, 3, 'cabbageItemUpTimes', 'cabbageCellIdx', 'nextCabbageCellIdx'],
  [Content.pepper, 2, 'pepperItemUpTimes', 'pepperCellIdx', 'nextPepperCellIdx'],
] as const

const items: Readonly<Record<number, string>> = {
  [Content.cabbage]: 'Game_TumbloxCabbage',
  [Content.pepper]: 'Game_TumbloxPepper',
}
/** Items that come out of one column lie beside each other. */
const besides = [0, 24, -24, 72]

/**
 * Blocks fall, the heroine steers them with her strokes, full rows vanish. Bodies on the map stand for all that is on the
 * board; its event is the first of its map.
 */
export class BlockGame extends FallingPiece {
  /** Steps since the piece has fallen by a row. */
  nextStepTime = 0
  /** The step of the game in which any cell of the piece was struck. */
  activeItemLatestHitTime = 0
  bombItemUpTimes = 1
  cabbageItemUpTimes = 1
  pepperItemUpTimes = 1
  /** The cell of the piece that holds it; -1 for none. */
  bombCellIdx = none
  cabbageCellIdx = none
  pepperCellIdx = none
  nextBombCellIdx = none
  nextCabbageCellIdx = none
  nextPepperCellIdx = none

  /** On the map, the upper left corner of a cell or its middle. */
  static cellPosToRealPos(x: number, y: number, center = false): { x: number; y: number } {
    const size = $gameMap.tileWidth()
    const inside = center ? size / 2 : 0
    return { x: (boardColumn + x) * size + inside, y: y * size + inside }
  }

  override initStatemMembers(user: Game_Event): void {
    user.suspendPhysicsHitTest()
    this.initItem(user)
  }

  initItem(user: Game_Event): void {
    this.activeItemIdx = this.generateRandomItem()
    this.nextItemIdx = this.generateRandomItem()
    this.syncActiveItemCharacter(user)
    this.nextShape().forEach((_, index) => {
      const cell = create<Game_TumbloxNextCell>('Game_TumbloxNextCell')
      cell.setupControlInfo(user.eventId(), index)
      cell.refreshTypeImage(this)
      cell.placeAt(nowhere, nowhere)
      $gameMap.createCharacter(cell)
    })
  }

  // ---- each step

  override doPState(user: Game_Event): void {
    if ($gameSwitches.value(over.won) || $gameSwitches.value(over.lost)) return
    const isLying = this.checkCurrentActiveItemCollide(0, 1)
    if (this.nextStepTime < this.stepSpeed() * (isLying ? restRate : 1)) this.nextStepTime += user.deltaTime()
    else this.downActiveItem(user)
  }

  stepSpeed(): number {
    return rowSteps
  }

  downActiveItem(user: Game_Event): void {
    this.executeNextStep(user)
    this.nextStepTime = 0
  }

  executeNextStep(user: Game_Event): void {
    if (this.checkCurrentActiveItemCollide(0, 1)) {
      this.flushActiveItem(user)
      playNormalSe('tumblox_down')
    } else this.activeItemOffset.y++
  }

  // ---- the piece lies

  flushActiveItem(user: Game_Event): void {
    this.writePiece(this.dataMatrix)
    this.activeItemIdx = this.nextItemIdx
    this.nextItemIdx = this.generateRandomItem()
    this.activeItemOffset = { x: 0, y: 0 }
    this.activeItemRotationIdx = 0
    this.checkItemRemove(user)
    this.syncItemTerrain()
    this.syncActiveItemCharacter(user)
    for (const character of [$gamePlayer, $gameVozi]) this.letOut(character)
    this.checkGameover()
  }

  private writePiece(board: number[][]): void {
    this.activeRotationShape().forEach((_, index) => {
      const { x, y } = this.cellPos(index)
      if (this.isOnBoard(x, y)) board[y]![x] = this.contentOf(index) + 1
    })
  }

  /** Full rows vanish, and let go of what was in them. */
  checkItemRemove(user: Game_Event): void {
    const found: { item: Game_TumbloxObtainItem; column: number }[] = []
    this.dataMatrix.forEach((row, y) => {
      if (row.includes(0)) return
      const middle = BlockGame.cellPosToRealPos(0, y, true).y
      const place = { staticPosition: true, x: $gameMap.centerX(), y: middle }
      $gameTemp.requestAdvanceAnimation([user], cleared, place)
      row.forEach((value, column) => {
        if (value === Content.bomb + 1) this.setOffBomb(user, column, y)
        const name = items[value - 1]
        if (name) found.push({ item: create<Game_TumbloxObtainItem>(name), column })
      })
      this.dataMatrix.splice(y, 1)
      this.dataMatrix.unshift(row.map(() => 0))
    })
    this.layDown(found)
  }

  private setOffBomb(user: Game_Event, column: number, row: number): void {
    const { x, y } = BlockGame.cellPosToRealPos(column, row, true)
    const bomb = create<Game_TumbloxVoziBomb>('Game_TumbloxVoziBomb')
    bomb.initBomb(user, x, y)
    $gameMap.createCharacter(bomb)
  }

  /** On top of what is left in their columns. */
  private layDown(found: readonly { item: Game_TumbloxObtainItem; column: number }[]): void {
    const taken: number[] = []
    for (const { item, column } of found) {
      const { x, y } = BlockGame.cellPosToRealPos(column, this.topOf(column) - 1, true)
      const free = besides.map(beside => x + beside).find(place => !taken.includes(place))
      const place = free ?? x + besides.at(-1)!
      taken.push(place)
      item.placeAt(place, y)
      $gameMap.createCharacter(item)
    }
  }

  /** Whoever is under the piece, or has no way out any more, comes out on top. */
  letOut(character: Game_CharacterBase): void {
    const size = $gameMap.tileWidth()
    const column = Math.floor(character.physicsCenterX() / size) - boardColumn
    const row = Math.floor(character.physicsCenterY() / size)
    if (character.isRemove() || !this.isOnBoard(column, row) || !this.isShutIn(column, row)) return
    const top = BlockGame.cellPosToRealPos(column, this.topOf(column), true)
    character.placeAt(top.x, top.y - size / 2 - character.hitOffsetB())
    character._vy = -hop
    character.playPlayerRoundSe('mushroom')
  }

  /** A new piece without room is the end. */
  checkGameover(): void {
    if (!this.checkCurrentActiveItemCollide()) return
    $gamePlayer.battleObject().hp = 0
    $gameSwitches.set(toppedOut, true)
  }

  // ---- who stands for the cells

  syncItemTerrain(): void {
    this.dataMatrix.forEach((row, y) => {
      row.forEach((value, x) => {
        const settled = this.terrainInCellPos(x, y)
        if (value === 0) settled?.requestRemove()
        else if (settled) settled.showContent(value - 1)
        else this.settle(x, y, value - 1)
      })
    })
  }

  private settle(x: number, y: number, content: number): void {
    const cell = create<Game_TumbloxTerrain>('Game_TumbloxTerrain')
    const place = BlockGame.cellPosToRealPos(x, y)
    cell.setupCellPos(x, y)
    cell.placeAt(place.x, place.y)
    cell.showContent(content)
    $gameMap.createCharacter(cell)
  }

  terrainInCellPos(x: number, y: number): Game_TumbloxTerrain | undefined {
    const settled = charactersOf<Game_TumbloxTerrain>('Game_TumbloxTerrain')
    return settled.find(cell => cell.isCellPos(x, y) && !cell.isRemove())
  }

  /** The old ones stay until the new ones are there. */
  syncActiveItemCharacter(user: Game_Event): void {
    for (const cell of charactersOf<Game_TumbloxCell>('Game_TumbloxCell')) cell.readyToRemove(oldCellSteps)
    for (const [, , , now, next] of contents) this[now] = this[next]
    this.activeRotationShape().forEach((_, index) => {
      const cell = create<Game_TumbloxCell>('Game_TumbloxCell')
      const { x, y } = this.cellPos(index)
      const place = BlockGame.cellPosToRealPos(x, y)
      cell.setupControlInfo(user.eventId(), index)
      cell.placeAt(place.x, place.y)
      cell.showContent(this.contentOf(index))
      $gameMap.createCharacter(cell)
    })
    this.generateNextItemType()
  }

  contentOf(cellIdx: number): number {
    return contents.find(([, , , now]) => this[now] === cellIdx)?.[0] ?? Content.nothing
  }

  contentOfNext(cellIdx: number): number {
    return contents.find(([, , , , next]) => this[next] === cellIdx)?.[0] ?? Content.nothing
  }

  /** Decides what the piece after this one brings, and in which of its cells. */
  generateNextItemType(): void {
    for (const [, , , , next] of contents) this[next] = none
    for (const [, after, upTimes, , next] of contents) {
      this[upTimes]++
      if (this[upTimes] < after) continue
      this[upTimes] = 0
      this[next] = randomInt(0, this.nextShape().length - 1)
      return
    }
  }

  // ---- the next piece

  private nextShape() {
    return pieces[this.nextItemIdx]![0]!
  }

  isNextCellIdxOutOfBound(cellIdx: number): boolean {
    return cellIdx >= this.nextShape().length
  }

  /** In the middle of its box, so it may lie between cells. */
  nextCellPos(cellIdx: number): { x: number; y: number } {
    const shape = this.nextShape()
    const columns = shape.map(([column]) => column)
    const rows = shape.map(([, row]) => row)
    const [left, top] = [Math.min(...columns), Math.min(...rows)]
    const [width, height] = [Math.max(...columns) - left + 1, Math.max(...rows) - top + 1]
    return {
      x: preview.x + (preview.width - width) / 2 + columns[cellIdx]! - left,
      y: preview.y + (preview.height - height) / 2 + rows[cellIdx]! - top,
    }
  }

  // ---- for the companion

  /** The free place on top of the highest block, and whether the piece has come more than half of the way there. */
  activeItemHalfYDistanceInfo(): { maxY: number; half: boolean; x: number } {
    const tops = this.dataMatrix[0]!.map((_, column) => this.topOf(column))
    const highest = Math.min(...tops)
    const column = highest === this.mapHeight() ? 0 : tops.indexOf(highest)
    return { maxY: Math.max(0, highest - 1), half: this.activeItemOffset.y > highest / 2, x: column }
  }
}

/** By name: the cells import this file, so it can't import their classes. */
function charactersOf<T extends Game_CharacterBase>(name: string): T[] {
  return $gameMap.dynamicCharacters().filter(character => nameOf(character) === name) as T[]
}
