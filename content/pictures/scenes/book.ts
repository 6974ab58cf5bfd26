/*
 * Paints an open story book in a space of 880 by 470, with the fold at x = 440. The cover goes
 * down first, then the left page with its clipped picture, then the right side. That side is
 * either a whole page with rows of writing or, when torn, a ragged strip with the cover showing
 * beside it.
 */
import { type Pen, type Picture, soft } from '../kit/canvas.ts'
import { blush, ink, lilac, mix, night, paper, paperShade, rose, wine } from '../kit/palette.ts'
import { blob, oval, part, stroke } from '../portraits/parts.ts'

const width = 880
const height = 470
const middle = width / 2

/**
 * Both pages share one outline, mirrored about the fold by side. The outer edges lie at x = 30 and
 * x = 850.
 */
const leafShape = (side: 1 | -1) => (pen: Pen) => {
  pen.beginPath()
  pen.moveTo(middle, 34)
  pen.bezierCurveTo(middle + side * 120, 4, middle + side * 290, 10, middle + side * 410, 30)
  pen.lineTo(middle + side * 410, 430)
  pen.bezierCurveTo(middle + side * 290, 408, middle + side * 120, 404, middle, 440)
  pen.closePath()
}

const cover = (pen: Pen) => {
  pen.beginPath()
  pen.roundRect(8, 12, width - 16, height - 24, 26)
}

/** A round rabbit without eyes. */
function rabbit(pen: Pen): void {
  const fur = '#F7EBDD'
  for (const [x, lean] of [
    [208, -16],
    [262, 14],
  ] as const)
    part(pen, blob(x - 16, 210, x + lean - 14, 110, x + lean, 84, x + lean + 14, 110, x + 16, 210), fur, () =>
      stroke(pen, blush, 9, x + lean * 0.8, 118, x + 2, 190),
    )
  part(pen, blob(168, 372, 174, 300, 236, 276, 298, 300, 304, 372), fur)
  part(pen, oval(236, 244, 62, 54), fur, dark => stroke(pen, dark, 8, 186, 262, 210, 288, 244, 294))
  part(pen, oval(236, 250, 8, 6), rose)
  stroke(pen, ink, 4, 224, 266, 236, 270, 248, 266)
  for (const side of [-1, 1]) part(pen, oval(236 + side * 28, 372, 24, 12), fur)
}

/** The open story book; `torn`: its last page is gone. */
export const storyBook = (torn: boolean): Picture =>
  soft(width, height, pen => {
    part(pen, cover, wine)
    part(pen, leafShape(-1), paper)
    pen.save()
    pen.beginPath()
    pen.rect(70, 56, 332, 330)
    pen.clip()
    pen.fillStyle = mix(night, lilac, 0.35)
    // Clipping keeps the path, so this fills the same rectangle that bounds the picture.
    pen.fill()
    pen.fillStyle = paper
    for (const [x, y] of [
      [112, 96],
      [150, 150],
      [352, 176],
      [318, 84],
      [104, 216],
    ] as const)
      pen.fillRect(x, y, 5, 5)
    part(pen, oval(346, 112, 24), '#FFE9A8')
    part(pen, blob(60, 400, 70, 352, 236, 334, 402, 352, 412, 400), mix('#4E7A3A', night, 0.35))
    rabbit(pen)
    pen.restore()
    // The ragged edge comes from a formula, not from chance, so it is the same each time. Its x
    // stays between 452 and 488, right of the fold; the first three points are at 466, 466 and
    // 471. The return below leaves out the page and its writing.
    if (torn) {
      // what is left of it stands up from the fold
      const edge: [number, number][] = Array.from({ length: 21 }, (_, i) => [
        middle + 26 + ((i * 37) % 23) - (i % 2) * 14,
        38 + i * 19,
      ])
      pen.beginPath()
      pen.moveTo(middle, 36)
      for (const [x, y] of edge) pen.lineTo(x, y)
      pen.lineTo(middle, 438)
      pen.closePath()
      pen.fillStyle = paperShade
      pen.strokeStyle = ink
      pen.lineWidth = 3
      pen.fill()
      pen.stroke()
      return
    }
    part(pen, leafShape(1), paper)
    for (let row = 0; row < 9; row++) {
      const from = middle + 54
      // Row ends vary by a remainder, 356 and then 343 past the fold, and the last row stops at
      // 190 like the end of a paragraph.
      const to = middle + (row === 8 ? 190 : 356 - ((row * 53) % 40))
      for (let x = from; x < to; x += 46)
        stroke(
          pen,
          mix(ink, paper, 0.35),
          4,
          x,
          92 + row * 34,
          x + 14,
          88 + row * 34,
          x + Math.min(34, to - x),
          92 + row * 34,
        )
    }
  })
