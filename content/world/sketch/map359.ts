import type { Sketch } from './drawMap.ts'
import { strip, walls } from './layers.ts'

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
    walls(12),
  ],
}
