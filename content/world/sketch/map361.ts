import type { Sketch } from './drawMap.ts'
import { strip, walls } from './layers.ts'

const letters = String.raw

/** The rabbit in its chains. */
export const sketch: Sketch = {
  width: 36,
  height: 9,
  tileSets: ['sewing'],
  seed: 361,
  foot: 6,
  terrain: letters`
####################################
####################################
`,
  layers: [
    strip('hall', 'chains', 6, { is: { z: -2.2 } }),
    strip('hem', 'page', 9, { is: { collision: true, footstep: 2 } }),
    walls(7),
  ],
}
