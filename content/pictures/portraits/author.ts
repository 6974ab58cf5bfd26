/*
 * Draws one figure by giving person a set of colours and painting functions, each of which draws
 * its own region with the pen it is handed. The coat comes from dressed, while the sheets at the
 * back, the neck, the mouth, the blots and the hair are drawn here. Coordinates belong to the
 * whole picture, except inside the sheets, which are drawn about their own foot. Within a function
 * the later calls lie over the earlier ones, so their order matters.
 */
import type { Pen } from '../kit/canvas.ts'
import { line, paper } from '../kit/palette.ts'
import { dressed, slimTrunk } from './clothes.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

const inkBlue = '#2A2350'
const dusk = '#4A3B5C'
/** The author, with ink on both sleeves and on the nose. */
export const authorPortrait = person({
  above: 30,
  hair: dusk,
  iris: '#7A5CA8',
  back: [
    {
      name: 'load',
      pivot: [340, 430],
      paint(pen) {
        // The upright sheet comes last and so lies in front of the two that lean.
        for (const [x, turn] of [
          [340, 0.26],
          [322, 0.12],
          [304, 0],
        ] as const) {
          // Moving before turning makes each sheet swing about its own foot at y 430, with the
          // blob's y 0 falling there. Without save and restore the second sheet would start from
          // the first one's shifted, tilted origin.
          pen.save()
          pen.translate(x, 430)
          pen.rotate(turn)
          part(pen, blob(-44, -150, 44, -150, 46, 20, -46, 20), '#FFFBEF', () => {
            for (let y = -122; y < 0; y += 20) stroke(pen, '#B9B0C8', 5, -30, y, y % 40 ? 30 : 14, y)
          })
          pen.restore()
        }
      },
    },
  ],
  body: pen => dressed(pen, slimTrunk, '#A98BC9', paper),
  neck(pen) {
    part(pen, blob(150, 334, 222, 316, 296, 334, 300, 362, 222, 378, 146, 362), '#8A6BB0')
    part(pen, blob(222, 368, 186, 350, 176, 386, 222, 378, 268, 386, 258, 350), inkBlue)
    fillShape(pen, oval(264, 424, 13, 10), inkBlue)
    fillShape(pen, oval(284, 408, 6, 6), inkBlue)
  },
  mouth: pen => stroke(pen, line, 5, 206, 292, 216, 284, 226, 292, 236, 284, 246, 292),
  onFace(pen) {
    fillShape(pen, oval(300, 256, 9, 7), inkBlue)
    fillShape(pen, oval(288, 268, 4, 4), inkBlue)
  },
  fringe(pen) {
    // ruffled hair
    const locks = (p: Pen) => {
      // The first lineTo on a fresh path only sets the starting point, so no moveTo is needed.
      // Straight segments keep the tips sharp. One tip reaches y -6 and the quill y -14, both
      // within the 30 given as above.
      p.beginPath()
      for (const [x, y] of [
        [104, 226],
        [84, 160],
        [108, 150],
        [84, 84],
        [132, 92],
        [134, 26],
        [182, 62],
        [216, -6],
        [246, 54],
        [306, 8],
        [306, 74],
        [364, 62],
        [338, 122],
        [368, 160],
        [338, 176],
        [328, 266],
        [308, 192],
        [284, 220],
        [262, 178],
        [234, 208],
        [212, 172],
        [178, 218],
        [162, 184],
        [134, 280],
      ] as const)
        p.lineTo(x, y)
      p.closePath()
    }
    part(pen, locks, dusk, (dark, bright) => {
      stroke(pen, dark, 7, 262, 178, 250, 140, 256, 112)
      stroke(pen, dark, 7, 212, 172, 206, 140, 214, 110)
      stroke(pen, bright, 9, 136, 128, 156, 98, 190, 92)
    })
    // a quill in it
    part(pen, blob(112, 196, 66, 140, 20, 46, 16, -14, 54, 24, 92, 100, 124, 186), '#FFFBEF', () => {
      stroke(pen, '#C9BFDA', 6, 26, 8, 66, 96, 116, 192)
      // Each barb ends on the shaft's side 12 below its listed point and runs left and slightly
      // up: 44, 40 gives a stroke from 44, 52 to 28, 48.
      for (const [x, y] of [
        [44, 40],
        [62, 76],
        [82, 112],
      ] as const)
        stroke(pen, '#C9BFDA', 5, x, y + 12, x - 16, y + 8)
    })
  },
})
