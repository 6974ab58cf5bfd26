/*
 * Paints one hat from back to front: the brim, the crown over it, then a slip of paper and a pale
 * curved stroke.
 */
import { fade, light, lilac, night, paper, shade } from '../kit/palette.ts'
import { at, box, circle, curve, draw, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import type { Shots } from '../shots/shot.ts'
import { standing } from './kit.ts'

const felt = shade(lilac)

/** A dented hat. */
const hat = standing([88, 56], pen => {
  // Used for filling and for clipping, so shadow and band follow the dent.
  const crown: Shape = p => {
    p.beginPath()
    p.moveTo(-11, -5)
    p.bezierCurveTo(-13, -20, -4, -26, 6, -22)
    p.quadraticCurveTo(16, -20, 15, -12)
    p.quadraticCurveTo(10, -16, 11, -5)
    p.closePath()
  }
  put(pen, circle(0, -4, 20, 4.6), felt)
  fill(pen, circle(-4, -5.4, 13, 1.8), light(felt, 0.25))
  put(pen, crown, felt)
  inside(pen, crown, () => {
    fill(pen, polygon(4, -26, 16, -26, 16, 0, 7, 0), shade(felt))
    // Wider than the crown on purpose; the clip fits it to the sides.
    fill(pen, box(-14, -9.6, 30, 4), night)
  })
  // Outside the clip, since the tilted slip may stick out.
  at(pen, -6, -10, -14, () => {
    put(pen, box(-3, -8, 8, 9, 0.5), paper)
    for (const y of [-6, -3.6]) fill(pen, box(-1.6, y, 5, 1), fade(night, 0.7))
  })
  draw(pen, curve(10, -10, 20, -22, 17, -27), paper, 1.8)
})

export const oldTownThings: Shots = { author_hat: hat }
