/*
 * Describes a white cat to the shared cat builder and dresses it in a scarf and two gold buttons,
 * with the shared spit as its attack.
 */
import { gold, wine } from '../kit/palette.ts'
import { box, circle, fill, put } from '../kit/shapes.ts'
import { cat } from './kits/cat.ts'
import { spit } from './kits/moves.ts'

/** A snowman with a cat's ears. */
export const snowman = cat({
  name: 'snow_cat',
  body: [80, 110],
  fur: '#F7FBFF',
  belly: '#FFFFFF',
  mark: '#A9C0E6',
  extra(pen, width, height) {
    put(pen, box(-width * 0.44, height * 0.2, width * 0.88, height * 0.07, 2), wine)
    // The hanging end starts within the band's height, so no gap shows.
    put(pen, box(width * 0.2, height * 0.22, width * 0.1, height * 0.18, 1), wine)
    for (const y of [0.32, 0.42]) fill(pen, circle(width * 0.02, height * y, 1.6), gold)
  },
  moves: { attack: spit },
})
