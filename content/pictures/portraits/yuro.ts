/*
 * Builds Yuro's portrait for `person` and exports `tousled`, a hair part that takes just a colour
 * and so can serve other figures too. The loose hair is listed in `hairBehind`, while the strands
 * over the forehead are painted separately in `fringe`; both take the same pillow colour, so they
 * read as one head of hair.
 */
import { light, paper, paperShade, rose, shade } from '../kit/palette.ts'
import { blob, fillShape, oval, type Part, part, stroke } from './parts.ts'
import { person } from './person.ts'

const pillow = '#F6B8CC'

/** Ruffled, the same from all sides. */
export const tousled = (colour: string): Part => ({
  name: 'hair',
  pivot: [222, 322],
  paint(pen) {
    part(
      pen,
      blob([
        70, 330, 92, 262, 40, 236, 88, 190, 48, 132, 112, 120, 104, 50, 172, 74, 216, 14, 256, 66, 330, 36,
        336, 112, 400, 130, 356, 190, 404, 246, 350, 266, 372, 336, 300, 300, 222, 330, 140, 300,
      ]),
      colour,
      (dark, bright) => {
        // Each pair is the middle of one short tuft mark; the stroke reaches 20 to its left and 18
        // to its right, dipping 10 at the centre.
        for (const [x, y] of [
          [92, 206],
          [116, 276],
          [344, 214],
          [330, 284],
        ] as const)
          stroke(pen, dark, 8, x - 20, y, x, y + 10, x + 18, y - 4)
        stroke(pen, bright, 9, 120, 130, 150, 100, 196, 86)
      },
    )
  },
})

/** Yuro, wide awake. */
export const yuroPortrait = person({
  above: 10,
  hair: pillow,
  iris: rose,
  hairBehind: [tousled(pillow)],
  body(pen) {
    part(
      pen,
      blob(160, 356, 222, 368, 284, 356, 332, 420, 352, 560, 348, 660, 96, 660, 92, 560, 112, 420),
      paper,
      dark => {
        // Stripes bow outwards from the middle line x 222 by a tenth of their distance: the one at
        // 130 passes 120.8 at half height, the one at 222 stays straight.
        for (const x of [130, 176, 222, 268, 314])
          stroke(pen, rose, 9, x, 372, x + (x - 222) * 0.1, 500, x, 660)
        fillShape(pen, blob(70, 400, 120, 400, 126, 700, 60, 700), dark)
      },
    )
    for (const y of [430, 490, 550]) part(pen, oval(222, y, 10), light(rose, 0.2))
  },
  neck(pen) {
    // `way` mirrors one collar wing about x 222, so its tip lies at 160 on one side and 284 on the
    // other.
    for (const way of [-1, 1])
      part(pen, blob(222, 348, 222 + way * 62, 336, 222 + way * 70, 372, 222 + way * 18, 392), paperShade)
  },
  fringe(pen) {
    part(
      pen,
      blob([
        112, 224, 100, 150, 146, 92, 222, 68, 300, 90, 342, 150, 334, 228, 310, 180, 288, 212, 262, 158, 232,
        204, 204, 156, 178, 208, 154, 172, 134, 226,
      ]),
      pillow,
      (dark, bright) => {
        for (const x of [176, 232, 286]) stroke(pen, dark, 6, x, 108, x + 4, 136, x, 164)
        stroke(pen, bright, 8, 140, 136, 166, 108, 206, 96)
      },
    )
    // a sock for a nightcap
    part(pen, blob(282, 96, 326, 60, 372, 84, 392, 140, 360, 122, 326, 132), shade(rose), (_, bright) =>
      stroke(pen, bright, 6, 306, 88, 334, 76, 358, 94),
    )
    // The bobble sits on the sock's tip near 392, 140 and is painted last to cover it.
    part(pen, oval(392, 146, 15), paper)
  },
})
