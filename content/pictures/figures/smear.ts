import type { Pen } from '../kit/canvas.ts'
import { mix, paper, rose } from '../kit/palette.ts'
import { radians } from '../kit/shapes.ts'

/** The way that a blow has come, as an arc about a point above the feet. Angles as those of arms: 0 down, 90 forward. */
export interface Smear {
  from: number
  to: number
  /** Half its width and height: it reaches as far as the blow hits. */
  wide: number
  tall: number
  /** Its middle. */
  x?: number
  up?: number
  /** Already gone but for some scraps. */
  fading?: boolean
}

/** Widest and brightest where the blow ends. The origin is between the feet. */
export function drawSmear(pen: Pen, { from, to, wide, tall, x = 0, up = 24, fading = false }: Smear): void {
  const point = (share: number, radius: number) => {
    const angle = radians(from + (to - from) * share)
    pen.lineTo(x + Math.sin(angle) * wide * radius, -up + Math.cos(angle) * tall * radius)
  }
  const band = (begin: number, end: number, thick: number, colour: string) => {
    const steps = 20
    const at = (i: number) => begin + ((end - begin) * i) / steps
    pen.fillStyle = colour
    pen.beginPath()
    for (let i = 0; i <= steps; i++) point(at(i), 1)
    for (let i = steps; i >= 0; i--) point(at(i), 1 - thick * at(i) ** 1.4)
    pen.closePath()
    pen.fill()
  }
  if (!fading) {
    band(0, 1, 0.5, rose)
    band(0.12, 1, 0.36, mix(rose, paper, 0.6))
    band(0.3, 1, 0.22, paper)
    return
  }
  for (const [begin, end, colour] of [
    [0.36, 0.52, rose],
    [0.58, 0.76, mix(rose, paper, 0.5)],
    [0.8, 1, paper],
  ] as const)
    band(begin, end, 0.16, colour)
}

/** Lines of wind that stay behind whoever is `up` high in the middle; `angle` is where they point to. */
export function drawWind(pen: Pen, angle: number, up: number): void {
  const long = up * 2
  pen.save()
  pen.translate(0, -up)
  pen.rotate(radians(-angle))
  for (const [side, start, share, colour] of [
    [-0.55, 8, 0.7, paper],
    [-0.15, 14, 1, rose],
    [0.25, 10, 0.8, paper],
    [0.6, 16, 0.5, rose],
  ] as const) {
    pen.fillStyle = colour
    pen.beginPath()
    pen.moveTo(side * up - 1, start)
    pen.lineTo(side * up + 1, start)
    pen.lineTo(side * up, start + long * share)
    pen.fill()
  }
  pen.restore()
}
