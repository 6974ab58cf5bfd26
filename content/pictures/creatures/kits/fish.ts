/*
 * Paints a fish facing right and hands the painter to `kit`, with floating for standing and moving
 * and a bite for attack. The pen first goes to the middle of the body, so tilt and squash work
 * about that point. Tail, back fin and spikes come before the body, which covers their roots;
 * mouth, side fin, `extra` and eye follow on top.
 */
import { onPixels, over, type Pen } from '../../kit/canvas.ts'
import { danger, light, paper, shade, wine } from '../../kit/palette.ts'
import { circle, fill, inside, polygon, put, type Shape, wave } from '../../kit/shapes.ts'
import { kit } from './creature.ts'
import { sideEye } from './face.ts'
import { bite, float } from './moves.ts'

export interface FishLook {
  scales: string
  belly?: string
  fins?: string
  iris?: string
  /** Seen in its mouth. */
  teeth?: boolean
  spikes?: boolean
  /** Over everything; its middle at the origin. */
  extra?(pen: Pen, width: number, height: number): void
}

/** A fish from the side, swimming in place. */
export const fish = kit<FishLook>({
  room: [0.2, 0.34],
  moves: { stand: float, move: float, attack: bite },
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, open = 0, eyes = 'open' } = pose
    // `scales` has to be taken out first, since the colours of fins and belly fall back on it.
    const { scales, fins = shade(scales), belly = light(scales, 0.5) } = look
    const [wide, tall] = [width * (1.5 - squash / 2), height * squash]
    pen.translate(0, -height / 2)
    pen.rotate((tilt * Math.PI) / 180)
    // Tail tips swing by the full beat, the notch between them by 0.4 of it, and the root not at
    // all. The side fin takes the same beat the other way.
    const beat = wave(phase * 2) * height * 0.1
    fill(
      pen,
      polygon(
        [-wide * 0.24, 0],
        [-wide * 0.56, -tall * 0.4 + beat],
        [-wide * 0.46, beat * 0.4],
        [-wide * 0.56, tall * 0.4 + beat],
      ),
      fins,
    )
    fill(pen, polygon(-wide * 0.16, -tall * 0.36, -wide * 0.08, -tall * 0.72, wide * 0.18, -tall * 0.4), fins)
    if (look.spikes)
      for (let i = 0; i < 12; i++) {
        pen.save()
        pen.translate(wide * 0.08, 0)
        pen.rotate((i / 12) * Math.PI * 2)
        // Spikes are as long as the height allows: on a fish more than about 1.6 times as long as
        // high, those at nose and tail stay hidden behind the body.
        fill(pen, polygon(-tall * 0.08, -tall * 0.36, 0, -tall * 0.66, tall * 0.08, -tall * 0.36), danger)
        pen.restore()
      }
    const body: Shape = circle(wide * 0.08, 0, wide * 0.42, tall * 0.46)
    fill(pen, body, scales)
    inside(pen, body, () => {
      fill(pen, circle(wide * 0.16, tall * 0.4, wide * 0.4, tall * 0.3), belly)
      fill(pen, circle(-wide * 0.02, -tall * 0.3, wide * 0.16, tall * 0.05, -0.2), light(scales, 0.6))
    })
    // The nose: the body's middle at 0.08 plus its half length of 0.42. Shut, the mouth is still a
    // slit 0.1 of the height there; at `open` 1 it gapes 0.58.
    const bitten = wide * 0.5
    over(pen, () => {
      fill(
        pen,
        polygon(
          [wide * 0.24, tall * 0.1],
          [bitten, tall * (0.02 - open * 0.24)],
          [bitten, tall * (0.12 + open * 0.24)],
        ),
        wine,
      )
      if (look.teeth)
        for (const x of [0.3, 0.38]) {
          fill(
            pen,
            polygon(
              [wide * x, tall * (0.08 - open * 0.1)],
              [wide * (x + 0.07), tall * (0.08 - open * 0.14)],
              [wide * (x + 0.04), tall * 0.16],
            ),
            paper,
          )
        }
    })
    put(pen, polygon(0, tall * 0.06, -wide * 0.2, tall * 0.2 - beat, -wide * 0.04, tall * 0.26), fins)
    look.extra?.(pen, wide, tall)
    const size = Math.max(2, Math.round(height / 8))
    onPixels(pen, wide * 0.2, -tall * 0.04, () => sideEye(pen, size, eyes, look.iris))
  },
})
