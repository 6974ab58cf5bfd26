/*
 * Builds two figures of one person, who share copper hair and the cut of the clothes but differ in
 * tie, shoes, face and hairstyle. Each passes its outfit to neighbour, spreads the resulting
 * figure and sets a comb as the held thing on top. The hair is in two layers: hairBehind reads the
 * pose's plait to swing or rise, while hat paints a fixed shape.
 */
import type { Pen } from '../kit/canvas.ts'
import { gold, light, lilac, line, paper, shade, slate, teal } from '../kit/palette.ts'
import { box, circle, curve, draw, fill, polygon, put } from '../kit/shapes.ts'
import type { Figure } from './body.ts'
import { neighbour } from './neighbours.ts'
import type { Pose } from './poses.ts'

export const copper = '#F0834F'
const white = '#F7FAF6'
const dusk = '#8A6BB8'

/** A comb, held by its handle. */
const comb = (colour: string) => (pen: Pen) => {
  put(pen, box(-1.8, -2, 3.6, 11, 1.6), shade(colour))
  put(pen, box(-3, 8, 4.4, 21, 1.4), colour)
  for (let y = 9.4; y < 28; y += 2.8) fill(pen, box(1, y, 5.4, 1.5), light(colour, 0.3))
  draw(pen, curve(-1.6, 10, -2, 18, -1.6, 27), light(colour, 0.6), 1)
}

/**
 * Shared by both moods through a spread, so an entry written after the spread replaces the one
 * from here, as the coat does in the bad mood.
 */
const clothes = {
  coat: white,
  front: paper,
  legs: slate,
  shoulders: 4.8,
  hem: 10,
  long: 11,
  // Takes a second argument, the tie colour, so both figures wrap it in a function of the pen
  // alone that supplies their own.
  over(pen: Pen, tie: string) {
    // what is under the coat, and what is in its pocket
    fill(pen, polygon(0, -17, 9, -17, 7, 12, 3, 12), tie)
    fill(pen, polygon(3.4, -16, 6, -16, 6.6, -8, 4.6, -5, 3, -8), light(tie, 0.6))
    fill(pen, box(-5, -7, 5, 1.2), shade(white))
    for (const [x, colour] of [
      [-4.4, copper],
      [-2.2, teal],
    ] as const)
      fill(pen, box(x, -9.4, 1.2, 3), colour)
    fill(pen, box(-1, -17, 1.2, 30), shade(white))
  },
}

/** The half that she has combed. */
const smooth = (pen: Pen, { plait = 20 }: Pose) => {
  // A plait of 20 is rest and gives 0. At 38 the swing is 1, and the lowest corner at the back
  // moves from -10 to -11.6.
  const swing = (plait - 20) / 18
  put(
    pen,
    polygon(-7, -13, -10.6, -8, -11 - swing, -1, -10 - swing * 1.6, 4, -5 - swing, 5.6, -1, 3, 0, -8),
    copper,
  )
  draw(pen, curve(-8, -10, -10 - swing * 0.6, -3, -8.6 - swing * 1.4, 3), light(copper, 0.45), 1.3)
}

/** The half that she hasn't. */
const wild = (pen: Pen, { plait = 20 }: Pose) => {
  // Also 0 at rest. At a plait of 34 it is 1 and lifts the first four tips by 1.4 and the others
  // by 0.4, so the hair at the back stirs most.
  const rise = (plait - 20) / 14
  const tips = [
    [-15, 6],
    [-17, -1],
    [-17.6, -8],
    [-15, -16],
    [-9, -21.6],
    [-2, -22.6],
    [5, -20.6],
  ] as const
  // Each tip gives two corners, first a notch nearer to the head and then the tip itself. Only the
  // tips move with rise; the notches stay, so the spikes stretch instead of sliding. The factors
  // 0.62 and 0.7 take turns to keep the notches uneven.
  const corners = tips.flatMap(([x, y], i) => [
    x * (i % 2 ? 0.7 : 0.62),
    y * 0.66 - 3,
    x,
    y - rise * (i < 4 ? 1.4 : 0.4),
  ])
  put(pen, polygon(0, 3, -6, 6, ...corners, 8, -12, 4, -6), copper)
  for (const [x, y] of tips.slice(1, 6))
    draw(pen, curve(x * 0.5, y * 0.5 - 3, x * 0.7, y * 0.72 - 2, x * 0.86, y * 0.9 - rise), shade(copper), 1)
}

/** In a good mood: the combed half of her. */
export const dizo: Figure = {
  ...neighbour({
    ...clothes,
    shoes: teal,
    hair: copper,
    face: { mouth: 'smile', iris: teal },
    // Must follow the spread of clothes, or the version that expects a tie colour would take its
    // place.
    over: pen => clothes.over(pen, teal),
    hairBehind: smooth,
    hat(pen) {
      fill(pen, polygon(-8, -12, -4, -16.4, 3, -17, 9.4, -12.6, 10, -8, 5, -11, -1, -11.6, -6, -5), copper)
      draw(pen, curve(-5, -13, 0, -16, 6, -14), light(copper, 0.5), 1.4)
      // a hair clip
      put(pen, circle(-3.4, -9.4, 2), gold)
    },
  }),
  held: comb(gold),
}

/** In a bad one: the other half. */
export const dizoInBadMood: Figure = {
  ...neighbour({
    ...clothes,
    coat: light(lilac, 0.62),
    shoes: dusk,
    hair: copper,
    face: { mouth: 'wavy', eyes: 'half', iris: dusk },
    over: pen => clothes.over(pen, dusk),
    hairBehind: wild,
    hat(pen) {
      fill(
        pen,
        polygon(
          [-9, -10, -8, -17, -4, -14.6, -1, -19, 2, -15, 7, -18, 7, -13.6, 12, -12, 8.6, -9.6],
          [8, -6.4, 5, -10, 2.6, -6.6, 1, -10.6, -2, -6.4, -3.4, -9, -6, -2],
        ),
        copper,
      )
      draw(pen, curve(-5, -12, -3, -15, -2, -16.4), shade(copper), 1)
      draw(pen, curve(3, -12, 5, -14.6, 6.4, -15.6), shade(copper), 1)
      // a loose hair
      draw(pen, curve(8, -17, 13, -19, 12, -23), line, 1)
    },
  }),
  held: comb(dusk),
}
