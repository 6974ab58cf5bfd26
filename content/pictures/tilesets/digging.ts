/*
 * Paints things that lie in the earth: a dug den, a candle and a brick vault, and a wrapper that
 * tints a finished picture with the region's dark earth. `den` and `vault` work alike: they fill a
 * larger outline for the edge, fill the hole over it, and then run the caller's painter inside the
 * hole. That order is what leaves an edge around the room.
 */
import { crisp, dice, over, type Pen } from '../kit/canvas.ts'
import { fade, gold, light, mix, paper, shade } from '../kit/palette.ts'
import { box, circle, fill, inside, polygon, put, type Shape } from '../kit/shapes.ts'
import { sizeOf } from './brush.ts'
import type { StampPainter } from './draw.ts'

/** Nearer to the earth than whatever one can walk on or take. */
export const buried =
  (paint: (pen: Pen, w: number, h: number) => void): StampPainter =>
  (stamp, { dark: earth }) => {
    const [w, h] = sizeOf(stamp)
    return crisp(
      w,
      h,
      pen => {
        paint(pen, w, h)
        // The tint comes last, so it dulls what `paint` has drawn.
        over(pen, () => fill(pen, box(0, 0, w, h), fade(earth, 0.26)))
      },
      { outline: false },
    )
  }

/** A hole that somebody has dug: no two sides alike. */
const burrow =
  (x: number, y: number, wide: number, tall: number, seed: number, grow = 0): Shape =>
  pen => {
    // New dice on each tracing: the same seed gives the same corners. `den` relies on this when it
    // traces the hole three times, so that edge, hole and cut fit together.
    const chance = dice(seed)
    const corners = 14
    const points = Array.from({ length: corners }, (_, i) => {
      const turn = (i / corners) * Math.PI * 2
      const far = 0.94 + chance() * 0.1
      // nearly a box, so that there is room in it
      const [dx, dy] = [Math.cos(turn), Math.sin(turn)].map(part => Math.sign(part) * Math.abs(part) ** 0.6)
      return [x + dx! * (wide / 2 + grow) * far, y + dy! * (tall / 2 + grow) * far] as const
    })
    pen.beginPath()
    const [last, first] = [points.at(-1)!, points[0]!]
    // The path starts halfway between two corners and uses the corners as control points, so the
    // curve is smooth where it closes too.
    pen.moveTo((last[0] + first[0]) / 2, (last[1] + first[1]) / 2)
    points.forEach(([px, py], i) => {
      const next = points[(i + 1) % corners]!
      pen.quadraticCurveTo(px, py, (px + next[0]) / 2, (py + next[1]) / 2)
    })
    pen.closePath()
  }

/** `floor`: where who lives there stands. */
export function den(
  pen: Pen,
  earth: string,
  [x, y, wide, tall]: readonly [number, number, number, number],
  seed: number,
  floor: number,
  paint: () => void,
): void {
  // Two steps darker than the earth for the hole; the edge, 4 wider all round, is one step darker.
  const dark = shade(earth, 2)
  fill(pen, burrow(x, y, wide, tall, seed, 4), shade(earth))
  fill(pen, burrow(x, y, wide, tall, seed), dark)
  inside(pen, burrow(x, y, wide, tall, seed), () => {
    fill(pen, circle(x, y - tall * 0.1, wide * 0.42, tall * 0.36), mix(dark, earth, 0.3))
    fill(pen, box(x - wide, floor, wide * 2, tall), shade(earth))
    fill(pen, box(x - wide, floor, wide * 2, 1.4), mix(earth, dark, 0.2))
    paint()
  })
}

export function candle(pen: Pen, x: number, y: number): void {
  // `y` is the foot of the candle. The faint glow goes first, behind wax and flame.
  fill(pen, circle(x, y - 11, 13, 12), fade(gold, 0.22))
  put(pen, box(x - 1.5, y - 7, 3, 7), paper)
  fill(pen, polygon(x - 2, y - 8, x, y - 13, x + 2, y - 8), gold)
}

const brick = '#9A6254'

/** A vault of bricks. */
export function vault(
  pen: Pen,
  earth: string,
  w: number,
  h: number,
  top: number,
  paint: (floor: number) => void,
): void {
  const dark = shade(earth, 2)
  const room =
    (grow: number): Shape =>
    pen => {
      pen.beginPath()
      pen.moveTo(10 - grow, h - 5 + grow)
      pen.lineTo(10 - grow, top + 22)
      // Both outlines spring from `top + 22`. The crown of the room is at `top + 4`, that of the
      // larger outline at about `top - 1`.
      pen.bezierCurveTo(20 - grow, top - 2 - grow, w - 20 + grow, top - 2 - grow, w - 10 + grow, top + 22)
      pen.lineTo(w - 10 + grow, h - 5 + grow)
      pen.closePath()
    }
  fill(pen, room(7), shade(brick, 2))
  inside(pen, room(7), () => {
    // Stretches the step so that a whole number of bricks fits: for `w` 120 it is 100 / 11, about
    // 9.1.
    const across = (w - 20) / Math.round((w - 20) / 9)
    // These bricks run the full height; the dark room filled afterwards covers them except in the
    // ring.
    for (let i = 0, x = 11; x < w - 12; x = 11 + across * ++i)
      fill(pen, box(x, 0, across - 2, h, 1), i % 4 ? brick : light(brick, 0.12))
    for (let y = h - 5, i = 0; y > top + 16; y -= 8, i++)
      for (const x of [3, w - 10]) fill(pen, box(x, y - 6, 7, 6, 1), i % 3 ? brick : light(brick, 0.12))
  })
  fill(pen, room(0), dark)
  inside(pen, room(0), () => {
    // Seeded by the width, so vaults of equal width and height have the same bricks in their back
    // wall.
    const chance = dice(w)
    for (let row = 0; row * 9 < h; row++)
      for (let x = (row % 2) * 8; x < w; x += 16)
        if (chance() < 0.3) fill(pen, box(x, row * 9, 14, 7, 1), mix(dark, earth, 0.2 + chance() * 0.2))
    // The floor starts at `h - 12` and the room ends at `h - 5`, so 7 pixels of it show. `paint`
    // gets that upper edge to stand things on.
    fill(pen, box(0, h - 12, w, 12), shade(earth))
    paint(h - 12)
  })
}
