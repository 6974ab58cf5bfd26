import type { Pen } from '../kit/canvas.ts'
import {
  brass,
  gold,
  light,
  lilac,
  line,
  paper,
  paperShade,
  rose,
  shade,
  slate,
  teal,
  wine,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, radians } from '../kit/shapes.ts'
import { type Figure, heroic } from './body.ts'
import { neighbour } from './neighbours.ts'
import type { Pose } from './poses.ts'

const dusk = '#5A4A86'
const glow = light(dusk, 0.3)

/** The middle of its seat is the origin. */
function chair(pen: Pen, size = 1): void {
  pen.save()
  pen.scale(size, size)
  for (const x of [-11, 8]) put(pen, box(x, 5, 3, 6, 1), brass)
  for (const side of [-1, 1]) put(pen, polygon(side * 4, -27, side * 13, -34, side * 14, -22), brass)
  const back = polygon(-13, 5, -15, -20, -10, -28, 0, -31, 10, -28, 15, -20, 13, 5)
  put(pen, back, wine)
  inside(pen, back, () => {
    fill(pen, polygon(-16, 6, -16, -30, -8, -30, -9, 6), shade(wine))
    for (const [x, y] of [
      [-5, -20],
      [5, -20],
      [0, -13],
    ] as const)
      fill(pen, circle(x, y, 1.3), gold)
  })
  put(pen, box(-13, -1, 26, 7, 3), rose)
  fill(pen, box(-11, 0, 20, 1.6, 0.8), light(rose, 0.4))
  pen.restore()
}

/** Tapers from her head to the chair, or from her hand. */
function strand(
  pen: Pen,
  [x, y]: [number, number],
  bend: [number, number],
  to: [number, number],
  thick: number,
) {
  const path = curve(x, y, ...bend, ...to)
  draw(pen, path, line, thick + 2)
  draw(pen, path, dusk, thick)
  draw(pen, curve(x + 1.6, y, bend[0] + 1.6, bend[1], to[0] + 1, to[1]), glow, 1.4)
}

/** So long is her hair that the chair at its end stands on the floor behind her. */
const long = 42

/** It hangs at 0, streams behind her at 90, and stands up at 180. */
function hair(pen: Pen, { plait = 30, held, inChair }: Pose): void {
  if (held !== undefined || inChair) {
    put(pen, polygon(-8, -12, -11, 0, -12, 14, -7, 18, -3, 14, 2, 17, 4, 2), dusk)
    return
  }
  const [x, y] = [-Math.sin(radians(plait)) * long, Math.cos(radians(plait)) * long]
  strand(pen, [-3, -9], [-9 + x * 0.2, y * 0.4 - 4], [x, y - 5], 12)
  at(pen, x, y, plait > 40 ? plait - 20 : 0, () => chair(pen, 0.8))
  // hair round the chair
  for (const side of [-6, 0, 6])
    draw(pen, curve(x - 9, y - 8 + side, x, y - 4 + side, x + 9, y - 9 + side), dusk, 2.6)
}

const asleep: Figure = neighbour({
  measures: { ...heroic, trunk: 21, thigh: 11, shin: 11, upperArm: 8, forearm: 8, armThick: 4.6 },
  coat: lilac,
  front: light(lilac, 0.3),
  legs: paperShade,
  shoes: slate,
  hair: dusk,
  shoulders: 5.2,
  hem: 10.4,
  long: 14,
  face: { eyes: 'half', mouth: 'flat' },
  over(pen) {
    fill(pen, box(-14, 10, 30, 2), paper)
    fill(pen, box(-3, -21, 10, 2.6), paper)
    // moons
    for (const [x, y] of [
      [4, -8],
      [-2, 1],
      [6, 3],
    ] as const) {
      fill(pen, circle(x, y, 1.8), gold)
      fill(pen, circle(x + 1, y - 0.6, 1.5), light(lilac, 0.3))
    }
  },
  hat(pen) {
    // long in front, too
    fill(pen, polygon(-9, -12, -6, -17, 2, -17, 9, -13, 9, -9, 5, -12, 3, -8, -1, -12, -3, -4, -9, 2), dusk)
    draw(pen, curve(-5, -14.6, 0, -16.4, 5, -14.4), glow, 1.4)
    // a sleeping mask
    put(pen, circle(-1, -15.4, 4, 2.4, -0.1), teal)
    put(pen, circle(6.4, -14.4, 3, 2.3, 0.3), teal)
    draw(pen, curve(-3, -15, -1, -14, 1, -15), paper, 1)
    draw(pen, curve(5, -14, 6.4, -13, 8, -13.6), paper, 1)
  },
})

/** Dode. Her hair has grown round her chair, which she swings by it. */
export const dode: Figure = {
  ...asleep,
  behind(pen, { inChair }) {
    if (inChair) at(pen, -1, 4, 0, () => chair(pen, 1.34))
  },
  headBehind: hair,
  held(pen) {
    strand(pen, [0, 0], [3, 8], [0, 20], 6)
    at(pen, 0, 28, 180, () => chair(pen, 0.86))
  },
}
