import type { Sketch } from './drawMap.ts'
import { closedSides, scatter, strip, terrain, things } from './layers.ts'

const letters = String.raw

const length = 114
/** Columns of the hurdles: the farther, the closer together. */
export const hurdles = [14, 24, 33, 41, 49, 56, 63, 69, 75, 81, 86, 91, 96, 101]
const row = Array.from({ length }, (_, x) => (hurdles.includes(x) ? 'h' : ' ')).join('')

/** The race, once along the fair. */
export const sketch: Sketch = {
  width: length,
  height: 9,
  tileSets: ['fair', 'purrow'],
  seed: 300,
  foot: 6,
  terrain: letters`
${'#'.repeat(length)}
${'#'.repeat(length)}
`,
  layers: [
    strip('sky', 'dusk', 8, { offset: [-48, -20], is: { parallaxX: 1, parallaxY: 1 } }),
    strip('the fair', 'tents', 6, { offset: [-48, 0], is: { parallaxX: 0.5 } }),
    things('start and finish', { b: 'banner' }, `  b${' '.repeat(104)}b`),
    things(
      'stalls',
      { t: 'tent', s: 'purrow:stall' },
      `         s          t           s             t          s            t              t       s`,
      {
        is: { darker: 2 },
      },
    ),
    things('hurdles', { h: 'hurdle' }, row, { is: { collision: true } }),
    terrain('earth', 'ground', { is: { collision: true, footstep: 3 } }),
    scatter('grass', { of: { tufts: 5, flowers: 2, pebbles: 1 }, share: 0.6 }),
    closedSides(9, { top: -4 }),
  ],
}
