/*
 * Describes a figure as colours and painting functions for person, with two loaves at the back, a
 * coat with a front panel, a moustache and a tall hat. The loaves and the moustache come from
 * loops over a few numbers, while the hat is a stack of shapes whose order hides the joins. The
 * dark and bright colours that part passes to its callback serve for shading.
 */
import { paper, paperShade, rose } from '../kit/palette.ts'
import { dressed, trunk } from './clothes.ts'
import { blob, fillShape, oval, part, type Shape, stroke } from './parts.ts'
import { person } from './person.ts'

const brown = '#7E4F3E'
/** The baker: bread in his basket, flour on his nose. */
export const bakerPortrait = person({
  hair: brown,
  iris: brown,
  back: [
    {
      name: 'load',
      pivot: [320, 420],
      paint(pen) {
        for (const [x, y, turn] of [
          [372, 236, 0.34],
          [332, 214, 0.14],
        ] as const) {
          part(pen, oval(x, y + 60, 27, 128, turn), '#E0A158', (dark, bright) => {
            for (const cut of [-80, -44, -8, 28]) {
              // The cuts must follow the lean of the loaf, and for small angles a shift of cut
              // times turn is near enough. At turn 0.34 the top cut, -80, moves 27 to the right of
              // x and the lowest, 28, moves about 10 to the left.
              const middle = x - cut * turn
              stroke(pen, dark, 9, middle - 22, y + 66 + cut, middle + 20, y + 46 + cut)
              // Sits 7 to 8 above the dark stroke, so the cut gets a lit upper edge.
              stroke(pen, bright, 5, middle - 20, y + 58 + cut, middle + 20, y + 39 + cut)
            }
          })
        }
      },
    },
  ],
  body: pen => dressed(pen, trunk, '#9C6B57', paper),
  neck(pen) {
    part(
      pen,
      blob(144, 332, 222, 312, 304, 332, 300, 364, 246, 376, 222, 396, 198, 376, 146, 362),
      rose,
      dark => stroke(pen, dark, 7, 156, 354, 222, 384, 292, 354),
    )
  },
  onFace(pen) {
    // a large moustache
    const wing = (side: number): Shape =>
      blob(
        [224, 268],
        [224 + side * 30, 264],
        [224 + side * 56, 274],
        [224 + side * 66, 262],
        [224 + side * 52, 290],
        [224, 284],
      )
    // Both wings start at x 224 and reach 66 outwards, to 158 and 290. The small oval that follows
    // covers the seam where they meet.
    for (const side of [-1, 1]) part(pen, wing(side), brown)
    fillShape(pen, oval(224, 277, 12, 7), brown)
    fillShape(pen, oval(224, 256, 13, 8), '#FFFFFF')
  },
  // Hair first, then the hat, then the band, which hides both the hat's lower edge and the top of
  // the hair.
  fringe(pen) {
    part(pen, blob(116, 196, 126, 130, 222, 112, 320, 130, 332, 196, 316, 166, 222, 150, 132, 166), brown)
    part(
      pen,
      blob(92, 128, 84, 78, 140, 36, 236, 22, 340, 44, 384, 96, 366, 138, 222, 118),
      '#FFFBEF',
      (_, bright) => {
        fillShape(pen, blob(80, 80, 130, 60, 128, 140, 80, 140), paperShade)
        stroke(pen, bright, 12, 210, 48, 280, 46, 330, 76)
      },
    )
    part(pen, blob(110, 136, 222, 108, 336, 136, 334, 160, 222, 140, 112, 162), paper)
  },
})
