/*
 * Builds one person in three versions: alone, with a knitted rabbit in front, and riding a moth.
 * The second and third copy the first and replace only the parts that differ. Their trunk first
 * calls the original and then paints on top, so the rabbit and the near wing cover the coat; the
 * far wing and the moth's body go into behind instead.
 */
import type { Pen } from '../kit/canvas.ts'
import { gold, light, line, paper, rose, shade } from '../kit/palette.ts'
import { at, circle, curve, draw, fill, polygon, put } from '../kit/shapes.ts'
import { type Figure, heroic } from './body.ts'
import { neighbour } from './neighbours.ts'

const pillow = '#F6B8CC'
const wing = '#C9B3E6'
const wool = '#E9DDF2'

/** Yuro. Her hair looks like a ruffled bed. */
export const yuro = neighbour({
  measures: { ...heroic, trunk: 10.5, thigh: 5, shin: 5, upperArm: 5, forearm: 5, armThick: 3.6 },
  coat: paper,
  front: light(paper, 0.5),
  legs: '#FFD9B8',
  shoes: rose,
  hair: pillow,
  shoulders: 3.8,
  hem: 7.6,
  long: 4,
  face: { mouth: 'smile', iris: rose },
  over(pen) {
    pen.fillStyle = rose
    for (const x of [-6, -2, 2, 6]) pen.fillRect(x, -11, 1, 18)
  },
  hairBehind(pen) {
    put(pen, polygon(-6, -2, -13, -3, -10, -7, -15, -12, -9, -12, -8, -6), pillow)
    const tufts = [-8, -8, -13, -16, -8, -16, -9, -22, -3, -19, 1, -23, 4, -18, 10, -20, 8, -13, 11, -10]
    put(pen, polygon(...tufts), pillow)
  },
  hat: pen => draw(pen, curve(-5, -12, -3, -15, 2, -15), light(pillow, 0.5), 1.3),
})

/** The knitted rabbit, without eyes. */
function rabbit(pen: Pen): void {
  for (const [x, turn] of [
    [3.4, -0.3],
    [6.4, 0.25],
  ] as const)
    put(pen, circle(x, -15, 1.5, 4, turn), wool)
  put(pen, circle(5, -4.4, 3.3, 3.8), wool)
  put(pen, circle(5, -9.4, 3.6, 3.2), wool)
  fill(pen, circle(5.6, -3.8, 1.6, 2), light(wool, 0.6))
  pen.fillStyle = line
  // Two diagonal squares on either side mark the places of the eyes, like stitches.
  for (const x of [3, 6]) {
    pen.fillRect(x, -10, 1, 1)
    pen.fillRect(x + 1, -9, 1, 1)
  }
  pen.fillStyle = rose
  pen.fillRect(5, -8, 1, 1)
}

export const yuroWithRabbit: Figure = {
  ...yuro,
  trunk(pen, pose) {
    yuro.trunk(pen, pose)
    rabbit(pen)
  },
}

/** Its wings go up and down with the pose's plait. */
function flap(pen: Pen, lift: number, colour: string): void {
  // More lift means less turn: with a plait of 20 the near wing is turned by 10, and the far one,
  // given 14 more, by -4, so the two stay 14 apart.
  at(pen, -3, 3, 30 - lift, () => {
    put(pen, polygon(0, 0, -8, -9, -21, -11, -25, -4, -17, 2), colour)
    put(pen, polygon(-2, 1, -17, 3, -18, 9, -9, 8), shade(colour))
    put(pen, circle(-16, -5, 3.4), gold)
    fill(pen, circle(-16, -5, 1.4), line)
  })
}

/** Yuro on the moth Dunmoth. */
export const yuroOnDunmoth: Figure = {
  ...yuro,
  behind(pen, pose) {
    // The far wing comes first, so that the body drawn next covers its root; a missing plait
    // counts as 0.
    flap(pen, (pose.plait ?? 0) + 14, shade(wing))
    put(pen, circle(1, 5, 16, 4.6, 0.04), wool)
    pen.fillStyle = shade(wool)
    for (const x of [-11, -6, -1]) pen.fillRect(x, 3, 2, 7)
    put(pen, circle(18, 3, 5.4, 5), wool)
    pen.fillStyle = line
    pen.fillRect(19, 1, 2, 3)
    draw(pen, curve(18, -2, 19, -7, 24, -7), line, 1)
    draw(pen, curve(15, -2, 15, -8, 19, -10), line, 1)
  },
  trunk(pen, pose) {
    yuro.trunk(pen, pose)
    flap(pen, pose.plait ?? 0, wing)
  },
}
