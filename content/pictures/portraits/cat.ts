/*
 * Turns a small set of colours and optional extras into a complete seated cat. The result lists
 * named parts from back to front, and each part has a pivot and may name a parent, so what belongs
 * to the head hangs on it. Eyes and mouth are described once in a face record, from which
 * faceParts and browParts make their own parts. Extras from the caller are slotted in at fixed
 * depths and leave no part behind when they are absent.
 */
import type { Pen } from '../kit/canvas.ts'
import { light, line, mix, rose, shade } from '../kit/palette.ts'
import { browParts, type FaceLook, faceParts } from './face.ts'
import { blob, fillShape, oval, type Part, type Portrait, part, stroke } from './parts.ts'

/**
 * What differs from one cat to the next. Fur, belly and iris are required; without the optional
 * fields the cat is plain, undressed and gets no extra height.
 */
export interface CatLook {
  /**
   * Extra room over the usual picture, added to the height: 40 makes a picture 660 high instead of
   * 620.
   */
  above?: number
  fur: string
  /** Muzzle and chest. */
  belly: string
  iris: string
  /** Of the stripes; none without it. */
  mark?: string
  /** Waistcoats, collars, cushions: over the body, under the head. */
  dress?: (pen: Pen) => void
  /** Hats and flowers, before the ears. */
  fringe?: (pen: Pen) => void
}

/**
 * Shared by the head, the face and everything made with inHead, so that they turn about one point.
 */
const pivot: [number, number] = [222, 330]
const trunk = blob(150, 330, 294, 330, 346, 420, 364, 560, 360, 680, 84, 680, 80, 560, 98, 420)

/** A cat who has sat down to talk. Its head stands where people have theirs, only wider. */
export function cat(look: CatLook): Portrait {
  const { fur, belly, mark } = look
  // Makes a part that is a child of the head, for things that must move with it.
  const inHead = (name: string, paint: (pen: Pen) => void): Part => ({ name, pivot, parent: 'head', paint })
  const face: FaceLook = {
    iris: look.iris,
    skin: fur,
    eyes: [168, 276, 226],
    mouth: [222, 284],
    pivot,
    // The dark oval is 26 by 28 and the iris 21 by 23, set 2 lower. That leaves a rim of 5 at the
    // sides, 7 above and 3 below, which gives a heavier upper lid. The slit and the white glint
    // must come after the iris.
    ownEye(pen, x, y) {
      fillShape(pen, oval(x, y, 26, 28), line)
      fillShape(pen, oval(x, y + 2, 21, 23), look.iris)
      fillShape(pen, oval(x, y + 14, 13, 9), light(look.iris, 0.4))
      fillShape(pen, oval(x, y, 7, 21), line)
      fillShape(pen, oval(x - 8, y - 11, 7, 6), '#FFFFFF')
    },
    ownMouth(pen) {
      stroke(pen, line, 5, 198, 280, 208, 296, 222, 280)
      stroke(pen, line, 5, 222, 280, 236, 296, 246, 280)
    },
  }
  return {
    above: look.above ?? 0,
    width: 440,
    height: 620 + (look.above ?? 0),
    parts: [
      {
        name: 'tail',
        pivot: [340, 600],
        paint(pen) {
          const tail = blob([
            320, 600, 372, 520, 388, 430, 372, 350, 398, 322, 414, 352, 417, 440, 408, 548, 360, 640,
          ])
          part(pen, tail, fur, dark => {
            // The stripes run from 360 to 440, wider than the tail, and count on part keeping its
            // callback's paint inside the shape.
            if (mark) for (const y of [372, 424, 476]) stroke(pen, mark, 16, 360, y, 400, y + 12, 440, y - 4)
            stroke(pen, dark, 9, 340, 600, 384, 520, 386, 430)
          })
        },
      },
      {
        name: 'body',
        pivot: [220, 620],
        paint(pen) {
          part(pen, trunk, fur, dark => {
            fillShape(pen, blob(70, 340, 140, 350, 134, 680, 60, 680), dark)
            if (mark) for (const y of [430, 500]) stroke(pen, mark, 18, 366, y, 320, y + 10, 300, y + 2)
            fillShape(pen, blob(176, 340, 268, 340, 286, 460, 268, 600, 180, 600, 160, 460), belly)
          })
        },
      },
      ...(look.dress
        ? [{ name: 'scarf', pivot: [220, 350], parent: 'body', paint: look.dress } as Part]
        : []),
      {
        name: 'head',
        pivot,
        parent: 'body',
        paint(pen) {
          // The ears come before the head, which then covers their roots.
          for (const side of [-1, 1]) {
            // Mirrors a distance from the middle line: 46 gives 176 on the left and 268 on the
            // right.
            const x = (far: number) => 222 + side * far
            part(pen, blob(x(46), 132, x(84), 70, x(128), 30, x(142), 86, x(138), 176, x(90), 170), fur)
            fillShape(pen, blob(x(82), 126, x(116), 64, x(124), 110, x(122), 158), mix(rose, fur, 0.2))
          }
          const head = blob([
            222, 96, 296, 108, 346, 156, 366, 226, 392, 274, 350, 288, 304, 326, 222, 338, 140, 326, 94, 288,
            52, 274, 78, 226, 98, 156, 148, 108,
          ])
          part(pen, head, fur, dark => {
            fillShape(pen, blob(40, 180, 90, 176, 116, 320, 60, 330), mix(dark, fur, 0.3))
            if (mark) {
              // The forehead stripes lean towards the middle by a fifth of their distance from it:
              // 190 ends at 196.4, 222 stays straight and 254 ends at 247.6.
              for (const x of [190, 222, 254]) stroke(pen, mark, 13, x, 92, x + (222 - x) * 0.2, 142)
              for (const side of [-1, 1])
                for (const y of [214, 246])
                  stroke(pen, mark, 12, 222 + side * 160, y, 222 + side * 116, y + 6)
            }
            // The muzzle comes after the shading and stripes, so neither shows on it.
            fillShape(pen, blob(222, 244, 268, 262, 290, 300, 222, 344, 154, 300, 176, 262), belly)
          })
          part(pen, blob(206, 258, 222, 254, 238, 258, 222, 274), rose)
        },
      },
      ...faceParts(face),
      inHead('whiskers', pen => {
        // Each whisker takes only 0.3 of its drop by the middle point, so it bends towards the
        // tip. The upper one goes from 270 through 267.6 to 262, the lower from 286 through 287.8
        // to 292.
        for (const side of [-1, 1])
          for (const [y, drop] of [
            [270, -8],
            [286, 6],
          ] as const)
            stroke(
              pen,
              shade(fur),
              4,
              222 + side * 92,
              y,
              222 + side * 140,
              y + drop * 0.3,
              222 + side * 182,
              y + drop,
            )
        for (const x of [128, 316]) fillShape(pen, oval(x, 264, 17, 8), mix(rose, fur, 0.35))
      }),
      ...(look.fringe ? [inHead('fringe', look.fringe)] : []),
      ...browParts(face),
    ],
  }
}
