import { type BookPageOptions, Sprite_MenuBookPanelBase } from './Sprite_MenuBookPanelBase.ts'

export interface BookGrid {
  itemNumPerRow: number
  /** Rows that the page has room for. */
  itemNumPerColumn: number
  itemPadding: number
}

/** A page with places in equal rows. Where there are more than it holds, it scrolls. */
export class Sprite_MenuBookGrid extends Sprite_MenuBookPanelBase {
  private readonly grid: BookGrid
  protected readonly cellWidth: number
  protected readonly cellHeight: number

  constructor(options: BookPageOptions, count: number, grid: BookGrid) {
    const { itemNumPerRow, itemNumPerColumn, itemPadding } = grid
    const cellHeight = (options.height - 2 * itemPadding) / itemNumPerColumn
    const more = Math.ceil(count / itemNumPerRow) - itemNumPerColumn
    super(options, { scrollDelta: cellHeight, maxScroll: more * cellHeight })
    this.grid = grid
    this.cellHeight = cellHeight
    this.cellWidth = (options.width - 2 * itemPadding) / itemNumPerRow
  }

  /** The middle of a place. */
  itemX(index: number): number {
    const { itemPadding, itemNumPerRow } = this.grid
    return itemPadding + ((index % itemNumPerRow) + 0.5) * this.cellWidth
  }

  itemY(index: number): number {
    const { itemPadding, itemNumPerRow } = this.grid
    return itemPadding + (Math.floor(index / itemNumPerRow) + 0.5) * this.cellHeight
  }
}
