/*
 * Paints cats as a ball with ears, tail and paws, from a look and a pose. `paint` sets the far
 * paws on the ground, moves the origin to the ball's middle and tilts it, and works forward from
 * tail, wings and `behind` to ears, ball, `extra` and face. It then restores the pen, so that the
 * near paws are on the ground again. The `Paint` hooks get the squashed size and one colour;
 * `marks` alone is clipped to the ball.
 */
import { onPixels, over, type Pen } from '../../kit/canvas.ts'
import { blush, gold, light, line, mix, rose, shade, wine } from '../../kit/palette.ts'
import { circle, fill, inside, radians, type Shape, wave } from '../../kit/shapes.ts'
import { kit, type Size } from './creature.ts'
import { frontFace } from './face.ts'
import { swipe, walk } from './moves.ts'
import { wing } from './wing.ts'

/** Painted on the ball: its middle at the origin. */
export type Paint = (pen: Pen, width: number, height: number, colour: string) => void

export interface CatLook {
  fur: string
  belly: string
  /** Colour of patches or stripes, and of the tail's tip. */
  mark?: string
  /** Within the ball. */
  marks?: Paint
  /** Hats, collars, flowers: over everything but the face. */
  extra?: Paint
  /** What can be seen round the ball. */
  behind?: Paint
  eyes?: string
  grumpy?: boolean
  /** The colour of its wings, should it have any. */
  wings?: string
}

const oval = (pen: Pen, x: number, y: number, width: number, height: number, colour: string, turn = 0) =>
  fill(pen, circle(x, y, width, height, turn), colour)

export const stripes: Paint = (pen, width, height, colour) => {
  pen.fillStyle = colour
  // The wedges start at 0.6 of the height, beyond the ball's edge at 0.5, and rely on the clip to
  // end flush with it.
  for (const x of [-0.42, -0.2, 0.02]) {
    pen.beginPath()
    pen.moveTo(width * (x - 0.05), -height * 0.6)
    pen.lineTo(width * (x + 0.05), -height * 0.6)
    pen.lineTo(width * (x + 0.01), -height * 0.24)
    pen.fill()
  }
  for (const y of [-0.05, 0.14]) oval(pen, -width * 0.5, height * y, width * 0.14, height * 0.035, colour)
}

export const patches: Paint = (pen, width, height, colour) => {
  oval(pen, -width * 0.3, -height * 0.28, width * 0.24, height * 0.22, colour, 0.4)
  oval(pen, width * 0.42, -height * 0.4, width * 0.17, height * 0.16, colour)
  oval(pen, -width * 0.4, height * 0.3, width * 0.15, height * 0.13, colour)
}

export const collar =
  (colour: string): Paint =>
  (pen, width, height) => {
    pen.fillStyle = colour
    // From -0.16, a band 0.56 wide has its middle at 0.12, which is also where the face is
    // centred.
    pen.fillRect(-width * 0.16, height * 0.36, width * 0.56, Math.max(2, height * 0.06))
    oval(pen, width * 0.14, height * 0.43, Math.max(1.6, width * 0.05), Math.max(1.6, width * 0.05), gold)
  }

function tail(pen: Pen, [width, height]: Size, rise: number, fur: string, tip: string) {
  const long = Math.max(11, width * 0.42)
  const thick = Math.max(3.4, width * 0.12)
  // With y downwards, 180 + `rise` points left and up: a rise of 40 gives 220 degrees. The second
  // stretch turns 0.9 radians further, which makes the curl.
  const turn = radians(180 + rise)
  const [x, y] = [-width * 0.38, height * 0.26]
  const bend = [x + Math.cos(turn) * long * 0.6, y + Math.sin(turn) * long * 0.6] as const
  const end = [
    bend[0] + Math.cos(turn + 0.9) * long * 0.5,
    bend[1] + Math.sin(turn + 0.9) * long * 0.5,
  ] as const
  pen.strokeStyle = fur
  pen.lineWidth = thick
  pen.beginPath()
  pen.moveTo(x, y)
  pen.quadraticCurveTo(...bend, ...end)
  pen.stroke()
  // A disc as wide as the stroke rounds off its end and colours the tip.
  oval(pen, ...end, thick * 0.5, thick * 0.5, tip)
}

function ear(pen: Pen, x: number, y: number, size: number, turn: number, fur: string) {
  pen.save()
  pen.translate(x, y)
  pen.rotate(radians(turn))
  // The same outline twice: full size in fur, then at 0.55 for the inside.
  for (const [scale, colour] of [
    [1, fur],
    [0.55, blush],
  ] as const) {
    pen.fillStyle = colour
    pen.beginPath()
    pen.moveTo(-size * 0.62 * scale, 1)
    pen.quadraticCurveTo(-size * 0.3 * scale, -size * 0.8 * scale, 0, -size * 1.15 * scale)
    pen.quadraticCurveTo(size * 0.36 * scale, -size * 0.8 * scale, size * 0.62 * scale, 1)
    pen.fill()
  }
  pen.restore()
}

/** A ball with two triangles and a tail: it speaks by its height, its tail and its face. */
export const cat = kit<CatLook>({
  room: [0.36, 0.32],
  moves: { move: walk, attack: swipe },
  paint(pen, look, pose, [width, height]) {
    // The pose's eyes win; the look's temper only fills in when the pose names none.
    const { squash = 1, tilt = 0, phase = 0, eyes = look.grumpy ? 'half' : 'open' } = pose
    const tall = height * squash
    // At a squash of 0.9, a cat of 56 by 54 is 48.6 tall and 59.9 wide.
    const wide = width * (1 + (1 - squash) * 0.7)
    const dark = shade(look.fur)
    const paw = Math.max(2.6, width * 0.1)
    // Zero for a pose without a stride. Far and near paws take it with opposite signs, so the
    // front two pass each other, and so do the back two.
    const stride = wave(phase + 0.25) * (pose.stride ?? 0) * width * 0.1
    const pawAt = (x: number, colour: string) => oval(pen, x, -paw * 0.75, paw * 1.25, paw * 0.85, colour)
    pawAt(wide * 0.3 - stride, dark)
    pawAt(-wide * 0.24 + stride, dark)
    pen.save()
    // Leaves the ball's foot 0.35 of a paw above the ground.
    pen.translate(0, -tall / 2 - paw * 0.35)
    pen.rotate(radians(tilt))
    // The root lies inside the ball, which is painted later and hides it.
    tail(pen, [wide, tall], 40 + wave(phase - 0.25) * 12 - tilt * 2, look.fur, look.mark ?? look.belly)
    if (look.wings)
      for (const [x, colour] of [
        [0.2, shade(look.wings)],
        [-0.12, look.wings],
      ] as const) {
        pen.save()
        pen.translate(wide * x, -tall * 0.16)
        // Sized by `width`, not `wide`, so squashing the ball does not stretch the wings.
        wing(pen, width * 0.8, pose.spread ? 34 + wave(phase) * 46 : 8, colour)
        pen.restore()
      }
    // Comes after tail and wings, but before ears and ball, so both of those cover it.
    look.behind?.(pen, wide, tall, look.mark ?? dark)
    // Tight eyes lay the ears outwards: -16 becomes -30 on the left, 18 becomes 32 on the right.
    const flat = eyes === 'tight' ? 14 : 0
    ear(pen, -wide * 0.2, -tall * 0.4, width * 0.24, -16 - flat, look.fur)
    ear(pen, wide * 0.33, -tall * 0.36, width * 0.24, 18 + flat, look.fur)
    const ball: Shape = circle(0, 0, wide / 2, tall / 2)
    fill(pen, ball, look.fur)
    inside(pen, ball, () => {
      oval(pen, -wide * 0.1, tall * 0.56, wide * 0.6, tall * 0.3, dark)
      oval(pen, wide * 0.14, tall * 0.36, wide * 0.3, tall * 0.24, look.belly)
      look.marks?.(pen, wide, tall, look.mark ?? dark)
      oval(pen, -wide * 0.16, -tall * 0.36, wide * 0.14, tall * 0.05, light(look.fur, 0.45), -0.3)
    })
    // Outside the clip, so hats and horns may stand out beyond the ball.
    look.extra?.(pen, wide, tall, look.mark ?? dark)
    const size = Math.max(2, Math.round(width / 11))
    const middle = wide * 0.12
    frontFace(pen, middle, tall * 0.1, {
      width: size,
      height: Math.round(size * 1.8),
      gap: Math.round(width * 0.12),
      iris: look.eyes,
      eyes,
      open: pose.open ?? 0,
      mouth: 'cat',
      nose: wine,
      blush: mix(rose, look.fur, 0.25),
    })
    const whiskers = () => {
      pen.fillStyle = light(look.fur, 0.6)
      // For a width of 56 they are 7 long and run from 19 to 26 on either side of the face's
      // middle.
      const long = Math.round(width * 0.13)
      for (const left of [-Math.round(width * 0.34) - long, Math.round(width * 0.34)])
        for (const y of [size, size * 2]) pen.fillRect(left, y, long, Math.max(1, size >> 2))
    }
    over(pen, () => onPixels(pen, middle, tall * 0.1, whiskers))
    pen.restore()
    for (const x of [wide * 0.16 + stride, -wide * 0.36 - stride]) {
      // An oval 0.9 larger each way, in the line colour, leaves a rim round the near paw; without
      // it the paw would have no edge against the ball.
      over(pen, () => oval(pen, x, -paw * 0.75, paw * 1.25 + 0.9, paw * 0.85 + 0.9, line))
      pawAt(x, look.belly)
    }
  },
})
