import type { Sketch } from './drawMap.ts'
import { scatter, strip, terrain, walls } from './layers.ts'

const letters = String.raw

/** Dode's room. All its clocks have stopped. */
export const sketch: Sketch = {
  width: 20,
  height: 13,
  tileSets: ['barrier', 'bedrooms'],
  seed: 348,
  foot: 11,
  terrain: letters`
####################
`,
  layers: [
    strip('room', 'bedrooms:bedroom', 11, { is: { z: -2.2, darker: 1 } }),
    terrain('floor', 'ground', { is: { collision: true, footstep: 2 } }),
    scatter('scraps', { of: { tufts: 2, pebbles: 1 }, share: 0.3 }),
    walls(12),
  ],
}
