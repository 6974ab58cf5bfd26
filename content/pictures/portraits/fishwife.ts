import { gold, line, mix, moss, paper, rose, water } from '../kit/palette.ts'
import { dressed, trunk } from './clothes.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

const plum = '#5C3A4A'
/** The fishwife. */
export const fishwifePortrait = person({
  above: 14,
  hair: plum,
  iris: moss,
  back: [
    {
      name: 'load',
      pivot: [90, 430],
      paint(pen) {
        // two herrings on her back
        for (const [x, y, turn] of [
          [56, 262, -0.3],
          [98, 236, 0.05],
        ] as const) {
          part(pen, oval(x, y + 50, 24, 78, turn), water, () =>
            fillShape(pen, oval(x + 14, y + 70, 14, 70, turn), paper),
          )
          fillShape(pen, oval(x + turn * 20 + 4, y, 8), paper)
          fillShape(pen, oval(x + turn * 20 + 5, y, 4), line)
        }
        part(pen, blob(24, 344, 148, 330, 160, 470, 42, 480), '#C98B5E', dark => {
          for (const y of [370, 402, 434]) stroke(pen, dark, 6, 10, y + 6, 90, y + 4, 170, y - 6)
        })
      },
    },
  ],
  body: pen => dressed(pen, trunk, '#6F93B8', paper),
  neck(pen) {
    part(pen, blob(138, 334, 222, 310, 308, 334, 312, 366, 222, 398, 132, 366), rose, dark => {
      for (const [x, y] of [
        [160, 352],
        [196, 368],
        [236, 372],
        [272, 358],
        [222, 342],
      ] as const)
        fillShape(pen, oval(x, y, 6), mix(dark, rose, 0.3))
    })
  },
  mouth: pen => stroke(pen, line, 7, 198, 282, 224, 308, 250, 282),
  onFace(pen) {
    for (const x of [126, 324]) part(pen, oval(x, 284, 11, 13), gold)
  },
  fringe(pen) {
    part(
      pen,
      blob([
        110, 226, 112, 150, 222, 108, 336, 150, 336, 226, 320, 238, 300, 184, 250, 164, 222, 186, 192, 164,
        148, 186, 130, 240,
      ]),
      plum,
      (_, bright) => stroke(pen, bright, 7, 144, 174, 166, 152, 190, 148),
    )
    // a knot with two ears
    for (const side of [-1, 1])
      part(
        pen,
        blob(222, 40, 222 + side * 30, -8, 222 + side * 76, -4, 222 + side * 66, 40, 222 + side * 26, 56),
        rose,
      )
    part(
      pen,
      blob(102, 160, 118, 72, 222, 32, 330, 72, 344, 160, 300, 124, 222, 112, 146, 124),
      rose,
      (dark, bright) => {
        for (const [x, y] of [
          [142, 106],
          [186, 76],
          [236, 84],
          [284, 84],
          [312, 122],
        ] as const)
          fillShape(pen, oval(x, y, 7), mix(dark, rose, 0.3))
        stroke(pen, bright, 9, 136, 84, 168, 58, 196, 52)
      },
    )
    part(pen, oval(222, 42, 18, 16), rose)
  },
})
