import type { ParsedMap } from './parsedMap.ts'

/** Every Tiled map of the game by its file name. Filled at start-up, never changed afterwards. */
export const parsedMaps: Map<string, ParsedMap> = new Map()

export function tmxFileName(mapId: number): string {
  return `data/Map${String(mapId).padStart(3, '0')}.tmx`
}

export function parsedMapOf(mapId: number): ParsedMap {
  const name = tmxFileName(mapId)
  const map = parsedMaps.get(name)
  if (!map) throw new Error(`The Tiled map "${name}" has not been loaded`)
  return map
}
