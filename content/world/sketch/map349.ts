import type { Sketch } from './drawMap.ts'
import { closedSides, strip, terrain, things } from './layers.ts'

const letters = String.raw

/** The Landing: one door that leads back, and three that nobody should knock at. */
export const sketch: Sketch = {
  width: 20,
  height: 15,
  tileSets: ['barrier', 'bedrooms'],
  seed: 349,
  foot: 12,
  terrain: letters`
####################
####################
`,
  layers: [
    strip('wall', 'bedrooms:landing', 12, { is: { z: -2.2 } }),
    things('left lying', { b: 'books', c: 'cushions', s: 'spool' }, '   b      c     '),
    terrain('floor', 'ground', { is: { collision: true, footstep: 2 } }),
    closedSides(13),
  ],
}
