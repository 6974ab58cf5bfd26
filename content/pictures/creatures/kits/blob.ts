import type { Pen } from '../../kit/canvas.ts'
import { danger, light, mix, rose, shade } from '../../kit/palette.ts'
import { circle, inside, put, type Shape } from '../../kit/shapes.ts'
import { kit } from './creature.ts'
import { frontFace } from './face.ts'
import { bite, walk } from './moves.ts'

export interface BlobLook {
  colour: string
  /** Under it: two feet, a hem of drops, hanging threads, or nothing. */
  under?: 'feet' | 'drops' | 'threads'
  /** On it: spikes, or one soft curl. */
  top?: 'spikes' | 'curl'
  /** Heaped up like a cloud; a drop that sat down without. */
  heaped?: boolean
  /** Something that can be seen within: it is of jelly then. */
  core?: string
  /** A yawn is mostly mouth, and never quite shuts it. */
  yawns?: boolean
  iris?: string
  grumpy?: boolean
  /** Over everything; its foot's middle at the origin. */
  extra?(pen: Pen, width: number, height: number): void
}

const radians = (degrees: number) => (degrees * Math.PI) / 180
const wave = (phase: number) => Math.sin(phase * Math.PI * 2)

/** A drop that sat down, wider below; `sway` moves its crown. */
const drop =
  (wide: number, tall: number, sway: number): Shape =>
  pen => {
    const half = wide / 2
    pen.beginPath()
    pen.moveTo(-half * 0.8, 0)
    pen.bezierCurveTo(-half * 1.24, -tall * 0.1, -half * 1.02 + sway, -tall, sway, -tall)
    pen.bezierCurveTo(half * 1.02 + sway, -tall, half * 1.24, -tall * 0.1, half * 0.8, 0)
    pen.closePath()
  }

/** Five balls that keep together; `breath` moves them. */
const heap =
  (wide: number, tall: number, breath: number): Shape =>
  pen => {
    pen.beginPath()
    for (const [x, y, size] of [
      [-0.34, 0.3, 0.26],
      [-0.14, 0.62, 0.32],
      [0.16, 0.58, 0.34],
      [0.36, 0.3, 0.24],
      [0, 0.34, 0.34],
    ] as const) {
      const grown = size * (1 + breath * (x > 0 ? 0.05 : -0.05))
      pen.moveTo((x + grown) * wide, -y * tall)
      pen.ellipse(x * wide, -y * tall, grown * wide * 0.72, grown * tall * 1.1, 0, 0, 7)
    }
  }

/** A blob: jelly, slime, fog with a face, and all yawns that have learnt to walk. */
export const blob = kit<BlobLook>({
  room: [0.24, 0.34],
  moves: { move: walk, attack: bite },
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, glow = 0, stride = 0 } = pose
    const tall = height * squash
    const wide = width * (1 + (1 - squash) * 0.8)
    const colour = light(look.colour, glow * 0.45)
    const dark = shade(colour)
    const foot = Math.max(2.4, width * 0.11)
    if (look.under === 'threads')
      for (let i = 0; i < 5; i++) {
        const x = wide * (i - 2) * 0.18
        const swing = wave(phase + i * 0.21) * foot
        pen.strokeStyle = i % 2 ? colour : dark
        pen.lineWidth = foot * 0.9
        pen.beginPath()
        pen.moveTo(x, -tall * 0.4)
        pen.quadraticCurveTo(x + swing, -tall * 0.14, x - swing * 0.8, i % 2 ? -foot : -foot * 0.4)
        pen.stroke()
      }
    if (look.under === 'feet')
      for (const side of [-1, 1]) {
        const x = side * wide * 0.22 + wave(phase + side * 0.25) * stride * width * 0.12
        put(pen, circle(x, -foot * 0.6, foot * 1.3, foot * 0.8), dark, false)
      }
    pen.save()
    pen.translate(0, look.under === 'feet' ? -foot * 0.8 : look.under === 'threads' ? -tall * 0.24 : 0)
    pen.rotate(radians(tilt))
    const high = look.under === 'threads' ? tall * 0.76 : tall - (look.under === 'feet' ? foot * 0.8 : 0)
    const sway = wave(phase) * width * 0.03 - tilt * width * 0.006
    if (look.top === 'spikes')
      for (let i = 0; i < 7; i++) {
        pen.save()
        pen.translate(sway * 0.6, -high * 0.46)
        pen.rotate(radians(-96 + i * 32))
        pen.fillStyle = danger
        pen.beginPath()
        pen.moveTo(-width * 0.1, -high * 0.3)
        pen.lineTo(0, -Math.max(wide, high) * 0.66)
        pen.lineTo(width * 0.1, -high * 0.3)
        pen.fill()
        pen.restore()
      }
    if (look.top === 'curl') {
      pen.strokeStyle = colour
      pen.lineWidth = foot * 0.9
      pen.beginPath()
      pen.moveTo(sway, -high * 0.94)
      pen.quadraticCurveTo(sway - width * 0.06, -high * 1.2, sway + width * 0.14, -high * 1.16)
      pen.stroke()
    }
    const body = look.heaped ? heap(wide, high, wave(phase)) : drop(wide, high, sway)
    put(pen, body, colour, false)
    if (look.under === 'drops')
      for (let i = 0; i < 4; i++)
        put(pen, circle(wide * (i - 1.5) * 0.24, -1 + wave(phase + i * 0.3), foot, foot * 0.7), colour, false)
    inside(pen, body, () => {
      put(pen, circle(-width * 0.06, high * 0.1, wide * 0.62, high * 0.3), dark, false)
      put(
        pen,
        circle(sway - width * 0.2, -high * 0.76, width * 0.14, high * 0.08, -0.5),
        light(colour, 0.6),
        false,
      )
      if (look.core)
        put(
          pen,
          circle(wave(phase) * 1.4, -high * 0.34, width * 0.24, high * 0.22),
          look.core,
          light(colour, 0.3),
        )
    })
    look.extra?.(pen, wide, high)
    const size = Math.max(2, Math.round(width / 12))
    const open = Math.max(pose.open ?? 0, look.yawns && pose.eyes !== 'shut' ? 0.7 + wave(phase) * 0.12 : 0)
    frontFace(pen, sway + width * 0.1, -high * (look.yawns ? 0.68 : 0.46), {
      width: size,
      height: Math.round(size * 1.7),
      gap: Math.round(width * (look.yawns ? 0.14 : 0.1)),
      iris: look.iris,
      eyes: pose.eyes ?? (look.yawns || look.grumpy ? 'half' : 'open'),
      open,
      jaw: look.yawns ? Math.round(width * 0.27) : undefined,
      blush: mix(rose, colour, 0.3),
    })
    pen.restore()
  },
})
