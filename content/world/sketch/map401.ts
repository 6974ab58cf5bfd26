import type { Sketch } from './drawMap.ts'
import { closedSides, scatter, strip, terrain, things } from './layers.ts'

const letters = String.raw

/** The ring: as large as the places where bosses are fought. */
export const sketch: Sketch = {
  width: 20,
  height: 12,
  tileSets: ['wood'],
  seed: 401,
  foot: 9,
  terrain: letters`
####################
####################
`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1 } }),
    strip('far', 'far', 9, { is: { parallaxX: 0.7 } }),
    things('trees', { s: 'leaningTreeSmall', p: 'pillarTree' }, 's                p'),
    terrain('ground', 'ground', { is: { collision: true, footstep: 1 } }),
    scatter('grass', { of: { tufts: 5, flowers: 2, pebbles: 1 }, share: 0.85 }),
    closedSides(12),
  ],
}
