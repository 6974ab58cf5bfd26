import { over, type Pen } from './canvas.ts'
import { line } from './palette.ts'

/** Lays a path; `put` and `inside` use it. */
export type Shape = (pen: Pen) => void
export const box =
  (x: number, y: number, width: number, height: number, round = 0): Shape =>
  pen => {
    pen.beginPath()
    pen.roundRect(x, y, width, height, round)
  }
export const polygon =
  (...points: number[]): Shape =>
  pen => {
    pen.beginPath()
    for (let i = 0; i < points.length; i += 2) pen.lineTo(points[i]!, points[i + 1]!)
    pen.closePath()
  }
export const circle =
  (x: number, y: number, radius: number, tall = radius, turn = 0): Shape =>
  pen => {
    pen.beginPath()
    pen.ellipse(x, y, radius, tall, turn, 0, 7)
  }

/** A flat shape, set off by a thin rim from what lies under it. */
export function put(pen: Pen, shape: Shape, colour: string, rim: string | false = line) {
  if (rim)
    over(pen, () => {
      shape(pen)
      pen.strokeStyle = rim
      pen.lineWidth = 2
      pen.stroke()
    })
  shape(pen)
  pen.fillStyle = colour
  pen.fill()
}

export function inside(pen: Pen, shape: Shape, paint: () => void) {
  pen.save()
  shape(pen)
  pen.clip()
  paint()
  pen.restore()
}
