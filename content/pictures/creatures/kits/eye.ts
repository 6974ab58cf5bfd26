/*
 * Paints a floating eyeball and lets `kit` make its sheets. What it hangs from is drawn first,
 * measured from the ground; then the pen moves to the middle of the ball and tilts, so lids, iris
 * and `extra` turn with it while the roots stay upright. The pose's `eyes` choose between an open
 * gap, with white and iris clipped to it, and a single line for a closed lid.
 */
import { onPixels, type Pen } from '../../kit/canvas.ts'
import { danger, light, line, paper, paperShade, rose, shade } from '../../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, put, radians, type Shape, wave } from '../../kit/shapes.ts'
import { kit } from './creature.ts'
import { float, pour } from './moves.ts'
import type { CreaturePose } from './pose.ts'

/**
 * Another type than the `EyeLook` of face.ts, which measures the small eyes in a face.
 */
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

/** How far the lids are apart. */
const lids = { wide: 0.9, open: 0.74, half: 0.4, shut: 0, happy: 0, tight: 0 } as const

function drawIris(pen: Pen, look: EyeLook, { open = 0, glow = 0 }: CreaturePose, radius: number): void {
  const size = Math.round(radius * (0.5 + open * 0.08))
  const isSlit = look.pupil === 'slit'
  put(pen, circle(0, 0, size), glow > 0.5 ? danger : look.iris)
  fill(pen, circle(-size * 0.1, size * 0.3, size * 0.7, size * 0.5), light(look.iris, 0.4))
  // The pupil narrows as `open` grows, while the iris widens. With a radius of 20 the iris goes
  // from 10 to 12 and a round pupil from 5 to 3; neither pupil nor shine falls below one pixel.
  const pupil = Math.max(1, Math.round(size * (isSlit ? 0.24 : 0.46) * (1 - open * 0.4)))
  fill(pen, circle(0, 0, pupil, isSlit ? size * 0.8 : pupil), line)
  const shine = Math.max(1, Math.round(size / 3.5))
  fill(pen, box(-Math.round(size * 0.5), -Math.round(size * 0.55), shine, shine), paper)
}

/** Asleep it is a curve, hurt a corner. */
const shutLid =
  (wide: number, tall: number, isHurt: boolean): Shape =>
  pen => {
    pen.beginPath()
    if (isHurt) {
      pen.moveTo(-wide * 0.6, -tall * 0.2)
      pen.lineTo(wide * 0.5, tall * 0.06)
      // The arc runs through its lowest point, so the closed lid sags; the hurt one is a corner
      // pointing to the front.
      pen.lineTo(-wide * 0.6, tall * 0.32)
    } else pen.arc(0, -tall * 0.2, wide * 0.72, 0.35, Math.PI - 0.35)
  }

/** An eye without a body. It blinks as a whole. */
export const eyeball = kit<EyeLook>({
  room: [0.16, 0.1],
  moves: { stand: float, move: float, attack: pour },
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, open = 0, eyes = 'open' } = pose
    const radius = (Math.min(width, height) / 2) * 0.92
    // Squashed to 0.8, it is 1.1 times as wide, about a middle that stays at its height.
    const [wide, tall] = [radius * (1.5 - squash / 2), radius * squash]
    const middle = height - radius
    const hanging = (from: number, sway: number) =>
      curve(
        from * wide,
        -middle + tall * 0.5,
        from * wide + sway,
        -middle * 0.4,
        from * wide * 1.2 - sway,
        -1,
      )
    if (look.root === 'stalk') draw(pen, hanging(0, wave(phase) * 2), shade(look.lid), radius * 0.5)
    if (look.root === 'nerves')
      for (const [i, from] of [-0.5, 0.04, 0.5].entries()) {
        const nerve = hanging(from, wave(phase + i * 0.3) * radius * 0.24)
        draw(pen, nerve, i === 1 ? rose : shade(rose), Math.max(1.6, radius * 0.13))
      }
    pen.translate(0, -middle)
    pen.rotate(radians(tilt))
    const ball = circle(0, 0, wide, tall)
    fill(pen, ball, look.lid)
    // A gap of 0 stays 0 whatever `open` says, so a closed eye can't be pried apart. The cap
    // leaves a rim of lid: `wide` with `open` 1 would come to 1.0 and is held at 0.94.
    const gap = lids[eyes] && tall * Math.min(0.94, lids[eyes] + open * 0.1)
    const white = circle(radius * 0.06, 0, wide * 0.86, gap)
    if (gap > 0) {
      put(pen, white, paper)
      inside(pen, white, () => {
        fill(pen, box(-wide, -gap, wide * 2, gap * 0.5), paperShade)
        onPixels(pen, radius * (0.2 + 0.1 * wave(phase)), 0, () => drawIris(pen, look, pose, radius))
      })
    } else draw(pen, shutLid(wide, tall, eyes === 'tight'), line, Math.max(1.2, radius * 0.1))
    inside(pen, ball, () =>
      fill(pen, circle(-wide * 0.4, -tall * 0.84, wide * 0.3, tall * 0.1, -0.4), light(look.lid, 0.5)),
    )
    look.extra?.(pen, radius)
  },
})
