/*
 * Paints a person from two descriptions: a look, which says what somebody wears, and a pose, which
 * says how they stand. The doll moves the pen to hip and neck, then paints from back to front:
 * hair behind, legs, one arm, garment, the other arm, head. Face painters are picked by name, and
 * the pose's choice goes before the look's. The look's own functions run inside these moves, so
 * they can use fixed numbers. A bust takes the same head without the body.
 */
import type { Pen } from '../../kit/canvas.ts'
import { blush, line, mix, rose, skin, skinShade, wine } from '../../kit/palette.ts'
import { blob, fillShape, oval, part, stroke } from '../../portraits/parts.ts'

/** Eyes tell these people apart: one never sleeps, one always does. */
export type Eyes = 'awake' | 'asleep' | 'narrow' | 'wide' | 'glad' | 'cross' | 'sad' | 'plain'
/**
 * A new name needs a painter in `mouths` as well, or the record no longer satisfies its type; eyes
 * and their record work the same way.
 */
export type Mouth = 'smile' | 'small' | 'open' | 'flat' | 'sad' | 'laugh' | 'yawn' | 'wavy'

export interface DollLook {
  skin?: string
  hair: string
  sleeve: string
  legs: string
  shoes: string
  eyes: Eyes
  mouth: Mouth
  /** How much longer than a child's arms and legs. */
  long?: number
  /**
   * Comes before everything else and is skipped when the doll is seen from behind, though a bust
   * calls it regardless.
   */
  hairBehind?(pen: Pen): void
  body(pen: Pen): void
  /**
   * Replaces `body` from behind; without it no garment is painted there, only limbs and head.
   */
  bodyBack?(pen: Pen): void
  /** Over the head: fringe, cap, whatever is worn there. */
  hairFront(pen: Pen): void
  /** The same head from behind. */
  hairBack?(pen: Pen): void
}

/** Degrees; limbs hang at 0, and go away from the body. */
export interface DollPose {
  /**
   * Turns all but the legs about the hip, to the right of the picture if positive. The head's
   * angle is added to it.
   */
  lean?: number
  head?: number
  /**
   * Left and right are those of the picture, also from behind.
   */
  arms?: [left: number, right: number]
  /** Of the forearms, beyond the upper arms. */
  bend?: [left: number, right: number]
  legs?: [left: number, right: number]
  eyes?: Eyes
  mouth?: Mouth
  /** -1 to 1: how far the face has turned. */
  turn?: number
  fromBehind?: boolean
  /** Painted in a hand, which is the origin. */
  inLeft?(pen: Pen): void
  inRight?(pen: Pen): void
}

const radians = (degrees: number) => (degrees * Math.PI) / 180

/** Where things are, in the doll's own measures: its feet on the origin, its hair about 500 above. */
const hip = -96
/**
 * The looks draw collars and fringes with plain numbers that fit these heights, so a change here
 * leaves them in the old place.
 */
const shoulder = -262
const neck = -286
const headMiddle = -372

export function limb(pen: Pen, colour: string, width: number, points: [number, number][]) {
  pen.lineCap = 'round'
  pen.lineJoin = 'round'
  // The wide dark stroke comes first and leaves an edge of 7 on either side of the colour.
  for (const [thick, tone] of [
    [width + 14, line],
    [width, colour],
  ] as const) {
    pen.beginPath()
    // After `beginPath` the first `lineTo` only sets the starting point, so no `moveTo` is needed.
    for (const [x, y] of points) pen.lineTo(x, y)
    pen.strokeStyle = tone
    pen.lineWidth = thick
    pen.stroke()
  }
}

function leg(pen: Pen, look: DollLook, side: 1 | -1, degrees: number) {
  // From the hip at -96, 78 for the leg and 18 for the shoe come to exactly 0, the ground.
  const length = 78 * (look.long ?? 1)
  pen.save()
  pen.translate(side * 27, hip)
  // A positive turn would swing a hanging leg to the left, so the sign is reversed for the right
  // one and both go outwards.
  pen.rotate(radians(-side * degrees))
  limb(pen, look.legs, 26, [
    [0, -20],
    [0, length],
  ])
  part(
    pen,
    blob(-22, length + 18, -20, length - 6, 8, length - 8, 30, length + 6, 30, length + 18),
    look.shoes,
  )
  pen.restore()
}

function arm(
  pen: Pen,
  look: DollLook,
  side: 1 | -1,
  degrees: number,
  bend: number,
  held?: (pen: Pen) => void,
) {
  const length = 62 * (look.long ?? 1)
  const at = (from: [number, number], angle: number): [number, number] => [
    from[0] + side * Math.sin(radians(angle)) * length,
    from[1] + Math.cos(radians(angle)) * length,
  ]
  const top: [number, number] = [side * 50, shoulder + 22]
  // Each angle is measured from straight down, and the bend adds to the upper arm's. On the right
  // with 90 and 90, a child's arm goes from (50, -240) to an elbow at (112, -240) and a hand at
  // (112, -302).
  const elbow = at(top, degrees)
  const hand = at(elbow, degrees + bend)
  const skinTone = look.skin ?? skin
  if (held) {
    // Moved to the hand but not turned with the arm. Painted before hand and sleeve, which
    // therefore lie over the thing held.
    pen.save()
    pen.translate(...hand)
    held(pen)
    pen.restore()
  }
  part(pen, oval(...hand, 16), skinTone)
  limb(pen, look.sleeve, 34, [
    top,
    elbow,
    [elbow[0] * 0.25 + hand[0] * 0.75, elbow[1] * 0.25 + hand[1] * 0.75],
  ])
}

const eyes: Record<Eyes, (pen: Pen, x: number, y: number, side: number) => void> = {
  awake(pen, x, y) {
    part(pen, oval(x, y, 21, 25), '#FFFFFF')
    fillShape(pen, oval(x, y + 2, 11, 14), line)
    fillShape(pen, oval(x - 4, y - 4, 4), '#FFFFFF')
  },
  wide(pen, x, y) {
    part(pen, oval(x, y, 24, 29), '#FFFFFF')
    fillShape(pen, oval(x, y, 6, 8), line)
  },
  asleep: (pen, x, y) => stroke(pen, line, 8, x - 19, y + 4, x, y + 20, x + 19, y + 4),
  glad: (pen, x, y) => stroke(pen, line, 9, x - 18, y + 8, x, y - 22, x + 18, y + 8),
  narrow(pen, x, y, side) {
    fillShape(pen, blob(x - 17, y, x, y - 2, x + 17, y, x, y + 16), line)
    fillShape(pen, oval(x - 5, y + 5, 3), '#FFFFFF')
    stroke(pen, line, 6, x - 20, y + 1, x, y - 3, x + 20, y + 1)
    stroke(pen, line, 5, x + side * 19, y, x + side * 27, y - 6)
    stroke(pen, line, 4, x - 13, y - 30, x, y - 35, x + 13, y - 30)
  },
  cross(pen, x, y, side) {
    fillShape(pen, oval(x, y + 4, 13, 15), line)
    fillShape(pen, oval(x - 4, y - 1, 4), '#FFFFFF')
    // `x - side * 20` is the end near the nose for either eye. It is 16 lower than the outer end,
    // which makes the frown; the sad brow slants the other way.
    stroke(pen, line, 8, x - side * 20, y - 12, x + side * 20, y - 28)
  },
  sad(pen, x, y, side) {
    fillShape(pen, oval(x, y + 4, 13, 16), line)
    fillShape(pen, oval(x - 4, y - 2, 5), '#FFFFFF')
    fillShape(pen, oval(x + 4, y + 11, 3), '#FFFFFF')
    stroke(pen, line, 7, x - side * 18, y - 34, x + side * 18, y - 22)
  },
  plain(pen, x, y) {
    fillShape(pen, oval(x, y, 12, 17), line)
    fillShape(pen, oval(x - 4, y - 6, 4), '#FFFFFF')
  },
}

const mouths: Record<Mouth, (pen: Pen, x: number, y: number) => void> = {
  smile: (pen, x, y) => stroke(pen, line, 6, x - 15, y - 3, x, y + 12, x + 15, y - 3),
  small: (pen, x, y) => stroke(pen, line, 6, x - 7, y, x, y + 4, x + 7, y),
  flat: (pen, x, y) => stroke(pen, line, 6, x - 14, y, x + 14, y),
  sad: (pen, x, y) => stroke(pen, line, 6, x - 13, y + 7, x, y - 8, x + 13, y + 7),
  open: (pen, x, y) => part(pen, oval(x, y + 2, 9, 11), wine),
  yawn: (pen, x, y) =>
    part(pen, oval(x, y + 4, 17, 20), wine, () => fillShape(pen, oval(x, y + 22, 13, 9), rose)),
  laugh(pen, x, y) {
    part(
      pen,
      p => {
        p.beginPath()
        p.moveTo(x - 22, y - 8)
        p.quadraticCurveTo(x, y - 2, x + 22, y - 8)
        p.quadraticCurveTo(x + 14, y + 20, x, y + 20)
        p.quadraticCurveTo(x - 14, y + 20, x - 22, y - 8)
        p.closePath()
      },
      wine,
      () => fillShape(pen, oval(x, y + 20, 14, 9), rose),
    )
  },
  wavy(pen, x, y) {
    stroke(pen, line, 6, x - 18, y + 2, x - 9, y - 8, x, y + 2)
    stroke(pen, line, 6, x, y + 2, x + 9, y + 12, x + 18, y + 2)
  },
}

function head(pen: Pen, look: DollLook, pose: DollPose) {
  const tone = look.skin ?? skin
  // A full turn moves the face by 20 while the head's outline stays. The front hair goes only 0.4
  // of that, 8, so the face seems to turn beneath it.
  const shift = (pose.turn ?? 0) * 20
  // Leaves before the face and the front hair are reached.
  if (pose.fromBehind) {
    part(pen, oval(0, headMiddle, 96, 84), look.hair)
    look.hairBack?.(pen)
    return
  }
  part(
    pen,
    blob(
      [-92, headMiddle],
      [-74, headMiddle - 66],
      [0, headMiddle - 86],
      [74, headMiddle - 66],
      [92, headMiddle],
      [70, headMiddle + 60],
      [0, headMiddle + 82],
      [-70, headMiddle + 60],
    ),
    tone,
    () =>
      stroke(
        pen,
        tone === skin ? skinShade : mix(tone, wine, 0.2),
        24,
        -92,
        headMiddle - 30,
        0,
        headMiddle - 92,
        92,
        headMiddle - 30,
      ),
  )
  const [eyeY, mouthY] = [headMiddle + 14, headMiddle + 52]
  for (const side of [-1, 1]) {
    const x = side * 40 + shift
    fillShape(pen, oval(side * 58 + shift, eyeY + 30, 15, 9), mix(blush, rose, 0.6))
    eyes[pose.eyes ?? look.eyes](pen, x, eyeY, side)
  }
  mouths[pose.mouth ?? look.mouth](pen, shift, mouthY)
  pen.save()
  pen.translate(shift * 0.4, 0)
  look.hairFront(pen)
  pen.restore()
}

/** A whole person with both feet on the origin. */
export function doll(pen: Pen, look: DollLook, pose: DollPose = {}) {
  const [left, right] = pose.arms ?? [14, 14]
  const [leftBend, rightBend] = pose.bend ?? [0, 0]
  const [leftLeg, rightLeg] = pose.legs ?? [4, 4]
  // Moving to the neck and back makes the head turn about the neck and not about the feet.
  const tilted = (paint: () => void) => {
    pen.save()
    pen.translate(0, neck)
    pen.rotate(radians(pose.head ?? 0))
    pen.translate(0, -neck)
    paint()
    pen.restore()
  }
  pen.save()
  // Longer legs would go below the ground, so the figure is raised by what they gain: at 1.7 that
  // is 54.6.
  pen.translate(0, -(78 * ((look.long ?? 1) - 1)))
  // The lean is set up twice, because the hair must be painted before the legs and yet lean with
  // the body, while the legs stay upright.
  pen.save()
  pen.translate(0, hip)
  pen.rotate(radians(pose.lean ?? 0))
  pen.translate(0, -hip)
  if (!pose.fromBehind) tilted(() => look.hairBehind?.(pen))
  pen.restore()
  leg(pen, look, -1, leftLeg)
  leg(pen, look, 1, rightLeg)
  pen.save()
  pen.translate(0, hip)
  pen.rotate(radians(pose.lean ?? 0))
  pen.translate(0, -hip)
  // The arm on the side away from the turn goes behind the garment, the other in front. Without a
  // turn the right arm is in front.
  if ((pose.turn ?? 0) >= 0) arm(pen, look, -1, left, leftBend, pose.inLeft)
  else arm(pen, look, 1, right, rightBend, pose.inRight)
  if (pose.fromBehind) look.bodyBack?.(pen)
  else look.body(pen)
  if ((pose.turn ?? 0) >= 0) arm(pen, look, 1, right, rightBend, pose.inRight)
  else arm(pen, look, -1, left, leftBend, pose.inLeft)
  tilted(() => head(pen, look, pose))
  pen.restore()
  pen.restore()
}

/** No more than the head, its neck on the origin. */
export function bust(pen: Pen, look: DollLook, pose: DollPose = {}) {
  pen.save()
  // Uses the pose for face, turn and back view only; lean, tilt and limbs have no effect.
  pen.translate(0, -neck)
  look.hairBehind?.(pen)
  head(pen, look, pose)
  pen.restore()
}

/** A coat, a dress: from the shoulders down to its hem. */
export const gown =
  (colour: string, hem = 74, bottom = hip + 16, inside?: (pen: Pen, dark: string, bright: string) => void) =>
  (pen: Pen) =>
    part(
      pen,
      p => {
        p.beginPath()
        p.moveTo(-34, shoulder - 14)
        p.quadraticCurveTo(0, shoulder - 26, 34, shoulder - 14)
        p.quadraticCurveTo(62, shoulder, 58, shoulder + 50)
        p.lineTo(hem, bottom)
        p.quadraticCurveTo(0, bottom + 18, -hem, bottom)
        p.lineTo(-58, shoulder + 50)
        p.quadraticCurveTo(-62, shoulder, -34, shoulder - 14)
        p.closePath()
      },
      colour,
      (dark, bright) => {
        // Shades the left side before `inside` runs, so stripes and buttons lie over the shade.
        fillShape(pen, blob(-90, shoulder, -42, shoulder, -48, bottom + 30, -100, bottom + 30), dark)
        inside?.(pen, dark, bright)
      },
    )
