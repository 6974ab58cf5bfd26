/**
 * `npm run skill -- normal [more names] [picture.png]`: the skill as the game carries it out, a picture for each look,
 * with its boxes, and below it the ways of her who leaps and of all bullets.
 */
import { argv, exit } from 'node:process'
import type { Point } from '../../src/core/UtilsGeometry.ts'
import { buildContent } from '../build.ts'
import type { Pen } from '../pictures/kit/canvas.ts'
import { alarm, deep, ink, mix, paper, stone, wine } from '../pictures/kit/palette.ts'
import { Figure, type Item, inLines, writePage } from '../pictures/page.ts'
import { type Rehearsal, rehearse, type Sight, type Step } from './rehearsal.ts'
import type { OnHit, Skill } from './skill.ts'
import { frames, skills } from './skills.ts'

/** Pictures are drawn at half the size that the game shows. */
const gameSize = 2
const border = 12
const textLine = 16
const widestWay = 1880
const highestWay = 700
const behind = mix(stone, paper, 0.6)
/** A move of so many pixels is shown as a way. */
const worthAWay = 60
const stepsBetween = 6

const rows = new Map(frames.map(row => [row.key, row]))
const figures = new Map<string, Figure | undefined>()

async function loadFigures(steps: readonly Step[]): Promise<void> {
  const names = new Set(steps.flatMap(({ user, shots }) => [user, ...shots].map(({ picture }) => picture)))
  for (const name of names) {
    const row = rows.get(name)
    if (!figures.has(name)) figures.set(name, row && (await Figure.of(row)))
  }
}

interface Frame {
  left: number
  top: number
  right: number
  bottom: number
}

function frameAround(points: readonly Point[]): Frame {
  const [xs, ys] = [points.map(({ x }) => x), points.map(({ y }) => y)]
  return {
    left: Math.min(...xs) - border,
    top: Math.min(...ys) - border,
    right: Math.max(...xs) + border,
    bottom: Math.max(...ys) + border,
  }
}

/** A window on the stage: whatever is drawn gives its place there. */
class View {
  private readonly pen: Pen
  private readonly place: (point: Point) => [x: number, y: number]
  private readonly scale: number

  constructor(pen: Pen, { left, top }: Frame, x: number, y: number, scale: number) {
    this.pen = pen
    this.scale = scale
    this.place = point => [x + (point.x - left) * scale, y + (point.y - top) * scale]
  }

  sight(sight: Sight, alpha = 1): void {
    const [corner] = cornersOf(sight)
    if (!corner) return
    this.pen.globalAlpha = alpha
    figures.get(sight.picture)!.drawFrame(this.pen, sight.frame, ...this.place(corner), gameSize * this.scale)
    this.pen.globalAlpha = 1
  }

  shape(points: readonly Point[], colour: string, filled = 0): void {
    const { pen } = this
    pen.beginPath()
    for (const point of points) pen.lineTo(...this.place(point))
    pen.closePath()
    pen.strokeStyle = pen.fillStyle = colour
    pen.globalAlpha = filled
    pen.fill()
    pen.globalAlpha = 1
    pen.stroke()
  }

  line(from: Point, to: Point, colour: string): void {
    this.shape([from, to], colour)
  }

  text(text: string, at: Point): void {
    this.pen.fillStyle = ink
    this.pen.fillText(text, ...this.place(at))
  }
}

const lookOf = ({ skill, user, blows }: Step) => [skill, user.picture, user.frame, blows.length].join()

/** Steps that look the same; what comes again is left out. */
function looksOf(steps: readonly Step[]): Step[][] {
  const looks: Step[][] = []
  const seen = new Set<string>()
  for (const step of steps) {
    const look = lookOf(step)
    const last = looks.at(-1)
    if (last && lookOf(last.at(-1)!) === look && last.at(-1)!.number === step.number - 1) last.push(step)
    else if (!seen.has(look)) looks.push([step])
    seen.add(look)
  }
  return looks
}

/** The corners of a picture. */
function cornersOf({ picture, x, y }: Sight): Point[] {
  const figure = figures.get(picture)
  if (!figure) return []
  const [width, height] = [figure.width * gameSize, figure.height * gameSize]
  const [left, top] = [x - figure.row.anchorX * width, y - figure.row.anchorY * height]
  return [
    { x: left, y: top },
    { x: left + width, y: top + height },
  ]
}

const moved = (points: readonly Point[], x: number, y: number) =>
  points.map(point => ({ x: point.x + x, y: point.y + y }))

/** One look, its feet in the same place as in all others. */
function lookItem(name: string, look: readonly Step[], frame: Frame): Item {
  const step = look[0]!
  const { x, y } = step.user
  const [width, height] = [frame.right - frame.left, frame.bottom - frame.top]
  return {
    width,
    height: height + textLine,
    draw(pen, left, top) {
      pen.fillStyle = behind
      pen.fillRect(left, top, width, height)
      const view = new View(pen, frame, left, top, 1)
      view.sight({ ...step.user, x: 0, y: 0 })
      view.shape(moved(step.body, -x, -y), deep)
      for (const blow of step.blows) view.shape(moved(blow, -x, -y), alarm, 0.2)
      view.line({ x: frame.left, y: 0 }, { x: frame.right, y: 0 }, wine)
      pen.fillStyle = ink
      const end = look.length > 1 ? ` to ${look.at(-1)!.number}` : ''
      const other = step.skill === name ? '' : `, ${step.skill}`
      pen.fillText(`${step.number}${end}: ${step.user.frame}${other}`, left, top + height + 12)
    },
  }
}

/** Where everything flies, with the number of the step. */
function wayItem({ steps, height: aboveFloor }: Rehearsal): Item | undefined {
  const shown = steps.filter(({ number }) => number % stepsBetween === 1)
  const feet = steps.map(({ user }) => user)
  const isFar = feet.some(({ x, y }) => Math.hypot(x, y) > worthAWay)
  if (!isFar && steps.every(({ shots }) => shots.length === 0)) return
  const frame = frameAround([
    ...shown.flatMap(({ user, shots }) => [user, ...shots].flatMap(cornersOf)),
    ...steps.flatMap(({ shots }) => shots.flatMap(({ shape }) => shape)),
    { x: 0, y: aboveFloor },
  ])
  const scale = Math.min(1, widestWay / (frame.right - frame.left), highestWay / (frame.bottom - frame.top))
  const [width, height] = [(frame.right - frame.left) * scale, (frame.bottom - frame.top) * scale]
  return {
    width,
    height,
    draw(pen, left, top) {
      pen.fillStyle = behind
      pen.fillRect(left, top, width, height)
      const view = new View(pen, frame, left, top, scale)
      view.line({ x: frame.left, y: aboveFloor }, { x: frame.right, y: aboveFloor }, wine)
      for (const [i, { user, number, shots }] of shown.entries()) {
        if (i === 0 || isFar) view.sight(user, i === 0 ? 1 : 0.5)
        if (isFar) view.text(`${number}`, user)
        for (const shot of shots) {
          view.sight(shot, 0.8)
          view.shape(shot.shape, shot.strikes ? alarm : deep, 0.08)
          view.text(`${number}`, shot)
        }
      }
    },
  }
}

/** Its numbers in a few words; the rest stands in its file. */
function title(name: string, skill: Skill, { steps }: Rehearsal): Item {
  const length = steps.filter(({ skill }) => skill === name).length + 1
  const { sp = 0, zp = 0, cd = 0, next = '', hit = [] } = skill
  const facts = [
    `${length} steps`,
    cd && `cd ${cd}`,
    sp && `${sp} SP`,
    zp && `${zp} ZP`,
    next && `then ${next}`,
  ]
  const blows = hit.map(({ onHit }) => blowText(onHit))
  const text = `${name}: ${[...facts, ...blows].filter(Boolean).join(', ')}`
  return {
    width: widestWay,
    height: 30,
    draw(pen, x, y) {
      pen.fillStyle = ink
      pen.font = '18px number'
      pen.fillText(text, x, y + 24)
      pen.font = '12px number'
    },
  }
}

const blowText = ({ damage = 0, fx = 0, fy = 0, staggerTime = 0 }: OnHit) =>
  `${damage} damage${fx || fy ? ` (push ${fx}, ${fy})` : ''}${staggerTime ? ` (holds ${staggerTime})` : ''}`

async function pageOf(name: string): Promise<Item[][]> {
  const rehearsal = await rehearse(name)
  await loadFigures(rehearsal.steps)
  const own = rehearsal.steps.filter(({ skill }) => skill)
  const sizes = own.flatMap(({ user, body, blows }) =>
    moved([...cornersOf(user), ...body, ...blows.flat()], -user.x, -user.y),
  )
  const way = wayItem(rehearsal)
  const frame = frameAround(sizes)
  return [
    [title(name, skills[name]!, rehearsal)],
    ...inLines(looksOf(own).map(look => lookItem(name, look, frame))),
    ...(way ? [[way]] : []),
  ]
}

const args = argv.slice(2)
const names = args.filter(name => !name.endsWith('.png'))
const [out = `build/shots/${names[0]}.png`] = args.filter(name => name.endsWith('.png'))
const unknown = names.filter(name => !skills[name])
if (names.length === 0 || unknown.length > 0) {
  console.error(`No skill is called "${unknown[0] ?? ''}": npm run skill -- normal [picture.png]`)
  exit(1)
}
await buildContent()
const lines: Item[][] = []
for (const name of names) lines.push(...(await pageOf(name)))
await writePage(out, lines)
console.log(out)
