import { mkdir, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { crc32 } from 'node:zlib'
import { type Canvas, createCanvas, type SKRSContext2D } from '@napi-rs/canvas'
import { losslessCompressPng, PngRowFilter } from '@napi-rs/image'
import { line } from './palette.ts'

export type Pen = SKRSContext2D
export type Painter = (pen: Pen) => void
export type Picture = Canvas

/** Pictures are painted this many times too large and then shrunk. */
const scale = 4
const samples = scale * scale

export interface Finish {
  /** Colour of the line round the shape, one pixel wide; none when false. */
  outline?: string | false
}

export const blank = (width: number, height: number): Picture => createCanvas(width, height)

/** Light, fog and far layers: painted at full size, edges stay soft. */
export function soft(width: number, height: number, paint: Painter): Picture {
  const picture = createCanvas(width, height)
  paint(picture.getContext('2d'))
  return picture
}

/** The colour that fills most of a pixel's samples, or nothing when most of them are clear. */
function prevailing(colours: Uint32Array, seen: Uint32Array): number {
  let opaque = 0
  for (let i = 0; i < samples; i++) {
    const colour = colours[i]!
    if (colour >>> 24 >= 128) seen[opaque++] = (colour | 0xff000000) >>> 0
  }
  if (opaque * 2 < samples) return 0
  let best = 0
  let most = 0
  for (let i = 0; i < opaque && most * 2 < opaque; i++) {
    let count = 1
    for (let j = i + 1; j < opaque; j++) if (seen[j] === seen[i]) count++
    if (count > most) {
      most = count
      best = seen[i]!
    }
  }
  return best
}

function drawOutline(pixels: Uint32Array, width: number, height: number, colour: string) {
  const value = Number.parseInt(colour.slice(1), 16)
  const edge = (0xff000000 | ((value & 255) << 16) | (value & 0xff00) | (value >> 16)) >>> 0
  const before = pixels.slice()
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      const i = y * width + x
      if (before[i] !== 0) continue
      const touches =
        (x > 0 && before[i - 1] !== 0) ||
        (x < width - 1 && before[i + 1] !== 0) ||
        (y > 0 && before[i - width] !== 0) ||
        (y < height - 1 && before[i + width] !== 0)
      if (touches) pixels[i] = edge
    }
}

/**
 * Figures, tiles, plates: flat shapes with hard edges. Painted large, then every pixel takes the one colour that
 * fills most of it, so nothing is blended and nothing leaves the palette.
 */
export function crisp(width: number, height: number, paint: Painter, finish: Finish = {}): Picture {
  const large = createCanvas(width * scale, height * scale)
  const pen = large.getContext('2d')
  pen.scale(scale, scale)
  pen.lineCap = 'round'
  pen.lineJoin = 'round'
  paint(pen)
  const source = new Uint32Array(pen.getImageData(0, 0, width * scale, height * scale).data.buffer)
  const pixels = new Uint32Array(width * height)
  const block = new Uint32Array(samples)
  const seen = new Uint32Array(samples)
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      let i = 0
      for (let row = 0; row < scale; row++) {
        const start = (y * scale + row) * width * scale + x * scale
        for (let column = 0; column < scale; column++) block[i++] = source[start + column]!
      }
      pixels[y * width + x] = prevailing(block, seen)
    }
  if (finish.outline !== false) drawOutline(pixels, width, height, finish.outline ?? line)
  const picture = createCanvas(width, height)
  const result = picture.getContext('2d')
  const image = result.createImageData(width, height)
  new Uint32Array(image.data.buffer).set(pixels)
  result.putImageData(image, 0, 0)
  return picture
}

/** Paints only over what is there: a dark rim sets one part off from the next without making the outline thicker. */
export function over(pen: Pen, paint: () => void) {
  pen.globalCompositeOperation = 'source-atop'
  paint()
  pen.globalCompositeOperation = 'source-over'
}

const quarter = Math.PI / 2

/**
 * Paints on whole pixels, turned by quarters at most: a face keeps its shape, however the head under it leans. (x, y)
 * becomes the origin. Only within `crisp`.
 */
export function onPixels(pen: Pen, x: number, y: number, paint: () => void) {
  const { a, b, c, d, e, f } = pen.getTransform()
  const whole = (place: number) => Math.round(place / scale) * scale
  pen.save()
  pen.setTransform(scale, 0, 0, scale, whole(a * x + c * y + e), whole(b * x + d * y + f))
  pen.rotate(Math.round(Math.atan2(b, a) / quarter) * quarter)
  paint()
  pen.restore()
}

/** Whole pixels, larger: how a sheet's figure looks in a big picture. */
export function enlarge(picture: Picture, times: number): Picture {
  const { width, height } = picture
  const result = createCanvas(width * times, height * times)
  const pen = result.getContext('2d')
  pen.imageSmoothingEnabled = false
  pen.drawImage(picture, 0, 0, width * times, height * times)
  return result
}

/** Frames side by side, in rows of `columns`. */
export function sheet(frames: Picture[], columns = frames.length): Picture {
  const { width, height } = frames[0]!
  const all = createCanvas(width * columns, height * Math.ceil(frames.length / columns))
  const pen = all.getContext('2d')
  for (const [i, frame] of frames.entries())
    pen.drawImage(frame, (i % columns) * width, Math.floor(i / columns) * height)
  return all
}

/** A sheet, and the same drawn anew at 2, 3 ... times its size, for who is shown as large: ";bomb", ";bomb@2" ... */
export const inSizes = (name: string, largest = 1, draw: (times: number) => Picture) =>
  Object.fromEntries(
    Array.from({ length: largest }, (_, i) => [i === 0 ? name : `${name}@${i + 1}`, draw(i + 1)]),
  )

/** Flat colours pack best as they are, rows beside rows; and the game reads whole bytes of colours alone. */
const packing = { filter: [PngRowFilter.None], bitDepthReduction: false, grayscaleReduction: false }

/** As small as the same pixels can be: with a palette, if few colours do. */
export const pack = async (picture: Picture) => losslessCompressPng(await picture.encode('png'), packing)

/** Says something beside the pixels, under four letters: behind the file's first lines, which have a fixed length. */
export function withChunk(png: Buffer, name: string, data: Uint8Array): Buffer {
  const start = 33
  const body = Buffer.concat([Buffer.from(name, 'latin1'), data])
  const number = (value: number) => {
    const bytes = Buffer.alloc(4)
    bytes.writeUInt32BE(value)
    return bytes
  }
  return Buffer.concat([
    png.subarray(0, start),
    number(data.length),
    body,
    number(crc32(body)),
    png.subarray(start),
  ])
}

/** Writes pictures below a folder and answers the files' names. */
export async function save(
  out: string,
  pictures: Record<string, Picture>,
  folder = 'img',
): Promise<string[]> {
  return Promise.all(
    Object.entries(pictures).map(async ([name, picture]) => {
      const file = `${folder}/${name}.png`
      await mkdir(dirname(join(out, file)), { recursive: true })
      await writeFile(join(out, file), await pack(picture))
      return file
    }),
  )
}

/** The same row of numbers for the same seed, so that a picture never changes by itself. */
export function dice(seed: number): () => number {
  let state = seed >>> 0 || 1
  return () => {
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0
    return state / 4294967296
  }
}
