import type { Pen } from '../kit/canvas.ts'
import { fade, light, paper, water } from '../kit/palette.ts'

/** An ice cube with its corners knocked off. */
function cube(pen: Pen, size: number, inset: number): void {
  const [near, far] = [inset, size - inset]
  pen.beginPath()
  for (const [x, y] of [
    [near + 7, near],
    [far - 9, near],
    [far, near + 8],
    [far, far - 6],
    [far - 6, far],
    [near + 8, far],
    [near, far - 9],
    [near, near + 7],
  ] as const)
    pen.lineTo(x, y)
  pen.closePath()
}

/** What gleams on it on the left, the ice itself on the right: they lie over each other around whoever is frozen. */
export function iceBlock(pen: Pen, width: number, size: number): void {
  pen.save()
  cube(pen, size, 4)
  pen.clip()
  pen.strokeStyle = fade(paper, 0.85)
  for (const [x, thick] of [
    [20, 6],
    [31, 2],
    [66, 3],
  ] as const) {
    pen.lineWidth = thick
    pen.beginPath()
    pen.moveTo(x, 0)
    pen.lineTo(x - size * 0.7, size)
    pen.stroke()
  }
  pen.restore()

  pen.save()
  pen.translate(width / 2, 0)
  cube(pen, size, 1.5)
  pen.fillStyle = light(water, 0.15)
  pen.fill()
  pen.save()
  pen.clip()
  pen.fillStyle = water
  pen.fillRect(0, size - 9, size, 9)
  pen.fillRect(size - 7, 0, 7, size)
  pen.restore()
  pen.strokeStyle = light(water, 0.85)
  pen.lineWidth = 3
  pen.stroke()
  pen.restore()
}
