import { brass, elements, gold, light, line, paper, skin, skinShade, wine } from '../kit/palette.ts'
import { glasses } from './clothes.ts'
import { blob, fillShape, oval, type Part, part, stroke } from './parts.ts'
import { person } from './person.ts'

const gown = '#4B4180'
const lining = '#5E5498'
const hair = '#5A4668'

/** Down over her shoulders, bead by bead, with a ribbon at the end. */
const braid = (colour: string, name: string, x: number, lean: number, beads: number): Part => ({
  name,
  pivot: [x, 190],
  paint(pen) {
    for (let i = 0; i < beads; i++) {
      const [at, y] = [x + lean * i + (i % 2 ? 5 : -5), 200 + i * 40]
      part(pen, oval(at, y, 29 - i * 1.1, 25), i % 2 ? light(colour, 0.2) : colour, (dark, bright) => {
        stroke(pen, dark, 6, at - 20, y + 12, at, y + 20, at + 22, y + 4)
        stroke(pen, bright, 5, at - 12, y - 12, at - 2, y - 16, at + 8, y - 13)
      })
    }
    const end = x + lean * beads
    part(
      pen,
      blob(
        [end - 20, 186 + beads * 40],
        [end + 20, 186 + beads * 40],
        [end + 13, 214 + beads * 40],
        [end - 13, 214 + beads * 40],
      ),
      paper,
    )
  },
})

/** Durod, with a braid for each element. */
export const durodPortrait = person({
  above: 46,
  hair,
  iris: wine,
  hairBehind: [
    braid(elements.soil, 'soil', 86, -7, 6),
    braid(elements.fire, 'fire', 122, -3, 8),
    braid(elements.gold, 'gold', 362, 7, 6),
    braid(elements.wood, 'wood', 326, 4, 8),
  ],
  body(pen) {
    part(
      pen,
      blob(150, 350, 222, 366, 294, 350, 356, 392, 384, 500, 392, 660, 52, 660, 60, 500, 88, 392),
      gown,
      dark => {
        fillShape(pen, blob(40, 380, 110, 380, 122, 700, 30, 700), dark)
        fillShape(pen, blob(176, 360, 268, 360, 262, 700, 182, 700), lining)
        stroke(pen, gold, 8, 176, 372, 186, 520, 180, 680)
        stroke(pen, gold, 8, 268, 372, 258, 520, 264, 680)
      },
    )
    // a button for each element
    Object.values(elements).forEach((colour, i) => {
      part(pen, oval(222, 420 + i * 46, 13), colour, (_, bright) =>
        fillShape(pen, oval(218, 415 + i * 46, 4), bright),
      )
    })
    // her pointer
    stroke(pen, line, 22, 318, 640, 396, 372)
    stroke(pen, brass, 12, 318, 640, 396, 372)
    part(pen, oval(398, 364, 14), paper)
    part(pen, oval(336, 580, 25, 22), skin, () => stroke(pen, skinShade, 6, 322, 586, 338, 592, 352, 584))
  },
  neck(pen) {
    for (const side of [-1, 1])
      part(pen, blob(222, 336, 222 + side * 62, 326, 222 + side * 74, 366, 222 + side * 24, 392), paper)
    part(pen, blob(210, 352, 234, 352, 242, 398, 222, 412, 202, 398), wine)
  },
  onFace: pen => glasses(pen, brass),
  fringe(pen) {
    // parted in the middle
    part(
      pen,
      blob([
        112, 214, 112, 136, 222, 92, 336, 136, 334, 214, 320, 240, 306, 186, 262, 152, 224, 128, 186, 156,
        144, 190, 128, 240,
      ]),
      hair,
      (dark, bright) => {
        stroke(pen, dark, 6, 222, 100, 222, 116, 224, 132)
        stroke(pen, bright, 7, 142, 150, 160, 128, 186, 116)
        stroke(pen, bright, 7, 262, 118, 290, 128, 306, 150)
      },
    )
    // the fifth braid goes round her head
    for (let i = 0; i < 7; i++) {
      const [x, y] = [124 + i * 33, 128 - Math.sin((i / 6) * Math.PI) * 42]
      part(pen, oval(x, y, 22, 17), i % 2 ? light(elements.water, 0.2) : elements.water)
    }
    part(pen, blob(146, 92, 150, 34, 222, 16, 294, 34, 300, 92, 222, 74), gown)
    part(pen, blob(40, 36, 222, -34, 404, 36, 222, 92), lining, dark =>
      stroke(pen, dark, 8, 60, 44, 222, 86, 384, 44),
    )
    stroke(pen, line, 14, 222, 28, 340, 40, 352, 128)
    stroke(pen, gold, 7, 222, 28, 340, 40, 352, 128)
    part(pen, blob(340, 122, 364, 122, 370, 168, 334, 168), gold, dark =>
      stroke(pen, dark, 5, 352, 136, 352, 160),
    )
  },
})
