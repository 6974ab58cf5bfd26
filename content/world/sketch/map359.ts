import type { Sketch } from './drawMap.ts'
import { shapes, strip } from './layers.ts'

const letters = String.raw

/** Yuro looks for Dode. */
export const sketch: Sketch = {
  width: 20,
  height: 14,
  tileSets: ['sewing'],
  seed: 359,
  foot: 11,
  terrain: letters`
####################
####################
`,
  layers: [
    strip('room', 'house', 11, { is: { z: -2.2 } }),
    strip('hem', 'page', 14, { is: { collision: true, footstep: 2 } }),
    shapes('walls', [
      [0, 0, 0.25, 12],
      [19.75, 0, 0.25, 12],
    ]),
  ],
}
