import { decode } from 'fast-png'

/** Decoded pixels, ready for the graphics card. */
export type Pixels = ImageBitmap | VideoFrame | ImageData

/** Beside the main thread. */
export async function decodeSoon(file: Uint8Array<ArrayBuffer>): Promise<Pixels> {
  if (!('ImageDecoder' in globalThis)) return createImageBitmap(new Blob([file]))
  // takes half the time, where the browser has it: no bytes go through its main process
  const decoder = new ImageDecoder({ type: 'image/png', data: file })
  const { image } = await decoder.decode()
  decoder.close()
  return image
}

/** At once, which browsers have no means for: the main thread does it, and takes some milliseconds for a full screen. */
export function decodeNow(file: Uint8Array): ImageData {
  const { data, width } = decode(file)
  return new ImageData(new Uint8ClampedArray(data.buffer as ArrayBuffer, data.byteOffset, data.length), width)
}

/** Of inline image data. */
export async function readInline(url: string): Promise<ImageBitmap> {
  return createImageBitmap(await (await fetch(url)).blob())
}

export function release(pixels: Pixels | null): void {
  if (pixels && 'close' in pixels) pixels.close()
}

const signature = [0x89, 0x50, 0x4e, 0x47]
const rgba8 = [8, 6]

/** Width and height stand in the first lines of the file. */
export function sizeOf(file: Uint8Array): { width: number; height: number } {
  const isPicture = file.length > 26 && signature.every((byte, i) => file[i] === byte)
  if (!isPicture) throw new Error('it is no PNG')
  if (rgba8.some((byte, i) => file[24 + i] !== byte))
    throw new Error('it needs red, green, blue and alpha of 8 bits each')
  const numbers = new DataView(file.buffer, file.byteOffset)
  return { width: numbers.getUint32(16), height: numbers.getUint32(20) }
}
