/*
 * Hands `person` the painters of a stern figure: bun, buttoned coat, ruler and petals, glasses and
 * a parted fringe. Three colours are shared between them: the skin given to the head is also that
 * of the hand, the collar takes the coat's colour, and bun and fringe are one hair.
 */
import { brass, gold, light, paper, rose, shade, wine } from '../kit/palette.ts'
import { glasses } from './clothes.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

const coat = '#4A3350'
const hair = '#7A4A62'
const pale = '#F7DCD0'

/** The principal. */
export const principalPortrait = person({
  above: 30,
  hair,
  skin: pale,
  iris: wine,
  hairBehind: [
    {
      name: 'bun',
      pivot: [222, 120],
      // Layers of `hairBehind` come before the head, so the lower part of the bun, which reaches
      // down to y 106, disappears behind it.
      paint(pen) {
        part(pen, oval(216, 56, 62, 50), hair, (dark, bright) => {
          stroke(pen, dark, 7, 170, 70, 216, 92, 264, 66)
          stroke(pen, dark, 6, 180, 44, 216, 64, 254, 42)
          stroke(pen, bright, 8, 180, 36, 206, 20, 238, 22)
        })
      },
    },
  ],
  body(pen) {
    part(
      pen,
      blob(158, 348, 222, 362, 286, 348, 356, 388, 366, 520, 360, 660, 84, 660, 78, 520, 88, 388),
      coat,
      (dark, bright) => {
        // Runs far past the coat's edge on purpose: the clip in `part` cuts it down to a band of
        // shade along the left side.
        fillShape(pen, blob(60, 380, 124, 390, 130, 700, 50, 700), dark)
        stroke(pen, bright, 7, 338, 410, 346, 510, 342, 620)
        stroke(pen, dark, 6, 222, 380, 224, 500, 222, 660)
      },
    )
    for (const y of [410, 466, 522, 578]) part(pen, oval(240, y, 10), gold)
    // a ruler, held upright
    part(pen, blob(318, 372, 348, 372, 352, 620, 318, 620), gold, dark => {
      // Twelve marks, from y 384 to 582. Six numbers make `stroke` draw a curve, but with the same
      // y throughout it comes out straight.
      for (let y = 384; y < 600; y += 18) stroke(pen, dark, 5, 318, y, 326, y, 332, y)
    })
    // The hand follows the ruler, so that it closes over its lower end.
    part(pen, oval(332, 596, 26, 22), pale)
    // petals on her shoulders
    for (const [x, y, turn] of [
      [112, 384, 10],
      [148, 366, -8],
      [96, 418, 6],
      [318, 372, 8],
      [344, 402, -6],
      [292, 358, 4],
    ] as const)
      part(pen, blob(x - 18, y, x, y - 12 + turn * 0.4, x + 18, y, x, y + 12), rose)
  },
  neck(pen) {
    part(pen, blob(178, 324, 266, 324, 276, 372, 222, 386, 168, 372), coat)
    stroke(pen, light(coat, 0.3), 6, 182, 340, 222, 350, 264, 340)
    part(pen, oval(222, 368, 14), paper, dark => stroke(pen, dark, 4, 214, 368, 222, 374, 230, 368))
  },
  onFace: pen => glasses(pen, brass),
  fringe(pen) {
    // parted in the middle
    part(
      pen,
      blob([
        110, 226, 104, 146, 148, 88, 222, 68, 296, 88, 342, 146, 336, 226, 322, 178, 284, 144, 224, 116, 166,
        146, 126, 180,
      ]),
      hair,
      (dark, bright) => {
        stroke(pen, dark, 7, 222, 74, 223, 94, 224, 114)
        stroke(pen, dark, 5, 180, 96, 150, 128, 134, 166)
        stroke(pen, dark, 5, 266, 96, 300, 128, 316, 166)
        stroke(pen, bright, 8, 140, 132, 160, 106, 192, 94)
      },
    )
    part(pen, blob(268, 72, 290, 56, 312, 74, 290, 90), rose)
    fillShape(pen, oval(290, 74, 5), shade(rose))
  },
})
