import type { Sketch } from './drawMap.ts'
import { shapes, strip } from './layers.ts'

const letters = String.raw

/** Over the roofs. Nobody sees what the moth flies on. */
export const sketch: Sketch = {
  width: 20,
  height: 8,
  tileSets: ['sewing'],
  seed: 360,
  foot: 5,
  terrain: letters`
####################
####################
`,
  layers: [
    strip('night', 'roofs', 7, { is: { z: -2.2 } }),
    shapes('flight', [[0, 6, 20, 2]]),
    shapes('walls', [
      [0, 0, 0.25, 6],
      [19.75, 0, 0.25, 6],
    ]),
  ],
}
