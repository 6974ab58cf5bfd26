/*
 * Paints a figure wrapped in a patchwork quilt with a pillow on her head, as parts and painting
 * functions for person. The quilt is a part of its own, the loose hair behind comes from tousled,
 * and the pillow is a function that the fringe calls before it draws the hair. Shades and patterns
 * are painted inside the callbacks of part, which keep them within the cloth.
 */
import type { Pen } from '../kit/canvas.ts'
import { gold, lilac, paper, paperShade, rose, shade, slate, teal } from '../kit/palette.ts'
import { blob, fillShape, oval, type Part, part, stroke } from './parts.ts'
import { person } from './person.ts'
import { tousled } from './yuro.ts'

const gown = '#EFE6FB'
/**
 * The quilt takes its length from this list, so colours can be added, but the pattern of repeats
 * changes with it.
 */
const patches = ['#8A6FC0', rose, gold, teal, gown, '#7C8FD0']

/** Her quilt, round her shoulders. */
const quilt: Part = {
  name: 'load',
  pivot: [220, 620],
  paint(pen) {
    const cloth = blob([
      28, 670, 30, 470, 70, 350, 130, 300, 222, 284, 320, 300, 376, 350, 418, 470, 424, 670,
    ])
    part(pen, cloth, lilac, dark => {
      // Patches are 54 by 52 on a grid of 60 by 58, so 6 of the lilac cloth shows between them as
      // seams. The grid spans 20 to 434 across and 290 to 690 down, past the cloth's sides and
      // foot. With six colours a step right moves one back in the list and a step down two on, so
      // neighbours differ: row 1, column 2 gives index 0 and column 3 gives 5.
      for (let row = 0; row < 7; row++)
        for (let column = 0; column < 7; column++)
          fillShape(
            pen,
            blob(
              [20 + column * 60, 290 + row * 58, 74 + column * 60, 290 + row * 58],
              [74 + column * 60, 342 + row * 58, 20 + column * 60, 342 + row * 58],
            ),
            patches[(row * 2 + column * 5) % patches.length]!,
          )
      stroke(pen, dark, 9, 76, 400, 64, 520, 74, 660)
      stroke(pen, dark, 9, 378, 400, 390, 520, 380, 660)
    })
  },
}

function pillow(pen: Pen): void {
  part(
    pen,
    blob([
      66, 66, 130, 28, 222, 20, 318, 28, 384, 60, 372, 102, 384, 148, 310, 164, 222, 170, 136, 166, 64, 152,
      78, 108,
    ]),
    paper,
    (dark, bright) => {
      // The stripes start above the pillow and end below it, so its uneven edges cut them and no
      // ends show.
      for (const x of [112, 158, 204, 250, 296, 340]) stroke(pen, rose, 9, x, 10, x + 3, 92, x - 2, 180)
      stroke(pen, dark, 10, 96, 150, 222, 158, 352, 144)
      stroke(pen, bright, 8, 96, 62, 140, 46, 200, 40)
    },
  )
}

/** Dovo, who keeps her eyes shut. */
export const dovoPortrait = person({
  above: 40,
  hair: lilac,
  skin: '#F9E2DE',
  iris: slate,
  back: [quilt],
  hairBehind: [tousled(lilac)],
  body(pen) {
    part(
      pen,
      blob(164, 352, 222, 366, 280, 352, 322, 412, 340, 540, 338, 660, 106, 660, 104, 540, 122, 412),
      gown,
      dark => {
        fillShape(pen, blob(80, 400, 138, 400, 142, 700, 60, 700), dark)
        for (const [x, y] of [
          [190, 470],
          [264, 440],
          [236, 540],
          [296, 580],
          [170, 590],
        ] as const) {
          fillShape(pen, oval(x, y, 12), gold)
          // Covers part of the gold disc with the gown's colour and leaves a crescent, so both
          // must use the same constant.
          fillShape(pen, oval(x + 6, y - 4, 10), gown)
        }
      },
    )
  },
  neck(pen) {
    for (const way of [-1, 1])
      part(pen, blob(222, 346, 222 + way * 60, 336, 222 + way * 72, 372, 222 + way * 22, 394), lilac)
    part(pen, oval(222, 368, 12), rose)
  },
  onFace(pen) {
    // rings under her eyes
    for (const x of [184, 266]) stroke(pen, shade(lilac), 6, x - 18, 264, x, 271, x + 18, 264)
  },
  fringe(pen) {
    // Has to come first, so that the hair falls over the pillow's lower edge.
    pillow(pen)
    part(
      pen,
      blob([
        104, 232, 92, 168, 128, 138, 176, 148, 222, 138, 272, 148, 320, 138, 350, 170, 338, 236, 314, 190,
        290, 218, 262, 178, 232, 212, 204, 176, 178, 214, 150, 186, 128, 236,
      ]),
      lilac,
      (dark, bright) => {
        for (const x of [160, 222, 286]) stroke(pen, dark, 6, x, 150, x + 4, 168, x, 186)
        stroke(pen, bright, 7, 118, 170, 140, 154, 176, 158)
      },
    )
    stroke(pen, paperShade, 6, 100, 150, 222, 160, 346, 148)
  },
})
