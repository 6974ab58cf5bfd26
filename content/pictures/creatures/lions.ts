/*
 * Defines two lions as cats with a mane behind them; they share the mane's shape and differ in its
 * colours and in their attack.
 */
import { brass, gold, paper } from '../kit/palette.ts'
import { circle, put } from '../kit/shapes.ts'
import { cat, type Paint } from './kits/cat.ts'
import { spit, toss } from './kits/moves.ts'

const mane =
  (...colours: string[]): Paint =>
  (pen, width, height) => {
    // Thirteen tufts, 21 degrees apart, run from the lower left over the top to the lower right
    // and leave a gap below. With two colours both ends get the first.
    for (let i = 0; i < 13; i++) {
      const turn = Math.PI * (0.8 + (i / 12) * 1.4)
      const [x, y] = [Math.cos(turn) * width * 0.5, Math.sin(turn) * height * 0.48]
      put(pen, circle(x, y, width * 0.15, width * 0.17), colours[i % colours.length]!)
    }
  }

/** Throws discuses at whoever comes up the stairs. */
export const discLion = cat({
  name: 'lion_cat',
  body: [72, 92],
  room: [0.5, 0.4],
  fur: '#F2C45A',
  belly: paper,
  behind: mane(brass, '#D98A4E'),
  grumpy: true,
  moves: { attack: toss },
})

export const snowLion = cat({
  name: 'snow_lion',
  body: [116, 100],
  room: [0.5, 0.4],
  fur: '#E6F4FF',
  belly: '#FFFFFF',
  behind: mane('#A9C0E6', '#C9DAF2'),
  eyes: gold,
  grumpy: true,
  moves: { attack: spit },
})
