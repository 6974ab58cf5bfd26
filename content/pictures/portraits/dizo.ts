/*
 * Paints a figure whose hair is smooth on one side and wild on the other, through colours and
 * painting functions for person. The contrast is made twice, in the hair behind the head and again
 * in the fringe: blobs make the smooth half, straight lines between listed points the wild one. A
 * white coat over a teal front comes from dressed and is then given edges, a pocket and buttons.
 */
import type { Pen } from '../kit/canvas.ts'
import { gold, light, lilac, paper, shade, slate, teal } from '../kit/palette.ts'
import { dressed, slimTrunk } from './clothes.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'
import { person } from './person.ts'

const copper = '#F0834F'
const white = '#F7FAF6'

/** Dizo: half of her hair is combed, and the comb still in it. */
export const dizoPortrait = person({
  above: 30,
  hair: copper,
  iris: teal,
  hairBehind: [
    {
      name: 'combed',
      pivot: [130, 200],
      paint(pen) {
        part(
          pen,
          blob(150, 90, 104, 150, 84, 260, 88, 370, 120, 410, 168, 392, 200, 300, 210, 120),
          copper,
          (dark, bright) => {
            for (const x of [112, 134, 156]) stroke(pen, dark, 6, x + 14, 170, x - 4, 280, x + 4, 384)
            stroke(pen, bright, 9, 116, 180, 102, 270, 106, 350)
          },
        )
      },
    },
    {
      name: 'not combed',
      pivot: [310, 200],
      paint(pen) {
        pen.beginPath()
        // A flat list of x and y in turn, going round the outline from tip to hollow. The loop
        // below reads two at a time, so numbers must be added or removed in pairs.
        const tips = [
          230, 60, 262, 4, 286, 66, 344, 12, 340, 84, 408, 62, 376, 130, 436, 148, 384, 184, 438, 232, 378,
          242, 422, 312, 358, 298, 386, 384, 326, 344, 318, 414, 276, 340, 240, 300,
        ]
        const spikes = (p: Pen) => {
          p.beginPath()
          for (let i = 0; i < tips.length; i += 2) p.lineTo(tips[i]!, tips[i + 1]!)
          p.closePath()
        }
        part(pen, spikes, copper, (dark, bright) => {
          // Each strand gets a middle point pushed 4 right and 4 down from halfway, which bends it
          // slightly: 310, 110 to 336, 40 passes through 327, 79.
          for (const [x, y, toX, toY] of [
            [310, 110, 336, 40],
            [334, 140, 394, 84],
            [344, 180, 412, 156],
            [340, 224, 410, 226],
            [330, 270, 394, 298],
          ] as const)
            stroke(pen, dark, 6, x, y, (x + toX) / 2 + 4, (y + toY) / 2 + 4, toX, toY)
          stroke(pen, bright, 7, 286, 92, 322, 60, 336, 34)
        })
      },
    },
  ],
  body(pen) {
    dressed(pen, slimTrunk, white, teal)
    // These two follow the sides of the front panel and mark where the open coat ends, so they
    // must move if the panel in dressed does.
    stroke(pen, shade(white), 8, 186, 390, 160, 470, 150, 680)
    stroke(pen, shade(white), 8, 262, 390, 286, 470, 298, 680)
    // a pocket
    part(pen, blob([108, 476, 156, 478, 152, 540, 108, 536]), white)
    // The strokes stop at 474, just short of the pocket's top edge, so they seem to stick out of
    // it although they are drawn later.
    for (const [x, colour] of [
      [118, copper],
      [132, gold],
      [145, lilac],
    ] as const)
      stroke(pen, colour, 8, x, 450, x, 474)
    fillShape(pen, oval(222, 476, 9), paper)
    fillShape(pen, oval(222, 536, 9), paper)
  },
  neck(pen) {
    part(pen, blob(158, 340, 214, 356, 208, 412, 172, 400), white, dark =>
      stroke(pen, dark, 6, 176, 366, 204, 384),
    )
    part(pen, blob(286, 340, 230, 356, 236, 412, 272, 400), white)
    // Comes after both collar flaps and lies over their inner edges.
    part(pen, blob(214, 360, 230, 360, 238, 420, 222, 446, 206, 420), slate)
  },
  fringe(pen) {
    // combed
    part(
      pen,
      blob([112, 262, 104, 150, 150, 84, 226, 70, 240, 100, 206, 140, 168, 172, 140, 214, 130, 262]),
      copper,
      (dark, bright) => {
        stroke(pen, dark, 6, 214, 92, 170, 124, 132, 190)
        stroke(pen, bright, 9, 196, 92, 152, 116, 126, 164)
      },
    )
    part(pen, oval(150, 168, 17, 12), gold, dark => stroke(pen, dark, 4, 140, 170, 160, 166))
    // and not combed
    const locks = (p: Pen) => {
      // The outer points run down the right side and the second list leads back towards the
      // parting. closePath joins the last point to 214, 72.
      p.beginPath()
      for (const [x, y] of [
        ...([
          [214, 72],
          [268, 60],
          [322, 96],
          [348, 168],
          [338, 262],
          [322, 214],
          [306, 252],
          [296, 186],
        ] as const),
        ...([
          [276, 226],
          [262, 160],
          [244, 204],
          [236, 140],
          [222, 156],
        ] as const),
      ])
        p.lineTo(x, y)
      p.closePath()
    }
    part(pen, locks, copper, dark => {
      stroke(pen, dark, 6, 256, 90, 270, 130, 270, 180)
      stroke(pen, dark, 6, 296, 104, 312, 150, 314, 206)
    })
    // The comb is drawn around its own middle, moved into the hair and tilted by 0.6 radians. The
    // restore below undoes that, so whatever is painted next is not tilted too.
    pen.save()
    pen.translate(322, 92)
    pen.rotate(0.6)
    part(pen, blob([-46, -14, 46, -14, 46, 10, -46, 10]), gold)
    // Seven teeth, from x -38 to 40 in steps of 13, starting at y 10 where the bar ends.
    for (let x = -38; x < 44; x += 13) stroke(pen, light(gold, 0.2), 6, x, 10, x, 34)
    pen.restore()
  },
})
