import type { Sketch } from './drawMap.ts'
import { hides, hidesWith, scatter, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw

const hollowWall = 40

/** The camp at the edge of the last page: a kettle, a tent, and whoever has come this far in his sleep. */
export const sketch: Sketch = {
  width: 24,
  height: 18,
  tileSets: ['barrier'],
  seed: 339,
  foot: 14,
  terrain: letters`









####              =====
#
#    ===     ====
####
####     ===
#
########################
########################
########################
`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1 } }),
    things('moon', { m: 'paperMoon' }, '        m', {
      foot: 3,
      offset: [-48, -56],
      is: { parallaxX: 1, parallaxY: 1 },
    }),
    strip('pages far off', 'far', 13, { is: { parallaxX: 0.7, parallaxY: 0.3 } }),
    strip('pages near by', 'near', 15, { is: { parallaxX: 0.4, parallaxY: 0.2 } }),
    things('needle on a page', { n: 'needle' }, '                   n', { foot: 8 }),
    things('line from needle to needle', { d: 'dryingLine' }, '   d', { foot: 8, offset: [24, 0] }),
    things('on the pages', { b: 'books', s: 'spool' }, '     s        b', { foot: 10 }),
    things('cups', { c: 'hungCups' }, '                   c', { foot: 10, offset: [0, -34] }),
    things('tent', { t: 'tent' }, '                t'),
    things(
      'around the kettle',
      { r: 'starRope', k: 'kettle', l: 'lantern', s: 'sign' },
      '    rl        k       s',
    ),
    things('for the night', { c: 'cushions', p: 'pages' }, '         p        c'),
    things('on the rock', { n: 'needle' }, '   n', { foot: 8 }),
    things('light of the fire', { g: 'glow' }, '            g', {
      offset: [0, 40],
      opacity: 0.5,
      is: { blendMode: 1 },
    }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 2 } }),
    things('what is printed below', { b: 'printedBells', r: 'printedRabbit' }, '   b            r', {
      foot: 17,
    }),
    terrain('loose pages', 'planks', { is: { collision: true, vground: true, footstep: 2 } }),
    scatter('scraps', { of: { tufts: 3, flowers: 1, pebbles: 2 }, share: 0.5 }),
    terrain(
      'before the hollow',
      'cover',
      {
        is: hidesWith(hollowWall),
      },
      letters`









####
#
#
####
%%%%
%%%%
%%%%####################
########################
########################
`,
    ),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`









%%%%
%%%%
%%%%
%%%%
####
#
########################
########################
########################
`,
    ),
    things('drawn over the hollow', { i: { turned: 'scribe' } }, 'i', {
      offset: [-4, 10],
      is: hidesWith(hollowWall),
    }),
    things('drawn over the fake hollow', { b: 'blot' }, 'b', {
      foot: 11,
      offset: [20, 0],
      is: { ...hides, fake: 'in the fake hollow' },
    }),
    shapes('in the fake hollow', [[1, 10, 3, 2]], { hidden: true }),
    shapes('where no way leads on', [[0, 0, 0.25, 18]], { is: { antiWallJump: true } }),
  ],
}
