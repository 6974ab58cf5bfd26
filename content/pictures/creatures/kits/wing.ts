/*
 * Draws a wing of three overlapping feathers, turned as one about the shoulder, and restores the
 * pen afterwards.
 */
import type { Pen } from '../../kit/canvas.ts'
import { shade } from '../../kit/palette.ts'
import { fill, put, type Shape } from '../../kit/shapes.ts'

/** Three feathers from the shoulder at the origin, backward; `lift` turns them up, in degrees. */
export function wing(pen: Pen, long: number, lift: number, colour: string) {
  const feather =
    (share: number, drop: number): Shape =>
    pen => {
      pen.beginPath()
      pen.moveTo(long * 0.16, -long * 0.1)
      pen.quadraticCurveTo(-long * 0.5 * share, -long * 0.3 + drop, -long * share, drop)
      pen.quadraticCurveTo(-long * 0.4 * share, long * 0.26 + drop, long * 0.16, long * 0.16)
      pen.closePath()
    }
  pen.save()
  pen.rotate((lift * Math.PI) / 180)
  // From the lowest, shortest and darkest to the topmost, so each overlaps the one before. With
  // `long` at 10 the last tip lies at -10, -0.4; a lift of 90 brings it to 0.4, -10.
  put(pen, feather(0.7, long * 0.26), shade(colour, 2))
  fill(pen, feather(0.88, long * 0.12), shade(colour))
  fill(pen, feather(1, -long * 0.04), colour)
  pen.restore()
}
