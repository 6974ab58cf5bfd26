/*
 * Paints a figure in a wide patterned gown with a standing collar and a wig, handing person
 * colours and painting functions. Most pairs are mirrored around x 222 by a loop over -1 and 1,
 * while the wig's tail hangs on one side only. The gown's lattice is drawn much wider than the
 * gown and cut to it by being painted inside the callback of part.
 */
import { gold, light, lilac, line, mix, night, paper, paperShade, wine } from '../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

const gown = '#8A3358'
const lining = '#3A2A5E'
const pale = '#EFE2F2'

/** The count, with rings under his eyes. */
export const countPortrait = person({
  above: 60,
  hair: lining,
  skin: pale,
  iris: '#C10000',
  hairBehind: [
    {
      name: 'collar',
      pivot: [222, 400],
      paint(pen) {
        // The wine shape is a smaller copy of the same wing, so a border of the lining colour
        // stays visible around it.
        for (const side of [-1, 1])
          part(
            pen,
            blob(222 + side * 40, 392, 222 + side * 150, 372, 222 + side * 204, 148, 222 + side * 110, 270),
            lining,
            () =>
              fillShape(
                pen,
                blob(
                  [222 + side * 60, 380],
                  [222 + side * 134, 360],
                  [222 + side * 174, 210],
                  [222 + side * 104, 290],
                ),
                wine,
              ),
          )
      },
    },
  ],
  body(pen) {
    part(
      pen,
      blob(130, 372, 222, 356, 314, 372, 400, 430, 424, 560, 410, 680, 34, 680, 20, 560, 44, 430),
      gown,
      dark => {
        fillShape(pen, blob(0, 400, 90, 400, 108, 720, 0, 720), dark)
        // Each step draws two lines from one point at the top, leaning 170 to either side by the
        // foot. The range runs past the gown because the lines lean: i = -4 starts at -208 and its
        // right-leaning line ends at -38, so the gown's left edge still gets its pattern.
        for (let i = -4; i < 12; i++) {
          stroke(pen, mix(gown, lining, 0.3), 4, i * 52, 360, i * 52 + 170, 690)
          stroke(pen, mix(gown, lining, 0.3), 4, i * 52, 360, i * 52 - 170, 690)
        }
        // Painted after the lattice, so that it stays plain.
        fillShape(pen, blob(168, 340, 276, 340, 236, 560, 222, 580), pale)
      },
    )
    for (const side of [-1, 1])
      stroke(pen, paperShade, 28, 222 + side * 62, 362, 222 + side * 50, 470, 222 + side * 4, 570)
    // The sash is laid 38 wide in the dark colour and then 28 wide in gold, leaving an outline of
    // 5 along both edges.
    stroke(pen, line, 38, 30, 600, 222, 622, 414, 600)
    stroke(pen, gold, 28, 30, 600, 222, 622, 414, 600)
  },
  neck: pen => part(pen, oval(222, 348, 54, 24), light(pale, 0.3)),
  onFace(pen) {
    for (const x of [184, 266])
      fillShape(
        pen,
        blob(x - 26, 250, x, 262, x + 26, 250, x + 18, 278, x, 284, x - 18, 278),
        mix(lilac, night, 0.15),
      )
    // Each tooth is 10 wide at the top and narrows to a point at y 306.
    for (const x of [206, 240]) part(pen, blob(x - 5, 292, x + 5, 292, x, 306), '#FFFFFF')
  },
  fringe(pen) {
    part(
      pen,
      blob([104, 200, 96, 110, 150, 34, 240, 4, 330, 40, 346, 150, 340, 200, 222, 176]),
      lilac,
      (dark, bright) => {
        for (const x of [136, 196, 256, 316]) stroke(pen, dark, 15, x, 10, x + 10, 90, x - 2, 190)
        stroke(pen, bright, 8, 160, 70, 200, 34, 250, 26)
      },
    )
    part(pen, blob([128, 110, 92, 60, 40, 110, 22, 220, 34, 300, 60, 292, 74, 210, 118, 190]), lilac, dark =>
      stroke(pen, dark, 14, 60, 110, 40, 180, 50, 270),
    )
    // Covers the lower end of the wig's tail, which stops at about y 300.
    part(pen, oval(44, 318, 32), gold, (_, bright) => fillShape(pen, oval(34, 308, 10), bright))
    part(pen, blob([96, 206, 100, 168, 222, 146, 344, 168, 350, 206, 222, 188]), paper, dark =>
      stroke(pen, dark, 7, 112, 202, 222, 182, 336, 202),
    )
  },
})
