/** Writes the packs of a release, as the game's `PackageManager` reads them. */
import { open, readdir, readFile, writeFile } from 'node:fs/promises'
import { join } from 'node:path/posix'
import {
  type BootIndex,
  encodeIndexFile,
  getResourceFileName,
  isPacked,
  PACKAGE,
  pathKey,
  type ResourceIndex,
} from '../../src/core/packs/format.ts'
import { packKey, scramble } from '../../src/engine/model/data/scrambler.ts'

export interface PackOptions {
  /** Files that the edition doesn't carry, by path. */
  leaveOut?: readonly string[]
  /** A pack is closed as soon as it holds this many bytes. */
  maxFileSize?: number
}

/** Pictures with this ending take another one's place in some countries; no edition carries them. */
const alternatePicture = '_legal.png'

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
  const { leaveOut = [], maxFileSize = PACKAGE.MAX_FILE_SIZE } = options
  const files = await filesBelow(from)
  const packed = files.filter(
    path => isPacked(path) && !leaveOut.includes(path) && !path.endsWith(alternatePicture),
  )
  for (const path of bootFiles)
    if (!packed.includes(path)) throw new Error(`The loading screen needs "${path}", which doesn't exist`)

  const boot: BootIndex = { '#header': { fileinfo: {}, indexfilelength: 0 }, '#content': {} }
  const resources: ResourceIndex = {}
  const rest = packed.filter(path => !bootFiles.has(path))
  for (let number = 0; rest.length > 0; number++) {
    const name = getResourceFileName(number)
    const size = await writePack(from, join(to, name), rest, maxFileSize, (path, pos, size) => {
      resources[pathKey(path)] = { file: number, pos, size }
    })
    boot['#header'].fileinfo[name] = { size }
  }
  await writePack(
    from,
    join(to, PACKAGE.BOOT_RESOURCE_FILE),
    packed.filter(path => bootFiles.has(path)),
    Number.POSITIVE_INFINITY,
    (path, pos, size) => {
      boot['#content'][pathKey(path)] = { pos, size }
    },
  )
  const index = encodeIndexFile(resources)
  boot['#header'].indexfilelength = index.length
  await writeFile(join(to, PACKAGE.RESOURCE_INDEX_NAME), index)
  await writeFile(join(to, PACKAGE.BOOT_INDEX_NAME), encodeIndexFile(boot))
  return files.filter(path => !isPacked(path))
}

/** Takes files off the list until the pack is full. Answers its size. */
async function writePack(
  from: string,
  to: string,
  files: string[],
  limit: number,
  note: (path: string, pos: number, size: number) => void,
): Promise<number> {
  const pack = await open(to, 'w')
  try {
    let position = 0
    while (files.length > 0 && position < limit) {
      const path = files.shift()!
      const bytes = await readFile(join(from, path))
      await pack.writeFile(scramble(bytes, packKey, position))
      note(path, position, bytes.length)
      position += bytes.length
    }
    return position
  } finally {
    await pack.close()
  }
}
