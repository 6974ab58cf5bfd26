import { strFromU8, strToU8, Unzlib, zlibSync } from 'fflate'
import { warnOnce } from '../warn.ts'
import { saveKey, scramble } from './scrambler.ts'

const worryingSize = 50_000
const headSize = 1000
/** Bytes of text. No save comes near it: what does was made to fill the memory. */
const largestText = 2 ** 25
/** So much of a save is unpacked at a time: at the worst it is a thousand times as large afterwards. */
const portion = 2 ** 14

/** The list of saves does, and is as large as they are. */
const holdsPictures = (text: string) => text.includes('"data:image/')

/** Text to the bytes of a save. */
export function jsonToZip(text: string): Uint8Array {
  const bytes = zlibSync(strToU8(text))
  if (bytes.length >= worryingSize && !holdsPictures(text)) warnOnce('Save data is too big.')
  return bytes
}

/** Throws when the bytes aren't exactly those that were written. */
export function zipToJson(bytes: Uint8Array): string {
  const text = unpack(bytes)
  const { byteLength, buffer, byteOffset } = bytes
  if (new DataView(buffer, byteOffset).getUint32(byteLength - 4) !== checksumOf(text))
    throw new Error('Save data is damaged')
  return strFromU8(text)
}

function unpack(bytes: Uint8Array): Uint8Array {
  const pieces: Uint8Array[] = []
  let size = 0
  const reader = new Unzlib(piece => {
    pieces.push(piece)
    size += piece.length
    if (size > largestText) throw new Error('Save data is too large')
  })
  for (let at = 0; at < bytes.length; at += portion)
    reader.push(bytes.subarray(at, at + portion), at + portion >= bytes.length)
  const text = new Uint8Array(size)
  let end = 0
  for (const piece of pieces) {
    text.set(piece, end)
    end += piece.length
  }
  return text
}

/** How the text of a save begins, without reading all of it. "" when that can't be told. */
export function beginningOf(bytes: Uint8Array): string {
  let text = ''
  const reader = new Unzlib(piece => {
    text += strFromU8(piece, true)
  })
  try {
    reader.push(bytes.subarray(0, headSize))
  } catch {}
  return text
}

/** The one at the end of a zlib stream (Adler-32), which the library leaves unread. */
function checksumOf(bytes: Uint8Array): number {
  const longestSafeRun = 3800
  let a = 1
  let b = 0
  for (let i = 0; i < bytes.length; ) {
    const end = Math.min(i + longestSafeRun, bytes.length)
    for (; i < end; i++) {
      a += bytes[i]!
      b += a
    }
    a %= 65521
    b %= 65521
  }
  return ((b << 16) | a) >>> 0
}

export const saveFileEnding = '.save'

export function saveFileName(name: string): string {
  return name + saveFileEnding
}

/** What back ends that keep saves as files do with the bytes before writing and after reading, in place. */
export function scrambleSaveFile(bytes: Uint8Array): Uint8Array {
  return scramble(bytes, saveKey)
}
