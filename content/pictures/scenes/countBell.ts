/*
 * Paints a bell with two points on top, from back to front: the points and the clapper come first,
 * so that the bell covers their inner ends, and the shaded bands are held inside its outline.
 */
import { crisp, type Picture } from '../kit/canvas.ts'
import { brass, gold, light, paper, rose, wine } from '../kit/palette.ts'
import { box, circle, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'

const bell: Shape = pen => {
  pen.beginPath()
  pen.moveTo(4, 40)
  pen.bezierCurveTo(12, 32, 8, 10, 24, 9)
  pen.bezierCurveTo(40, 10, 36, 32, 44, 40)
  pen.closePath()
}

/** One of three that ring before a game begins. */
export const countBell = (): Picture =>
  crisp(48, 54, pen => {
    // For -1 the point spans x 9 to 20, for 1 it spans 28 to 39.
    for (const side of [-1, 1])
      put(pen, polygon(24 + side * 15, 15, 24 + side * 14, 2, 24 + side * 4, 10), gold)
    put(pen, circle(24, 45, 5.5), brass)
    put(pen, bell, gold)
    inside(pen, bell, () => {
      fill(pen, box(0, 31, 48, 4), rose)
      fill(pen, box(31, 0, 20, 50), brass)
      fill(pen, box(0, 36, 48, 6), light(gold, 0.4))
    })
    fill(pen, circle(18, 20, 2.4, 7), paper)
    fill(pen, box(22, 5, 4, 6, 2), wine)
  })
