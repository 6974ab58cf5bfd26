import type { Sketch } from './drawMap.ts'
import { strip, terrain, walls } from './layers.ts'

const letters = String.raw

/** The Sewing Room. What the story is cut from hangs on its wall. */
export const sketch: Sketch = {
  width: 20,
  height: 12,
  tileSets: ['barrier', 'sewing'],
  seed: 350,
  foot: 10,
  terrain: letters`
####################
`,
  layers: [
    strip('room', 'sewing:workroom', 10, { is: { z: -2.2, darker: 1 } }),
    // what comes up through it is seen above it
    terrain('floor', 'ground', { is: { collision: true, footstep: 5, z: 4 } }),
    walls(11),
  ],
}
