/*
 * Paints a rolled tape measure, a spool, a ball of needles, a report on legs and a measuring line,
 * in a table keyed by picture name. Both tape balls share one helper; the three line pieces share
 * another, with a carriage laid over it at the ends. Drawing is about the middle at half the given
 * size, so a width of 96 runs from -24 to 24. Later fills cover earlier ones, so a danger shape
 * goes down first and a smaller one leaves its rim showing.
 */
import type { Pen } from '../kit/canvas.ts'
import {
  alarm,
  brass,
  danger,
  deep,
  gold,
  light,
  line,
  paper,
  shade,
  slate,
  stone,
  teal,
} from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put } from '../kit/shapes.ts'
import { lens, tape } from '../props/dollsHead.ts'
import { painted, spinning } from './kit.ts'
import type { Shots } from './shot.ts'

/** Her round case, and the end of the tape. */
function rolledUp(pen: Pen, colour: string, radius: number): void {
  fill(
    pen,
    polygon(
      [radius * 0.5, -radius - 3],
      [radius + 5, -radius - 3],
      [radius + 5, -radius + 3],
      [radius * 0.5, -radius + 3],
    ),
    danger,
  )
  fill(
    pen,
    polygon(
      [radius * 0.5, -radius - 2],
      [radius + 4, -radius - 2],
      [radius + 4, -radius + 2],
      [radius * 0.5, -radius + 2],
    ),
    tape,
  )
  // Painted after the tape, so that the case hides the inner corner of its end.
  fill(pen, circle(0, 0, radius + 1.6), danger)
  fill(pen, circle(0, 0, radius), colour)
  inside(pen, circle(0, 0, radius), () => {
    fill(pen, circle(radius * 0.3, radius * 0.5, radius, radius * 0.8), shade(colour))
    fill(pen, circle(-radius * 0.1, -radius * 0.14, radius * 0.84), colour)
    fill(pen, circle(-radius * 0.4, -radius * 0.5, radius * 0.3, radius * 0.16, -0.7), light(colour, 0.6))
  })
  fill(pen, circle(0, 0, radius * 0.56), tape)
  // The even marks run from 0.36 to 0.56 of the radius and meet the dial's edge; the odd ones stop
  // at 0.48.
  for (let i = 0; i < 8; i++)
    at(pen, 0, 0, i * 45, () => fill(pen, box(radius * 0.36, -0.5, radius * (i % 2 ? 0.12 : 0.2), 1), line))
  fill(pen, circle(0, 0, radius * 0.2), slate)
}

/** A piece of the line that she measures with: as long as a tile, and marked like her tape. */
function laser(pen: Pen): void {
  // Goes from -26 to 26, two past either edge of a picture 96 wide, so that neighbours join
  // without a gap.
  fill(pen, box(-26, -7, 52, 14), danger)
  fill(pen, box(-26, -5.6, 52, 11.2), lens)
  fill(pen, box(-26, -2.4, 52, 4.8), '#FFE9A8')
  // A step of 4 divides the 48 pixels of a piece, so the marks keep their distance across a joint.
  for (let x = -24; x < 26; x += 4)
    fill(pen, box(x, -5.6, 1, x % 16 === 8 || x === -24 ? 5 : 3), shade(lens, 2))
}

/** What it runs on, along the wall. */
function carriage(pen: Pen, side: 1 | -1): void {
  // For side 1 the box spans 8 to 24, for -1 it spans -24 to -8: flush with the picture's edge.
  put(pen, box(side * 16 - 8, -13, 16, 26, 3), slate)
  fill(pen, box(side * 16 - 6, -11, 4, 22, 1), light(slate, 0.3))
  put(pen, circle(side * 16, 0, 5), stone)
  fill(pen, circle(side * 16, 0, 2.4), lens)
}

const sweeping = { frames: 2, speed: 4, outline: false } as const

/** What belongs to the tape-measure doll. */
export const measuringDoll: Shots = {
  dizo_report: painted(
    [72, 124],
    pen => {
      for (const x of [-10, 10]) put(pen, polygon(x * 0.4, -4, x, 29, x + 3, 29, x * 0.4 + 3, -4), slate)
      put(pen, box(-14, -29, 28, 35, 2), brass)
      put(pen, box(-11.6, -25, 23, 28, 1), paper)
      put(pen, box(-5, -30, 10, 5, 1), stone)
      for (const [i, long] of [17, 14, 17, 9].entries()) fill(pen, box(-9, -20 + i * 4, long, 1.4), slate)
      draw(pen, curve(-8, -1, 2, -7, 9, -2), alarm, 1.4)
    },
    { anchorY: 0.97 },
  ),
  dizo_doll_red_ball: spinning(painted([76, 76], pen => rolledUp(pen, alarm, 14))),
  dizo_doll_blue_ball: painted(
    [92, 92],
    (pen, time) => {
      // One sine drives both tilt and size: a quarter through the round gives 0.2 radians and a
      // radius of 17.4. Wrapped in spinning, it would get 0 as its time and never swell.
      pen.rotate(Math.sin(time * Math.PI * 2) * 0.2)
      rolledUp(pen, deep, 15 + Math.sin(time * Math.PI * 2) * 2.4)
    },
    { frames: 6, speed: 4 },
  ),
  dizo_doll_spool: spinning(
    painted([128, 128], pen => {
      fill(pen, circle(0, 0, 29.4), danger)
      fill(pen, circle(0, 0, 28), brass)
      fill(pen, circle(0, 0, 25), '#D34F7A')
      // Steps of 3 from 9 to 24 are odd and even by turns, which makes the threads dark and light
      // by turns.
      for (let radius = 9; radius < 25; radius += 3)
        draw(pen, circle(0, 0, radius), radius % 2 ? shade('#D34F7A') : light('#D34F7A', 0.35), 1.2)
      draw(pen, curve(18, -16, 30, -18, 26, -28), danger, 3)
      draw(pen, curve(18, -16, 30, -18, 26, -28), '#D34F7A', 1.6)
      fill(pen, circle(0, 0, 8.6), brass)
      fill(pen, circle(0, 0, 6.6), light(brass, 0.3))
      fill(pen, circle(0, 0, 3), line)
      for (const turn of [0, 120, 240]) at(pen, 0, 0, turn, () => fill(pen, box(-1, -27.6, 2, 3), paper))
    }),
  ),
  mechine_needles_ball: painted([124, 124], pen => {
    // The needles start at 18, inside the ball of 22 painted later, so their blunt ends are
    // hidden.
    for (let i = 0; i < 12; i++)
      at(pen, 0, 0, i * 30, () => {
        fill(pen, polygon(-2.4, -18, 0, -30, 2.4, -18), danger)
        fill(pen, polygon(-1, -18, 0, -28, 1, -18), stone)
      })
    fill(pen, circle(0, 0, 22), danger)
    fill(pen, circle(0, 0, 20.6), alarm)
    inside(pen, circle(0, 0, 20.6), () => {
      fill(pen, circle(6, 10, 20, 15), shade(alarm))
      fill(pen, circle(-2, -3, 17), alarm)
      for (let i = 0; i < 6; i++)
        at(pen, 0, 0, i * 60, () => draw(pen, curve(0, 0, 4, -12, 0, -22), shade(alarm), 1.6))
      fill(pen, circle(-8, -9, 5, 3, -0.7), light(alarm, 0.5))
    })
    for (let i = 0; i < 6; i++)
      at(pen, 0, 0, i * 60 + 20, () => put(pen, circle(0, -12, 2.4), [teal, paper, gold][i % 3]!))
    fill(pen, circle(0, 0, 3), gold)
  }),
  dizo_doll_laser: painted([96, 32], laser, sweeping),
  dizo_doll_laser_left: painted(
    [96, 60],
    pen => {
      laser(pen)
      carriage(pen, -1)
    },
    sweeping,
  ),
  dizo_doll_laser_right: painted(
    [96, 60],
    pen => {
      laser(pen)
      carriage(pen, 1)
    },
    sweeping,
  ),
}
