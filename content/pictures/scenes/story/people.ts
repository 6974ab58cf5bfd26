import type { Painter, Picture } from '../../kit/canvas.ts'
import { cutOut } from './cutOut.ts'
import { type DollLook, type DollPose, doll } from './doll.ts'

const size = 0.62

/** A cut-out whose origin lies in the middle, 20 above the lower edge. */
export const standing = (width: number, height: number, paint: Painter, times = 1): Picture =>
  cutOut(width, height, pen => {
    pen.translate(width / 2, height - 20)
    pen.scale(size * times, size * times)
    paint(pen)
  })

export const person = (look: DollLook, pose: DollPose = {}, times = 1): Picture =>
  standing(Math.round(380 * times), Math.round(500 * times), pen => doll(pen, look, pose), times)

/** Two steps of a walk: to the right, unless `turn` says otherwise. */
export const walk = (name: string, look: DollLook, pose: DollPose = {}): Record<string, Picture> => ({
  [`${name}1`]: person(look, { turn: 1, arms: [26, 30], legs: [24, 24], lean: 3, ...pose }),
  [`${name}2`]: person(look, { turn: 1, arms: [10, 8], legs: [2, 2], lean: 1, ...pose }),
})

export const middled = (width: number, height: number, paint: Painter): Picture =>
  cutOut(width, height, pen => {
    pen.translate(width / 2, height / 2)
    paint(pen)
  })
