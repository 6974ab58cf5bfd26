import type { Sketch } from './drawMap.ts'
import { closedSides, hides, hidesWith, scatter, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw

const hollowWall = 40

/** The Cloud Stairs: up from the roof of the wood, through the hole that one has come by. */
export const sketch: Sketch = {
  width: 20,
  height: 28,
  tileSets: ['clouds', 'wood'],
  seed: 14,
  foot: 25,
  terrain: letters`


++


###
              ######
                  ##
         ++       ##
                  ##
                  ##
                  ##
     ###########  ##
             ###  ##
               #  ##
             ###  ##
                   #
                   #
  =====#############



                  #
  =================

             ####
         ==

`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1, day: true } }),
    strip('sky by night', 'skyNight', 8, {
      offset: [-48, -56],
      is: { parallaxX: 1, parallaxY: 1, night: true },
    }),
    strip('what lies below', 'far', 13, {
      is: { parallaxX: 0.7, parallaxY: 0.7, nightHSLOrDarker: true, darker: 1 },
    }),
    strip('pipes', 'near', 17, { is: { parallaxX: 0.5, parallaxY: 0.5, nightHSLOrDarker: true, darker: 1 } }),
    things('treetops', { t: 'wood:treetops' }, 't   t       t   t', { foot: 27 }),
    things('in the treetops', { n: 'wetNest', s: 'squirrelsBath' }, '  n           s', {
      foot: 27,
      offset: [0, 6],
    }),
    things(
      'along the way',
      {
        c: 'chimney',
        e: 'elbow',
        E: { turned: 'elbow' },
        t: 'towels',
        T: { turned: 'towels' },
        g: 'gate',
        d: 'duck',
        s: 'stairSign',
        b: 'wood:berries',
        f: 'wood:fern',
      },
      letters`
 c
                g





         t    d





        c T     d




   E     t


 b    s          f
`,
      { foot: 25 },
    ),
    things(
      'railings',
      { r: { row: 'railing' } },
      letters`
r






     rrr





       r




               rrr
`,
      { foot: 22 },
    ),
    things(
      'showers',
      { s: 'shower' },
      letters`
s






     s





          s    s
`,
      { foot: 20, offset: [0, -8] },
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 5 } }),
    things(
      'in the clouds',
      { t: 'withTowel', d: 'duct', f: 'withFoam' },
      letters`
                  t



                  d

                  f
`,
      { foot: 14 },
    ),
    terrain('planks', 'planks', { is: { collision: true, vground: true, footstep: 2 } }),
    things('rungs', { r: { row: 'rung' } }, '             rrrr', { foot: 24 }),
    things('rungs between them', { r: { row: 'rung' } }, '             rrrr\n             rrrr', {
      foot: 24,
      offset: [0, 24],
    }),
    scatter('puffs', { of: { tufts: 5, flowers: 1 }, share: 0.7 }),
    scatter('puffs below', { of: { hanging: 1 }, share: 0.5, below: true }),
    terrain(
      'before the hollow',
      'cover',
      {
        is: hidesWith(hollowWall),
      },
      letters`
     ###########
             %%%
             %%%
             %%%











.
`,
    ),
    things('its face', { f: 'face' }, '             f', { foot: 15, is: hidesWith(hollowWall) }),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`
                  ##
                  %%
                  %%
                  %%
       ###########%%








.
`,
    ),
    shapes('in the fake hollow', [[18, 16, 1, 2]], { hidden: true }),
    shapes(
      'roof of the wood',
      [
        [0, 26, 8, 2],
        [12, 26, 8, 2],
      ],
      { is: { footstep: 1 } },
    ),
    shapes(
      'rungs to stand on',
      [24.5, 24, 23.5].map(y => [13, y, 4, 0.15]),
      { is: { vground: true, footstep: 2 } },
    ),
    closedSides(28, { is: { antiWallJump: true } }),
  ],
}
