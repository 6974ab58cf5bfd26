import type { Sketch } from './drawMap.ts'
import { shapes, strip, terrain } from './layers.ts'

const letters = String.raw

/** Thunder Baths: a bath-house in the clouds. */
export const sketch: Sketch = {
  width: 20,
  height: 9,
  tileSets: ['wood'],
  seed: 15,
  foot: 7,
  terrain: letters`
####################
`,
  layers: [
    strip('wall', 'sky', 7, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1 } }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 2 } }),
    shapes('walls', [
      [0, 0, 0.25, 8],
      [19.75, 0, 0.25, 8],
    ]),
  ],
}
