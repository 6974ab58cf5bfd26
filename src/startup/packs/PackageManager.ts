import {
  type BootIndex,
  decodeIndex,
  getResourceFileName,
  PACKAGE,
  type Place,
  type ResourceIndex,
  unlessDamaged,
} from './format.ts'
import type { PackReader } from './PackReader.ts'

type Index = Record<string, Place & { file?: number }>
type Packs = Map<string, Uint8Array>

let read: PackReader | null = null
let bootIndex: BootIndex | null = null
let resourceIndex: ResourceIndex | null = null
/** Boot pack and resource packs by file name, each from the moment when it is complete. */
const packs: Packs = new Map()
let progress = 0

/**
 * The packs of a release: read once at the start and kept in memory. Run from loose files, a game never opens them;
 * they then count as loaded.
 */
export class PackageManager {
  constructor() {
    throw new Error('This is a static class')
  }

  /** Begins with the packs that the loading screen needs. */
  static async open(reader: PackReader): Promise<void> {
    read = reader
    bootIndex = resourceIndex = null
    packs.clear()
    progress = 0
    bootIndex = await PackageManager.loadIndex<BootIndex>(PACKAGE.BOOT_INDEX_NAME)
    await PackageManager.loadBootResource()
  }

  static async loadBootResource(): Promise<void> {
    const name = PACKAGE.BOOT_RESOURCE_FILE
    const places = Object.values(bootIndex!['#content'])
    const size = Math.max(0, ...places.map(place => place.pos + place.size))
    packs.set(name, await PackageManager.loadPack(name, size))
  }

  static async loadResourceIndex(): Promise<void> {
    progress = 0
    const name = PACKAGE.RESOURCE_INDEX_NAME
    const index = await PackageManager.loadIndex<ResourceIndex>(name)
    const ends: number[] = []
    for (const { file, pos, size } of Object.values(index)) ends[file] = Math.max(ends[file] ?? 0, pos + size)
    for (const [pack, { size }] of Object.entries(bootIndex!['#header'].fileinfo))
      if (!ends.some((end, file) => end === size && getResourceFileName(file) === pack))
        throw new Error(`The file "${name}" belongs to another version of the game than "${pack}"`)
    resourceIndex = index
  }

  /** All packs at once. `progress` is their share that has arrived. */
  static async loadResource(): Promise<void> {
    progress = 0
    const sizes = Object.entries(bootIndex!['#header'].fileinfo)
    const total = sizes.reduce((sum, [, { size }]) => sum + size, 0)
    let arrived = 0
    const onProgress = (length: number) => {
      arrived += length
      progress = arrived / total
    }
    await Promise.all(
      sizes.map(async ([name, { size }]) =>
        packs.set(name, await PackageManager.loadPack(name, size, onProgress)),
      ),
    )
  }

  private static async loadIndex<T>(name: string): Promise<T> {
    const bytes = await read!(name)
    return unlessDamaged(name, () => decodeIndex(bytes) as T)
  }

  private static async loadPack(name: string, size: number, onProgress?: (length: number) => void) {
    const bytes = await read!(name, onProgress, bootIndex!['#header'].sums?.[name])
    if (bytes.length !== size)
      throw new Error(`The file "${name}" is damaged: it has ${bytes.length} bytes in place of ${size}`)
    return bytes
  }

  static isBootFileLoaded(): boolean {
    return !read || packs.has(PACKAGE.BOOT_RESOURCE_FILE)
  }

  static isIndexLoaded(): boolean {
    return !read || resourceIndex !== null
  }

  static isFileLoaded(): boolean {
    if (!read) return true
    if (!PackageManager.isIndexLoaded() || !bootIndex) return false
    return Object.keys(bootIndex['#header'].fileinfo).every(name => packs.has(name))
  }

  /** The share of the packs that has arrived, 0 to 1. */
  static progress(): number {
    return progress
  }

  static has(path: string): boolean {
    return find(path) !== null
  }

  /** The bytes of a packed file, in the pack's own memory. `path` is the key of the indexes. */
  static getResource(path: string): Uint8Array {
    const { pack, place } = find(path) ?? missing(path)
    return pack.subarray(place.pos, place.pos + place.size)
  }
}

/** Boot files are found before the resource index is there. */
function find(path: string): { pack: Uint8Array; place: Place } | null {
  return (
    findIn(bootIndex?.['#content'], () => PACKAGE.BOOT_RESOURCE_FILE, path) ??
    findIn(resourceIndex, place => getResourceFileName(place.file!), path)
  )
}

function findIn(index: Index | null | undefined, packOf: (place: Index[string]) => string, path: string) {
  if (!index || !Object.hasOwn(index, path)) return null
  const place = index[path]!
  const name = packOf(place)
  const pack = packs.get(name)
  if (!pack) throw new Error(`"${path}" is asked for before "${name}" has arrived`)
  return { pack, place }
}

function missing(path: string): never {
  throw new Error(`resource : ${path} not find`)
}
