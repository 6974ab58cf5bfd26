import type { Pen } from '../../kit/canvas.ts'
import { danger, leaf, light, mix, moss, rose, shade } from '../../kit/palette.ts'
import { circle, inside, put, type Shape } from '../../kit/shapes.ts'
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

const radians = (degrees: number) => (degrees * Math.PI) / 180
const wave = (phase: number) => Math.sin(phase * Math.PI * 2)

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

/** A face among petals, on a stem that can't walk but would like to. */
export const flower = kit<FlowerLook>({
  room: [0.36, 0.2],
  moves: { move: stand, attack: spit },
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, open = 0, glow = 0 } = pose
    const { petals, heart, stem = moss, shape = 'round', count = 8 } = look
    const radius = Math.min(width, height) * 0.46
    const tall = (height - radius * 0.9) * squash
    const lean = tall * Math.sin(radians(tilt * 1.5)) + wave(phase) * width * 0.03
    // leaves first: they lie on the ground
    for (const side of [-1, 1]) {
      pen.save()
      pen.translate(0, -1)
      pen.rotate(radians(side * (66 - wave(phase) * 5)))
      put(pen, petal(width * 0.46, width * 0.16, true), side > 0 ? leaf : shade(leaf), false)
      pen.restore()
    }
    for (const [colour, thick] of [
      [stem, 0.11],
      [light(stem, 0.3), 0.035],
    ] as const) {
      pen.strokeStyle = colour
      pen.lineWidth = Math.max(1, width * thick)
      pen.beginPath()
      pen.moveTo(0, -1)
      pen.quadraticCurveTo(-lean * 0.4, -tall * 0.5, lean, -tall)
      pen.stroke()
    }
    pen.save()
    pen.translate(lean, -tall)
    pen.rotate(radians(tilt))
    // shut petals lie forward, round the face
    const spread = 0.94 + open * 0.14 - glow * 0.16
    const ring = (offset: number, colour: string, long: number) => {
      for (let i = 0; i < count; i++) {
        pen.save()
        pen.rotate(((i + offset) / count) * Math.PI * 2 + wave(phase) * 0.06)
        if (shape === 'thorns')
          put(pen, petal(long * 1.1, radius * 0.3, true), i % 2 ? danger : colour, false)
        else
          put(pen, petal(long, radius * (shape === 'round' ? 0.56 : 0.5), shape === 'pointed'), colour, false)
        pen.restore()
      }
    }
    ring(0.5, shade(petals), radius * spread * 1.04)
    ring(0, light(petals, glow * 0.5), radius * spread)
    const disc = circle(0, 0, radius * 0.54)
    put(pen, disc, heart)
    inside(pen, disc, () =>
      put(pen, circle(-radius * 0.1, radius * 0.58, radius * 0.54, radius * 0.26), shade(heart), false),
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
    pen.restore()
  },
})
