import { over, type Pen } from './canvas.ts'
import { line } from './palette.ts'

export const radians = (degrees: number) => (degrees * Math.PI) / 180
/** Once up and down while `time` goes from 0 to 1. */
export const wave = (time: number, late = 0) => Math.sin((time + late) * Math.PI * 2)

/** Lays a path; `put` and `inside` use it. */
export type Shape = (pen: Pen) => void
export const box =
  (x: number, y: number, width: number, height: number, round = 0): Shape =>
  pen => {
    pen.beginPath()
    pen.roundRect(x, y, width, height, round)
  }
/** x, y, x, y ... Points may also stand in lists: one each, or those of a side together. */
export type Points = readonly (number | readonly number[])[]

/** Through all these points, and open at both ends. */
export const along =
  (...given: Points): Shape =>
  pen => {
    const points = given.flat()
    pen.beginPath()
    for (let i = 0; i < points.length; i += 2) pen.lineTo(points[i]!, points[i + 1]!)
  }
export const polygon =
  (...points: Points): Shape =>
  pen => {
    along(...points)(pen)
    pen.closePath()
  }
/** From one point to another, bent toward the one between. */
export const curve =
  (x: number, y: number, bendX: number, bendY: number, toX: number, toY: number): Shape =>
  pen => {
    pen.beginPath()
    pen.moveTo(x, y)
    pen.quadraticCurveTo(bendX, bendY, toX, toY)
  }
export const circle =
  (x: number, y: number, radius: number, tall = radius, turn = 0): Shape =>
  pen => {
    pen.beginPath()
    pen.ellipse(x, y, radius, tall, turn, 0, 7)
  }

/** With five points, the first one up. */
export function fivePoints(x: number, y: number, outer: number, inner: number): Shape {
  const points: number[] = []
  for (let i = 0; i < 10; i++) {
    const [turn, far] = [(i * Math.PI) / 5, i % 2 ? inner : outer]
    points.push(x + Math.sin(turn) * far, y - Math.cos(turn) * far)
  }
  return polygon(...points)
}

/** A window or a door that is round above. `x`: its middle. */
export const archway =
  (x: number, bottom: number, wide: number, tall: number): Shape =>
  pen => {
    pen.beginPath()
    pen.moveTo(x - wide / 2, bottom)
    pen.lineTo(x - wide / 2, bottom - tall + wide / 2)
    pen.arc(x, bottom - tall + wide / 2, wide / 2, Math.PI, 0)
    pen.lineTo(x + wide / 2, bottom)
    pen.closePath()
  }

/** What rises from whoever sleeps; `x` and `y`: its middle. */
export function letterZ(x: number, y: number, size: number): Shape {
  const half = size / 2
  return along(x - half, y - half, x + half, y - half, x - half, y + half, x + half, y + half)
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

/** The same without a rim. */
export const fill = (pen: Pen, shape: Shape, colour: string) => put(pen, shape, colour, false)

/** Along the path, not within it. */
export function draw(pen: Pen, path: Shape, colour: string, thick: number) {
  path(pen)
  pen.strokeStyle = colour
  pen.lineWidth = thick
  pen.stroke()
}

/** Paints with (x, y) as the origin, turned by so many degrees. */
export function at(pen: Pen, x: number, y: number, degrees: number, paint: () => void) {
  pen.save()
  pen.translate(x, y)
  pen.rotate(radians(degrees))
  paint()
  pen.restore()
}

export function inside(pen: Pen, shape: Shape, paint: () => void) {
  pen.save()
  shape(pen)
  pen.clip()
  paint()
  pen.restore()
}
