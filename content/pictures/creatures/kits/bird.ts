import { onPixels, type Pen } from '../../kit/canvas.ts'
import { gold, light, paper, shade } from '../../kit/palette.ts'
import { circle, inside, polygon, put, type Shape } from '../../kit/shapes.ts'
import { kit } from './creature.ts'
import { eye } from './face.ts'
import { dive, fly } from './moves.ts'
import { wing } from './wing.ts'

export interface BirdLook {
  feathers: string
  belly?: string
  beak?: string
  iris?: string
  /** On its head: a tuft, or the ears of a cat that thinks it is an owl. */
  crest?: 'tuft' | 'ears'
  /** Over everything; the body's middle at the origin. */
  extra?(pen: Pen, width: number, height: number): void
}

const radians = (degrees: number) => (degrees * Math.PI) / 180
const wave = (phase: number) => Math.sin(phase * Math.PI * 2)

/** A crescent: tail up behind, head up in front. */
const crescent =
  (wide: number, tall: number): Shape =>
  pen => {
    pen.beginPath()
    pen.moveTo(-wide * 0.62, -tall * 0.36)
    pen.bezierCurveTo(-wide * 0.3, -tall * 0.1, -wide * 0.1, -tall * 0.26, wide * 0.06, -tall * 0.4)
    pen.bezierCurveTo(wide * 0.16, -tall * 0.62, wide * 0.52, -tall * 0.6, wide * 0.5, -tall * 0.16)
    pen.bezierCurveTo(wide * 0.48, tall * 0.34, wide * 0.14, tall * 0.48, -wide * 0.06, tall * 0.44)
    pen.bezierCurveTo(-wide * 0.36, tall * 0.38, -wide * 0.5, tall * 0.06, -wide * 0.62, -tall * 0.36)
  }

export const bird = kit<BirdLook>({
  room: [0.4, 0.5],
  moves: { move: fly, attack: dive },
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, spread = 0, open = 0, eyes = 'open' } = pose
    const { feathers, beak = gold, belly = light(feathers, 0.3) } = look
    const tall = height * squash * 0.86
    const wide = width * (1 + (1 - squash) * 0.6)
    const leg = height * 0.16
    pen.save()
    pen.translate(0, -tall * 0.45 - leg)
    const legs = (colour: string) => {
      pen.strokeStyle = colour
      pen.lineWidth = Math.max(1.4, width * 0.045)
      for (const x of [-0.02, 0.16]) {
        pen.beginPath()
        pen.moveTo(wide * x, tall * 0.3)
        pen.lineTo(wide * (x - spread * 0.22), tall * 0.45 + leg - 0.8)
        if (!spread) pen.lineTo(wide * x + width * 0.08, tall * 0.45 + leg - 0.8)
        pen.stroke()
      }
    }
    legs(shade(beak))
    pen.rotate(radians(tilt))
    const beat = spread ? 20 + wave(phase) * 62 * spread : -14
    const long = width * (spread ? 0.74 : 0.56)
    pen.save()
    pen.translate(wide * 0.14, -tall * 0.12)
    if (spread) wing(pen, long, beat + 14, shade(feathers))
    pen.restore()
    const head = [wide * 0.28, -tall * 0.26] as const
    // the beak opens at its hinge
    for (const [side, colour] of [
      [1, shade(beak)],
      [-1, beak],
    ] as const) {
      pen.save()
      pen.translate(wide * 0.42, -tall * 0.16)
      pen.rotate(radians(side * open * 24))
      put(pen, polygon(-2, side * tall * 0.11, width * 0.26, side * 0.6, -2, -side * 0.6), colour, false)
      pen.restore()
    }
    if (look.crest === 'ears')
      for (const x of [-0.06, 0.14])
        put(
          pen,
          polygon(wide * x, -tall * 0.4, wide * (x + 0.05), -tall * 0.82, wide * (x + 0.17), -tall * 0.44),
          feathers,
          false,
        )
    if (look.crest === 'tuft')
      put(
        pen,
        polygon(wide * 0.1, -tall * 0.4, -wide * 0.08, -tall * 0.74, wide * 0.3, -tall * 0.5),
        feathers,
        false,
      )
    const body = crescent(wide, tall)
    put(pen, body, feathers, false)
    inside(pen, body, () => {
      put(pen, circle(wide * 0.3, tall * 0.3, wide * 0.3, tall * 0.36), belly, false)
      put(pen, circle(-wide * 0.1, tall * 0.56, wide * 0.5, tall * 0.2), shade(feathers), false)
    })
    look.extra?.(pen, wide, tall)
    const size = Math.max(2, Math.round(width / 11))
    onPixels(pen, head[0] - size / 2, head[1] + tall * 0.08, () => {
      if (!look.iris && (eyes === 'open' || eyes === 'wide')) {
        pen.fillStyle = paper
        pen.fillRect(-1, -size - 1, size + 2, size + 2)
      }
      eye(pen, 0, 0, 1, { width: size, height: size, iris: look.iris }, eyes)
    })
    pen.save()
    pen.translate(wide * (spread ? 0.04 : 0.1), -tall * (spread ? 0.06 : 0.02))
    wing(pen, long, beat, light(feathers, 0.12))
    pen.restore()
    pen.restore()
  },
})
