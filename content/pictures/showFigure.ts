/** `npm run figure -- cat1 [more names] [picture.png]`: all frames of the pictures whose names begin so, enlarged. */
import { mkdir, writeFile } from 'node:fs/promises'
import { dirname } from 'node:path'
import { argv, exit } from 'node:process'
import { fileURLToPath } from 'node:url'
import { createCanvas, GlobalFonts, type Image, loadImage } from '@napi-rs/canvas'
import { buildContent } from '../build.ts'
import { numberFont } from '../fonts/files.ts'
import { inStep } from '../skills/inStep.ts'
import { skills } from '../skills/skills.ts'
import { type ImageFrameRow, imageFrames } from './frames.ts'
import type { Pen } from './kit/canvas.ts'
import { ink, mix, paper, stone, wine } from './kit/palette.ts'

const folder = fileURLToPath(new URL('../../build/content/img/characters/', import.meta.url))
const gameSize = 2
const enlarged = 4
const margin = 12
const widest = 1900
const behind = mix(stone, paper, 0.5)

/** Something that takes a place on the sheet. */
interface Item {
  width: number
  height: number
  draw(pen: Pen, x: number, y: number): void
}

class Figure {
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

  static async of(row: ImageFrameRow) {
    return new Figure(row, await loadImage(`${folder}${row.res || row.key}.png`))
  }

  drawFrame(pen: Pen, frame: number, x: number, y: number, times: number): void {
    const { width, height, row } = this
    const [left, top] = [(frame % row.width) * width, Math.floor(frame / row.width) * height]
    pen.drawImage(this.picture, left, top, width, height, x, y, width * times, height * times)
  }

  /** As the game shows it: its feet on the lower edge. */
  inGame(): Item {
    const below = this.height * Math.max(0, 1 - this.row.anchorY)
    const height = (this.height - below) * gameSize
    const draw = (pen: Pen, x: number, y: number) => this.drawFrame(pen, 0, x, y, gameSize)
    return { width: this.width * gameSize, height, draw }
  }

  /** All frames, each with its number, its steps, and a line where the body stands. */
  frames(): Item {
    const { row } = this
    const count = row.width * row.height
    const [width, height] = [this.width * enlarged, this.height * enlarged]
    const draw = (pen: Pen, x: number, y: number) => {
      const top = y + 16
      const ground = top + Math.min(1, row.anchorY) * height
      pen.fillStyle = ink
      pen.fillText(row.key.slice(1), x, top - 4)
      for (let frame = 0; frame < count; frame++) {
        const left = x + frame * (width + 2)
        pen.fillStyle = behind
        pen.fillRect(left, top, width, height)
        pen.fillStyle = wine
        pen.fillRect(left, ground, width, 1)
        this.drawFrame(pen, frame, left, top, enlarged)
        pen.fillText(
          `${frame}: ${row.frameSpeedDetail?.[frame - row.startOffset] ?? row.frameSpeed}`,
          left,
          top + height + 12,
        )
      }
    }
    return { width: count * (width + 2), height: height + 30, draw }
  }
}

/** In lines, as words on a page; what stands in a line stands on its lower edge. */
function arrange(items: Item[]) {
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

async function drawAll(rows: ImageFrameRow[]) {
  const [heroine, ...figures] = await Promise.all([...rowsOf('quarn_standing'), ...rows].map(Figure.of))
  const lines = [
    ...arrange([heroine!, ...figures].map(figure => figure.inGame())),
    ...arrange(figures.map(figure => figure.frames())),
  ]
  const widthOf = (line: Item[]) => line.reduce((sum, { width }) => sum + width + margin, margin)
  const heightOf = (line: Item[]) => Math.max(...line.map(({ height }) => height)) + margin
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
  return picture
}

const { frames } = inStep(imageFrames, skills)
const rowsOf = (start: string) => frames.filter(({ key, res }) => !res && key.startsWith(`;${start}`))

const args = argv.slice(2)
const names = args.filter(name => !name.endsWith('.png'))
const [out = `build/shots/${names[0]}.png`] = args.filter(name => name.endsWith('.png'))
const rows = names.flatMap(rowsOf)
if (rows.length === 0) {
  console.error(`No picture is called ";${names[0] ?? ''}...": npm run figure -- cat1 [picture.png]`)
  exit(1)
}
await buildContent()
GlobalFonts.registerFromPath(numberFont, 'number')
await mkdir(dirname(out), { recursive: true })
await writeFile(out, (await drawAll(rows)).toBuffer('image/png'))
console.log(out)
