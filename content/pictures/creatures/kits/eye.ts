import { onPixels, type Pen } from '../../kit/canvas.ts'
import { danger, light, line, paper, paperShade, rose, shade } from '../../kit/palette.ts'
import { circle, inside, put } from '../../kit/shapes.ts'
import { kit } from './creature.ts'
import { float, pour } from './moves.ts'

export interface EyeLook {
  iris: string
  lid: string
  /** What it grows from: nerves that trail, a root in the ground, or nothing. */
  root?: 'nerves' | 'stalk'
  /** A cat's slit or a round pupil. */
  pupil?: 'slit' | 'round'
  /** Over everything; its middle at the origin. */
  extra?(pen: Pen, radius: number): void
}

const wave = (phase: number) => Math.sin(phase * Math.PI * 2)

/** An eye that has nobody to belong to. It blinks with its whole body. */
export const eyeball = kit<EyeLook>({
  room: [0.16, 0.1],
  moves: { stand: float, move: float, attack: pour },
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, open = 0, glow = 0, eyes = 'open' } = pose
    const radius = (Math.min(width, height) / 2) * 0.92
    const [wide, tall] = [radius * (1.5 - squash / 2), radius * squash]
    const middle = height - radius
    const trail = (from: number, sway: number, thick: number, colour: string) => {
      pen.strokeStyle = colour
      pen.lineWidth = thick
      pen.beginPath()
      pen.moveTo(from * wide, -middle + tall * 0.5)
      pen.quadraticCurveTo(from * wide + sway, -middle * 0.4, from * wide * 1.2 - sway, -1)
      pen.stroke()
    }
    if (look.root === 'stalk') trail(0, wave(phase) * 2, radius * 0.5, shade(look.lid))
    if (look.root === 'nerves')
      for (const [i, from] of [-0.5, 0.04, 0.5].entries())
        trail(
          from,
          wave(phase + i * 0.3) * radius * 0.24,
          Math.max(1.6, radius * 0.13),
          i === 1 ? rose : shade(rose),
        )
    pen.save()
    pen.translate(0, -middle)
    pen.rotate((tilt * Math.PI) / 180)
    const ball = circle(0, 0, wide, tall)
    put(pen, ball, look.lid, false)
    const lids = { wide: 0.9, open: 0.74, half: 0.4, shut: 0, happy: 0, tight: 0 }[eyes]
    const gap = lids && tall * Math.min(0.94, lids + open * 0.1)
    if (gap > 0) {
      const white = circle(radius * 0.06, 0, wide * 0.86, gap)
      put(pen, white, paper)
      inside(pen, white, () => {
        pen.fillStyle = paperShade
        pen.fillRect(-wide, -gap, wide * 2, gap * 0.5)
        onPixels(pen, radius * 0.2 + radius * 0.1 * wave(phase), 0, () => {
          const size = Math.round(radius * (0.5 + open * 0.08))
          put(pen, circle(0, 0, size), glow > 0.5 ? danger : look.iris)
          put(pen, circle(-size * 0.1, size * 0.3, size * 0.7, size * 0.5), light(look.iris, 0.4), false)
          const pupil = Math.max(
            1,
            Math.round(size * (look.pupil === 'slit' ? 0.24 : 0.46) * (1 - open * 0.4)),
          )
          put(pen, circle(0, 0, pupil, look.pupil === 'slit' ? size * 0.8 : pupil), line, false)
          const shine = Math.max(1, Math.round(size / 3.5))
          pen.fillStyle = paper
          pen.fillRect(-Math.round(size * 0.5), -Math.round(size * 0.55), shine, shine)
        })
      })
    } else {
      pen.strokeStyle = line
      pen.lineWidth = Math.max(1.2, radius * 0.1)
      pen.beginPath()
      if (eyes === 'tight') {
        pen.moveTo(-wide * 0.6, -tall * 0.2)
        pen.lineTo(wide * 0.5, tall * 0.06)
        pen.lineTo(-wide * 0.6, tall * 0.32)
      } else pen.arc(0, -tall * 0.2, wide * 0.72, 0.35, Math.PI - 0.35)
      pen.stroke()
    }
    inside(pen, ball, () =>
      put(pen, circle(-wide * 0.4, -tall * 0.84, wide * 0.3, tall * 0.1, -0.4), light(look.lid, 0.5), false),
    )
    look.extra?.(pen, radius)
    pen.restore()
  },
})
