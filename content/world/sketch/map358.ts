import type { Sketch } from './drawMap.ts'
import { shapes, strip, terrain } from './layers.ts'

const letters = String.raw

/** The Bedside. Somebody has counted sheep on the wall. */
export const sketch: Sketch = {
  width: 20,
  height: 12,
  tileSets: ['barrier', 'bedside'],
  seed: 358,
  foot: 10,
  terrain: letters`
####################
`,
  layers: [
    // the great eye floats between the wall and whoever fights
    strip('room', 'bedside:bedside', 10, { is: { z: -6, darker: 1 } }),
    terrain('floor', 'ground', { is: { collision: true, footstep: 5 } }),
    shapes('walls', [
      [0, 0, 0.25, 11],
      [19.75, 0, 0.25, 11],
    ]),
  ],
}
