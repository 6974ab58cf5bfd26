/** Pictures for whoever makes the game: things side by side, in lines, as words on a page. */
import { mkdir, writeFile } from 'node:fs/promises'
import { dirname } from 'node:path'
import { fileURLToPath } from 'node:url'
import { createCanvas, GlobalFonts, type Image, loadImage } from '@napi-rs/canvas'
import { numberFont } from '../fonts/files.ts'
import type { ImageFrameRow } from './frames.ts'
import type { Pen } from './kit/canvas.ts'
import { paper } from './kit/palette.ts'

const folder = fileURLToPath(new URL('../../build/content/img/characters/', import.meta.url))
const margin = 12
const widest = 1900

/** Something that takes a place on the page; (x, y) is its upper left corner. */
export interface Item {
  width: number
  height: number
  draw(pen: Pen, x: number, y: number): void
}

/** The built picture of a figure, cut into its frames. */
export class Figure {
  readonly row: ImageFrameRow
  private readonly picture: Image
  readonly width: number
  readonly height: number

  constructor(row: ImageFrameRow, picture: Image) {
    this.row = row
    this.picture = picture
    this.width = picture.width / row.width
    this.height = picture.height / row.height
  }

  static async of(row: ImageFrameRow): Promise<Figure> {
    return new Figure(row, await loadImage(`${folder}${row.res || row.key}.png`))
  }

  drawFrame(pen: Pen, frame: number, x: number, y: number, times: number): void {
    const { width, height, row } = this
    const [left, top] = [(frame % row.width) * width, Math.floor(frame / row.width) * height]
    pen.drawImage(this.picture, left, top, width, height, x, y, width * times, height * times)
  }
}

/** What stands in a line stands on its lower edge. */
export function inLines(items: readonly Item[]): Item[][] {
  const lines: Item[][] = [[]]
  let used = 0
  for (const item of items) {
    if (used > 0 && used + item.width > widest) {
      lines.push([])
      used = 0
    }
    lines.at(-1)!.push(item)
    used += item.width + margin
  }
  return lines
}

/** Writes the lines as a PNG file. */
export async function writePage(out: string, lines: readonly (readonly Item[])[]): Promise<void> {
  GlobalFonts.registerFromPath(numberFont, 'number')
  const widthOf = (line: readonly Item[]) => line.reduce((sum, { width }) => sum + width + margin, margin)
  const heightOf = (line: readonly Item[]) => Math.max(...line.map(({ height }) => height)) + margin
  const height = lines.reduce((sum, line) => sum + heightOf(line), margin)
  const picture = createCanvas(Math.max(...lines.map(widthOf)), height)
  const pen = picture.getContext('2d')
  pen.fillStyle = paper
  pen.fillRect(0, 0, picture.width, picture.height)
  pen.imageSmoothingEnabled = false
  pen.font = '12px number'
  let y = 0
  for (const line of lines) {
    y += heightOf(line)
    let x = margin
    for (const item of line) {
      item.draw(pen, x, y - item.height)
      x += item.width + margin
    }
  }
  await mkdir(dirname(out), { recursive: true })
  await writeFile(out, picture.toBuffer('image/png'))
}
