/*
 * Paints a flower with a face and lets `kit` make its sheets; rooted as it is, it moves as it
 * stands. Leaves and stem are drawn from the ground, then the pen goes to the stem's upper end and
 * tilts, and from there on everything belongs to the head: two rings of petals, the disc, `extra`
 * and last the face.
 */
import type { Pen } from '../../kit/canvas.ts'
import { danger, leaf, light, mix, moss, rose, shade } from '../../kit/palette.ts'
import { at, circle, curve, draw, fill, inside, put, radians, type Shape, wave } from '../../kit/shapes.ts'
import { kit } from './creature.ts'
import { frontFace } from './face.ts'
import { spit, stand } from './moves.ts'

export interface FlowerLook {
  petals: string
  heart: string
  stem?: string
  /** Round, pointed, or thorns that hurt. */
  shape?: 'round' | 'pointed' | 'thorns'
  count?: number
  iris?: string
  grumpy?: boolean
  /** Over everything; the head's middle at the origin. */
  extra?(pen: Pen, radius: number): void
}

/**
 * Grows upwards from the origin, so that a turn alone puts it in its place in the ring. The 7 is
 * more than a full turn in radians and closes the ellipse.
 */
const petal =
  (long: number, wide: number, isPointed: boolean): Shape =>
  pen => {
    pen.beginPath()
    pen.moveTo(0, 0)
    if (isPointed) {
      pen.quadraticCurveTo(wide, -long * 0.5, 0, -long)
      pen.quadraticCurveTo(-wide, -long * 0.5, 0, 0)
    } else pen.ellipse(0, -long * 0.62, wide * 0.72, long * 0.4, 0, 0, 7)
    pen.closePath()
  }

/** A face among petals, on a stem. */
export const flower = kit<FlowerLook>({
  room: [0.36, 0.2],
  moves: { move: stand, attack: spit },
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, open = 0, glow = 0 } = pose
    const { petals, heart, stem = moss, shape = 'round', count = 8 } = look
    const radius = Math.min(width, height) * 0.46
    const tall = (height - radius * 0.9) * squash
    // The head leans further than it tilts: with a stem of 40, a tilt of 10 degrees shifts it by
    // the sine of 15, about 10 pixels. The stem must end at the same `lean` and `tall` that the
    // pen moves to below.
    const lean = tall * Math.sin(radians(tilt * 1.5)) + wave(phase) * width * 0.03
    // leaves first: they lie on the ground
    for (const side of [-1, 1])
      at(pen, 0, -1, side * (66 - wave(phase) * 5), () =>
        fill(pen, petal(width * 0.46, width * 0.16, true), side > 0 ? leaf : shade(leaf)),
      )
    const stalk = curve(0, -1, -lean * 0.4, -tall * 0.5, lean, -tall)
    draw(pen, stalk, stem, Math.max(1, width * 0.11))
    draw(pen, stalk, light(stem, 0.3), Math.max(1, width * 0.035))
    pen.translate(lean, -tall)
    pen.rotate(radians(tilt))
    // shut petals lie forward, round the face
    const spread = 0.94 + open * 0.14 - glow * 0.16
    const ring = (offset: number, colour: string, long: number) => {
      // An offset of 0.5 puts the petals of the back ring into the gaps of the front one: with
      // eight of them, 22.5 degrees on.
      for (let i = 0; i < count; i++)
        at(pen, 0, 0, ((i + offset) / count) * 360 + wave(phase) * 3.4, () => {
          if (shape === 'thorns') fill(pen, petal(long * 1.1, radius * 0.3, true), i % 2 ? danger : colour)
          else fill(pen, petal(long, radius * (shape === 'round' ? 0.56 : 0.5), shape === 'pointed'), colour)
        })
    }
    ring(0.5, shade(petals), radius * spread * 1.04)
    ring(0, light(petals, glow * 0.5), radius * spread)
    const disc = circle(0, 0, radius * 0.54)
    put(pen, disc, heart)
    inside(pen, disc, () =>
      fill(pen, circle(-radius * 0.1, radius * 0.58, radius * 0.54, radius * 0.26), shade(heart)),
    )
    look.extra?.(pen, radius)
    const size = Math.max(2, Math.round(radius / 5.5))
    frontFace(pen, radius * 0.08, radius * 0.06, {
      width: size,
      height: Math.round(size * 1.6),
      gap: Math.max(2, Math.round(radius * 0.16)),
      iris: look.iris,
      eyes: pose.eyes ?? (look.grumpy ? 'half' : 'open'),
      open,
      jaw: Math.max(3, Math.round(radius * 0.28)),
      blush: mix(rose, heart, 0.3),
    })
  },
})
