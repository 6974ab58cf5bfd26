import { gunzipSync, unzlibSync, zlibSync } from 'fflate'
import type { XmlElement } from './xml.ts'

declare const atob: (text: string) => string
declare const btoa: (text: string) => string

/** The stored ids of a layer's cells, flip bits included. */
export function readCells(data: XmlElement, count: number): Uint32Array {
  const cells = decode(data)
  if (cells.length !== count) throw new Error(`A layer has ${cells.length} cells instead of ${count}`)
  return cells
}

function decode(data: XmlElement): Uint32Array {
  const { encoding, compression } = data.attributes
  if (data.child('chunk')) throw new Error('Infinite maps are not supported')
  if (!encoding) return Uint32Array.from(data.all('tile'), tile => tile.number('gid'))
  if (encoding === 'csv') return Uint32Array.from(data.text.split(','), Number)
  if (encoding !== 'base64') throw new Error(`Unknown encoding of tile data: "${encoding}"`)
  return littleEndian(decompress(bytesOf(data.text), compression))
}

/** As one word, in which empty stretches take hardly any room. */
export function packCells(cells: Uint32Array): string {
  const view = new DataView(new ArrayBuffer(cells.length * 4))
  for (const [i, cell] of cells.entries()) view.setUint32(i * 4, cell, true)
  const packed = zlibSync(new Uint8Array(view.buffer))
  return btoa(Array.from(packed, byte => String.fromCharCode(byte)).join(''))
}

export const unpackCells = (word: string): Uint32Array => littleEndian(unzlibSync(bytesOf(word)))

function bytesOf(base64: string): Uint8Array {
  return Uint8Array.from(atob(base64.trim()), letter => letter.charCodeAt(0))
}

function decompress(bytes: Uint8Array, compression?: string): Uint8Array {
  if (!compression) return bytes
  if (compression === 'gzip') return gunzipSync(bytes)
  if (compression === 'zlib') return unzlibSync(bytes)
  throw new Error(`Unknown compression of tile data: "${compression}"`)
}

function littleEndian(bytes: Uint8Array): Uint32Array {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  return Uint32Array.from({ length: bytes.length >> 2 }, (_, i) => view.getUint32(i * 4, true))
}
