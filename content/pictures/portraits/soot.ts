/*
 * Dresses the shared `cat` figure in dark fur and a gold bow tie, its wings mirrored about x =
 * 222.
 */
import { gold } from '../kit/palette.ts'
import { cat } from './cat.ts'
import { blob, oval, part, stroke } from './parts.ts'

/** The black cat with a bow tie. */
export const sootPortrait = cat({
  fur: '#4A4058',
  belly: '#6C6080',
  mark: '#33294A',
  iris: '#B9E06A',
  dress(pen) {
    for (const side of [-1, 1])
      part(
        pen,
        blob(222, 366, 222 + side * 66, 334, 222 + side * 74, 366, 222 + side * 66, 400),
        gold,
        dark => stroke(pen, dark, 5, 222 + side * 18, 366, 222 + side * 50, 366),
      )
    // Comes last, to cover the point where both wings meet.
    part(pen, oval(222, 366, 15, 17), gold)
  },
})
