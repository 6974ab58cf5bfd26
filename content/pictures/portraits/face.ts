import type { Pen } from '../kit/canvas.ts'
import { light, line, rose, wine } from '../kit/palette.ts'
import { blob, fillShape, openEye, oval, type Part, part, type Shape, shutEye, stroke } from './parts.ts'

export interface FaceLook {
  iris: string
  /** Of the lids. */
  skin: string
  /** Middles of both eyes and of the mouth. */
  eyes: [leftX: number, rightX: number, y: number]
  mouth: [x: number, y: number]
  pivot: [x: number, y: number]
  /** The mouth at rest, where a line won't do. */
  ownMouth?: Shape
  /** In place of a person's eyes. */
  ownEye?: (pen: Pen, x: number, y: number) => void
}

type Eye = (pen: Pen, x: number, y: number, side: number, look: FaceLook) => void
type Mouth = (pen: Pen, x: number, y: number) => void

const awake: Eye = (pen, x, y, side, { iris, ownEye }) =>
  ownEye ? ownEye(pen, x, y) : openEye(pen, x, y, side, { iris })

const eyes: Record<string, Eye> = {
  eyes: awake,
  eyesWide(pen, x, y, side, { iris }) {
    part(pen, oval(x, y - 3, 21, 28), '#FFFFFF')
    fillShape(pen, oval(x - side, y, 8, 10), iris)
    fillShape(pen, oval(x - side, y, 4, 6), line)
    fillShape(pen, oval(x - side - 3, y - 4, 3, 3), '#FFFFFF')
  },
  eyesHalf(pen, x, y, side, look) {
    awake(pen, x, y, side, look)
    fillShape(pen, blob(x - 27, y - 40, x + 27, y - 40, x + 25, y - 6, x, y - 9, x - 25, y - 6), look.skin)
    stroke(pen, line, 8, x - 21, y - 5, x, y - 10, x + 21, y - 5)
    stroke(pen, line, 5, x + side * 21, y - 5, x + side * 28, y - 9)
  },
}

const closedEyes: Record<string, Eye> = {
  eyesHappy(pen, x, y) {
    stroke(pen, line, 8, x - 19, y + 9, x, y - 21, x + 19, y + 9)
  },
  eyesShut: (pen, x, y, side) => shutEye(pen, x, y + 4, side),
}

const brows: Record<string, Eye> = {
  browsCross: (pen, x, y, side) =>
    stroke(pen, line, 7, x + side * 24, y - 52, x, y - 48, x - side * 20, y - 35),
  browsUp: (pen, x, y, side) => stroke(pen, line, 6, x - 20, y - 56 - side, x, y - 66, x + 20, y - 56 + side),
}

/** Closed where they can be: an open mouth says who is speaking. */
const mouths: Record<string, Mouth> = {
  mouthSmile(pen, x, y) {
    stroke(pen, line, 6, x - 21, y - 7, x, y + 19, x + 21, y - 7)
    for (const side of [-1, 1]) stroke(pen, line, 5, x + side * 17, y - 10, x + side * 25, y - 6)
  },
  mouthFrown: (pen, x, y) => stroke(pen, line, 6, x - 15, y + 7, x, y - 8, x + 15, y + 7),
  mouthSmirk: (pen, x, y) => stroke(pen, line, 5, x - 13, y, x + 4, y + 9, x + 18, y - 8),
  mouthRound: (pen, x, y) => part(pen, oval(x, y + 2, 8, 10), wine),
  mouthYawn(pen, x, y) {
    part(pen, oval(x, y + 3, 17, 19), wine, () => fillShape(pen, oval(x, y + 20, 13, 9), rose))
  },
}

/** Everything in a face that changes: layers of the head, named as `moods.ts` calls them. */
export function faceParts(look: FaceLook): Part[] {
  const [left, right, eyeY] = look.eyes
  const [mouthX, mouthY] = look.mouth
  const layer = (name: string, parent: string, paint?: Shape, hidden = false): Part => ({
    name,
    parent,
    pivot: look.pivot,
    paint,
    hidden,
  })
  const pair = (parent: string, table: Record<string, Eye>) =>
    Object.entries(table).map(([name, eye]) =>
      layer(
        name,
        parent,
        pen => {
          eye(pen, left, eyeY, -1, look)
          eye(pen, right, eyeY, 1, look)
        },
        name !== 'eyes',
      ),
    )
  const rest: Shape =
    look.ownMouth ??
    (pen => stroke(pen, line, 5, mouthX - 13, mouthY - 4, mouthX - 1, mouthY + 4, mouthX + 13, mouthY - 5))
  return [
    layer('awake', 'head'),
    layer('gaze', 'awake'),
    ...pair('gaze', eyes),
    ...pair('awake', { lids: (pen, x, y, side) => shutEye(pen, x, y + 4, side) }),
    ...pair('head', closedEyes),
    layer('lips', 'head'),
    layer('mouth', 'lips', rest),
    ...Object.entries(mouths).map(([name, mouth]) =>
      layer(name, 'lips', pen => mouth(pen, mouthX, mouthY), true),
    ),
    layer(
      'mouthOpen',
      'head',
      pen =>
        part(pen, oval(mouthX, mouthY + 2, 16, 14), wine, () =>
          fillShape(pen, oval(mouthX, mouthY + 15, 12, 8), light(rose, 0.1)),
        ),
      true,
    ),
  ]
}

/** They lie over the hair. */
export function browParts({ eyes: [left, right, y], pivot }: FaceLook): Part[] {
  return Object.entries(brows).map(([name, brow]) => ({
    name,
    parent: 'head',
    pivot,
    hidden: true,
    paint(pen) {
      brow(pen, left, y, -1, {} as FaceLook)
      brow(pen, right, y, 1, {} as FaceLook)
    },
  }))
}
