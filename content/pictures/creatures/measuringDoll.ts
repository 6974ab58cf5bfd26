/*
 * Paints a tailor's doll and defines her moves. All shapes are plain numbers in a drawing 42 wide
 * and 75 high, with the ground at 0 and up being negative; `paint` scales that to the body. The
 * pose's `holds` switches between two figures: with it the arms fold overhead and the skirt
 * becomes a plumb bob, without it she stands on castors with her arms out. The moves only fill in
 * poses, so a new one needs no drawing code as long as it keeps to the fields read here.
 */
import { over, type Pen } from '../kit/canvas.ts'
import { danger, fade, gold, light, line, shade, slate, stone } from '../kit/palette.ts'
import {
  at,
  box,
  circle,
  curve,
  draw,
  fill,
  inside,
  polygon,
  put,
  radians,
  type Shape,
  wave,
} from '../kit/shapes.ts'
import { cloth, dollsHead, lens, tape } from '../props/dollsHead.ts'
import { kit } from './kits/creature.ts'
import { blow, each } from './kits/moves.ts'
import type { CreaturePose } from './kits/pose.ts'

/** Wound round and round, from the floor to her waist. */
const skirt =
  (sway: number): Shape =>
  pen => {
    pen.beginPath()
    pen.moveTo(-7, -39)
    // Only the hem takes the sway; the waist stays at 7 to either side, where it has to meet the
    // bodice.
    pen.bezierCurveTo(-11, -26, -22 + sway, -22, -20 + sway, -6)
    pen.quadraticCurveTo(sway, -1, 20 + sway, -6)
    pen.bezierCurveTo(22 + sway, -22, 11, -26, 7, -39)
    pen.closePath()
  }

/** A plumb line has found its middle. */
const bob: Shape = pen => {
  pen.beginPath()
  pen.moveTo(-8, -41)
  pen.bezierCurveTo(-18, -38, -17, -24, -9, -17)
  // The tip is the origin, so the bob stands on its point at the spot where her castors would be.
  pen.lineTo(0, 0)
  pen.lineTo(9, -17)
  pen.bezierCurveTo(17, -24, 18, -38, 8, -41)
  pen.closePath()
}

function ticks(pen: Pen, sway: number): void {
  for (const [row, y] of [-33, -25, -16, -7].entries()) {
    draw(pen, curve(-26, y, sway, y + 7, 26, y), shade(tape), 1.6)
    // Odd rows start 2 further in, so the marks of neighbouring rows don't line up. Where x
    // divides by 3 the mark is long: at -24, -12, 0, 12 and 24 in the first row. Towards the sides
    // the marks sit higher, as the sagging curve does.
    for (let x = -24 + (row % 2) * 2; x < 25; x += 4)
      fill(pen, box(x + sway * 0.6, y + 3 - Math.abs(x) * 0.1, 1, x % 3 ? 2 : 4), line)
  }
}

/** As much of it as she has let out. */
function arm(pen: Pen, side: 1 | -1, { spread = 0, holds = false }: CreaturePose): void {
  // Folded, the hand is at 12, -79 and spread isn't read. Otherwise spread moves it out and up:
  // from 15, -31 at 0 to 28, -60 at 1, and on in the same line beyond that. `side` mirrors it all.
  const hand = holds ? ([side * 12, -79] as const) : ([side * (15 + spread * 13), -31 - spread * 29] as const)
  const way = holds
    ? curve(side * 6, -49, side * 21, -58, ...hand)
    : curve(side * 6, -49, side * (22 + spread * 4), -50 + spread * 8, ...hand)
  // The same way twice: 6.4 wide beneath 4.4 leaves an edge of 1 on either side.
  over(pen, () => draw(pen, way, line, 6.4))
  draw(pen, way, side < 0 ? shade(tape) : tape, 4.4)
  at(pen, ...hand, side * (holds ? -10 : 20 - spread * 50), () => {
    put(pen, box(-3, -1, 6, 5, 1), stone)
    fill(pen, box(-3, 2, 6, 1.4), light(stone, 0.5))
  })
}

/** Folded up, and pointed. */
const plumb = { holds: true, spread: 1.1 } as const
/** On its side it is as high as the way that it sweeps. */
const sideways = { ...plumb, reach: -10.2 } as const

/** A tailor's doll on a castor, with a tape measure for arms. */
export const measuringDoll = kit<object>({
  room: [0.5, 0.22],
  moves: {},
  paint(pen, _look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, stride = 0, glow = 0, holds = false } = pose
    // At 84 by 150 the scale is 2 both ways; a squash of 0.8 makes it 2.24 across and 1.6 up.
    // Because the turn comes after it in the code, the drawing is leaned first and squashed
    // second, so the squash stays upright however far she tilts.
    pen.scale((width / 42) * (1 + (1 - squash) * 0.6), (height / 75) * squash)
    pen.rotate(radians(tilt))
    // Walking with a stride of 2 triples the sway that she has at rest.
    const sway = wave(phase) * (1 + stride)
    if (glow) fill(pen, circle(0, -40, 30 * glow, 42 * glow), fade(danger, 0.28))
    // One arm before the body and one after it, so that she stands between them.
    arm(pen, -1, pose)
    if (!holds) {
      put(pen, circle(-8, -3, 3.4), slate)
      put(pen, circle(8, -3, 3.4), slate)
    }
    const dress = holds ? bob : skirt(sway)
    put(pen, dress, tape)
    // The rows of ticks run from -26 to 26, wider than the dress in either form; this trims them
    // to it.
    inside(pen, dress, () => {
      fill(pen, polygon(-26, -42, -5, -42, -10 + sway, 2, -30, 2), shade(tape, 0.5))
      ticks(pen, sway)
    })
    const bodice = polygon(-7, -38, -9.4, -50, -5, -54, 5, -54, 9.4, -50, 7, -38)
    put(pen, bodice, cloth)
    inside(pen, bodice, () => {
      fill(pen, box(-12, -56, 8, 22), shade(cloth))
      draw(pen, curve(1, -56, 4, -46, 2, -36), light(cloth, 0.4), 1)
      for (const y of [-50, -45, -40]) fill(pen, box(4.4, y, 2, 2), gold)
    })
    // The belt hides the seam where bodice and dress overlap, so it has to follow both.
    fill(pen, box(-7.4, -40, 15, 2.4), lens)
    dollsHead(pen, pose)
    arm(pen, 1, pose)
  },
})({
  name: 'dizo_doll',
  body: [84, 150],
  moves: {
    move: each(
      6,
      [0, 0.17, 0.33, 0.5, 0.67, 0.83].map(phase => ({ phase, stride: 2, tilt: 5 })),
    ),
    hang: each(6, [
      { spread: 0.7, phase: 0.2, eyes: 'wide' },
      { spread: 0.8, phase: 0.7, eyes: 'wide', squash: 1.03 },
    ]),
    attack: blow({
      windUp: [
        { spread: 0.3, tilt: -6, squash: 0.96 },
        { spread: 1, tilt: -14, reach: -2, squash: 0.94, glow: 0.7 },
      ],
      active: [{ spread: 0.4, tilt: 16, reach: 4, open: 1, eyes: 'wide' }],
      rest: [{ spread: 0.2, tilt: 12, reach: 3 }, { squash: 0.94, tilt: 4 }, { squash: 1.02 }],
    }),
    // raises her arm for the line that measures
    call: blow({
      windUp: [
        { spread: 0.4, squash: 0.92 },
        { spread: 0.7, squash: 0.9, glow: 0.6 },
      ],
      active: [{ spread: 1.15, squash: 1.08, glow: 1, eyes: 'wide', open: 0.8 }],
      rest: [
        { spread: 1.1, squash: 1.04, glow: 0.9, eyes: 'wide' },
        { spread: 1.1, squash: 1.02, glow: 0.7, eyes: 'wide' },
        { spread: 0.5 },
      ],
    }),
    dive: blow({
      windUp: [
        { ...plumb, squash: 0.96, eyes: 'wide' },
        { ...plumb, squash: 0.92, glow: 0.8, eyes: 'wide' },
      ],
      active: [{ ...plumb, squash: 1.06, eyes: 'tight' }],
      rest: [{ ...plumb, squash: 1.06, eyes: 'tight' }],
    }),
    dash: blow({
      windUp: [
        { ...sideways, eyes: 'wide' },
        { ...sideways, glow: 0.8, eyes: 'wide' },
      ],
      active: [{ ...sideways, eyes: 'tight' }],
      rest: [{ ...sideways, eyes: 'tight' }],
    }),
    nap: each(34, [
      { squash: 0.74, tilt: 4, eyes: 'shut' },
      { squash: 0.77, tilt: 4, eyes: 'shut' },
      { squash: 0.79, tilt: 3, eyes: 'shut', open: 0.4 },
      { squash: 0.77, tilt: 4, eyes: 'shut' },
    ]),
    landed: each(
      10,
      [
        { squash: 0.72, spread: 0.8, eyes: 'tight', open: 0.6 },
        { squash: 0.8, spread: 0.5, eyes: 'tight' },
        { squash: 0.86, tilt: 8, eyes: 'tight' },
        { squash: 0.9, tilt: -6, eyes: 'tight' },
        { squash: 0.92, tilt: 6, eyes: 'half' },
        { squash: 0.95, tilt: -4, eyes: 'half' },
        { squash: 0.97, tilt: 2 },
        {},
      ],
      true,
    ),
    burst: each(
      8,
      [
        { squash: 1.14, spread: 1.1, glow: 1, open: 1, eyes: 'wide' },
        { squash: 1.08, spread: 1, glow: 0.9, open: 1, eyes: 'wide' },
        { squash: 0.94, spread: 0.9, glow: 0.8, eyes: 'wide' },
        { squash: 1.12, spread: 1.1, glow: 1, open: 1, eyes: 'wide' },
        { squash: 0.84, spread: 0.3, eyes: 'tight' },
        { squash: 0.8, tilt: 8, eyes: 'shut', open: 0.5 },
        { squash: 0.84, tilt: 6, eyes: 'shut' },
        { squash: 0.94 },
      ],
      true,
    ),
  },
})
