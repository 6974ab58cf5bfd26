import { crisp, type Pen, type Picture, sheet } from '../../kit/canvas.ts'
import { danger, paper, regions } from '../../kit/palette.ts'
import { box, circle, inside, put, radians } from '../../kit/shapes.ts'
import { hurt, nodOff, stand } from './moves.ts'
import type { CreatureMove, CreaturePose } from './pose.ts'

const earth = regions.well.lit

/** Width and height in pixels of the sheet. */
export type Size = readonly [width: number, height: number]

/** What every figure says, whatever its kit. */
export interface Figure {
  /** Its pictures are called ";name_stand", ";name_move" ... */
  name: string
  /** Width and height of what a blow hits, as the game counts: twice the pixels of the sheet. */
  body: Size
  /** More moves by the ends of their names, or others than its kit has. */
  moves?: Record<string, CreatureMove>
  /** Pictures that are called otherwise: `{ stand: 'black_rat' }`. */
  called?: Record<string, string>
  /** More room than its kit leaves for ears, tails and wings. */
  room?: Size
  /** What of it is at its place on the map: its feet unless said. Whoever walks on the ceiling is drawn upside down. */
  anchor?: 'feet' | 'middle' | 'ceiling'
  /** Drawn facing left: its behaviour turns its back to whomever it should look at. */
  facesLeft?: boolean
}

export interface Kit<Look> {
  /** Room for ears, tails and wings, in shares of the body: to each side, and above. */
  room: Size
  /** What every figure of the kit can do beside standing, staggering and nodding off. */
  moves: Record<string, CreatureMove>
  /** The origin lies on the ground, under the middle. */
  paint(pen: Pen, look: Look, pose: CreaturePose, size: Size): void
}

export interface CreatureSheet {
  move: CreatureMove
  /** Of one frame; the body stands `middle` pixels from its left edge and `ground` below its top. */
  width: number
  height: number
  middle: number
  ground: number
  draw(): Picture
}

const greatest = (numbers: number[]) => Math.max(0, ...numbers)

/** A kit answers a function that makes figures; a figure answers its sheets by the names of their pictures. */
export function kit<Look>({ room, moves, paint }: Kit<Look>) {
  return (figure: Figure & Look): Record<string, CreatureSheet> => {
    const all = { stand, stagger: hurt, sleep: nodOff, ...moves, ...figure.moves }
    const sheets = Object.entries(all).map(([end, move]) => [
      figure.called?.[end] ?? `${figure.name}_${end}`,
      sheetOf(move, figure, figure.room ?? room, (pen, pose, size) => {
        if (figure.facesLeft) pen.scale(-1, 1)
        paint(pen, figure, pose, size)
      }),
    ])
    return Object.fromEntries(sheets)
  }
}

type Paint = (pen: Pen, pose: CreaturePose, size: Size) => void

function sheetOf(
  move: CreatureMove,
  { body, anchor = 'feet' }: Figure,
  room: Size,
  paint: Paint,
): CreatureSheet {
  const [width, height] = body.map(length => length / 2) as [number, number]
  const { frames } = move
  const step = width / 26
  const far = greatest(frames.map(({ reach = 0 }) => Math.abs(reach))) * step
  const high = greatest(frames.map(({ lift = 0, squash = 1 }) => lift * step + (squash - 1) * height))
  const flat = greatest(frames.map(({ squash = 1 }) => 1 - squash)) * width * 0.5
  const trace = frames.some(({ slash }) => slash) ? height * 0.5 : 0
  const middle = Math.ceil(width * (0.5 + room[0]) + far + flat) + 2
  const wide = middle * 2 + Math.ceil(trace)
  const ground = Math.ceil(height * (1 + room[1]) + Math.max(high, trace)) + 2
  const turns = frames.some(({ turn }) => turn)
  // what drips from the feet is seen where those are above
  const below = {
    feet: turns ? 4 : 2,
    middle: Math.ceil(height * room[1]),
    ceiling: Math.ceil(height * 0.4),
  }[anchor]
  const frame = (pose: CreaturePose) =>
    crisp(wide, ground + below, pen => {
      if (anchor === 'ceiling') {
        pen.translate(0, ground + below)
        pen.scale(1, -1)
      }
      pen.translate(middle + (pose.reach ?? 0) * step, ground - (pose.lift ?? 0) * step)
      if (pose.size) pen.scale(pose.size, pose.size)
      if (pose.sunk)
        return paintSunk(pen, pose.sunk, [width, height], () => paint(pen, pose, [width, height]))
      if (pose.slash) drawSlash(pen, pose.slash, [width, height])
      if (pose.turn === undefined) return paint(pen, pose, [width, height])
      const ball = (width + height) / 2
      pen.translate(0, -ball / 2)
      pen.rotate(radians(pose.turn))
      pen.translate(0, ball / 2)
      paint(pen, pose, [ball, ball])
    })
  const draw = () => sheet(frames.map(frame))
  const place = { feet: ground, middle: ground - height / 2, ceiling: below }[anchor]
  return { move, width: wide, height: ground + below, middle, ground: place, draw }
}

/** As much of it as looks out of the ground, behind the earth that it has thrown up. */
function paintSunk(pen: Pen, sunk: number, [width, height]: Size, paint: () => void): void {
  inside(pen, box(-width * 4, -height * 4, width * 8, height * 4), () => {
    pen.translate(0, sunk * height)
    paint()
  })
  for (const [x, size] of [
    [-0.4, 0.17],
    [0.42, 0.15],
    [-0.14, 0.2],
    [0.18, 0.22],
  ] as const)
    put(pen, circle(x * width, -size * width * 0.4, size * width, size * width * 0.7), earth)
}

/** A crescent, widest where the blow ends; yellow, as all that hurts. */
function drawSlash(pen: Pen, [from, to]: readonly [number, number], [width, height]: Size): void {
  const outer = width * 0.5 + height * 0.5
  for (const [colour, thick] of [
    [danger, 0.42],
    [paper, 0.26],
  ] as const) {
    pen.fillStyle = colour
    pen.beginPath()
    const steps = 16
    const point = (share: number, radius: number) => {
      const angle = radians(-(from + (to - from) * share))
      pen.lineTo(Math.cos(angle) * radius, Math.sin(angle) * radius - height * 0.45)
    }
    for (let i = 0; i <= steps; i++) point(i / steps, outer)
    for (let i = steps; i >= 0; i--) point(i / steps, outer * (1 - thick * (i / steps) ** 0.7))
    pen.fill()
  }
}
