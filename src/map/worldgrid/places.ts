import { worldFinds } from '../../core/mapNotes.ts'
import { tryParseInt } from '../../core/UtilsText.ts'
import { meetsConditions } from '../../engine/model/data/conditions.ts'
import { Database } from '../../engine/model/data/Database.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { MapRecord } from '../../engine/model/records.ts'
import { $dataRegion, $dataTask } from '../../persist/story/tables.ts'
import { worldGrid as cellsForStories } from '../../persist/story/worldGrid.ts'
import type { ThumbnailCell } from './ThumbnailCell.ts'
import { type ThumbnailMapInfo, WorldGrid } from './WorldGrid.ts'

const worldMap = 1
const emptyWorld = { width: 0, height: 0, data: [], events: [] } as unknown as MapRecord
const grids = new WeakMap<MapRecord, WorldGrid>()

/** Drawn when it is first asked for. */
export function worldGrid(): WorldGrid {
  const world = Database.getCachedData(worldMap) ?? emptyWorld
  let grid = grids.get(world)
  if (!grid) {
    grid = new WorldGrid(world)
    grids.set(world, grid)
  }
  return grid
}

const part = (from: number, to: number, share: number) => from + Math.trunc((to - from + 1) * share)
const within = (least: number, value: number, most: number) => Math.min(most, Math.max(least, value))
const shift = (map: MapRecord, tag: string) => tryParseInt(`${map.meta?.[tag] ?? ''}`)

/** Where a point of a map, in tiles, lies in the world. */
function placeIn(info: ThumbnailMapInfo, map: MapRecord, tileX: number, tileY: number): [number, number] {
  const share = (tiles: number, all: number) => within(0, tiles / all, 0.9999)
  return [
    part(info.minX, info.maxX, share(tileX + shift(map, 'cellOx'), map.width)),
    part(info.minY, info.maxY, share(tileY + shift(map, 'cellOy'), map.height)),
  ]
}

export function getThumbnailCell(tileX: number, tileY: number, mapId: number): ThumbnailCell | undefined {
  const [grid, map] = [worldGrid(), Database.getCachedData(mapId)]
  const info = grid.maps.get(mapId)
  return info && map && grid.cellAt(...placeIn(info, map, tileX, tileY))
}

/** Where the heroine is; nothing on maps that aren't part of the world. */
export function getCurrentThumbnailCell(): ThumbnailCell | undefined {
  const [x, y] = [$gamePlayer.px / $gameMap.tileWidth(), $gamePlayer.py / $gameMap.tileHeight()]
  return getThumbnailCell(x, y, $gameMap.mapId())
}

/** Ids of the events in this part of a map that give something. */
export function collectItem(cell: ThumbnailCell): number[] {
  const map = Database.getCachedData(cell.mapId)
  const isHere = (id: number) => {
    const event = map?.events[id]
    return event && getThumbnailCell(event.x, event.y, cell.mapId) === cell
  }
  return [...new Set(map?.itempoint)].filter(isHere)
}

/** Where a task sends the heroine; nothing for one that has no place. */
export function taskCell(taskId: number): ThumbnailCell | undefined {
  const event = Database.getCachedData(worldMap)?.events[$dataTask.get(taskId)?.ev ?? 0]
  return event ? worldGrid().cellAt(event.x, event.y) : undefined
}

/** Where the travel stone of a region stands; nothing for one without a stone. */
export const travelCell = (region: number) =>
  $dataRegion.get(region)?.transportCell as ThumbnailCell | undefined

/** Where the shop is open now: the first keeper whose present page sells. */
export function getShopPosition(): ThumbnailCell | undefined {
  for (const { mapId, eventId, pageIndex } of worldFinds.shops) {
    const event = Database.getCachedData(mapId)?.events[eventId]
    const present = event?.pages.findLastIndex(page => meetsConditions(page.conditions, mapId, eventId))
    if (event && pageIndex.includes(present!)) return getThumbnailCell(event.x, event.y, mapId)
  }
  return undefined
}

/** 0 for none. */
export const regionId = (): number => getCurrentThumbnailCell()?.regionId ?? 0

const hiddenFrom = 90
export const isHiddenRegion = (id: number): boolean => id >= hiddenFrom

cellsForStories.getThumbnailCell = getThumbnailCell
