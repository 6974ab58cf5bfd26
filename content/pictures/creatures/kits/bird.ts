/*
 * Paints birds from the side, out of a look (colours, crest) and a pose. `paint` turns squash into
 * a width and height that body, crest and beak share, then layers from back to front: legs, far
 * wing, beak, crest, body, `extra`, eye, near wing. The order matters, since later layers hide the
 * roots of earlier ones. Any `spread` above zero means flight: the wings beat and the legs trail.
 */
import { onPixels, type Pen } from '../../kit/canvas.ts'
import { gold, light, shade } from '../../kit/palette.ts'
import { at, circle, draw, fill, inside, polygon, radians, type Shape, wave } from '../../kit/shapes.ts'
import { kit, type Size } from './creature.ts'
import { sideEye } from './face.ts'
import { dive, fly } from './moves.ts'
import { wing } from './wing.ts'

export interface BirdLook {
  feathers: string
  belly?: string
  beak?: string
  iris?: string
  /** On its head: a tuft, or a cat's ears. */
  crest?: 'tuft' | 'ears'
  /** Over everything; the body's middle at the origin. */
  extra?(pen: Pen, width: number, height: number): void
}

/** A crescent: tail up behind, head up in front. */
const crescent =
  (wide: number, tall: number): Shape =>
  pen => {
    pen.beginPath()
    // From the tail's tip along the back to the head, then down the breast and along the belly;
    // the last curve ends where the path began, so it closes itself.
    pen.moveTo(-wide * 0.62, -tall * 0.36)
    pen.bezierCurveTo(-wide * 0.3, -tall * 0.1, -wide * 0.1, -tall * 0.26, wide * 0.06, -tall * 0.4)
    pen.bezierCurveTo(wide * 0.16, -tall * 0.62, wide * 0.52, -tall * 0.6, wide * 0.5, -tall * 0.16)
    pen.bezierCurveTo(wide * 0.48, tall * 0.34, wide * 0.14, tall * 0.48, -wide * 0.06, tall * 0.44)
    pen.bezierCurveTo(-wide * 0.36, tall * 0.38, -wide * 0.5, tall * 0.06, -wide * 0.62, -tall * 0.36)
  }

const crests: Record<NonNullable<BirdLook['crest']>, (wide: number, tall: number) => Shape[]> = {
  ears: (wide, tall) =>
    [-0.06, 0.14].map(x =>
      polygon(wide * x, -tall * 0.4, wide * (x + 0.05), -tall * 0.82, wide * (x + 0.17), -tall * 0.44),
    ),
  tuft: (wide, tall) => [
    polygon(wide * 0.1, -tall * 0.4, -wide * 0.08, -tall * 0.74, wide * 0.3, -tall * 0.5),
  ],
}

/** Drawn up behind in flight. */
function drawLegs(
  pen: Pen,
  wide: number,
  from: number,
  ground: number,
  spread: number,
  colour: string,
): void {
  // At `spread` 0 the foot is straight below the hip and gets a toe; at 1 it lies 0.22 of the
  // width further back.
  for (const x of [-0.02, 0.16]) {
    const foot = wide * (x - spread * 0.22)
    const leg: Shape = pen => {
      pen.beginPath()
      pen.moveTo(wide * x, from)
      pen.lineTo(foot, ground)
      if (!spread) pen.lineTo(foot + wide * 0.08, ground)
    }
    draw(pen, leg, colour, Math.max(1.4, wide * 0.045))
  }
}

/** It opens at its hinge. */
function drawBeak(pen: Pen, x: number, y: number, [long, thick]: Size, open: number, colour: string): void {
  // The lower half comes first, shaded; at `open` 1 the halves turn 24 degrees each way, 48 apart.
  for (const side of [1, -1])
    at(pen, x, y, side * open * 24, () =>
      fill(
        pen,
        polygon(-2, side * thick, long, side * 0.6, -2, -side * 0.6),
        side > 0 ? shade(colour) : colour,
      ),
    )
}

export const bird = kit<BirdLook>({
  room: [0.4, 0.5],
  moves: { move: fly, attack: dive },
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, spread = 0, open = 0, eyes = 'open' } = pose
    const { feathers, beak = gold, belly = light(feathers, 0.3), crest } = look
    // Squash trades height for width: at 0.9, a body of 60 by 56 becomes 43.3 tall and 63.6 wide.
    const tall = height * squash * 0.86
    const wide = width * (1.6 - squash * 0.6)
    const leg = height * 0.16
    // Folded wings rest at -14; in flight the beat swings about 20, more widely as `spread` grows.
    const beat = spread ? 20 + wave(phase) * 62 * spread : -14
    const long = width * (spread ? 0.74 : 0.56)
    pen.translate(0, -tall * 0.45 - leg)
    // Drawn before the pen turns, so a tilted body leaves the legs where they are.
    drawLegs(pen, wide, tall * 0.3, tall * 0.45 + leg - 0.8, spread, shade(beak))
    pen.rotate(radians(tilt))
    if (spread) at(pen, wide * 0.14, -tall * 0.12, 0, () => wing(pen, long, beat + 14, shade(feathers)))
    drawBeak(pen, wide * 0.42, -tall * 0.16, [width * 0.26, tall * 0.11], open, beak)
    if (crest) for (const feather of crests[crest](wide, tall)) fill(pen, feather, feathers)
    const body = crescent(wide, tall)
    fill(pen, body, feathers)
    inside(pen, body, () => {
      fill(pen, circle(wide * 0.3, tall * 0.3, wide * 0.3, tall * 0.36), belly)
      fill(pen, circle(-wide * 0.1, tall * 0.56, wide * 0.5, tall * 0.2), shade(feathers))
    })
    look.extra?.(pen, wide, tall)
    // A whole number, and never below 2: a width of 60 gives 5.
    const size = Math.max(2, Math.round(width / 11))
    onPixels(pen, wide * 0.28 - size / 2, -tall * 0.18, () => sideEye(pen, size, eyes, look.iris))
    const shoulder = spread ? [0.04, -0.06] : [0.1, -0.02]
    at(pen, wide * shoulder[0]!, tall * shoulder[1]!, 0, () => wing(pen, long, beat, light(feathers, 0.12)))
  },
})
