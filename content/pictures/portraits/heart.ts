import { brass, line, mix, paper, paperShade, skinShade } from '../kit/palette.ts'
import { dressed, trunk } from './clothes.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

const coat = '#8FC3EC'
const pink = '#FF8FA3'
const hair = '#6FA0DC'
const cold = '#F4E3E6'
const steel = '#DCEBF7'

/** Heart, who sells ices, with blue cheeks. */
export const heartPortrait = person({
  above: 74,
  hair,
  skin: cold,
  iris: '#3E6BB0',
  hairBehind: [
    {
      name: 'scoops',
      pivot: [110, 240],
      paint(pen) {
        for (const [x, y, radius] of [
          [92, 214, 50],
          [82, 290, 40],
          [88, 350, 29],
        ] as const)
          part(pen, oval(x, y, radius), hair, (dark, bright) => {
            fillShape(pen, oval(x + 12, y + radius * 0.6, radius, radius * 0.7), dark)
            stroke(pen, bright, 6, x - radius * 0.5, y - radius * 0.3, x - radius * 0.1, y - radius * 0.6)
          })
      },
    },
  ],
  body(pen) {
    dressed(pen, trunk, coat, '#F7FBFF')
    for (const x of [176, 206, 236, 266])
      fillShape(pen, blob(x, 474, x + 13, 474, x + 16, 680, x - 3, 680), pink)
    fillShape(pen, blob(172, 458, 274, 458, 278, 474, 168, 474), pink)
    // her ice scoop
    stroke(pen, line, 24, 330, 610, 364, 470)
    stroke(pen, brass, 14, 330, 610, 364, 470)
    part(pen, blob(340, 470, 396, 480, 412, 376, 354, 366), steel, dark => {
      for (const x of [366, 380]) stroke(pen, dark, 7, x, 398, x - 8, 450)
    })
    part(pen, oval(128, 596, 21, 19), cold)
    part(pen, oval(319, 596, 27, 23), cold, () => stroke(pen, skinShade, 6, 304, 602, 320, 608, 335, 600))
  },
  neck(pen) {
    part(pen, blob(164, 338, 222, 350, 280, 338, 292, 376, 222, 396, 152, 376), pink, dark =>
      stroke(pen, dark, 6, 176, 366, 222, 378, 268, 366),
    )
    part(pen, blob(212, 368, 234, 368, 230, 388, 214, 388), pink)
    part(pen, blob(186, 360, 212, 372, 190, 396, 172, 384), pink)
    part(pen, blob(258, 360, 232, 372, 254, 396, 272, 384), pink)
  },
  onFace(pen) {
    for (const x of [162, 286]) {
      fillShape(pen, oval(x, 272, 23, 14), '#8FC3F4')
      fillShape(pen, oval(x - 5, 268, 8, 4), '#D6EBFF')
    }
  },
  fringe(pen) {
    part(
      pen,
      blob([
        112, 218, 114, 146, 150, 92, 222, 72, 296, 92, 332, 146, 334, 214, 318, 200, 296, 164, 262, 186, 234,
        152, 196, 188, 166, 160, 146, 200, 130, 236,
      ]),
      hair,
      (_, bright) => {
        stroke(pen, bright, 8, 140, 150, 160, 128, 186, 116)
        stroke(pen, bright, 6, 262, 118, 288, 128, 306, 148)
      },
    )
    // a folded order pad for a hat
    part(pen, blob([86, 104, 38, -40, 186, 0, 222, -66, 262, -6, 410, -54, 356, 92]), paper, () =>
      fillShape(pen, blob(30, -50, 186, 0, 176, 110, 60, 110), paperShade),
    )
    part(pen, blob([72, 120, 56, 42, 222, 60, 392, 28, 370, 108, 222, 136]), '#FFFFFF', () => {
      for (let x = 74; x < 390; x += 58)
        fillShape(
          pen,
          blob(x, 20, x + 26, 20, x + 24, 150, x + 2, 150),
          x > 300 ? mix(pink, paper, 0.1) : pink,
        )
    })
    stroke(pen, line, 5, 72, 120, 222, 137, 370, 108)
  },
})
