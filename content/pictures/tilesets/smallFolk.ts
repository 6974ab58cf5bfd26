import type { Pen } from '../kit/canvas.ts'
import { blush, brass, light, line, paper, rose, shade, wine } from '../kit/palette.ts'
import { along, box, circle, curve, draw, fill, polygon, put } from '../kit/shapes.ts'

/** Whoever lives below the town. All of them stand at (x, y), look to the right, and are wide awake. */
export interface Small {
  x: number
  y: number
  /** Looks to the left. */
  turned?: boolean
  /** A nightcap of this colour. */
  cap?: string
  /** Lies, stands on its head, falls over. */
  tilt?: number
}

function standing(pen: Pen, { x, y, turned, tilt = 0 }: Small, paint: () => void): void {
  pen.save()
  pen.translate(x, y)
  if (turned) pen.scale(-1, 1)
  pen.rotate((tilt * Math.PI) / 180)
  paint()
  pen.restore()
}

/** Open, with a shadow below it: nobody has slept. */
export function awake(pen: Pen, x: number, y: number): void {
  fill(pen, box(x - 1.5, y - 2, 4, 4, 1), paper)
  fill(pen, box(x, y - 1, 2, 2), line)
}

/** The tip hangs behind the head, whose top is at (x, y). */
export function nightcap(pen: Pen, x: number, y: number, wide: number, colour: string): void {
  put(
    pen,
    polygon(
      [x + wide / 2, y + 1],
      [x + wide * 0.2, y - wide * 0.55],
      [x - wide * 0.5, y - wide * 0.5],
      [x - wide * 0.95, y + wide * 0.15],
      [x - wide * 0.5, y - wide * 0.05],
      [x - wide / 2, y + 1],
    ),
    colour,
  )
  put(pen, box(x - wide / 2 - 1, y - 1, wide + 2, 4, 2), paper)
  put(pen, circle(x - wide * 0.95, y + wide * 0.2, 2.2), paper)
}

export function mouse(pen: Pen, small: Small, fur = '#A99AA2'): void {
  standing(pen, small, () => {
    draw(pen, curve(-6, -2, -15, 0, -15, -9), rose, 1.8)
    put(pen, circle(0, -7, 7, 8), fur)
    fill(pen, circle(2, -5, 4, 5), light(fur, 0.4))
    put(pen, circle(-2, -21, 4), fur)
    fill(pen, circle(-2, -21, 2), rose)
    put(pen, polygon(-3, -19, 4, -21, 12, -14, 4, -11, -3, -12), fur)
    fill(pen, circle(12, -14.5, 1.6), rose)
    awake(pen, 4, -16)
    if (small.cap) nightcap(pen, 1, -20, 9, small.cap)
  })
}

export function mole(pen: Pen, small: Small): void {
  const fur = '#5A4254'
  standing(pen, small, () => {
    put(pen, circle(-1, -12, 12, 13), fur)
    fill(pen, circle(2, -9, 7, 9), light(fur, 0.2))
    put(pen, circle(5, -27, 9, 8), fur)
    put(pen, polygon(10, -31, 21, -25, 20, -22, 10, -21), blush)
    fill(pen, circle(20, -24, 2.2), rose)
    // can't see a thing without them
    put(pen, circle(8, -29, 4), paper, brass)
    fill(pen, box(8, -30, 2, 3), line)
    if (small.cap) nightcap(pen, 3, -34, 12, small.cap)
  })
}

/** A number round its neck: whoever can't sleep counts it. */
export function sheep(pen: Pen, small: Small): void {
  const wool = '#F2E2CC'
  standing(pen, small, () => {
    for (const x of [-9, -4, 5, 10]) put(pen, box(x - 1.5, -9, 3, 9), wine)
    for (const [x, y, size] of [
      [-11, -14, 6],
      [-5, -19, 7],
      [4, -20, 7],
      [10, -14, 6],
      [-4, -11, 7],
      [5, -11, 7],
    ] as const)
      put(pen, circle(x, y, size), wool)
    fill(pen, circle(0, -14, 10, 7), wool)
    fill(pen, circle(0, -9, 9, 3), shade(wool))
    put(pen, circle(16, -18, 5, 6, -0.3), '#6E4A52')
    put(pen, circle(10, -21, 3, 1.8, 0.4), '#6E4A52')
    awake(pen, 16, -19)
    put(pen, circle(14, -25, 4, 3), wool)
    put(pen, box(10, -11, 9, 6, 1), paper)
    draw(pen, along(12, -8, 17, -8), wine, 1.4)
    if (small.cap) nightcap(pen, 15, -25, 8, small.cap)
  })
}

export function ant(pen: Pen, x: number, y: number): void {
  const red = '#D9805E'
  for (const dx of [-4, 0, 4]) draw(pen, along(x + dx, y - 3, x + dx - 1.5, y), red, 1)
  fill(pen, circle(x - 4, y - 4, 3, 2.2), red)
  fill(pen, circle(x, y - 4, 1.8), red)
  fill(pen, circle(x + 4, y - 5, 2.4), red)
  draw(pen, along(x + 5, y - 6, x + 7, y - 9), red, 1)
  fill(pen, box(x + 4, y - 6, 1, 1), line)
}
