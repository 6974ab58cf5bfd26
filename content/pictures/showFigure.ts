/** `npm run figure -- cat1 [more names] [picture.png]`: all frames of the pictures whose names begin so, enlarged. */
import { argv, exit } from 'node:process'
import { buildContent } from '../build.ts'
import { frames } from '../skills/skills.ts'
import type { Pen } from './kit/canvas.ts'
import { ink, mix, paper, stone, wine } from './kit/palette.ts'
import { Figure, type Item, inLines, writePage } from './page.ts'

const gameSize = 2
const enlarged = 4
const behind = mix(stone, paper, 0.5)

/** As the game shows it: its feet on the lower edge. */
function inGame(figure: Figure): Item {
  const below = figure.height * Math.max(0, 1 - figure.row.anchorY)
  const height = (figure.height - below) * gameSize
  const draw = (pen: Pen, x: number, y: number) => figure.drawFrame(pen, 0, x, y, gameSize)
  return { width: figure.width * gameSize, height, draw }
}

/** All frames, each with its number, its steps, and a line where the body stands. */
function framesOf(figure: Figure): Item {
  const { row } = figure
  const count = row.width * row.height
  const [width, height] = [figure.width * enlarged, figure.height * enlarged]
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
      figure.drawFrame(pen, frame, left, top, enlarged)
      const steps = row.frameSpeedDetail?.[frame - row.startOffset] ?? row.frameSpeed
      pen.fillText(`${frame}: ${steps}`, left, top + height + 12)
    }
  }
  return { width: count * (width + 2), height: height + 30, draw }
}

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
const [heroine, ...figures] = await Promise.all([...rowsOf('quarn_standing'), ...rows].map(Figure.of))
await writePage(out, [...inLines([heroine!, ...figures].map(inGame)), ...inLines(figures.map(framesOf))])
console.log(out)
