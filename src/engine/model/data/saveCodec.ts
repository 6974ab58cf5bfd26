import { strFromU8, strToU8, unzlibSync, zlibSync } from 'fflate'
import { warnOnce } from '../warn.ts'

const worryingSize = 50_000

/** Text to the bytes of a save. */
export function jsonToZip(text: string): Uint8Array {
  const bytes = zlibSync(strToU8(text))
  if (bytes.length >= worryingSize) warnOnce('Save data is too big.')
  return bytes
}

export function zipToJson(bytes: Uint8Array): string {
  return strFromU8(unzlibSync(bytes))
}

/**
 * What back ends that keep saves as files do with the bytes before writing and after reading. Files lie open until the
 * save key is settled together with the resource packs.
 */
export function scrambleSaveFile(bytes: Uint8Array): Uint8Array {
  return bytes
}
