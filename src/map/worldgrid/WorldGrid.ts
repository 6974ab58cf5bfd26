import { round } from '../../core/UtilsNumbers.ts'
import { tryParseNumber } from '../../core/UtilsText.ts'
import type { MapRecord } from '../../engine/model/records.ts'
import { $dataRegion } from '../../persist/story/tables.ts'
import { type Side, sides, ThumbnailCell } from './ThumbnailCell.ts'

const rowLength = 1024
const regionLayer = 5

/** The cells of one map, or of one sheet of the full map, and the rectangle around them. */
export interface ThumbnailMapInfo {
  data: ThumbnailCell[]
  minX: number
  minY: number
  maxX: number
  maxY: number
}

export const makePosKey = (x: number, y: number) => y * rowLength + x

/** The map of the world, as the events of map 1 draw it. It never changes in play. */
export class WorldGrid {
  readonly cells = new Map<number, ThumbnailCell>()
  readonly maps = new Map<number, ThumbnailMapInfo>()
  readonly pages = new Map<number, ThumbnailMapInfo>()

  constructor(world: MapRecord) {
    const layer = regionLayer * world.height
    for (const event of world.events) {
      if (!event) continue
      const cell = new ThumbnailCell(event, world.data[(layer + event.y) * world.width + event.x] ?? 0)
      const link = world.events[round(tryParseNumber(`${event.meta?.c ?? ''}`))]
      if (link) cell.connect = makePosKey(link.x, link.y)
      this.enter(cell)
    }
    for (const cell of this.cells.values())
      if (joinsByItself(cell)) for (const side of Object.keys(sides) as Side[]) this.joinSide(cell, side)
  }

  private enter(cell: ThumbnailCell): void {
    this.cells.set(makePosKey(cell.x, cell.y), cell)
    addTo(this.maps, cell.mapId, cell)
    addTo(this.pages, cell.page, cell)
  }

  cellAt(x: number, y: number): ThumbnailCell | undefined {
    return this.cells.get(makePosKey(x, y))
  }

  next({ x, y }: ThumbnailCell, side: Side): ThumbnailCell | undefined {
    return this.cellAt(x + sides[side].x, y + sides[side].y)
  }

  /** Cells of one map are always joined, those of two only where one walks over. */
  private joinSide(cell: ThumbnailCell, side: Side): void {
    const { closed, open, faces } = sides[side]
    const next = this.next(cell, side)
    if (!next) return
    if (next.regionId === cell.regionId || joinsByItself(next)) {
      const isWay = cell[open] || next[sides[faces].open] || cell.mapId === next.mapId
      cell[closed] = !isWay && !cell[closed]
    } else cell[closed] = next[sides[faces].closed]
  }
}

/** 0 is no map and no sheet. */
function addTo(groups: Map<number, ThumbnailMapInfo>, id: number, cell: ThumbnailCell): void {
  if (id === 0) return
  const { x, y } = cell
  const info = groups.get(id) ?? { data: [], minX: x, minY: y, maxX: x, maxY: y }
  groups.set(id, info)
  info.data.push(cell)
  info.minX = Math.min(info.minX, x)
  info.minY = Math.min(info.minY, y)
  info.maxX = Math.max(info.maxX, x)
  info.maxY = Math.max(info.maxY, y)
}

const joinsByItself = ({ regionId }: ThumbnailCell) => $dataRegion.get(regionId)?.autoConnectEnabled === true
