/*
 * Hands `person` the painters of a tall figure: a bun with a needle through it, a narrow gown, a
 * tape measure, thimbles and a white lock. Within each painter the later strokes cover the earlier
 * ones, and much of the drawing relies on that. The bun and needle rise above y 0, into the room
 * that `above` adds.
 */
import { gold, line, rose, stone } from '../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

/**
 * Hair, gown and buttons share this colour, so a change here shows in all of them.
 */
const jet = '#45406A'
const ivory = '#F8F0DC'
const pale = '#F9E6DC'
const steel = '#DDE2F0'

/** Suvika, the tailor. */
export const suvikaPortrait = person({
  above: 96,
  hair: jet,
  skin: pale,
  iris: stone,
  hairBehind: [
    {
      name: 'hair',
      pivot: [222, 322],
      paint(pen) {
        // the needle in her bun
        stroke(pen, line, 17, 104, -44, 222, 6, 346, 62)
        // An open stroke gets no outline from `part`, so a wider dark one goes first: 9 on 17
        // leaves 4 on either side.
        stroke(pen, steel, 9, 104, -44, 222, 6, 346, 62)
        // Painted over the needle, so that only its two ends stick out.
        part(pen, oval(216, 14, 70, 66), jet, (dark, bright) => {
          stroke(pen, dark, 8, 160, 40, 214, 68, 274, 36)
          stroke(pen, dark, 7, 176, -10, 214, 30, 262, -8)
          stroke(pen, bright, 10, 176, -8, 206, -34, 246, -28)
        })
        part(pen, blob(160, 62, 222, 84, 286, 60, 284, 84, 222, 104, 160, 86), ivory)
        part(pen, oval(102, -46, 19), rose, (_, bright) => fillShape(pen, oval(96, -52, 6), bright))
      },
    },
  ],
  body(pen) {
    part(
      pen,
      blob(182, 350, 222, 364, 262, 350, 296, 392, 306, 500, 304, 660, 140, 660, 138, 500, 148, 392),
      jet,
      (dark, bright) => {
        fillShape(pen, blob(110, 380, 168, 390, 172, 700, 100, 700), dark)
        stroke(pen, bright, 6, 286, 410, 292, 500, 290, 620)
      },
    )
    part(pen, blob(206, 360, 242, 360, 262, 660, 196, 660), ivory, dark => {
      fillShape(pen, blob(196, 350, 214, 350, 216, 700, 186, 700), dark)
      // The buttons drift with the gown's turn: x goes from 230.24 at the top to 234.24 at the
      // bottom.
      for (const y of [412, 462, 512, 562, 612]) fillShape(pen, oval(230 + (y - 400) * 0.02, y, 7), jet)
    })
    // her measure
    for (const [x, to, long] of [
      [184, 168, 640],
      [262, 286, 560],
    ] as const) {
      // Both ends of the tape start at the neck and bend towards `to`, then hang down to `long`.
      // The longer one gets nine marks, from y 430 to 638, the shorter one five.
      stroke(pen, line, 27, x, 362, to, 440, to, long)
      stroke(pen, gold, 19, x, 362, to, 440, to, long)
      for (let y = 430; y < long; y += 26) stroke(pen, line, 4, to - 8, y, to - 2, y, to + 2, y)
    }
    // thimbles
    stroke(pen, line, 12, 330, 404, 316, 500, 300, 600)
    stroke(pen, steel, 6, 330, 404, 316, 500, 300, 600)
    stroke(pen, rose, 5, 330, 414, 380, 470, 340, 560)
    // The hand covers what was stroked before it, and the thimbles then sit on its edge.
    part(pen, blob(262, 520, 312, 508, 336, 540, 322, 582, 270, 590, 250, 560), pale)
    for (const [x, y] of [
      [318, 522],
      [332, 548],
      [322, 574],
    ] as const)
      part(pen, oval(x, y, 14, 12), stone, (_, bright) => fillShape(pen, oval(x - 4, y - 4, 4), bright))
  },
  neck(pen) {
    part(pen, blob(196, 316, 248, 316, 252, 366, 192, 366), pale)
    part(
      pen,
      blob([
        168, 352, 196, 340, 222, 354, 248, 340, 276, 352, 268, 384, 240, 374, 222, 390, 204, 374, 176, 384,
      ]),
      ivory,
      dark => stroke(pen, dark, 5, 180, 366, 222, 380, 264, 366),
    )
  },
  // The ear and its gold drop belong over the face, since no hair hangs down to hide them; the
  // fringe still comes later and may overlap them.
  onFace(pen) {
    // hair, pinned up
    part(pen, oval(128, 236, 17, 23), pale, dark => stroke(pen, dark, 5, 122, 228, 134, 236, 124, 246))
    part(pen, oval(126, 268, 7), gold)
  },
  fringe(pen) {
    part(
      pen,
      blob([
        112, 214, 108, 140, 152, 86, 222, 66, 294, 86, 338, 142, 334, 210, 316, 170, 274, 146, 214, 142, 160,
        162, 138, 196,
      ]),
      jet,
      (dark, bright) => {
        stroke(pen, dark, 6, 158, 104, 186, 124, 202, 140)
        stroke(pen, bright, 7, 152, 124, 182, 96, 222, 88)
      },
    )
    // a white lock
    part(pen, blob(232, 72, 268, 76, 318, 124, 332, 200, 306, 168, 268, 144, 244, 136), ivory, dark =>
      stroke(pen, dark, 5, 256, 90, 296, 130, 318, 178),
    )
  },
})
