/*
 * Paints a pair of simple eyes, mirrored about x at `apart` to either side, and declares the shape
 * of a sheet's painting function.
 */
import type { Pen } from '../kit/canvas.ts'
import { line, paper } from '../kit/palette.ts'

/** `time` runs from 0 to 1 over the frames of the sheet. */
export type Paint = (pen: Pen, width: number, height: number, time: number) => void

export function eyes(pen: Pen, x: number, y: number, apart: number, shut = false, size = 1) {
  pen.fillStyle = line
  for (const side of [-1, 1]) {
    if (shut) {
      pen.fillRect(x + side * apart - 1.6 * size, y + size, 3.2 * size, Math.max(1, size))
      continue
    }
    pen.fillRect(x + side * apart - size, y - size, 2 * size, 3.4 * size)
    pen.fillStyle = paper
    pen.fillRect(x + side * apart, y - size, size, size)
    // Without this the second eye would be filled with paper.
    pen.fillStyle = line
  }
}
