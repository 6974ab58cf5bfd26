/*
 * A striped, grumpy cat that rams; its two gold horns are painted over the ball, but under the
 * face.
 */
import { gold } from '../kit/palette.ts'
import { polygon, put } from '../kit/shapes.ts'
import { cat, stripes } from './kits/cat.ts'
import { fall, ram, rise } from './kits/moves.ts'

export const hornedCat = cat({
  name: 'horn_cat',
  body: [92, 120],
  fur: '#E4E9F7',
  belly: '#FFFFFF',
  mark: '#A9B9DE',
  marks: stripes,
  grumpy: true,
  // The tips reach 0.62 of the height above the middle, past the ball's top at 0.5.
  extra(pen, width, height) {
    for (const x of [-0.04, 0.18])
      put(
        pen,
        polygon(
          [width * x, -height * 0.4],
          [width * (x + 0.06), -height * 0.62],
          [width * (x + 0.13), -height * 0.4],
        ),
        gold,
      )
  },
  moves: { jumpup: rise, jumpdown: fall, attack: ram },
})
