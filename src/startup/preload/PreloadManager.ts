import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $dataMapInfos } from '../../engine/model/data.ts'
import { pictureSizes } from '../../engine/model/ports.ts'
import { findTransportCells } from '../../persist/story/worldGrid.ts'
import { loadDatabase } from './database.ts'
import { extractFileResourceData } from './fileResources.ts'
import { LoadingPool } from './LoadingPool.ts'
import { extractMapResourceData, noteWorld, tileMaps } from './mapResources.ts'
import { pace } from './pace.ts'
import { keyOf, type Resource } from './resources.ts'
import { extractTableResourceData, looseResources } from './tableResources.ts'
import { loadTiledMap } from './tiledMaps.ts'

export const PRELOAD = {
  STATE_DEFAULT: 0,
  STATE_LOADING_SYSTEM_BASE: 1,
  STATE_LOADING_MAP_BASE: 2,
  STATE_LOADING_RESOURCE: 3,
  STATE_COMPLETE: 4,
} as const

type Loader = (resource: Resource) => unknown

/** How each kind of thing is loaded. What nobody loads here, a run without a page for example, is passed over. */
export type Loaders = Partial<Record<Resource['main'], Loader>>

let state: number = PRELOAD.STATE_DEFAULT
let loaders: Loaders
let mapPool = new LoadingPool(DataManager.cacheMap)
let resourcePool = new LoadingPool(startLoadResource)
const loadedResource = new Set<string>()

/**
 * Reads the whole game into memory: tables, then maps, then all that these and the code name. Pictures stay files; they
 * are unpacked when a scene asks for them.
 */
export class PreloadManager {
  constructor() {
    throw new Error('This is a static class')
  }

  /**
   * `arePacked`: pictures and sounds are in memory by now, so nobody need ask what maps and tables name. Rejects with an
   * error that names the file at fault.
   */
  static async start(using: Loaders = {}, arePacked = false): Promise<void> {
    // loose files take their time to arrive
    const atOnce = arePacked ? undefined : 128
    loaders = { '#tilemap': loadMapWithTiles, ...using }
    state = PRELOAD.STATE_LOADING_SYSTEM_BASE
    const [files] = await Promise.all([readFileNames(), loadSizes(), loadDatabase()])

    state = PRELOAD.STATE_LOADING_MAP_BASE
    mapPool = new LoadingPool(DataManager.cacheMap, atOnce)
    for (const [id, info] of $dataMapInfos.entries()) if (info) mapPool.add(id)
    await mapPool.finished()

    state = PRELOAD.STATE_LOADING_RESOURCE
    noteWorld()
    // the regions were read before anybody knew what lies on their maps
    findTransportCells()
    await pace.breathe()
    resourcePool = new LoadingPool(startLoadResource, atOnce)
    loadedResource.clear()
    const extracts = [() => extractFileResourceData(files), tileMaps, looseResources]
    if (!arePacked) extracts.push(extractMapResourceData, extractTableResourceData)
    for (const extract of extracts) {
      PreloadManager.addLoadResources(extract())
      await pace.breathe()
    }
    await resourcePool.finished()
    state = PRELOAD.STATE_COMPLETE
  }

  /** Nothing happens for an empty name, nor for what has been added before. */
  static addLoadResource(resource: Resource): void {
    const key = keyOf(resource)
    if (!resource.src || !loaders[resource.main] || loadedResource.has(key)) return
    loadedResource.add(key)
    resourcePool.add(resource)
  }

  static addLoadResources(resources: Iterable<Resource>): void {
    for (const resource of resources) PreloadManager.addLoadResource(resource)
  }

  static state(): number {
    return state
  }

  static isCompleted(): boolean {
    return state === PRELOAD.STATE_COMPLETE
  }

  /** 0 to 1. It may fall back a little, when a map turns out to need more pictures. */
  static progress(): number {
    if (state === PRELOAD.STATE_LOADING_MAP_BASE)
      return 0.1 * shareDone(mapPool, $dataMapInfos.filter(info => info !== null).length)
    if (state === PRELOAD.STATE_LOADING_RESOURCE)
      return 0.1 + 0.9 * shareDone(resourcePool, loadedResource.size)
    return PreloadManager.isCompleted() ? 1 : 0
  }
}

function startLoadResource(resource: Resource): unknown {
  return loaders[resource.main]!(resource)
}

async function loadMapWithTiles({ src }: Resource): Promise<void> {
  PreloadManager.addLoadResources(await loadTiledMap(src))
}

const readFileNames = () => DataManager.readJson('data/resources.json') as Promise<string[]>

async function loadSizes(): Promise<void> {
  const sizes = (await DataManager.readJson('data/pictures.json')) as object
  for (const [name, size] of Object.entries(sizes)) pictureSizes.set(name, size)
}

function shareDone(pool: { allLength(): number }, total: number): number {
  return total > 0 ? (total - pool.allLength()) / total : 0
}
