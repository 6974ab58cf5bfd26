/** Writes the packs of a release, as the game's `PackageManager` reads them. */
import { createHash } from 'node:crypto'
import { existsSync, statSync } from 'node:fs'
import { open, readdir, readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path/posix'
import { strFromU8, strToU8 } from 'fflate'
import { editorFolder } from '../../content/task.ts'
import { packKey, scramble } from '../../src/engine/model/data/scrambler.ts'
import { makeReady } from '../../src/engine/model/data/spreadsheet.ts'
import { makeReady as makeReadyMap } from '../../src/physics/tiled/reader.ts'
import {
  type BootIndex,
  encodeIndexFile,
  getResourceFileName,
  isPacked,
  PACKAGE,
  type Place,
  pathKey,
  type ResourceIndex,
  sumOf,
} from '../../src/startup/packs/format.ts'
import { prepareWebPs, toWebP } from './webP.ts'

export interface PackOptions {
  /** What the packs are scrambled with, unless it is the usual key. */
  key?: number
  /** Files that the edition doesn't carry, by path. */
  leaveOut?: readonly string[]
  /** A pack is closed as soon as it holds this many bytes. */
  maxFileSize?: number
}

/** Pictures with this ending take another one's place in some countries; no edition carries them. */
const alternatePicture = '_legal.png'

/** What films, credits and the album show. */
const scenes = 'img/pictures/'

/** From so many bytes on, they lie there as WebP: that is smaller, but takes longer to unpack, and can't be done at once. */
const largeScene = 50_000

const listOfFiles = 'data/resources.json'
const bootFiles: ReadonlySet<string> = new Set(PACKAGE.BOOT_RESOURCE)

/** All files below a folder, sorted, with "/" between folders. */
export async function filesBelow(folder: string): Promise<string[]> {
  const entries = await readdir(folder, { recursive: true, withFileTypes: true })
  return entries
    .filter(entry => entry.isFile())
    .map(entry => join(entry.parentPath.replaceAll('\\', '/'), entry.name).slice(folder.length + 1))
    .sort()
}

/** Packs what belongs into packs. Answers the files that stay outside. */
export async function buildPacks(from: string, to: string, options: PackOptions = {}): Promise<string[]> {
  const { key = packKey, leaveOut = [], maxFileSize = PACKAGE.MAX_FILE_SIZE } = options
  const files = (await filesBelow(from)).filter(path => !path.startsWith(editorFolder))
  const packed = files.filter(
    path => isPacked(path) && !leaveOut.includes(path) && !path.endsWith(alternatePicture),
  )
  for (const path of bootFiles)
    if (!packed.includes(path)) throw new Error(`The loading screen needs "${path}", which doesn't exist`)

  // before the packs are written file by file: they can take seconds each
  const large = packed.filter(path => isLargeScene(path, statSync(join(from, path)).size))
  await prepareWebPs(large.map(path => join(from, path)))

  const sums: Record<string, number> = {}
  const boot: BootIndex = { '#header': { fileinfo: {}, indexfilelength: 0, sums }, '#content': {} }
  const resources: ResourceIndex = {}
  const rest = packed.filter(path => !bootFiles.has(path))
  for (let file = 0; rest.length > 0; file++) {
    const name = getResourceFileName(file)
    const { size, sum, places } = await writePack(from, rest, join(to, name), key, maxFileSize)
    boot['#header'].fileinfo[name] = { size }
    sums[name] = sum
    for (const [path, place] of places) resources[path] = { file, ...place }
  }
  const shown = packed.filter(path => bootFiles.has(path))
  const { sum, places } = await writePack(from, shown, join(to, PACKAGE.BOOT_RESOURCE_FILE), key)
  boot['#content'] = Object.fromEntries(places)
  sums[PACKAGE.BOOT_RESOURCE_FILE] = sum

  const index = encodeIndexFile(resources, key)
  boot['#header'].indexfilelength = index.length
  await writeFile(join(to, PACKAGE.RESOURCE_INDEX_NAME), index)
  await writeFile(join(to, PACKAGE.BOOT_INDEX_NAME), encodeIndexFile(boot, key))
  return files.filter(path => !isPacked(path))
}

const isLargeScene = (path: string, size: number) => path.startsWith(scenes) && size > largeScene

/** The game reads its list of files when it starts. What lies in packs waits there, but for figures; what is missing is told. */
function isReadAtStart(from: string, path: string): boolean {
  return !isPacked(path) || path.endsWith('.model3.json') || !existsSync(join(from, path))
}

/** Workbooks and Tiled maps lie there ready to be used, and large pictures smaller, under their own names. */
async function contentOf(from: string, path: string): Promise<Uint8Array> {
  const bytes = await readFile(join(from, path))
  if (path === listOfFiles) {
    const files: string[] = JSON.parse(strFromU8(bytes))
    return strToU8(JSON.stringify(files.filter(file => isReadAtStart(from, file))))
  }
  if (isLargeScene(path, bytes.length)) return toWebP(bytes)
  if (path.endsWith('.xlsx')) return makeReady(bytes) ?? bytes
  const map = path.endsWith('.tmx') && makeReadyMap(strFromU8(bytes))
  return map ? strToU8(map) : bytes
}

/** Takes files off the list until the pack is full. What several of them hold lies there once. */
async function writePack(
  from: string,
  files: string[],
  to: string,
  key: number,
  limit = Number.POSITIVE_INFINITY,
): Promise<{ size: number; sum: number; places: [path: string, place: Place][] }> {
  const places: [string, Place][] = []
  const known = new Map<string, Place>()
  const pack = await open(to, 'w')
  try {
    let pos = 0
    while (files.length > 0 && pos < limit) {
      const path = files.shift()!
      const bytes = await contentOf(from, path)
      const hash = createHash('sha1').update(bytes).digest('hex')
      let place = known.get(hash)
      if (!place) {
        known.set(hash, (place = { pos, size: bytes.length }))
        await pack.writeFile(scramble(bytes, key, pos))
        pos += bytes.length
      }
      places.push([pathKey(path), place])
    }
    const sum = sumOf(scramble(new Uint8Array(await readFile(to)), key))
    return { size: pos, sum, places }
  } finally {
    await pack.close()
  }
}
