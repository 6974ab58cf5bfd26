import type { Sketch } from './drawMap.ts'
import { strip, walls } from './layers.ts'

const letters = String.raw

/** A table for two. Nobody is to know of it. */
export const sketch: Sketch = {
  width: 20,
  height: 8,
  tileSets: ['sewing'],
  seed: 353,
  foot: 4,
  terrain: letters`
####################
####################
####################
`,
  layers: [
    strip('room', 'tea', 4, { is: { z: -2.2 } }),
    strip('hem', 'page', 7, { is: { collision: true, footstep: 2 } }),
    walls(5),
  ],
}
