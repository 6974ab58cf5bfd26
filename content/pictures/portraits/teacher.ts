/*
 * Hands `person` the painters of a figure in moss green: a bun at the side, a dress with a wide
 * paper collar, glasses, and a hat. The hat is no layer of its own but part of the fringe painter,
 * so it moves with the hair and the head.
 */
import { gold, line, moss, paper, rose, shade, wine } from '../kit/palette.ts'
import { dressed, glasses, slimTrunk } from './clothes.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

const ginger = '#D98A4E'
/** The schoolmistress. */
export const teacherPortrait = person({
  above: 24,
  hair: ginger,
  iris: moss,
  hairBehind: [
    {
      name: 'bun',
      pivot: [128, 250],
      // Reaches to x 144, beneath the head's hair, which is painted later and hides the join.
      paint: pen =>
        part(pen, oval(98, 254, 46, 44), ginger, (dark, bright) => {
          stroke(pen, dark, 6, 66, 250, 96, 222, 128, 246)
          stroke(pen, dark, 6, 70, 276, 98, 248, 126, 272)
          stroke(pen, bright, 6, 76, 236, 90, 222, 106, 220)
        }),
    },
  ],
  body(pen) {
    dressed(pen, slimTrunk, moss)
    stroke(pen, shade(moss), 7, 222, 390, 224, 500, 222, 680)
  },
  neck(pen) {
    // `side` mirrors each wing of the collar about x = 222; the gold oval then covers where they
    // meet.
    for (const side of [-1, 1])
      part(pen, blob(222, 340, 222 + side * 70, 330, 222 + side * 84, 372, 222 + side * 30, 402), paper)
    part(pen, oval(222, 366, 15, 17), gold, (_, bright) => fillShape(pen, oval(217, 360, 5, 5), bright))
  },
  onFace: pen => glasses(pen, wine),
  fringe(pen) {
    part(
      pen,
      blob([
        112, 210, 112, 140, 222, 100, 336, 140, 334, 214, 318, 260, 308, 190, 262, 166, 216, 172, 158, 198,
        136, 262,
      ]),
      ginger,
      dark => stroke(pen, dark, 6, 216, 172, 196, 156, 190, 138),
    )
    // a red pencil in her hair
    stroke(pen, line, 17, 286, 196, 372, 158)
    // The wine shaft stops short of the dark stroke beneath it, which leaves room for the pale
    // tip.
    stroke(pen, wine, 9, 286, 196, 358, 164)
    stroke(pen, paper, 9, 364, 161, 370, 159)
    part(pen, blob(36, 142, 100, 112, 222, 98, 344, 110, 410, 138, 344, 158, 222, 142, 100, 160), moss)
    // The crown goes over the brim and hides its upper edge. The rose band is drawn too long, from
    // x 118 to 330, and the clip trims it to the crown.
    part(
      pen,
      blob(124, 122, 134, 40, 168, 2, 230, 12, 290, -2, 318, 42, 324, 122, 222, 108),
      moss,
      (dark, bright) => {
        stroke(pen, dark, 9, 190, 20, 222, 40, 266, 16)
        stroke(pen, bright, 10, 152, 70, 156, 40, 172, 26)
        stroke(pen, rose, 20, 118, 108, 222, 90, 330, 108)
      },
    )
  },
})
