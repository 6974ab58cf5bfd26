/*
 * Adds rows of one to five gold stars to the curtain pictures.
 */
import { gold } from '../kit/palette.ts'
import type { Shots } from '../shots/shot.ts'
import { star } from '../ui/shapes.ts'
import { curtainThings } from './curtains.ts'
import { standing } from './kit.ts'

/** How well the heroine did against a boss. */
const stars = (count: number) =>
  standing([180, 40], pen => {
    // Centred on x 0: three stars stand at -16, 0 and 16.
    for (let i = 0; i < count; i++) star(pen, (i - (count - 1) / 2) * 16, -9, 7, gold)
  })

export const hallThings: Shots = {
  ...curtainThings,
  ...Object.fromEntries([1, 2, 3, 4, 5].map(count => [`rematch_stars${count}`, stars(count)])),
}
