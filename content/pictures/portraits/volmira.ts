/*
 * Hands `person` the painters of a figure in a towel, with pearls, spark-shaped earrings and two
 * long pins in a high bun. Skin is painted first and cloth over it. The pins end in knobs at y
 * -76, which is why so much room is asked for above.
 */
import { brass, danger, gold, light, mix, paper, skin, skinShade, teal } from '../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

const towel = '#F4F7FF'
/**
 * The towel's shade is chosen by hand, so its painter ignores the one that `part` offers.
 */
const fold = '#C3D3EF'

/** Volmira: sparking pins, a bath towel worn as a gown. */
export const volmiraPortrait = person({
  above: 118,
  hair: gold,
  iris: teal,
  body(pen) {
    part(
      pen,
      blob(150, 352, 222, 372, 294, 352, 356, 388, 372, 470, 366, 660, 78, 660, 72, 470, 88, 388),
      skin,
      () => {
        stroke(pen, skinShade, 7, 150, 410, 190, 422, 216, 414)
        stroke(pen, skinShade, 7, 232, 414, 260, 422, 296, 410)
      },
    )
    // Covers the lower part of the bare trunk. The folds and both teal stripes may overshoot, as
    // the clip ends them at the towel's edge.
    part(pen, blob(66, 470, 222, 500, 378, 470, 392, 660, 222, 690, 52, 660), towel, () => {
      fillShape(pen, blob(40, 460, 104, 480, 120, 700, 40, 700), fold)
      for (const x of [170, 290]) stroke(pen, fold, 9, x, 520, x - 8, 580, x + 6, 660)
      stroke(pen, teal, 13, 50, 556, 222, 590, 392, 556)
      stroke(pen, teal, 5, 50, 580, 222, 614, 392, 580)
    })
    // the end of the towel, tucked in
    part(pen, blob(270, 470, 312, 462, 322, 520, 284, 530), towel, dark =>
      stroke(pen, dark, 6, 284, 486, 306, 482),
    )
  },
  neck(pen) {
    // The shade fills the upper neck only, under the chin, and the pearls then lie over the skin
    // below.
    part(pen, blob(184, 300, 222, 316, 260, 300, 268, 372, 222, 396, 176, 372), skin, () =>
      fillShape(pen, blob(176, 300, 268, 300, 262, 344, 222, 352, 182, 344), skinShade),
    )
    for (const [x, y] of [
      [180, 366],
      [200, 380],
      [222, 386],
      [244, 380],
      [264, 366],
    ] as const)
      part(pen, oval(x, y, 9), paper)
  },
  onFace(pen) {
    for (const x of [126, 322]) {
      stroke(pen, brass, 6, x, 270, x, 286)
      // The offsets are the same for both ears, not mirrored, so the two sparks lean the same way.
      part(pen, blob(x + 6, 284, x - 12, 306, x, 306, x - 6, 328, x + 13, 300, x + 2, 300), danger)
    }
    fillShape(pen, oval(264, 284, 4), mix(brass, '#3B1424', 0.5))
  },
  fringe(pen) {
    const bright = light(gold, 0.5)
    for (const [x, y, tip, top] of [
      [196, 20, 112, -76],
      [248, 20, 332, -76],
    ] as const) {
      // The pins start inside the bun's outline and are painted before it, so they seem to be
      // stuck into it.
      stroke(pen, '#3B1424', 18, x, y, tip, top)
      stroke(pen, brass, 10, x, y, tip, top)
      part(pen, oval(tip, top, 17), danger, () => fillShape(pen, oval(tip - 4, top - 5, 6), '#FFFFFF'))
    }
    // her bun
    part(pen, oval(222, 22, 92, 76), gold, dark => {
      // The shade sits lower and further right than the bun, which leaves the upper left light.
      fillShape(pen, oval(254, 74, 92, 50), dark)
      stroke(pen, bright, 9, 156, 18, 174, -18, 214, -32)
      stroke(pen, dark, 6, 166, 50, 222, 10, 284, 28)
      stroke(pen, dark, 6, 190, 70, 240, 36, 300, 50)
    })
    // Comes after the bun and covers its lower edge. Unlike a bun in `hairBehind`, this one
    // belongs to the fringe and so lies in front of the head.
    part(
      pen,
      blob([
        114, 214, 114, 146, 150, 92, 222, 70, 296, 92, 332, 146, 332, 214, 318, 222, 300, 172, 262, 140, 226,
        132, 176, 168, 140, 186, 126, 226,
      ]),
      gold,
      () => {
        stroke(pen, bright, 8, 146, 132, 172, 108, 204, 98)
        stroke(pen, bright, 6, 250, 104, 278, 116, 298, 138)
      },
    )
    // Last and unclipped, so the band lies across the finished hair with round ends.
    stroke(pen, teal, 15, 136, 104, 222, 74, 308, 104)
  },
})
