import type { Sketch } from './drawMap.ts'
import { shapes, strip, terrain } from './layers.ts'

const letters = String.raw

/** The Landing, before three doors. */
export const sketch: Sketch = {
  width: 20,
  height: 15,
  tileSets: ['classroom'],
  seed: 349,
  foot: 12,
  terrain: letters`
####################
####################
`,
  layers: [
    strip('wall', 'hallWall', 12, { is: { z: -2.2 } }),
    terrain('floor', 'ground', { is: { collision: true, footstep: 2 } }),
    shapes('where no way leads on', [
      [0, 0, 0.25, 13],
      [19.75, 0, 0.25, 13],
    ]),
  ],
}
