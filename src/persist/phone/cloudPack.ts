import { strFromU8, strToU8 } from 'fflate'

/** A save's file as it lies on the phone, by its name. */
export type Files = Map<string, Uint8Array>

/**
 * All saves as one block, the way they travel to the publisher: a time stamp that nobody reads, then for each file the
 * lengths of name and content, name, content. Numbers have 32 bits, the highest byte first.
 */
export function packFiles(files: Files): Uint8Array {
  const entries = Array.from(files, ([name, content]) => ({ name: strToU8(name), content }))
  const size = entries.reduce((sum, { name, content }) => sum + 8 + name.length + content.length, 4)
  const pack = new Uint8Array(size)
  const view = new DataView(pack.buffer)
  let offset = 4
  for (const { name, content } of entries) {
    view.setUint32(offset, name.length)
    view.setUint32(offset + 4, content.length)
    pack.set(name, offset + 8)
    pack.set(content, offset + 8 + name.length)
    offset += 8 + name.length + content.length
  }
  return pack
}

/** Throws when anything in the pack runs past its end. */
export function unpackFiles(pack: Uint8Array): Files {
  const files: Files = new Map()
  if (pack.length === 0) return files
  const view = new DataView(pack.buffer, pack.byteOffset, pack.length)
  let offset = 0
  const take = (length: number) => {
    if (offset + length > pack.length) throw new Error('The pack is cut off')
    offset += length
    return offset - length
  }
  take(4)
  while (offset < pack.length) {
    const lengths = take(8)
    const name = take(view.getUint32(lengths))
    const content = take(view.getUint32(lengths + 4))
    files.set(strFromU8(pack.subarray(name, content)), pack.slice(content, offset))
  }
  return files
}
