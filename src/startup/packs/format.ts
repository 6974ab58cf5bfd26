import { strFromU8, strToU8, unzlibSync, zlibSync } from 'fflate'
import { packKey, scramble } from '../../engine/model/data/scrambler.ts'

/** Where a release keeps which files. */
export const PACKAGE = {
  /** A pack is closed as soon as it holds this many bytes. */
  MAX_FILE_SIZE: 64_000_000,
  /** These folders are packed, with all that is below them; everything else stays a loose file. */
  RESOURCE_DIR: [
    'img/artwork',
    'audio/se',
    'data',
    'img/characters',
    'img/ui',
    'img/live2d',
    'img/overlays',
    'img/pictures',
    'img/system',
    'img/tilesets',
    'img/achievement',
  ],
  RESOURCE_INDEX_NAME: 'resource.index',
  BOOT_INDEX_NAME: 'boot.index',
  BOOT_RESOURCE_FILE: 'boot.data',
  /** What the loading screen shows: a pack of its own, which arrives first. */
  BOOT_RESOURCE: [
    'img/system/Window.png',
    'img/ui/preload.png',
    'img/ui/preload_bar_content.png',
    'img/ui/preload_bar_lower.png',
    'img/ui/preload_bar_tiling.png',
    'img/ui/preload_cat1.png',
    'img/ui/preload_cat2.png',
    'img/ui/preload_cat3.png',
    'img/ui/preload_cat4.png',
    'img/ui/preload_brel1.png',
    'img/ui/preload_brel2.png',
    'img/ui/preload_brel3.png',
    'img/ui/preload_brel4.png',
    'img/ui/notification.png',
    'img/ui/kov_engine_icon.png',
    'img/ui/Vantor.png',
    'img/ui/VantorLogo.png',
    'img/ui/VantorLogon.png',
  ],
} as const

/** Where a file lies in its pack, in bytes. */
export interface Place {
  pos: number
  size: number
}

export interface BootIndex {
  '#header': {
    /** Every resource pack by its file name. */
    fileinfo: Record<string, { size: number }>
    indexfilelength: number
    /** Of each pack, the boot pack too: see `sumOf`. A pack without one isn't checked. */
    sums?: Record<string, number>
  }
  '#content': Record<string, Place>
}

/** `file` is the number of the pack. */
export type ResourceIndex = Record<string, Place & { file: number }>

/** What the indexes call a file: its path, percent-encoded but for "/". */
export function pathKey(path: string): string {
  return path.split('/').map(encodeURIComponent).join('/')
}

export function isPacked(path: string): boolean {
  return PACKAGE.RESOURCE_DIR.some(folder => path.startsWith(`${folder}/`))
}

export function getResourceFileName(pack: number): string {
  return `file${pack}.data`
}

export function encodeIndexFile(index: BootIndex | ResourceIndex, key = packKey): Uint8Array {
  return scramble(zlibSync(strToU8(JSON.stringify(index))), key)
}

/** Of a file that is no longer scrambled: what `PackReader` hands over. */
export function unpackFile(name: string, bytes: Uint8Array): Uint8Array {
  return name.endsWith('.index') ? unlessDamaged(name, () => unzlibSync(bytes)) : bytes
}

/** What can't be read ends with an error that names the file. */
export function unlessDamaged<T>(name: string, read: () => T): T {
  try {
    return read()
  } catch (error) {
    throw new Error(`The file "${name}" is damaged: ${(error as Error).message}`)
  }
}

/** Words from one that counts to the next: the player waits for it, and what damages files does so by whole stretches. */
const stride = 16

export function sumOf(pack: Uint8Array): number {
  const { buffer, byteOffset, length } = pack.byteOffset % 4 > 0 ? pack.slice() : pack
  const words = new Int32Array(buffer, byteOffset, length >> 2)
  let sum = 0
  for (let i = 0; i < words.length; i += stride) sum = (Math.imul(sum, 31) + words[i]!) | 0
  return sum
}

/**
 * What lies in a pack may be read only hours later, in the midst of a fight. So the start finds out whether all of it is as it
 * was made.
 */
export function checkSum(name: string, pack: Uint8Array, sum: number | undefined): void {
  if (sum !== undefined && sumOf(pack) !== sum)
    throw new Error(`The file "${name}" is damaged: its ${pack.length} bytes aren't those that were packed`)
}

export function decodeIndex(bytes: Uint8Array): unknown {
  return JSON.parse(strFromU8(bytes))
}

const headerLength = 256

/** Music lies beside the packs, with its first bytes in reverse order; a second turn restores them. */
export function turnMusicHeader(bytes: Uint8Array): Uint8Array {
  if (bytes.length >= headerLength) bytes.subarray(0, headerLength).reverse()
  return bytes
}

export function isMusic(path: string): boolean {
  return path.startsWith('audio/bgm/')
}

/** Tunes and effects lie beside the packs; each version of the game needs its own. */
export function isBesidePacks(path: string): boolean {
  return /^(audio|effects)\//.test(path)
}
