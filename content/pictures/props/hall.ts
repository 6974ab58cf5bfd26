import { gold, light, rose, shade, wine } from '../kit/palette.ts'
import { box, circle, curve, draw, fill, inside, polygon, put } from '../kit/shapes.ts'
import type { Shots } from '../shots/shot.ts'
import { star } from '../ui/shapes.ts'
import { standing } from './kit.ts'

/** Drawn across a stage whose boss hasn't been met yet. */
const curtain = standing([166, 292], pen => {
  const cloth = polygon(-38, 0, -38, -110, -20, -138, 20, -138, 38, -110, 38, 0)
  put(pen, cloth, wine)
  inside(pen, cloth, () => {
    for (let x = -36; x < 40; x += 12) {
      fill(pen, curve(x, -140, x + 4, -60, x, 0), shade(wine))
      fill(pen, box(x, -140, 4, 140), shade(wine))
      fill(pen, box(x + 6, -140, 2, 140), light(wine, 0.12))
    }
    fill(pen, box(-40, -9, 80, 3), gold)
  })
  draw(pen, curve(0, -134, -2, -60, 0, 0), shade(wine, 2), 2)
  for (const side of [-1, 1]) put(pen, circle(side * 5, -66, 3, 4), rose)
})

/** How well the heroine did against a boss. */
const stars = (count: number) =>
  standing([180, 40], pen => {
    for (let i = 0; i < count; i++) star(pen, (i - (count - 1) / 2) * 16, -9, 7, gold)
  })

export const hallThings: Shots = {
  rematch_curtain: curtain,
  ...Object.fromEntries([1, 2, 3, 4, 5].map(count => [`rematch_stars${count}`, stars(count)])),
}
