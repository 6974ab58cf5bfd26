import type { Sketch } from './drawMap.ts'
import { type LayerOptions, scatter, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw
const inFront: LayerOptions['is'] = { upper: true }

/** Tangle Wood: the edge, an old tree to climb, and the clearing where somebody waits. */
export const sketch: Sketch = {
  width: 60,
  height: 12,
  tileSets: ['wood'],
  seed: 7,
  foot: 9,
  terrain: letters`
                            ==
                               ==

                            ==
                  ++++
                               ==    ###
           //##\\        <#>       //###\\
############################################################
############################################################
`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1, day: true } }),
    strip('sky by night', 'skyNight', 8, {
      offset: [-48, -56],
      is: { parallaxX: 1, parallaxY: 1, night: true },
    }),
    strip('far', 'far', 9, { is: { parallaxX: 0.7, darker: 1, nightHSLOrDarker: true } }),
    strip('near', 'near', 9, { is: { parallaxX: 0.4, darker: 1, nightHSLOrDarker: true } }),
    things(
      'trees behind',
      { p: 'pillarTree', l: 'leaningTree', s: 'leaningTreeSmall', L: { turned: 'leaningTree' } },
      letters`
         s     p            s     p       L         s   p
`,
    ),
    things('old tree', { p: 'pillarTree', g: 'gate' }, 'g                            p'),
    things(
      'leaves',
      { l: 'canopyLeft', c: 'canopy', r: 'canopyRight' },
      '       lc                   r  lc                   c',
      {
        foot: 3,
      },
    ),
    things(
      'along the path',
      {
        f: 'fern',
        b: 'berries',
        l: 'log',
        s: 'stump',
        t: 'toadstools',
        o: 'boulder',
        T: 'toadstoolTall',
        h: 'hookWeed',
        i: 'woodSign',
      },
      letters`
       i f        T  b  f       h      f    l  b T     s h b
`,
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 1 } }),
    terrain('branches', 'planks', { is: { collision: true, vground: true } }),
    scatter('grass', { of: { tufts: 5, flowers: 2, pebbles: 1 }, share: 0.85 }),
    scatter(
      'grass in front',
      { of: { tufts: 4, flowers: 1 }, share: 0.5, seed: 1 },
      { is: inFront, offset: [22, 5] },
    ),
    shapes('where no way leads on', [[59.75, 0, 0.25, 12]]),
  ],
}
