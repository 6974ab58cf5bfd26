import type { Sketch } from './drawMap.ts'
import { beyond, closedSides, scatter, strip, terrain, things } from './layers.ts'

const letters = String.raw

/** The beach: half of it is Tobrel's, half of it is Zozuz's. The net is a matter of honour. */
export const sketch: Sketch = {
  width: 20,
  height: 12,
  tileSets: ['beach'],
  seed: 299,
  foot: 7,
  terrain: letters`
####################
####################
####################
####################
`,
  layers: [
    ...beyond('sea', (name, offset) => strip(name, 'sea', 9, { offset, is: { parallaxY: 1 } }), -48),
    things(
      'behind the court',
      { p: 'parasol', t: 'fansOfTobrel', u: 'umpire', z: 'fansOfZozuz', c: 'castle', m: 'uncleAbove' },
      'p  t    c u z     m',
    ),
    things('net', { n: 'net' }, '         n', { offset: [24, 0] }),
    // a narrow screen shows a little more than the map has
    terrain('sand, further down', 'ground', { offset: [0, 48] }),
    terrain('sand', 'ground', { is: { collision: true, footstep: 1 } }),
    strip('ground water', 'groundWater', 11, { offset: [0, 48] }),
    things(
      'further down',
      { s: 'shellShop', c: 'clamBed', w: 'landedShip', m: 'forgottenUncle' },
      letters`
 s      c         m
           w
`,
      { foot: 11, offset: [0, -8] },
    ),
    things('towels', { r: 'towelRose', t: 'towelTeal' }, ' r            t'),
    scatter('left by the sea', { of: { pebbles: 1 }, share: 0.3 }),
    closedSides(12, { top: -4 }),
  ],
}
