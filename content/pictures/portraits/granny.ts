import { brass, deep, gold, light, line, mix, rose, shade, wine } from '../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person, sleeves } from './person.ts'

const hair = '#EDE6F2'
const coat = gold

export const grannyPortrait = person({
  hair,
  iris: deep,
  hairBehind: [
    {
      name: 'bun',
      pivot: [120, 230],
      paint(pen) {
        for (const [x1, y1, x2, y2] of [
          [60, 130, 120, 270],
          [20, 190, 130, 250],
        ] as const) {
          stroke(pen, line, 15, x1, y1, x2, y2)
          stroke(pen, wine, 7, x1, y1, x2, y2)
          part(pen, oval(x1, y1, 11), rose)
        }
        part(pen, oval(104, 234, 46, 44), hair, dark => {
          stroke(pen, dark, 5, 80, 220, 100, 204, 120, 216)
          stroke(pen, dark, 5, 78, 242, 100, 226, 124, 238)
        })
      },
    },
  ],
  body(pen) {
    const hands = sleeves(pen, coat)
    part(
      pen,
      blob(150, 350, 290, 350, 352, 430, 378, 560, 372, 680, 68, 680, 62, 560, 88, 430),
      coat,
      (dark, bright) => {
        fillShape(pen, blob(40, 360, 128, 380, 110, 680, 40, 680), dark)
        stroke(pen, bright, 12, 300, 396, 340, 470, 346, 560)
        stroke(pen, dark, 6, 222, 380, 226, 500, 222, 660)
      },
    )
    for (const y of [430, 500, 570]) part(pen, oval(250, y, 10), brass)
    hands()
  },
  neck(pen) {
    part(pen, blob(136, 332, 222, 308, 308, 332, 320, 366, 222, 392, 124, 366), light(gold, 0.3))
  },
  mouth: pen => stroke(pen, line, 5, 208, 294, 226, 286, 242, 295),
  onFace(pen) {
    stroke(pen, mix('#EDB08C', wine, 0.2), 4, 150, 252, 156, 262, 166, 266)
    stroke(pen, hair, 11, 160, 186, 184, 176, 206, 186)
    stroke(pen, hair, 11, 246, 186, 268, 176, 292, 188)
    // round glasses, low on the nose
    for (const x of [184, 266]) {
      oval(x, 240, 32, 30)(pen)
      pen.strokeStyle = brass
      pen.lineWidth = 5
      pen.stroke()
    }
    stroke(pen, brass, 5, 214, 236, 225, 230, 236, 236)
  },
  fringe(pen) {
    part(
      pen,
      blob(50, 168, 110, 120, 222, 104, 334, 116, 392, 150, 380, 176, 300, 160, 222, 156, 140, 168, 70, 194),
      shade(coat),
    )
    part(
      pen,
      blob(116, 140, 126, 70, 170, 26, 226, 14, 284, 28, 322, 74, 330, 138, 222, 120),
      coat,
      (dark, bright) => {
        stroke(pen, dark, 7, 222, 20, 214, 70, 222, 124)
        stroke(pen, bright, 12, 146, 96, 156, 62, 182, 44)
      },
    )
  },
})
