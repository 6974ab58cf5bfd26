import { Database } from './data/Database.ts'

/** The map on which every place has its cells, and the layer that says to which region a cell belongs. */
const worldMap = 1
const regionLayer = 5

/** 0 for places that lie in none. */
export function regionOf(mapId: number): number {
  const world = Database.getCachedData(worldMap)
  const cell = world?.events.find(event => Number(event?.meta.m) === mapId)
  return world && cell ? (world.data[(regionLayer * world.height + cell.y) * world.width + cell.x] ?? 0) : 0
}
