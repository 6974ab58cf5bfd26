import { strFromU8 } from 'fflate'
import { type Data, setData } from '../data.ts'
import type { MapRecord, Noted } from '../records.ts'
import { enterCommonLists, enterMapLists } from './commandLists.ts'
import { extractMetadata } from './notes.ts'

/** The whole file under a path such as "data/system.json", at once when it lies in memory; fails when there is none. */
export type FileReader = (path: string) => Uint8Array | Promise<Uint8Array>

const files: { [Name in keyof Data]?: string } = {
  system: 'system.json',
  mapInfos: 'maps.json',
  actors: 'actors.json',
  commonEvents: 'commons.json',
  animations: 'effects.json',
}

const maps = new Map<number, MapRecord>()
let readFile: FileReader = path => Promise.reject(new Error(`Nobody reads files yet: ${path}`))
let loaded = false

/** The engine's data files. Maps stay in memory once read, with whatever was noted on their records. */
export class Database {
  constructor() {
    throw new Error('This is a static class')
  }

  /** The one way to the game's files: the page, Node and the resource packs each bring their own. */
  static setReader(reader: FileReader): void {
    readFile = reader
  }

  static read(path: string): Uint8Array | Promise<Uint8Array> {
    return readFile(path)
  }

  static async readText(path: string): Promise<string> {
    return strFromU8(await readFile(path))
  }

  static async readJson(path: string): Promise<unknown> {
    return parseJson(path, await readFile(path))
  }

  static async loadDatabase(): Promise<void> {
    loaded = false
    const names = Object.keys(files) as (keyof Data)[]
    await Promise.all(names.map(name => Database.loadDataFile(name, files[name]!)))
    loaded = true
  }

  static isDatabaseLoaded(): boolean {
    return loaded
  }

  static async loadDataFile(name: keyof Data, file: string): Promise<void> {
    const content = await Database.readJson(`data/${file}`)
    if (name === 'commonEvents') enterCommonLists(content as Data['commonEvents'])
    if (name === 'actors') for (const actor of content as Data['actors']) readNote(actor)
    setData({ [name]: content })
  }

  /** Makes a map the current one: at once when it is in memory. */
  static async loadMapData(mapId: number): Promise<void> {
    const map = maps.get(mapId) ?? (await Database.cacheMap(mapId))
    setData({ map })
  }

  static getCachedData(mapId: number): MapRecord | undefined {
    return maps.get(mapId)
  }

  /** Ids of the maps in memory, rising. */
  static cachedMapIds(): number[] {
    return [...maps.keys()].sort((a, b) => a - b)
  }

  static async cacheMap(mapId: number): Promise<MapRecord> {
    const cached = maps.get(mapId)
    if (cached) return cached
    const map = (await Database.readJson(`data/Map${String(mapId).padStart(3, '0')}.json`)) as MapRecord
    if (!maps.has(mapId)) Database.enterMap(mapId, map)
    return maps.get(mapId)!
  }

  /** Puts a map record in memory, as if it had been read. */
  static enterMap(mapId: number, map: MapRecord): void {
    readNote(map)
    for (const event of map.events) readNote(event)
    enterMapLists(mapId, map)
    maps.set(mapId, map)
  }
}

/** `path` tells which file is at fault. */
export function parseJson(path: string, file: Uint8Array): unknown {
  try {
    return JSON.parse(strFromU8(file))
  } catch (error) {
    throw new Error(`${path}: ${(error as Error).message}`)
  }
}

function readNote(record: Noted | null): void {
  if (record) extractMetadata(record)
}
