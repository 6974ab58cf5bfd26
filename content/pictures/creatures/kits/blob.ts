/*
 * Paints soft creatures that stand on the origin and reach upwards into negative y. `paint` puts
 * the pose's size, phase and colour into one `Shaped`, which the helpers for what is below, on top
 * and in the body all read. Feet and threads are painted first and stay on the ground; the rest is
 * lifted above them and tilted. Within that, the top goes behind the body, while drops, `extra`
 * and the face go over it.
 */
import type { Pen } from '../../kit/canvas.ts'
import { danger, light, mix, rose, shade } from '../../kit/palette.ts'
import { at, circle, curve, draw, fill, inside, polygon, put, type Shape, wave } from '../../kit/shapes.ts'
import { kit } from './creature.ts'
import { frontFace } from './face.ts'
import { bite, walk } from './moves.ts'
import type { CreaturePose } from './pose.ts'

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
  /** For yawns: mostly mouth, never quite shut. */
  yawns?: boolean
  iris?: string
  grumpy?: boolean
  /** Over everything; its foot's middle at the origin. */
  extra?(pen: Pen, width: number, height: number): void
}

/** A drop that sat down, wider below; `sway` moves its crown. */
const drop =
  (wide: number, tall: number, sway: number): Shape =>
  pen => {
    const half = wide / 2
    pen.beginPath()
    // The two ends on the ground ignore `sway`, so the blob leans without sliding.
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
      // Balls right of the middle grow while the others shrink: at a breath of 1, 0.34 becomes
      // 0.357 and 0.32 becomes 0.304. The one at x = 0 counts with the left.
      const grown = size * (1 + breath * (x > 0 ? 0.05 : -0.05))
      // Starts a new subpath, so that no line joins one ball to the next; the end angle of 7 is
      // past a full turn of 6.28.
      pen.moveTo((x + grown) * wide, -y * tall)
      pen.ellipse(x * wide, -y * tall, grown * wide * 0.72, grown * tall * 1.1, 0, 0, 7)
    }
  }

/** What the parts of a blob agree on. */
interface Shaped {
  pen: Pen
  wide: number
  tall: number
  phase: number
  colour: string
  /** Thickness of whatever hangs or stands out. */
  thick: number
}

const beneath: Record<NonNullable<BlobLook['under']>, (blob: Shaped, stride: number) => void> = {
  threads({ pen, wide, tall, phase, colour, thick }) {
    // Threads begin at 0.4 of the height, above the body's raised foot at 0.24, so the body covers
    // their upper ends. The shift in phase makes them swing one after another, and odd ones end
    // higher.
    for (let i = 0; i < 5; i++) {
      const x = wide * (i - 2) * 0.18
      const swing = wave(phase + i * 0.21) * thick
      const thread = curve(
        x,
        -tall * 0.4,
        x + swing,
        -tall * 0.14,
        x - swing * 0.8,
        -thick * (i % 2 ? 1 : 0.4),
      )
      draw(pen, thread, i % 2 ? colour : shade(colour), thick * 0.9)
    }
  },
  feet({ pen, wide, phase, colour, thick }, stride) {
    for (const side of [-1, 1]) {
      // The feet are 0.5 of a phase apart, so they do not move as one; without a stride they keep
      // still.
      const x = side * wide * 0.22 + wave(phase + side * 0.25) * stride
      fill(pen, circle(x, -thick * 0.6, thick * 1.3, thick * 0.8), shade(colour))
    }
  },
  drops({ pen, wide, phase, colour, thick }) {
    for (let i = 0; i < 4; i++)
      fill(pen, circle(wide * (i - 1.5) * 0.24, -1 + wave(phase + i * 0.3), thick, thick * 0.7), colour)
  },
}

const above: Record<NonNullable<BlobLook['top']>, (blob: Shaped, sway: number) => void> = {
  spikes({ pen, wide, tall, thick }, sway) {
    // Measured by the larger side, so spikes still stand out when the blob is squashed flat. Seven
    // of them fan from -96 to 96 degrees.
    const spike = polygon(-thick, -tall * 0.3, 0, -Math.max(wide, tall) * 0.66, thick, -tall * 0.3)
    for (let i = 0; i < 7; i++)
      at(pen, sway * 0.6, -tall * 0.46, -96 + i * 32, () => fill(pen, spike, danger))
  },
  curl({ pen, tall, colour, thick }, sway) {
    // Its root is at 0.94 of the height, just under the crown, where the body painted later covers
    // it.
    const curl = curve(sway, -tall * 0.94, sway - thick * 0.5, -tall * 1.2, sway + thick * 1.3, -tall * 1.16)
    draw(pen, curl, colour, thick * 0.9)
  },
}

/** Jelly, slime, fog with a face, and yawns. */
export const blob = kit<BlobLook>({
  room: [0.24, 0.34],
  moves: { move: walk, attack: bite },
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, glow = 0, stride = 0 } = pose
    const colour = light(look.colour, glow * 0.45)
    const thick = Math.max(2.4, width * 0.11)
    const whole: Shaped = {
      pen,
      phase,
      colour,
      thick,
      tall: height * squash,
      wide: width * (1.8 - squash * 0.8),
    }
    const { under, top } = look
    // Drops wait until the body is done, as they hang over its edge.
    if (under && under !== 'drops') beneath[under](whole, stride * width * 0.12)
    // Nothing underneath counts as drops here, and so lifts by 0.
    const lifted = { threads: whole.tall * 0.24, feet: thick * 0.8, drops: 0 }[under ?? 'drops']
    at(pen, 0, -lifted, tilt, () => {
      // Loses in height what it gained in lift, so the top stays put: 64 tall on threads is raised
      // 15.4 and keeps 48.6.
      const body = { ...whole, tall: whole.tall - lifted }
      // A tilt drags the crown the other way: 10 degrees at a width of 56 shift it by 3.4.
      const sway = wave(phase) * width * 0.03 - tilt * width * 0.006
      if (top) above[top](body, sway)
      drawBody(body, look, sway, width)
      if (under === 'drops') beneath.drops(body, 0)
      look.extra?.(pen, body.wide, body.tall)
      drawLook(body, look, pose, sway, width)
    })
  },
})

function drawBody(
  { pen, wide, tall, phase, colour }: Shaped,
  look: BlobLook,
  sway: number,
  width: number,
): void {
  const body = look.heaped ? heap(wide, tall, wave(phase)) : drop(wide, tall, sway)
  fill(pen, body, colour)
  inside(pen, body, () => {
    fill(pen, circle(-width * 0.06, tall * 0.1, wide * 0.62, tall * 0.3), shade(colour))
    fill(pen, circle(sway - width * 0.2, -tall * 0.76, width * 0.14, tall * 0.08, -0.5), light(colour, 0.6))
    const core = circle(wave(phase) * 1.4, -tall * 0.34, width * 0.24, tall * 0.22)
    if (look.core) put(pen, core, look.core, light(colour, 0.3))
  })
}

function drawLook(
  { pen, tall, phase, colour }: Shaped,
  { yawns, grumpy, iris }: BlobLook,
  { open = 0, eyes }: CreaturePose,
  sway: number,
  width: number,
): void {
  const size = Math.max(2, Math.round(width / 12))
  // A yawning mouth stays about 0.7 open, unless the eyes are shut; the pose's own `open` wins
  // where it is larger.
  const yawn = yawns && eyes !== 'shut' ? 0.7 + wave(phase) * 0.12 : 0
  frontFace(pen, sway + width * 0.1, -tall * (yawns ? 0.68 : 0.46), {
    width: size,
    height: Math.round(size * 1.7),
    gap: Math.round(width * (yawns ? 0.14 : 0.1)),
    iris,
    eyes: eyes ?? (yawns || grumpy ? 'half' : 'open'),
    open: Math.max(open, yawn),
    jaw: yawns ? Math.round(width * 0.27) : undefined,
    blush: mix(rose, colour, 0.3),
  })
}
