/*
 * Holds the two body outlines and the drawing of a coat and of spectacles that portraits share.
 * The coat is layered between two steps of sleeves, so the order within dressed matters.
 */
import type { Pen } from '../kit/canvas.ts'
import { mix } from '../kit/palette.ts'
import { blob, fillShape, oval, part, type Shape, stroke } from './parts.ts'
import { sleeves } from './person.ts'

export const trunk = blob(160, 346, 282, 346, 326, 400, 344, 540, 346, 680, 94, 680, 98, 540, 118, 400)
export const slimTrunk = blob(172, 346, 270, 346, 300, 400, 318, 540, 322, 680, 118, 680, 124, 540, 142, 400)

/** Coat and front; `front` is an apron or a shirt in the middle. */
export function dressed(pen: Pen, shape: Shape, coat: string, front?: string) {
  // Gives back a second step, which must run last so that the hands lie over coat and front.
  const hands = sleeves(pen, coat)
  part(pen, shape, coat, dark => fillShape(pen, blob(80, 350, 152, 354, 140, 680, 70, 680), dark))
  if (front)
    part(pen, blob(190, 380, 260, 380, 282, 440, 296, 680, 152, 680, 164, 440), front, dark =>
      fillShape(pen, blob(140, 380, 190, 384, 178, 680, 130, 680), mix(front, dark, 0.5)),
    )
  hands()
}

export const glasses = (pen: Pen, colour: string) => {
  for (const x of [184, 266]) {
    // Traced and stroked without a fill, so the eyes stay visible.
    oval(x, 236, 34, 33)(pen)
    pen.strokeStyle = colour
    pen.lineWidth = 6
    pen.stroke()
  }
  stroke(pen, colour, 6, 216, 230, 225, 226, 234, 230)
}
