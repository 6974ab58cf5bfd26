import { type Container, Graphics as Shape } from 'pixi.js'
import { Database } from '../../engine/model/data/Database.ts'
import { $gamePlayer, $gameSelfSwitches, $gameSystem } from '../../engine/model/game.ts'
import { type Colour, Sprite } from '../../engine/view/base/Sprite.ts'
import {
  collectItem,
  getCurrentThumbnailCell,
  getShopPosition,
  getThumbnailCell,
  taskCell,
  worldGrid,
} from '../../map/worldgrid/places.ts'
import { type Side, sides, type ThumbnailCell } from '../../map/worldgrid/ThumbnailCell.ts'
import { makePosKey } from '../../map/worldgrid/WorldGrid.ts'
import { pointerCell } from '../../map/worldgrid/wayToTask.ts'
import { cellBorder, cellLook, cellStep, mapLetters, regionColor, upperColor } from './cellLook.ts'
import { CellHighlight, completeMark, drawCell, drawGate, letterMark, TaskPointer } from './marks.ts'

const { side: size, inner, gap } = cellLook

/** How far around the heroine's cell a part of the map reaches. */
export interface Extent {
  columns: number
  rows: number
}

const isKnown = (cell: ThumbnailCell | undefined): cell is ThumbnailCell =>
  cell !== undefined && $gameSystem.isThumbnailActive(makePosKey(cell.x, cell.y))

/** The places that the heroine knows: a whole sheet of the map of the world, or what lies around her. */
export class Sprite_MapThumbnail extends Sprite {
  private readonly _pathSprite = this.addChild(new Shape())
  private readonly _cellSprite = this.addChild(new Shape())
  private readonly _upperPathSprite = this.addChild(new Shape())
  private readonly _highlight = this.addChild(new CellHighlight())
  private readonly _taskSignatureSprite = this.addChild(new Sprite())
  private readonly _letterSprite = this.addChild(new Sprite())
  private _current: ThumbnailCell | null = null
  private _extent: Extent | null = null
  private _firstCell = { x: 0, y: 0 }
  private _page = { minX: 0, minY: 0, maxX: -1, maxY: -1 }
  /** Appears once everything on the heroine's cell has been found. */
  private _pendingMark: Sprite | null = null
  private _signatureColor: Colour = [255, 255, 255, 255]

  constructor() {
    super()
    this._highlight.visible = false
  }

  /** Without one, it is where the heroine is. */
  setCurrentCell(cell: ThumbnailCell | null): void {
    this._current = cell
  }

  currCell(): ThumbnailCell | undefined {
    return this._current ?? getCurrentThumbnailCell()
  }

  /** With an extent, what lies around the present cell, which stands at (0, 0); else the whole sheet. */
  buildPage(extent: Extent | null = null, page = 0): void {
    this.clear()
    const current = this.currCell()
    const info = worldGrid().pages.get(page || (current?.page ?? 0))
    if (!info) return
    this._extent = extent
    this._page = info
    this._firstCell = extent && current ? { x: current.x, y: current.y } : { x: info.minX, y: info.minY }
    const cells = info.data.filter(cell => isKnown(cell) && this.isWithin(cell))
    const shop = getShopPosition()
    for (const cell of cells) this.drawCell(cell, cell === shop)
    for (const cell of cells) this.fillCorners(cell)
    if (!current) return
    this._highlight.position.copyFrom(this.placeOf(current))
    this._highlight.visible = true
  }

  private isWithin({ x, y }: ThumbnailCell): boolean {
    if (!this._extent) return true
    const { columns, rows } = this._extent
    return Math.abs(x - this._firstCell.x) <= columns && Math.abs(y - this._firstCell.y) <= rows
  }

  private placeOf({ x, y }: ThumbnailCell): { x: number; y: number } {
    return { x: (x - this._firstCell.x) * cellStep, y: (y - this._firstCell.y) * cellStep }
  }

  private drawCell(cell: ThumbnailCell, hasShop: boolean): void {
    const { x, y } = this.placeOf(cell)
    drawCell(this._cellSprite, x, y, cell.regionId)
    const letter = letterOf(cell, hasShop)
    if (letter) this.addMark(letterMark(letter), x, y)
    else {
      const gate = (['pt', 'pl', 'pr', 'pb'] as const).find(tag => cell[tag])
      if (gate) drawGate(this._cellSprite, x, y, gate)
      this.markFinds(cell, x, y)
    }
    if (!cell.hidden) for (const side of Object.keys(sides) as Side[]) this.drawLink(cell, side, x, y)
  }

  /** One room with the next cell, or a door to it: half of it, for the next draws its own. */
  private drawLink(cell: ThumbnailCell, side: Side, x: number, y: number): void {
    const next = worldGrid().next(cell, side)
    if (cell[sides[side].closed] || !next || next.hidden) return
    const colour = regionColor(cell.regionId)
    const isRoom = next.mapId === cell.mapId && isKnown(next)
    const { x: dx, y: dy } = sides[side]
    const [depth, layer] = isRoom
      ? [gap + 2 * (cellBorder + 1), this._upperPathSprite]
      : [gap / 2, this._pathSprite]
    const before = isRoom ? cellBorder + 1 : 0
    const along = (way: number, from: number) => (way > 0 ? from + size - before : from - depth + before)
    const box = dx
      ? [along(dx, x), y + cellBorder, depth, inner]
      : [x + cellBorder, along(dy, y), inner, depth]
    const [left, top, width, height] = box as [number, number, number, number]
    if (isRoom) {
      if (dx) layer.rect(left + 1, top - cellBorder, inner, inner + 2 * cellBorder).fill(colour)
      else layer.rect(left - cellBorder, top + 1, inner + 2 * cellBorder, inner).fill(colour)
    }
    layer.rect(left, top, width, height).fill(isRoom ? upperColor(colour, 2) : colour)
  }

  /** Where four cells of one place meet, nothing stays open between them. */
  private fillCorners(cell: ThumbnailCell): void {
    const { x, y } = this.placeOf(cell)
    const isOneRoom = (dx: number, dy: number) =>
      [worldGrid().cellAt(cell.x + dx, cell.y), worldGrid().cellAt(cell.x, cell.y + dy)]
        .concat(worldGrid().cellAt(cell.x + dx, cell.y + dy))
        .every(other => isKnown(other) && other.mapId === cell.mapId)
    const fill = (left: number, top: number) =>
      this._upperPathSprite.rect(left, top, inner, inner).fill(upperColor(regionColor(cell.regionId), 2))
    if (isOneRoom(-1, -1)) fill(x - 11, y - 11)
    if (!this._extent) return
    const isLast =
      cell.x - this._firstCell.x === this._extent.columns || cell.y - this._firstCell.y === this._extent.rows
    if (isLast && isOneRoom(1, 1)) fill(x + 17, y + 17)
  }

  /** Marks a cell where everything has been found; on the heroine's own, the player sees the mark appear. */
  private markFinds(cell: ThumbnailCell, x: number, y: number): void {
    const hasAll = checkCellAllItemCollected(cell)
    const isHere = cell === this.currCell() && collectItem(cell).length > 0
    if (!hasAll && !isHere) return
    const mark = this.addMark(completeMark(), x, y)
    mark.visible = hasAll
    if (!hasAll) this._pendingMark = mark
  }

  private addMark(mark: Sprite, x: number, y: number): Sprite {
    mark.position.set(x + size / 2, y + size / 2)
    return this._letterSprite.addChild(mark)
  }

  // ---- tasks ----

  setTaskSignatureColor(colour: Colour): void {
    this._signatureColor = colour
  }

  /** Points to where her tasks are waiting. */
  insertTaskSignature(): void {
    this.clearTaskSignature()
    for (const id of $gamePlayer.actor().tasks()) {
      const place = this.taskPosition(id)
      if (!place || !this.isWithin(place.cell)) continue
      const pointer = this._taskSignatureSprite.addChild(new TaskPointer(this._signatureColor))
      pointer.position.set(place.x, place.y)
    }
  }

  clearTaskSignature(): void {
    for (const pointer of this._taskSignatureSprite.removeChildren()) pointer.destroy()
  }

  firstTaskSignatureSprite(): Container | undefined {
    return this._taskSignatureSprite.children[0]
  }

  /** The middle of the cell that points to where a task sends the heroine. */
  taskPosition(taskId: number): { x: number; y: number; cell: ThumbnailCell } | null {
    const target = taskCell(taskId)
    const current = this.currCell()
    const cell = target && current ? pointerCell(current, target) : null
    if (!cell) return null
    const { x, y } = this.placeOf(cell)
    return { x: x + size / 2, y: y + size / 2, cell }
  }

  // ---- as a whole ----

  allWidth(): number {
    return (this._page.maxX - this._page.minX + 1) * cellStep - gap
  }

  allHeight(): number {
    return (this._page.maxY - this._page.minY + 1) * cellStep - gap
  }

  /** In the middle of an area of this size. */
  centerIn(width: number, height: number): void {
    this.position.set(Math.trunc((width - this.allWidth()) / 2), Math.trunc((height - this.allHeight()) / 2))
  }

  clear(): void {
    for (const layer of [this._pathSprite, this._cellSprite, this._upperPathSprite]) layer.clear()
    for (const mark of this._letterSprite.removeChildren()) mark.destroy()
    this._highlight.visible = false
    this._pendingMark = null
    this.clearTaskSignature()
  }

  override update(): void {
    super.update()
    const here = this._pendingMark && this.currCell()
    if (!this._pendingMark || !here || !checkCellAllItemCollected(here)) return
    this._pendingMark.visible = true
    this._pendingMark = null
  }
}

export function checkCellAllItemCollected(cell: ThumbnailCell): boolean {
  const finds = collectItem(cell)
  return finds.length > 0 && finds.every(id => $gameSelfSwitches.value([cell.mapId, id, 'A']))
}

function letterOf(cell: ThumbnailCell, hasShop: boolean): string | null {
  const map = Database.getCachedData(cell.mapId)
  const isHere = ([x, y]: readonly [number, number]) => getThumbnailCell(x, y, cell.mapId) === cell
  if (map?.savepoint?.some(isHere)) return mapLetters.save
  if (map?.transport?.some(isHere)) return mapLetters.travel
  return hasShop ? mapLetters.shop : null
}
