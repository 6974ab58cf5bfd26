import type { Sketch } from './drawMap.ts'
import { strip, terrain, walls } from './layers.ts'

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
    walls(11),
  ],
}
