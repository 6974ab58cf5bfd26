/*
 * Paints a boxy machine from parts chosen by its look: something that carries it, a box with a
 * dome, perhaps a hat and a tool, and a lamp that shows its state. `kit` makes the sheets from
 * that. `lifts` tells how much of the height goes to the carrier, and the rest is the box, drawn
 * from its own lower middle. Tools and carriers are tables of painters, so a new kind needs an
 * entry there besides its name in `MachineLook`.
 */
import { onPixels, type Pen } from '../../kit/canvas.ts'
import { alarm, danger, light, line, paper, shade, slate, stone } from '../../kit/palette.ts'
import { at, box, circle, draw, fill, inside, polygon, put, type Shape, wave } from '../../kit/shapes.ts'
import { kit } from './creature.ts'
import { pour, walk } from './moves.ts'
import type { CreaturePose } from './pose.ts'

export interface MachineLook {
  metal: string
  /** The one light that tells what it is up to. */
  lamp: string
  /** How it gets about. */
  under?: 'wheels' | 'legs' | 'jet' | 'base'
  ears?: boolean
  /** In front: a drill, a barrel, a grabbing hand. */
  tool?: 'drill' | 'barrel' | 'claw'
  /** On its head; spread, it points forward. */
  hat?: 'drill'
  /** Over everything; the box's lower middle at the origin. */
  extra?(pen: Pen, width: number, height: number): void
}

const tools: Record<
  NonNullable<MachineLook['tool']>,
  (pen: Pen, size: number, phase: number, open: number) => void
> = {
  drill(pen, size, phase) {
    const bit = polygon(0, -size * 0.5, size * 1.3, 0, 0, size * 0.5)
    put(pen, bit, stone)
    inside(pen, bit, () => {
      pen.fillStyle = light(stone, 0.6)
      // Stripes lie 0.4 of the size apart and move on by one such gap three times in a phase, so
      // the pattern closes without a jump. Starting at -1 lets a new one slide in from behind.
      for (let i = -1; i < 4; i++)
        pen.fillRect((i + ((phase * 3) % 1)) * size * 0.4, -size, size * 0.14, size * 2)
    })
  },
  barrel(pen, size, _, open) {
    // `open` pushes the barrel back by up to two pixels as it goes to 1: the recoil.
    put(pen, box(-size * 0.2 - open * 2, -size * 0.34, size * 1.1, size * 0.68, 1), slate)
    put(pen, box(size * 0.7 - open * 2, -size * 0.44, size * 0.3, size * 0.88, 1), shade(slate))
  },
  claw(pen, size, _, open) {
    put(pen, box(-size * 0.2, -size * 0.14, size * 0.8, size * 0.28), slate)
    for (const side of [-1, 1]) {
      pen.save()
      pen.translate(size * 0.5, 0)
      // In radians, and mirrored by `side`: the fingers part from 0.2 each when shut to 0.8 at
      // `open` 1.
      pen.rotate(side * (0.2 + open * 0.6))
      put(
        pen,
        polygon(
          [0, side * size * 0.16],
          [size * 0.7, side * size * 0.3],
          [size * 0.8, 0],
          [size * 0.4, side * size * 0.02],
        ),
        stone,
      )
      pen.restore()
    }
  },
}

/** Height of what carries the box, in shares of the whole. */
const lifts = { wheels: 0.16, legs: 0.26, jet: 0.16, base: 0.08 } as const

const carriers: Record<
  keyof typeof lifts,
  (pen: Pen, width: number, low: number, phase: number, stride: number) => void
> = {
  jet(pen, width, low, phase) {
    const flame = (0.7 + 0.3 * wave(phase * 2)) * low * 1.2
    fill(pen, polygon(-width * 0.2, -low, width * 0.2, -low, 0, flame - low * 0.2), danger)
    fill(pen, polygon(-width * 0.1, -low, width * 0.1, -low, 0, flame * 0.6 - low * 0.3), paper)
  },
  legs(pen, width, low, phase, stride) {
    for (const side of [-1, 1]) {
      const x = side * width * 0.24
      // The feet are half a phase apart, so that they step by turns; without `stride` both stand
      // under their hips.
      const foot = x + wave(phase + side * 0.25) * stride * width * 0.14
      draw(pen, polygon(x, -low - 2, foot, -2), slate, width * 0.1)
      fill(pen, box(foot - width * 0.12, -low * 0.36, width * 0.28, low * 0.36, 1), shade(slate))
    }
  },
  wheels(pen, width, low, phase, stride) {
    // Without `stride` the angle is 0 and the wheels rest. Taking off 1 below centres the bolt,
    // which is two pixels wide.
    const turn = phase * Math.PI * 2 * stride
    const bolt = [Math.cos(turn), Math.sin(turn)].map(way => Math.round(way * low * 0.3) - 1) as [
      number,
      number,
    ]
    for (const x of [-0.3, 0.3]) {
      put(pen, circle(width * x, -low * 0.62, low * 0.72), shade(slate))
      onPixels(pen, width * x, -low * 0.62, () => fill(pen, box(...bolt, 2, 2), stone))
    }
  },
  base: (pen, width, low) => put(pen, box(-width * 0.58, -low, width * 1.16, low, 2), shade(slate)),
}

const dome =
  (width: number, tall: number): Shape =>
  pen => {
    pen.beginPath()
    // Begins at 0.4 of the height, below the upper edge of the box at 0.5, so that the box painted
    // later covers the seam.
    pen.moveTo(-width * 0.44, -tall * 0.4)
    pen.bezierCurveTo(-width * 0.44, -tall * 1.14, width * 0.44, -tall * 1.14, width * 0.44, -tall * 0.4)
    pen.closePath()
  }

function drawBox(pen: Pen, { metal, ears }: MachineLook, width: number, tall: number): void {
  const ear = (x: number) =>
    polygon(width * x, -tall * 0.7, width * (x + 0.06), -tall * 1.16, width * (x + 0.26), -tall * 0.84)
  if (ears) for (const x of [-0.34, 0.12]) fill(pen, ear(x), shade(metal))
  fill(pen, dome(width, tall), light(metal, 0.3))
  inside(pen, dome(width, tall), () =>
    fill(pen, circle(-width * 0.2, -tall * 0.78, width * 0.12, tall * 0.06, -0.5), paper),
  )
  const body = box(-width / 2, -tall * 0.5, width, tall * 0.5, width * 0.1)
  put(pen, body, metal)
  inside(pen, body, () => {
    fill(pen, box(-width / 2, -tall * 0.16, width, tall), shade(metal))
    fill(pen, box(-width / 2, -tall * 0.5, width, 1), light(metal, 0.5))
    for (const x of [-0.42, 0.36]) fill(pen, box(width * x, -tall * 0.4, 1.4, 1.4), line)
  })
}

/** Dim asleep, red when hurt, yellow before it lets go. */
function drawLamp(pen: Pen, colour: string, { eyes = 'open', glow = 0 }: CreaturePose, width: number): void {
  const dimmed = {
    tight: alarm,
    shut: shade(colour, 2),
    half: shade(colour),
    wide: paper,
    happy: colour,
    open: colour,
  }
  // A width of 40 gives a radius of 5, and 6 at full `glow`. The dark rim lies one pixel outside
  // it.
  const radius = Math.max(3, Math.round(width * (0.13 + glow * 0.03)))
  const shine = Math.ceil(radius / 2)
  fill(pen, circle(0, 0, radius + 1), line)
  fill(pen, circle(0, 0, radius), glow > 0.5 ? danger : dimmed[eyes])
  if (eyes !== 'shut') fill(pen, box(-shine, -shine, Math.ceil(radius / 3), Math.ceil(radius / 3)), paper)
}

function drawHat(
  pen: Pen,
  hat: NonNullable<MachineLook['hat']>,
  { phase = 0, spread = 0, open = 0 }: CreaturePose,
  width: number,
  tall: number,
): void {
  // At `spread` 0 the hat sits above the dome and points up; at 1 it has come down to the front
  // edge, 0.36 of the height up, and points forward.
  const x = width * (-0.08 + spread * 0.56)
  const y = tall * (-1.28 + spread * 0.92)
  at(pen, x, y, -90 * (1 - spread), () => {
    put(pen, box(-width * 0.36, -width * 0.1, width * 0.4, width * 0.2, 1), slate)
    // it always turns, and always hurts
    fill(pen, polygon(-1.6, -width * 0.4, width * 0.96, 0, -1.6, width * 0.4), danger)
    tools[hat](pen, width * 0.68, phase, open)
  })
}

/** A box and a dome with one light. */
export const machine = kit<MachineLook>({
  room: [0.42, 0.24],
  moves: { move: walk, attack: pour },
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, stride = 0, open = 0 } = pose
    const { under = 'wheels', tool, hat } = look
    const low = height * lifts[under]
    // Takes only half of the squash, as metal gives less: 0.8 leaves the box 0.9 of its height.
    // The carrier keeps its own.
    const tall = (height - low) * (0.5 + squash / 2)
    const carry = () => carriers[under](pen, width, low, phase, stride)
    // Legs and flame reach up to the box and go behind it; wheels and base are painted last, over
    // its lower edge.
    const isBehind = under === 'jet' || under === 'legs'
    if (isBehind) carry()
    // Box, hat, tool and lamp tilt together about the top of the carrier, which is drawn outside
    // this turn and stays level.
    at(pen, 0, -low, tilt * 0.6, () => {
      if (hat) drawHat(pen, hat, pose, width, tall)
      drawBox(pen, look, width, tall)
      look.extra?.(pen, width, tall)
      if (tool) at(pen, width * 0.48, -tall * 0.28, 0, () => tools[tool](pen, width * 0.34, phase, open))
      onPixels(pen, width * 0.12, -tall * 0.66, () => drawLamp(pen, look.lamp, pose, width))
    })
    if (!isBehind) carry()
  },
})
