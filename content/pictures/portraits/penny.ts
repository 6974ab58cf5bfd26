/*
 * Dresses the shared `cat` figure: two wine panels that stay open, one done-up button and a gold
 * bow, painted from the bottom up so that the bow lies over the panels.
 */
import { brass, gold, leaf, line, shade, wine } from '../kit/palette.ts'
import { cat } from './cat.ts'
import { blob, fillShape, oval, part, stroke } from './parts.ts'

/** Penny, in a waistcoat that is too small for her. */
export const pennyPortrait = cat({
  fur: '#9A98AE',
  belly: '#D9D6E2',
  iris: leaf,
  dress(pen) {
    for (const side of [-1, 1]) {
      // Mirrors a distance about x = 222: far 66 gives 156 on one side and 288 on the other.
      const x = (far: number) => 222 + side * far
      part(
        pen,
        blob(x(66), 326, x(112), 350, x(126), 420, x(118), 474, x(26), 490, x(14), 440, x(36), 390),
        wine,
      )
      part(pen, blob(x(60), 330, x(86), 352, x(62), 404, x(18), 436, x(36), 384), shade(wine))
    }
    // the only button that is done up
    stroke(pen, line, 14, 206, 440, 238, 440)
    part(pen, oval(222, 440, 14), gold, (_, bright) => fillShape(pen, oval(217, 435, 5), bright))
    part(pen, blob(222, 360, 180, 336, 172, 384, 222, 368, 272, 384, 264, 336), gold)
    part(pen, oval(222, 362, 10), brass)
  },
})
