/*
 * Fills a given outline with rows of coloured patches, each with a dashed seam a little inside its
 * edge. The outline becomes the clip, so the grid may reach beyond it, and the final restore ends
 * clip, dash and colours together.
 */
import type { Pen } from '../kit/canvas.ts'
import { blush, fade, gold, lilac, mix, paper, paperShade, rose, teal, water } from '../kit/palette.ts'
import type { Shape } from '../portraits/parts.ts'

const patches = [rose, paperShade, teal, gold, lilac, blush, water]

interface Quilt {
  /** Upper left corner of its first patch. */
  x: number
  y: number
  columns: number
  rows: number
  /** Of a patch. */
  width: number
  height: number
  /** So much of a colour lies over it. */
  shade: [colour: string, share: number]
}

/** Purrow sleeps under patchwork. */
export function quilt(pen: Pen, cover: Shape, { x, y, columns, rows, width, height, shade }: Quilt) {
  const seam = width / 11
  pen.save()
  cover(pen)
  pen.clip()
  pen.strokeStyle = fade(paper, 0.5)
  pen.lineWidth = width / 31
  pen.setLineDash([width / 10, width / 11.5])
  for (let row = 0; row < rows; row++)
    for (let column = 0; column < columns; column++) {
      const [left, top] = [x + column * width, y + row * height]
      // Steps of 3 across and 2 down, modulo 7, keep touching patches apart in colour, even at the
      // corners: column 1, row 1 gives 5, which is blush.
      pen.fillStyle = mix(patches[(column * 3 + row * 2) % patches.length]!, ...shade)
      pen.fillRect(left, top, width, height)
      pen.strokeRect(left + seam, top + seam, width - seam * 2, height - seam * 2)
    }
  pen.restore()
}
