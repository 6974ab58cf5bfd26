/*
 * Draws one mushroom standing on a given ground line: a pale stalk, a cap over its top, and shade
 * and spots clipped to the cap.
 */
import type { Pen } from '../kit/canvas.ts'
import { paper, shade } from '../kit/palette.ts'
import { circle, inside, polygon, put, type Shape } from '../kit/shapes.ts'

/** As they grow in the wood, and down in the well. */
export function mushroom(
  pen: Pen,
  x: number,
  ground: number,
  tall: number,
  wide: number,
  colour: string,
): void {
  const top = ground - tall
  put(
    pen,
    polygon(x - wide * 0.2, top, x + wide * 0.2, top, x + wide * 0.3, ground, x - wide * 0.3, ground),
    paper,
  )
  // Here wide is half the width of the cap, and the dome rises nearly that far above top: tall 30
  // and wide 20 reach about 49 above the ground.
  const cap: Shape = p => {
    p.beginPath()
    p.moveTo(x - wide, top + 3)
    p.bezierCurveTo(x - wide, top - wide * 1.3, x + wide, top - wide * 1.3, x + wide, top + 3)
    p.quadraticCurveTo(x, top + wide * 0.4, x - wide, top + 3)
  }
  put(pen, cap, colour)
  inside(pen, cap, () => {
    pen.fillStyle = shade(colour)
    pen.fillRect(x + wide * 0.45, top - wide * 1.3, wide, wide * 2)
    for (const [dx, dy, size] of [
      [-0.45, -0.2, 0.17],
      [0.1, -0.6, 0.2],
      [0.5, -0.15, 0.14],
    ] as const)
      put(pen, circle(x + dx * wide, top + dy * wide, size * wide), paper, false)
  })
}
