import type { ParsedMap } from './parsedMap.ts'

class ParsedMaps {
  private readonly maps = new Map<string, ParsedMap | (() => ParsedMap)>()

  get(name: string): ParsedMap | undefined {
    const map = this.maps.get(name)
    if (typeof map !== 'function') return map
    const read = map()
    this.maps.set(name, read)
    return read
  }

  /** Most maps wait long for somebody who comes there: what reads one may stand in its place. */
  set(name: string, map: ParsedMap | (() => ParsedMap)): void {
    this.maps.set(name, map)
  }

  clear(): void {
    this.maps.clear()
  }
}

/** Every Tiled map of the game by its file name. Filled at start-up, never changed afterwards. */
export const parsedMaps = new ParsedMaps()

export function tmxFileName(mapId: number): string {
  return `data/Map${String(mapId).padStart(3, '0')}.tmx`
}

export function parsedMapOf(mapId: number): ParsedMap {
  const name = tmxFileName(mapId)
  const map = parsedMaps.get(name)
  if (!map) throw new Error(`The Tiled map "${name}" has not been loaded`)
  return map
}
