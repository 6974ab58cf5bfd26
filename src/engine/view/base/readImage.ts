import { decode } from 'fast-png'

/** Decoded pixels, ready for the graphics card. */
export type Pixels = ImageBitmap | VideoFrame | ImageData

/** Beside the main thread. */
export async function decodeSoon(file: Uint8Array<ArrayBuffer>): Promise<Pixels> {
  if (!('ImageDecoder' in globalThis)) return makeBitmap(file)
  // takes half the time, where the browser has it: no bytes go through its main process
  const decoder = new ImageDecoder({ type: isWebP(file) ? 'image/webp' : 'image/png', data: file })
  const { image } = await decoder.decode()
  decoder.close()
  return image
}

async function makeBitmap(file: Uint8Array<ArrayBuffer>): Promise<ImageBitmap> {
  const blob = new Blob([file])
  if (!isWebP(file)) return createImageBitmap(blob)
  // in two steps, half-transparent colours are rounded like those of a PNG
  const exact = await createImageBitmap(blob, { premultiplyAlpha: 'none' })
  return createImageBitmap(exact).finally(() => exact.close())
}

/** At once, which browsers have no means for: the main thread does it, and takes some milliseconds for a full screen. */
export function decodeNow(file: Uint8Array): ImageData {
  if (isWebP(file)) throw new Error('a WebP can be shown, but not read at once')
  const { data, width, height, channels, palette } = decode(file)
  if (channels === 4)
    return new ImageData(
      new Uint8ClampedArray(data.buffer as ArrayBuffer, data.byteOffset, data.length),
      width,
    )
  const image = new ImageData(width, height)
  if (palette) paint(image, data, palette)
  else copyOpaque(image, data)
  return image
}

function paint({ data }: ImageData, indices: ArrayLike<number>, palette: number[][]): void {
  const colours = new Uint32Array(palette.length)
  const bytes = new Uint8Array(colours.buffer)
  for (const [i, [red, green, blue, alpha = 255]] of palette.entries())
    bytes.set([red!, green!, blue!, alpha], 4 * i)
  const pixels = new Uint32Array(data.buffer)
  for (let i = 0; i < pixels.length; i++) pixels[i] = colours[indices[i]!]!
}

function copyOpaque({ data }: ImageData, colours: ArrayLike<number>): void {
  for (let from = 0, to = 0; to < data.length; from += 3, to += 4) {
    data[to] = colours[from]!
    data[to + 1] = colours[from + 1]!
    data[to + 2] = colours[from + 2]!
    data[to + 3] = 255
  }
}

/** Of inline image data. */
export async function readInline(url: string): Promise<ImageBitmap> {
  return createImageBitmap(await (await fetch(url)).blob())
}

export function release(pixels: Pixels | null): void {
  if (pixels && 'close' in pixels) pixels.close()
}

const lettersAt = (file: Uint8Array, start: number) => String.fromCharCode(...file.subarray(start, start + 4))

/** Without loss, as the large pictures of a release. */
export const isWebP = (file: Uint8Array) => lettersAt(file, 8) === 'WEBP' && lettersAt(file, 12) === 'VP8L'

const signature = [0x89, 0x50, 0x4e, 0x47]
const signatureLength = 8
/** Red, green and blue; a palette; red, green, blue and alpha: what the workshop writes, with 8 bits each. */
const kinds = [2, 3, 6]

/** What the file says beside its pixels under these four letters, before them. */
export function chunkOf(file: Uint8Array, name: string): Uint8Array | null {
  const numbers = new DataView(file.buffer, file.byteOffset, file.length)
  for (let start = signatureLength; start + 8 <= file.length; ) {
    const [length, kind] = [numbers.getUint32(start), lettersAt(file, start + 4)]
    if (kind === name) return file.subarray(start + 8, start + 8 + length)
    if (kind === 'IDAT') return null
    start += length + 12
  }
  return null
}

/** Width and height stand in the first lines of the file. */
export function sizeOf(file: Uint8Array): { width: number; height: number } {
  const numbers = new DataView(file.buffer, file.byteOffset, file.length)
  if (isWebP(file)) {
    const [bits, mask] = [numbers.getUint32(21, true), 0x3fff]
    return { width: (bits & mask) + 1, height: ((bits >> 14) & mask) + 1 }
  }
  const isPicture = file.length > 26 && signature.every((byte, i) => file[i] === byte)
  if (!isPicture) throw new Error('it is no PNG')
  if (file[24] !== 8 || !kinds.includes(file[25]!))
    throw new Error('it needs colours of 8 bits each, no shades of grey')
  return { width: numbers.getUint32(16), height: numbers.getUint32(20) }
}
