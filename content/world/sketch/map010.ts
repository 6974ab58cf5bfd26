import type { Sketch } from './drawMap.ts'
import { closedSides, scatter, strip, terrain, things } from './layers.ts'

const letters = String.raw

/** The Drowned Court: one hall, for one argument. */
export const sketch: Sketch = {
  width: 20,
  height: 10,
  tileSets: ['pond'],
  seed: 10,
  foot: 8,
  terrain: letters`
####################








####################
`,
  layers: [
    strip('deep water', 'sky', 7, { offset: [-48, -12], is: { z: -3, parallaxX: 1, parallaxY: 1 } }),
    strip('far', 'far', 8, { is: { parallaxX: 0.7 } }),
    things(
      'the court',
      { p: 'pillar', b: 'pillarBroken', a: 'arch' },
      letters`
 p    a     b    p
`,
    ),
    things('light', { s: 'shaft' }, '  s        s', { opacity: 0.7 }),
    things(
      'plants',
      { W: 'weedTall', w: 'weed', c: 'coral', s: 'shell', f: 'starfish', b: 'bottle' },
      letters`
   w f       s w   W
`,
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 3 } }),
    scatter('growth', { of: { tufts: 3, flowers: 1, pebbles: 2 }, share: 0.8 }),
    scatter('hanging', { of: { hanging: 1 }, share: 0.8, below: true }),
    things('bubbles', { b: 'bubbles' }, '     b        b', { is: { upper: true }, offset: [10, -60] }),
    closedSides(10),
  ],
}
