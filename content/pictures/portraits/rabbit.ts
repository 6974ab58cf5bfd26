/*
 * Paints a small rabbit as a picture of its own, not as a layer of a portrait. It goes from back
 * to front: ears, body, head, face, paw; the head hides where the ears and the body join it.
 */
import { type Picture, soft } from '../kit/canvas.ts'
import { line, mix, paper, paperShade, rose } from '../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'

/** Wool shows its rows. */
const rows = (dark: string, from: number, to: number, middle: number) => {
  // Gives back a painter that doesn't clip, so it belongs inside a `part`. For 176 to 240 about
  // 144 it makes five rows of eight stitches, each a shallow dip.
  const knit = mix(dark, paper, 0.35)
  return (pen: Parameters<typeof stroke>[0]) => {
    for (let y = from; y < to; y += 15)
      for (let x = middle - 52; x < middle + 52; x += 14) stroke(pen, knit, 3, x, y, x + 6, y + 6, x + 12, y)
  }
}

/** The knitted rabbit looks over Tobrel's shoulder. It gets its eyes later in the story. */
export const knittedRabbit = (hasEyes: boolean): Picture =>
  soft(214, 240, pen => {
    for (const [x, lean] of [
      [124, -8],
      [164, 16],
    ] as const) {
      // `lean` moves the upper points and leaves the foot in place: the tips land at x 116 and
      // 180.
      part(pen, blob(x - 15, 96, x - 19 + lean, 40, x + lean, 10, x + 19 + lean, 40, x + 15, 96), paper)
      fillShape(pen, blob(x - 5, 84, x - 8 + lean, 44, x + lean, 28, x + 8 + lean, 44, x + 5, 84), rose)
    }
    part(pen, blob(100, 168, 144, 156, 188, 168, 200, 236, 88, 236), paper, dark =>
      rows(dark, 176, 240, 144)(pen),
    )
    part(pen, oval(144, 124, 54, 46), paper, dark => {
      rows(dark, 92, 172, 144)(pen)
      fillShape(pen, oval(144, 138, 24, 17), paperShade)
    })
    part(pen, blob(137, 128, 144, 126, 151, 128, 144, 136), rose)
    stroke(pen, line, 4, 134, 144, 144, 150, 154, 144)
    for (const x of [122, 166]) {
      if (hasEyes) part(pen, oval(x, 116, 8), '#7E4F3E', () => fillShape(pen, oval(x - 3, 113, 3), paper))
      else stroke(pen, mix(line, paper, 0.4), 4, x - 7, 117, x + 7, 117)
    }
    // a paw on her shoulder
    part(pen, blob(84, 176, 104, 166, 116, 182, 100, 198, 82, 194), paper)
  })
