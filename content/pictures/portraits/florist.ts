import { gold, leaf, light, line, moss, paper, rose } from '../kit/palette.ts'
import { dressed, slimTrunk } from './clothes.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

const auburn = '#B9603A'
const bells = '#8E9BE8'
/** The florist's girl. */
export const floristPortrait = person({
  hair: auburn,
  iris: moss,
  hairBehind: [
    {
      name: 'plait',
      pivot: [130, 230],
      paint(pen) {
        for (const [x, y, size] of [
          [100, 240, 40],
          [76, 298, 38],
          [90, 354, 32],
        ] as const)
          part(pen, oval(x, y, size), auburn, (dark, bright) => {
            stroke(pen, dark, 6, x - 20, y + 6, x, y + 24, x + 18, y + 8)
            stroke(pen, bright, 6, x - 20, y - 12, x - 8, y - 24, x + 8, y - 24)
          })
        part(pen, blob(82, 376, 104, 376, 112, 408, 92, 400, 72, 410), leaf)
      },
    },
  ],
  body(pen) {
    dressed(pen, slimTrunk, '#E58FA8', light('#E58FA8', 0.45))
  },
  neck(pen) {
    part(
      pen,
      blob([
        152, 336, 222, 318, 296, 336, 306, 362, 270, 372, 244, 360, 222, 378, 200, 360, 174, 372, 140, 362,
      ]),
      paper,
    )
  },
  mouth: pen => stroke(pen, line, 5, 212, 288, 218, 294, 225, 287, 232, 294, 238, 287),
  fringe(pen) {
    part(
      pen,
      blob([
        110, 226, 106, 140, 160, 72, 224, 62, 292, 74, 340, 140, 336, 226, 322, 262, 306, 190, 270, 158, 230,
        192, 190, 184, 160, 206, 132, 270,
      ]),
      auburn,
      (dark, bright) => {
        stroke(pen, dark, 6, 270, 160, 252, 130, 226, 118)
        stroke(pen, bright, 11, 150, 132, 176, 98, 214, 92)
      },
    )
    const flower = (x: number, y: number, colour: string) => {
      for (let i = 0; i < 5; i++) {
        const turn = (i * Math.PI * 2) / 5
        part(pen, oval(x + Math.sin(turn) * 17, y - Math.cos(turn) * 17, 13), colour)
      }
      for (let i = 0; i < 5; i++) {
        const turn = (i * Math.PI * 2) / 5
        fillShape(pen, oval(x + Math.sin(turn) * 14, y - Math.cos(turn) * 14, 12), colour)
      }
      fillShape(pen, oval(x, y, 9), gold)
    }
    for (const [x, y, turn] of [
      [122, 130, -0.7],
      [194, 64, 0.4],
      [262, 62, -0.4],
      [330, 132, 0.7],
    ] as const)
      part(pen, oval(x, y, 26, 12, turn), leaf)
    flower(154, 92, paper)
    flower(296, 92, paper)
    // a flower over her brow
    stroke(pen, line, 9, 226, 54, 246, 58, 250, 84)
    stroke(pen, leaf, 4, 226, 54, 246, 58, 250, 84)
    part(
      pen,
      blob(250, 82, 272, 98, 276, 124, 288, 138, 264, 134, 250, 142, 236, 134, 212, 138, 224, 124, 228, 98),
      bells,
      (_, bright) => stroke(pen, bright, 6, 238, 104, 236, 116, 236, 124),
    )
    flower(224, 48, rose)
  },
})
