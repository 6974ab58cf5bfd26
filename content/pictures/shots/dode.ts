/*
 * Draws the pictures for Dode: a moon, a star, an alarm clock in two sizes, a pillow and a
 * blanket. Their painters work round the point 0, 0 with a pen and, where something moves, a time.
 * The kit's helpers turn a painter into a shot, and dodesThings lists the shots by name. Later
 * strokes cover earlier ones, so the order of lines in a painter is the order of its layers.
 */
import { outlines } from '../../../src/spawned/outlines.ts'
import type { Pen } from '../kit/canvas.ts'
import { brass, danger, gold, light, lilac, line, paper, rose, shade, teal, wine } from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, fivePoints, inside, put, wave } from '../kit/shapes.ts'
import { painted, shaped, spinning } from './kit.ts'
import type { Shot, Shots } from './shot.ts'

/** An alarm clock. */
const clock = (radius: number): Shot =>
  painted(
    [radius * 5.4, radius * 6.4],
    (pen, time) => {
      // The clock is drawn for a face of radius 11 and then scaled, so a radius of 24 scales it by
      // about 2.18 while the canvas grows in the same proportion.
      const size = radius / 11
      pen.scale(size, size)
      pen.rotate(wave(time) * 0.1)
      for (const side of [-1, 1]) {
        draw(pen, curve(side * 5, 9, side * 7, 11, side * 9, 14), brass, 2.4)
        put(pen, circle(side * 7.4, -11, 5, 3.6, side * 0.7), gold)
      }
      draw(pen, curve(0, -10, wave(time) * 3, -13, wave(time) * 4, -15), brass, 1.6)
      fill(pen, circle(wave(time) * 4, -15, 1.8), brass)
      fill(pen, circle(0, 0, 12.4), danger)
      put(pen, circle(0, 0, 11), wine)
      fill(pen, circle(0, 0, 8.4), paper)
      for (const turn of [0, 90, 180, 270]) at(pen, 0, 0, turn, () => fill(pen, box(-0.7, -8, 1.4, 2), line))
      draw(pen, curve(0, 0, -2, -2, -4, -4), line, 1.6)
      draw(pen, curve(0, 0, 0, -3, 0, -6.4), line, 1.2)
    },
    { frames: 4, speed: 3 },
  )

/** A moon with a face that follows the heroine. */
const moon = painted(
  [60, 60],
  (pen, time) => {
    const shape = (pen: Pen) => {
      pen.beginPath()
      // The arc starts at 0.9 radians, which is about (6.2, 7.8), and the curve below leads back
      // to that very point. Change the angle and the curve's end must change too, or the lower
      // horn gets a kink.
      pen.arc(0, 0, 10, 0.9, 5.4)
      pen.quadraticCurveTo(-3, 0, 6.2, 7.8)
      pen.closePath()
    }
    pen.rotate(wave(time) * 0.16)
    draw(pen, shape, danger, 3)
    fill(pen, shape, light(gold, 0.35))
    inside(pen, shape, () => fill(pen, circle(-2, 10, 11, 8), gold))
    draw(pen, curve(-7, -1, -5.4, 0.6, -3.8, -1), line, 1.2)
  },
  { frames: 4, speed: 6 },
)

const star = spinning(
  painted([52, 52], pen => {
    fill(pen, fivePoints(0, 0, 12, 6.4), danger)
    fill(pen, fivePoints(0, 0, 10, 5), lilac)
    fill(pen, fivePoints(0, 0, 5.4, 2.8), paper)
  }),
)

/** Plumped up, and thrown. */
const pillow = shaped(outlines.pillow, light(lilac, 0.5), {}, pen => {
  for (const x of [-14, 4, 22, 40]) draw(pen, curve(x, -40, x - 6, 0, x, 40), lilac, 3)
  draw(pen, curve(-20, -28, -14, -8, -17, 28), paper, 2)
  fill(pen, circle(8, 16, 22, 9, -0.2), shade(lilac))
  // Lies a little higher than the shaded patch before it, so only a crescent of shade is left
  // below.
  fill(pen, circle(10, 9, 24, 9, -0.2), light(lilac, 0.5))
  for (const y of [-16, 0, 16]) fill(pen, circle(-19, y, 1.6), gold)
})

/** A blanket with moons and squares that covers its owner. */
const blanket = painted(
  [300, 300],
  (pen, time) => {
    const patches = 18
    for (let i = 0; i < patches; i++)
      at(pen, 0, 0, (i * 360) / patches + time * 20, () => {
        // The outer edge stays at 73 and only the inner one moves, round about 59, where the paper
        // ring drawn last covers the seam. Patches are 20 degrees apart.
        const long = 14 + wave(time, i / patches) * 1.4
        put(pen, box(-12.6, -73, 25.2, long, 3), [lilac, rose, teal][i % 3]!)
        fill(pen, circle(0, -66, 3), paper)
        // The patch's own colour bites a crescent out of the paper disc, so both colour lookups
        // must agree.
        fill(pen, circle(1.6, -67, 2.4), [lilac, rose, teal][i % 3]!)
      })
    draw(pen, circle(0, 0, 58.6), paper, 1.6)
  },
  { frames: 6, speed: 5 },
)

/** What Dode's dreams are made of, and what ends them. */
export const dodesThings: Shots = {
  dode_follow_bullet: moon,
  dode_circle_bullet: star,
  dode_clock: clock(11),
  dode_big_clock: clock(24),
  dode_prop: pillow,
  dode_shield: blanket,
}
