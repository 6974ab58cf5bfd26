import type { Sketch } from './drawMap.ts'
import { shapes, strip, terrain } from './layers.ts'

const letters = String.raw

/** Dode's room. */
export const sketch: Sketch = {
  width: 20,
  height: 13,
  tileSets: ['classroom'],
  seed: 348,
  foot: 11,
  terrain: letters`
####################
`,
  layers: [
    strip('room', 'hallWall', 11, { is: { z: -2.2, darker: 1 } }),
    terrain('floor', 'ground', { is: { collision: true, footstep: 5 } }),
    shapes('walls', [
      [0, 0, 0.25, 12],
      [19.75, 0, 0.25, 12],
    ]),
  ],
}
