import { brass, gold, light, line, mix, shade, stone } from '../kit/palette.ts'
import { browParts, type FaceLook, faceParts } from './face.ts'
import { blob, fillShape, oval, type Portrait, part, stroke } from './parts.ts'

const pale = light(stone, 0.35)
const pivot: [number, number] = [222, 620]
const face: FaceLook = {
  iris: '#565470',
  skin: stone,
  eyes: [176, 268, 262],
  mouth: [222, 330],
  pivot,
  ownMouth: pen => stroke(pen, line, 7, 200, 330, 244, 330),
}

/** A cat of stone: it blinks, but doesn't breathe. */
export const gatepostPortrait: Portrait = {
  above: 0,
  width: 440,
  height: 620,
  parts: [
    {
      name: 'head',
      pivot,
      paint(pen) {
        part(
          pen,
          blob([96, 176, 222, 168, 348, 176, 352, 300, 350, 660, 94, 660, 92, 300]),
          stone,
          (dark, bright) => {
            fillShape(pen, blob(300, 160, 380, 160, 380, 680, 306, 680), dark)
            stroke(pen, bright, 10, 116, 216, 112, 300, 114, 380)
            stroke(pen, dark, 6, 130, 404, 154, 414, 150, 436)
            stroke(pen, dark, 6, 250, 196, 268, 204, 262, 216)
            for (const [x, y] of [
              [130, 470],
              [290, 400],
              [140, 350],
            ] as const)
              fillShape(pen, oval(x, y, 9, 6), mix(dark, stone, 0.4))
          },
        )
        part(pen, oval(222, 408, 30), gold, (dark, bright) => {
          stroke(pen, dark, 6, 206, 404, 222, 420, 238, 404)
          stroke(pen, bright, 6, 206, 392, 214, 386)
        })
        stroke(pen, brass, 6, 222, 444, 222, 452)
      },
    },
    ...faceParts(face),
    {
      name: 'fringe',
      pivot,
      parent: 'head',
      paint(pen) {
        for (const side of [-1, 1]) {
          const x = (far: number) => 222 + side * far
          part(pen, blob(x(70), 104, x(110), 40, x(140), 22, x(150), 70, x(150), 124), pale)
          fillShape(pen, blob(x(98), 96, x(126), 52, x(134), 104), shade(pale))
        }
        part(
          pen,
          blob([70, 96, 222, 90, 374, 96, 380, 140, 372, 196, 222, 202, 72, 196, 64, 140]),
          pale,
          (dark, bright) => {
            fillShape(pen, blob(316, 80, 400, 80, 400, 220, 322, 220), dark)
            stroke(pen, bright, 9, 92, 120, 160, 112, 240, 112)
          },
        )
        // moss
        part(pen, blob(92, 92, 118, 74, 150, 84, 176, 76, 190, 96, 140, 106), '#8DB255')
      },
    },
    ...browParts(face),
  ],
}
