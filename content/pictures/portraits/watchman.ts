/*
 * Builds the watchman's portrait as one settings object handed to `person`: colours for hair and
 * eyes, a list of things behind him, and a painter for each region. The painters are independent
 * closures that meet only in one shared coordinate space. So a shape in one is placed by numbers
 * that another relies on, as with mouth and beard. Within a painter, later calls cover earlier
 * ones.
 */
import { gold, line, rose, shade, skin, slate } from '../kit/palette.ts'
import { dressed, trunk } from './clothes.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

const cloth = '#4C4A78'
const grey = '#A9A7BC'
/** The night watchman. */
export const watchmanPortrait = person({
  hair: grey,
  iris: slate,
  back: [
    {
      name: 'load',
      pivot: [330, 420],
      paint(pen) {
        // a pillow
        part(
          pen,
          blob(262, 250, 300, 214, 408, 220, 436, 258, 422, 372, 392, 410, 300, 396, 272, 360),
          '#FFFBEF',
          dark => {
            stroke(pen, dark, 7, 424, 250, 396, 300, 410, 392)
            for (const y of [262, 300, 338]) stroke(pen, rose, 6, 330, y, 380, y + 4, 420, y - 4)
          },
        )
      },
    },
  ],
  body(pen) {
    dressed(pen, trunk, cloth)
    stroke(pen, shade(cloth), 7, 224, 380, 226, 500, 224, 680)
    // Three rows of two buttons. The columns at x 198 and 250 stand either side of the seam
    // stroked just above, which runs near x 224.
    for (const y of [404, 452, 500]) for (const x of [198, 250]) part(pen, oval(x, y, 8), gold)
  },
  neck(pen) {
    part(pen, blob(140, 330, 222, 314, 306, 330, 312, 366, 222, 380, 134, 366), cloth, (_, bright) =>
      stroke(pen, bright, 6, 150, 358, 222, 370, 298, 358),
    )
  },
  beard(pen) {
    // a beard that leaves the mouth free
    part(
      pen,
      blob([
        140, 250, 158, 286, 196, 272, 224, 266, 254, 272, 292, 286, 312, 250, 314, 310, 274, 352, 224, 366,
        176, 352, 138, 310,
      ]),
      grey,
      dark => {
        stroke(pen, dark, 6, 176, 322, 184, 340)
        stroke(pen, dark, 6, 224, 332, 224, 354)
        stroke(pen, dark, 6, 272, 322, 264, 340)
      },
    )
    // Has to come after the beard, since it covers part of it with skin. The patch spans about x
    // 198 to 252, and the mouth's stroke, x 212 to 240, must stay within it.
    fillShape(pen, oval(225, 294, 27, 22), skin)
  },
  mouth: pen => stroke(pen, line, 5, 212, 291, 226, 289, 240, 291),
  fringe(pen) {
    part(
      pen,
      blob([
        112, 236, 112, 150, 222, 116, 334, 150, 334, 236, 314, 216, 308, 172, 222, 158, 142, 172, 134, 216,
      ]),
      grey,
    )
    part(
      pen,
      blob(108, 134, 96, 42, 150, 14, 222, 22, 300, 12, 354, 42, 340, 134, 222, 116),
      cloth,
      (dark, bright) => {
        fillShape(pen, blob(90, 30, 136, 30, 142, 140, 90, 140), dark)
        stroke(pen, bright, 9, 180, 44, 240, 50, 300, 38)
      },
    )
    // The brim goes on after the cap, because its upper edge, y 108 in the middle, hides the cap's
    // lower edge at y 116.
    part(
      pen,
      blob(100, 132, 222, 108, 346, 132, 376, 168, 300, 160, 222, 146, 148, 160, 74, 170),
      shade(cloth),
    )
    part(pen, oval(224, 80, 22, 24), gold, dark => {
      // the badge of the watch: one closed eye
      stroke(pen, dark, 5, 212, 78, 224, 90, 236, 78)
    })
  },
})
