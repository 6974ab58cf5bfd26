/*
 * Paints two shots with pulsing or moving insides, and two plush dolls with the button eyes that
 * belong to them. The dolls are built from the same helpers, which lay light on a plush shape, sew
 * stitches, and put either a button or crossed threads where an eye goes. The dolls' bodies keep
 * still while the pen is shifted for the head, so the order of painting decides what moves as well
 * as what lies in front.
 */
import { outlines } from '../../../src/spawned/outlines.ts'
import type { Pen } from '../kit/canvas.ts'
import { brass, danger, fade, light, line, paper, rose, shade, skinShade, wine } from '../kit/palette.ts'
import { circle, curve, draw, fill, inside, polygon, put, type Shape, wave } from '../kit/shapes.ts'
import { standing } from '../props/kit.ts'
import { orb, shaped } from './kit.ts'
import type { Shots } from './shot.ts'

const fur = '#B9785A'
const wool = '#E9DDF2'
const violet = '#7C5CC4'

const stitches = (pen: Pen, points: readonly (readonly [x: number, y: number, turn: number])[]) => {
  for (const [x, y, turn] of points) {
    // Half a stitch to either side of the point: turn 0 gives a level thread 6.4 long, 1.4 one
    // that is almost upright.
    const [dx, dy] = [Math.cos(turn) * 3.2, Math.sin(turn) * 3.2]
    draw(pen, curve(x - dx, y - dy, x, y, x + dx, y + dy), line, 1.4)
  }
}

/** Plush, lit from the upper left. */
function plush(pen: Pen, shape: Shape, colour: string, x: number, y: number, radius: number): void {
  put(pen, shape, colour)
  // The order makes the light: shade first, then the colour moved up and left over it, then the
  // gleam. At radius 54 the colour ends about 46 to the right of the middle, so some 8 of shade
  // stay visible there. `x`, `y` and `radius` place the light alone, not the shape.
  inside(pen, shape, () => {
    fill(pen, circle(x + radius * 0.5, y + radius * 0.55, radius), shade(colour))
    fill(pen, circle(x - radius * 0.12, y - radius * 0.14, radius * 0.98), colour)
    fill(pen, circle(x - radius * 0.4, y - radius * 0.46, radius * 0.3, radius * 0.2), light(colour, 0.35))
  })
}

/** Where an eye belongs: two crossed threads. */
function threads(pen: Pen, x: number, y: number, size: number): void {
  for (const way of [-1, 1])
    draw(pen, curve(x - size, y - size * way, x, y, x + size, y + size * way), line, 1.6)
}

const button = (pen: Pen, x: number, y: number, size: number, colour: string) => {
  put(pen, circle(x, y, size), colour)
  fill(pen, circle(x - size * 0.3, y - size * 0.35, size * 0.34), light(colour, 0.6))
  fill(pen, circle(x - size * 0.05, y + size * 0.3, size * 0.14), line)
  fill(pen, circle(x + size * 0.4, y + size * 0.1, size * 0.14), line)
}

/** The bear at the edge of the dream. */
const bear = standing(
  [360, 440],
  (pen, time) => {
    const nod = wave(time) * 0.8
    for (const side of [-1, 1]) plush(pen, circle(side * 52, -16, 24, 17), fur, side * 52, -16, 22)
    for (const side of [-1, 1])
      plush(pen, circle(side * 58, -62, 15, 30, side * -0.5), fur, side * 58, -62, 24)
    plush(pen, circle(0, -54, 54, 54), fur, 0, -54, 54)
    put(pen, circle(0, -46, 33, 36), skinShade)
    stitches(pen, [...[-70, -56, -42, -28].map(y => [0, y, 0] as const), [-57, -15, 1.4], [57, -15, 1.7]])
    // a patch on his knee
    put(pen, polygon(40, -22, 56, -26, 60, -12, 44, -8), rose)
    stitches(pen, [
      [40, -16, 1.5],
      [58, -19, 1.5],
    ])
    // Feet, arms and body are done by now, so the nod moves the head with its ears and face, and
    // the bow. Whatever should keep still has to come before this line.
    pen.translate(0, nod)
    for (const side of [-1, 1]) {
      plush(pen, circle(side * 44, -194, 19), fur, side * 44, -194, 19)
      fill(pen, circle(side * 44, -193, 10), skinShade)
    }
    plush(pen, circle(1, -150, 60, 54), fur, 1, -150, 58)
    put(pen, circle(2, -128, 27, 21), light(fur, 0.5))
    put(pen, circle(2, -138, 9, 6), line)
    draw(pen, curve(2, -132, 2, -124, -8, -120), line, 1.6)
    draw(pen, curve(2, -132, 2, -124, 12, -120), line, 1.6)
    for (const x of [-28, 31]) threads(pen, x, -154, 5)
    // a bow
    for (const side of [-1, 1]) put(pen, polygon(0, -97, side * 22, -108, side * 22, -86), wine)
    put(pen, circle(0, -97, 6), wine)
  },
  { frames: 4, speed: 16 },
)

const rabbit = (sees: boolean) =>
  standing(
    [260, 420],
    (pen, time) => {
      const nod = wave(time) * 0.8
      for (const side of [-1, 1]) plush(pen, circle(side * 34, -10, 22, 12), wool, side * 34, -10, 18)
      for (const side of [-1, 1])
        plush(pen, circle(side * 36, -46, 9, 24, side * -0.4), wool, side * 36, -46, 18)
      plush(pen, circle(0, -38, 36, 40), wool, 0, -38, 38)
      put(pen, circle(0, -32, 21, 25), light(wool, 0.6))
      stitches(
        pen,
        [-50, -38, -26, -14].map(y => [0, y, 0] as const),
      )
      pen.translate(0, nod)
      // The ears stand at -14 and 22, evenly about the head's middle at 4. They come before the
      // head, whose top at -144 covers their lower ends at about -130.
      for (const [x, turn] of [
        [-14, -0.16],
        [22, 0.24],
      ] as const) {
        const ear = circle(x, -168, 12, 38, turn)
        plush(pen, ear, wool, x, -168, 26)
        fill(pen, circle(x + 1, -164, 5.5, 27, turn), rose)
      }
      plush(pen, circle(4, -106, 42, 38), wool, 4, -106, 41)
      put(pen, polygon(1, -98, 9, -98, 5, -93), rose)
      draw(pen, curve(5, -93, 4, -86, -4, -86), line, 1.4)
      draw(pen, curve(5, -93, 6, -86, 14, -86), line, 1.4)
      for (const [x, y] of [
        [-9, -114],
        [18, -117],
      ] as const) {
        // The button has the radius and colour of the rabbit's loose eyes; change them together,
        // or the eyes no longer match the doll.
        if (sees) button(pen, x, y, 7, '#3B1424')
        else threads(pen, x, y, 4.4)
      }
      for (const x of [-24, 32]) fill(pen, circle(x, -96, 6, 3.4), fade(rose, 0.6))
    },
    { frames: 4, speed: 18 },
  )

/** A button, and a thread that is still long enough. */
const looseEye = (colour: string) =>
  standing([34, 34], pen => {
    // Painted before the button, which reaches down to 0 and so hides where the thread begins, at
    // -2.
    draw(pen, curve(0, -2, 6, 2, 8, -3), line, 1)
    button(pen, 0, -7, 7, colour)
  })

export const otherSelfsThings: Shots = {
  tobrel_prop: shaped(outlines.backRollWave, violet, {}, (pen, time, body) => {
    for (const [i, share] of [0.74, 0.46].entries())
      fill(pen, body(share + wave(time + i * 0.3) * 0.05), light(violet, 0.3 + i * 0.3))
  }),
  tobrel_magic_bullet: orb(50, violet, {}, (pen, radius, time) => {
    fill(pen, circle(0, 0, radius * 0.62), paper)
    // This disc and the next take the same shift and so move as one. While `wave` stays within -1
    // and 1, this one reaches at most 0.5 of the radius, inside the 0.62 of the disc below.
    fill(pen, circle(wave(time) * radius * 0.16, 0, radius * 0.34), danger)
    fill(pen, circle(wave(time) * radius * 0.16, 0, radius * 0.22), wine)
  }),
  bear_doll: bear,
  bear_doll_eye: looseEye(brass),
  rabbit_doll: rabbit(false),
  rabbit_doll2: rabbit(true),
  rabbit_doll_eye_l: looseEye('#3B1424'),
  rabbit_doll_eye_r: looseEye('#3B1424'),
}
