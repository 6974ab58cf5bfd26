/*
 * Paints a round cat, seen nearly from the front, and hands that painter to `kit`, which makes the
 * sheets. It adds no moves of its own, so a figure has standing, staggering and sleeping besides
 * those it brings itself. The layers go from back to front: hind paws, tail, body with its
 * markings, seams or keys, face, flower, arms, front paws; this order hides where tail and hind
 * paws join the body. Heights are negative, since y grows downwards from the ground under her
 * middle.
 */
import { over, type Pen } from '../../kit/canvas.ts'
import { blush, danger, gold, leaf, light, line, mix, moss, rose, shade, wine } from '../../kit/palette.ts'
import {
  at,
  circle,
  curve,
  draw,
  fill,
  inside,
  polygon,
  put,
  radians,
  type Shape,
  wave,
} from '../../kit/shapes.ts'
import { kit, type Size } from './creature.ts'
import { frontFace } from './face.ts'
import type { CreaturePose } from './pose.ts'

export interface CushionLook {
  fur: string
  belly: string
  mark: string
  /** Somebody has sewn her: no fur, but seams and buttons. */
  sewn?: boolean
}

/** A cushion: its upper corners are ears. */
const cushion =
  (wide: number, tall: number): Shape =>
  pen => {
    // `x` is half the width. The ears rise above `tall`: at 40 wide and 30 tall their tips lie at
    // 15.6 to either side and 32.4 up. The left half repeats the right one backwards with its sign
    // turned, so a change to one half has to be made in the other too.
    const [x, y] = [wide / 2, tall]
    pen.beginPath()
    pen.moveTo(0, 0)
    pen.bezierCurveTo(x * 0.7, 0, x * 0.98, -y * 0.01, x * 1.02, -y * 0.13)
    pen.bezierCurveTo(x * 1.2, -y * 0.4, x * 1.04, -y * 0.62, x * 0.93, -y * 0.8)
    pen.bezierCurveTo(x * 0.9, -y * 0.94, x * 0.88, -y * 1.06, x * 0.78, -y * 1.08)
    pen.bezierCurveTo(x * 0.62, -y * 1.04, x * 0.5, -y * 0.95, x * 0.36, -y * 0.9)
    pen.quadraticCurveTo(0, -y * 0.85, -x * 0.36, -y * 0.9)
    pen.bezierCurveTo(-x * 0.5, -y * 0.95, -x * 0.62, -y * 1.04, -x * 0.78, -y * 1.08)
    pen.bezierCurveTo(-x * 0.88, -y * 1.06, -x * 0.9, -y * 0.94, -x * 0.93, -y * 0.8)
    pen.bezierCurveTo(-x * 1.04, -y * 0.62, -x * 1.2, -y * 0.4, -x * 1.02, -y * 0.13)
    pen.bezierCurveTo(-x * 0.98, -y * 0.01, -x * 0.7, 0, 0, 0)
    pen.closePath()
  }

/** Two rings of petals, the inner one smaller and paler. */
function blossom(pen: Pen, x: number, y: number, size: number): void {
  fill(pen, circle(x - size * 0.9, y + size * 0.8, size * 0.66, size * 0.3, 0.6), leaf)
  fill(pen, circle(x + size * 0.9, y + size * 0.9, size * 0.6, size * 0.28, -0.5), moss)
  for (const [count, far, petal, colours] of [
    [11, 0.78, 0.36, ['#E2752B', '#F08A2E']],
    [8, 0.42, 0.3, [gold, '#FFD166']],
  ] as const)
    for (let i = 0; i < count; i++) {
      // Eleven petals stand about 33 degrees apart, eight stand 45. The small ring comes second
      // and covers the inner ends of the large one.
      const turn = (i / count) * Math.PI * 2
      const place = [x + Math.cos(turn) * size * far, y + Math.sin(turn) * size * far] as const
      fill(pen, circle(...place, size * petal), colours[i % 2]!)
    }
  fill(pen, circle(x, y, size * 0.3), '#B9602A')
}

/** The keys of all her rooms. */
function keys(pen: Pen, wide: number, tall: number): void {
  // Belt and height follow the body, but ring and keys are measured in fixed pixels and stay as
  // large on a small cat. The ring is painted after the keys, so that it covers their upper ends.
  const y = -tall * 0.37
  draw(pen, curve(-wide * 0.4, y - 4, 0, y + tall * 0.1, wide * 0.4, y - 4), wine, 4)
  at(pen, 1, y + tall * 0.06, 0, () => {
    for (const turn of [24, -20])
      at(pen, 0, 2, turn, () => {
        draw(pen, curve(0, 3, 0, 7, 0, 12), gold, 2)
        draw(pen, curve(0, 11, 2, 11, 3, 11), gold, 2)
      })
    put(pen, circle(0, 1, 3.4), gold)
    fill(pen, circle(0, 1, 1.4), wine)
  })
}

function seams(pen: Pen, wide: number, tall: number, thread: string): void {
  // Dashes and shift would otherwise stay on the pen and spoil whatever is drawn next.
  pen.save()
  pen.translate(0, -tall * 0.05)
  pen.setLineDash([3, 3])
  draw(pen, cushion(wide * 0.86, tall * 0.87), thread, 1.4)
  pen.restore()
}

/** From her shoulder; up beside her head when `spread` is 1, else on her belly. Her claws come out with `glow`. */
function arm(
  pen: Pen,
  side: 1 | -1,
  [wide, tall]: Size,
  { spread = 0, glow = 0 }: CreaturePose,
  look: CushionLook,
): void {
  const from = [side * wide * 0.4, -tall * 0.4] as const
  // At `spread` 0 the paw rests 0.27 of the width from the middle and 0.25 of the height up; at 1
  // it is 0.57 out and 1.1 up, just above the ear tips. The elbow moves along, so that the arm
  // keeps its bend.
  const to = [side * wide * (0.27 + spread * 0.3), -tall * (0.25 + spread * 0.85)] as const
  const bend = [side * wide * (0.44 + spread * 0.19), -tall * (0.26 + spread * 0.34)] as const
  const reach = curve(...from, ...bend, ...to)
  const thick = wide * 0.17
  over(pen, () => draw(pen, reach, line, thick + 2))
  draw(pen, reach, look.fur, thick)
  // Any `glow` above 0 brings out the claws at full length. They come before the paw, which covers
  // their roots.
  if (glow)
    for (const x of [-0.5, 0, 0.5])
      put(
        pen,
        polygon(
          [to[0] + (x - 0.2) * thick, to[1]],
          [to[0] + x * thick * 1.5, to[1] - thick * 1.3],
          [to[0] + (x + 0.2) * thick, to[1]],
        ),
        danger,
      )
  put(pen, circle(...to, thick * 0.62), look.belly)
}

function tail(pen: Pen, [wide, tall]: Size, phase: number, look: CushionLook): void {
  const sway = wave(phase) * wide * 0.06
  const [x, y] = [-wide * 0.42, -tall * 0.12]
  const curl = curve(x, y, x - wide * 0.44, y + tall * 0.02, x - wide * 0.24 + sway, y - tall * 0.4)
  draw(pen, curl, look.fur, wide * 0.15)
  // The same end point as that of the curl above; both must move together, or the tip comes off
  // the tail.
  fill(pen, circle(x - wide * 0.24 + sway, y - tall * 0.4, wide * 0.085), look.mark)
}

/** A cat as a cushion would be one: round, heavy, and with ears for corners. Its arms go up by `spread`. */
export const cushionCat = kit<CushionLook>({
  room: [1, 0.62],
  moves: {},
  paint(pen, look, pose, [width, height]) {
    const { squash = 1, tilt = 0, phase = 0, stride = 0, open = 0, eyes = 'half' } = pose
    const tall = height * squash
    // Pressed flat she grows wider: a `squash` of 0.8 makes her 1.12 times as wide. Paws and eyes
    // are measured by `width` and keep their size.
    const wide = width * (1 + (1 - squash) * 0.6)
    const dark = shade(look.fur)
    const paw = width * 0.13
    const step = wave(phase + 0.25) * stride * width * 0.1
    // she rocks on her corners
    const corner = Math.sign(tilt) * wide * 0.44
    // Turns her about the corner she leans on, so that the other one lifts and neither sinks into
    // the ground. Without tilt the shift is 0.
    pen.translate(corner, 0)
    pen.rotate(radians(tilt))
    pen.translate(-corner, 0)
    for (const x of [wide * 0.3 - step, -wide * 0.26 + step])
      fill(pen, circle(x, -paw * 0.62, paw * 1.2, paw * 0.75), dark)
    tail(pen, [wide, tall], phase, look)
    pen.translate(0, -paw * 0.3)
    const body = cushion(wide, tall)
    put(pen, body, look.fur)
    inside(pen, body, () => {
      // Its middle lies below the body, so only the upper part shows, as a shadow along the
      // bottom.
      fill(pen, circle(-wide * 0.06, tall * 0.1, wide * 0.62, tall * 0.24), dark)
      fill(pen, circle(wide * 0.02, -tall * 0.08, wide * 0.33, tall * 0.3), look.belly)
      for (const x of [-wide, wide])
        fill(pen, polygon(x * 0.4, -tall * 1.01, x * 0.27, -tall * 0.9, x * 0.43, -tall * 0.84), blush)
      for (const [x, long] of [
        [-0.12, 0.15],
        [0, 0.2],
        [0.12, 0.15],
      ] as const)
        fill(pen, circle(wide * (x + 0.02), -tall * 0.86, wide * 0.035, tall * long * 0.8), look.mark)
      for (const side of [-1, 1])
        for (const y of [-0.3, -0.44, -0.58])
          fill(pen, circle(side * wide * 0.55, tall * y, wide * 0.13, tall * 0.028, side * 0.15), look.mark)
      fill(pen, circle(-wide * 0.26, -tall * 0.8, wide * 0.12, tall * 0.035, -0.3), light(look.fur, 0.45))
    })
    if (look.sewn) seams(pen, wide, tall, look.belly)
    else keys(pen, wide, tall)
    // Whole pixels keep the face sharp: a width of 64 gives eyes 6 wide and 8 high, 6 from the
    // middle.
    const size = Math.max(3, Math.round(width / 11))
    frontFace(pen, wide * 0.05, -tall * 0.55, {
      width: size,
      height: Math.round(size * 1.3),
      gap: Math.round(width * 0.1),
      iris: look.sewn ? undefined : leaf,
      eyes,
      open,
      mouth: 'cat',
      nose: wine,
      jaw: Math.round(width * 0.2),
      blush: mix(rose, look.fur, 0.25),
    })
    blossom(pen, -wide * 0.24, -tall * 0.87, width * 0.14)
    arm(pen, -1, [wide, tall], pose, look)
    arm(pen, 1, [wide, tall], pose, look)
    for (const x of [wide * 0.2 + step, -wide * 0.34 - step]) {
      over(pen, () => fill(pen, circle(x, -paw * 0.3, paw * 1.3 + 1, paw * 0.8 + 1), line))
      fill(pen, circle(x, -paw * 0.3, paw * 1.3, paw * 0.8), look.belly)
    }
  },
})
