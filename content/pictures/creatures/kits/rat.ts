/*
 * Paints a rat from a look, which gives its colours and extras, and a pose, which gives the frame.
 * The feet go down first, on the ground; then the origin moves to the middle of the body, and
 * tail, far ear, jaw, body, mouth, near ear, nose and eye follow as layers. The look's own hooks
 * run between those layers and inherit the transform of that moment, so moving a call changes the
 * place and the angle of what it draws.
 */
import { onPixels, over, type Pen } from '../../kit/canvas.ts'
import { light, mix, paper, rose, shade, wine } from '../../kit/palette.ts'
import { box, circle, fill, inside, polygon, put, radians, type Shape, wave } from '../../kit/shapes.ts'
import { kit } from './creature.ts'
import { eye } from './face.ts'
import { bite, walk } from './moves.ts'

export interface RatLook {
  fur: string
  belly?: string
  iris?: string
  /** Round unless said. */
  ears?: 'small' | 'long'
  /** A stump is all that some have. */
  tail?: false
  /** Held in its forepaw, upright: the paw at the origin. */
  held?(pen: Pen, size: number): void
  /** What it hangs from when its pose has it spread something; its middle at the origin. */
  hangsFrom?(pen: Pen, size: number): void
  /** Over everything; the body's middle at the origin. */
  extra?(pen: Pen, width: number, height: number): void
}

/** A drop that lies down, its tip the nose. */
const drop =
  (wide: number, tall: number): Shape =>
  pen => {
    pen.beginPath()
    // Starts and ends at the nose: over the back, round the rump, then along the belly to the same
    // point, so the outline closes by itself.
    pen.moveTo(wide * 0.66, tall * 0.06)
    pen.bezierCurveTo(wide * 0.42, -tall * 0.46, wide * 0.1, -tall * 0.52, -wide * 0.14, -tall * 0.5)
    pen.bezierCurveTo(-wide * 0.66, -tall * 0.46, -wide * 0.7, tall * 0.5, -wide * 0.16, tall * 0.5)
    pen.bezierCurveTo(wide * 0.2, tall * 0.52, wide * 0.5, tall * 0.42, wide * 0.66, tall * 0.06)
  }

/** Sways with the steps. */
function drawTail(pen: Pen, wide: number, tall: number, phase: number, colour: string, thick: number): void {
  pen.strokeStyle = colour
  pen.lineWidth = thick
  pen.beginPath()
  pen.moveTo(-wide * 0.44, tall * 0.3)
  // The root stays put while the bend and the tip sway. The tip's height reads the wave 0.2 of a
  // round further on, which keeps the tail from swinging as one stiff piece.
  pen.bezierCurveTo(
    -wide * 0.8,
    tall * (0.5 + wave(phase) * 0.08),
    -wide * 0.98,
    tall * 0.1,
    -wide * (0.86 + wave(phase) * 0.06),
    -tall * (0.24 - wave(phase + 0.2) * 0.1),
  )
  pen.stroke()
}

export const rat = kit<RatLook>({
  room: [0.62, 0.24],
  moves: { move: walk, attack: bite },
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, stride = 0, open = 0, spread = 0, eyes = 'open' } = pose
    const { fur } = look
    const skin = mix(rose, fur, 0.25)
    const tall = height * squash * 0.86
    // Lost height comes back as width: a squash of 0.8 widens the body by 1.12, before the fixed
    // 1.1.
    const wide = width * (1 + (1 - squash) * 0.6) * 1.1
    const paw = Math.max(2, height * 0.09)
    // Drawn before the body's shift and lean, so the feet stay on the ground. Half a round lies
    // between the two; a stride of 0 keeps both still.
    for (const [x, late] of [
      [-0.26, 0],
      [0.24, 0.5],
    ] as const)
      fill(
        pen,
        circle(wide * x + wave(phase + late) * stride * width * 0.14, -paw * 0.7, paw * 1.5, paw * 0.8),
        skin,
      )
    pen.save()
    pen.translate(0, -tall / 2 - paw * 0.8)
    if (look.tail === false) fill(pen, circle(-wide * 0.5, tall * 0.2, height * 0.1), skin)
    else drawTail(pen, wide, tall, phase, skin, Math.max(1.8, height * 0.08))
    if (spread > 0) look.hangsFrom?.(pen, height)
    // At a tilt of 0 the nose points up by 10 degrees. Tail and hangsFrom come before this turn
    // and don't lean along.
    pen.rotate(radians(tilt - 10))
    const ear = Math.max(look.ears === 'small' ? 2 : 3.4, height * (look.ears === 'small' ? 0.11 : 0.19))
    // A long ear is 2.4 times as high, and `upright` raises its middle by the other 1.4, so its
    // foot stays where that of a round ear would be.
    const high = look.ears === 'long' ? 2.4 : 1
    const flat = eyes === 'tight' ? ear * 0.5 : 0
    const upright = (x: number, y: number, size: number) =>
      circle(
        x - flat,
        y + flat - size * (high - 1),
        size * (high > 1 ? 0.6 : 1),
        size * high,
        high > 1 ? -0.3 : 0,
      )
    fill(pen, upright(wide * 0.02, -tall * 0.52, ear), shade(fur))
    // the lower jaw hangs
    if (open > 0.15)
      fill(
        pen,
        polygon(
          [wide * 0.2, tall * 0.1],
          [wide * 0.56, tall * 0.1],
          [wide * 0.5, tall * (0.24 + open * 0.28)],
          [wide * 0.2, tall * 0.46],
        ),
        fur,
      )
    const body = drop(wide, tall)
    fill(pen, body, fur)
    inside(pen, body, () => {
      fill(pen, circle(0, tall * 0.56, wide * 0.5, tall * 0.26), look.belly ?? shade(fur))
      fill(pen, circle(-wide * 0.22, -tall * 0.34, wide * 0.16, tall * 0.07, -0.3), light(fur, 0.4))
    })
    if (open > 0.15)
      over(pen, () => {
        fill(
          pen,
          polygon(wide * 0.26, tall * 0.2, wide * 0.64, tall * 0.1, wide * 0.52, tall * (0.2 + open * 0.2)),
          wine,
        )
        fill(pen, box(wide * 0.5, tall * 0.12, 2, 3), paper)
      })
    put(pen, upright(wide * 0.16, -tall * 0.42, ear), fur)
    fill(pen, upright(wide * 0.16, -tall * 0.42, ear * 0.55), skin)
    fill(pen, circle(wide * 0.64, tall * 0.04, Math.max(1.6, height * 0.06)), rose)
    look.extra?.(pen, wide, tall)
    const size = Math.max(2, Math.round(height / 11))
    onPixels(pen, wide * 0.36, tall * 0.04, () =>
      eye(pen, 0, 0, 1, { width: size, height: size * 2, iris: look.iris }, eyes),
    )
    // Comes last because its shift and turn hold until the restore. With the body's own lean the
    // angle is 62 + 5 * tilt degrees: -18 at a tilt of -16, and 142 at 16, which makes a full
    // swing out of a small lean.
    if (look.held) {
      pen.translate(wide * 0.3, tall * 0.3)
      pen.rotate(radians(72 + tilt * 4))
      look.held(pen, height)
    }
    pen.restore()
  },
})
