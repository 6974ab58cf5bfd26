import type { Sketch } from './drawMap.ts'
import { shapes, strip, walls } from './layers.ts'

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
  layers: [strip('night', 'roofs', 7, { is: { z: -2.2 } }), shapes('flight', [[0, 6, 20, 2]]), walls(6)],
}
