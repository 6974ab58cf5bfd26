import type { Sketch } from './drawMap.ts'
import { shapes, strip, terrain } from './layers.ts'

const letters = String.raw

/** The square below the town wall. That comes in from the right, and leaves by the floor. */
export const sketch: Sketch = {
  width: 20,
  height: 13,
  tileSets: ['oldTown'],
  seed: 17,
  foot: 11,
  terrain: letters`
####################
`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1 } }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 2 } }),
    shapes('walls', [
      [0, 0, 0.25, 12],
      [19.75, 0, 0.25, 12],
    ]),
  ],
}
