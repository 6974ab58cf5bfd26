import type { Sketch } from './drawMap.ts'
import { hides, hidesWith, piece, scatter, seam, shapes, strip, terrain, things } from './layers.ts'
import { street } from './street.ts'

const letters = String.raw

const hollowWall = 80

const houses = street([
  ['shop', 1, 9],
  ['inn', 12, 9],
  ['narrowHouse', 19, 9],
])

/** Cat Lane: Penny's shop, an alley with a door that nobody talks about, the inn, and roofs that belong to cats. */
export const sketch: Sketch = {
  width: 24,
  height: 12,
  tileSets: ['purrow'],
  seed: 6,
  foot: 9,
  terrain: letters`
###########%############
########################
`,
  layers: [
    strip('sky', 'sky', 7, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1, day: true } }),
    strip('sky by night', 'skyNight', 7, {
      offset: [-48, -56],
      is: { parallaxX: 1, parallaxY: 1, night: true },
    }),
    strip('far', 'far', 9, {
      is: { parallaxX: 0.7, parallaxY: 0.15, parallaxCenterY: 4.5, darker: 1, nightHSLOrDarker: true },
    }),
    strip('near', 'near', 10, { is: { parallaxX: 0.4 } }),
    things(
      'the next street',
      { h: 'house', c: 'cottage' },
      letters`
      h              c
`,
      { is: { parallaxX: 0.12, parallaxCenterX: 12, darker: 4 } },
    ),
    things(
      'alley',
      { b: { row: 'bricks' } },
      letters`
       bbbbb
       bbbbb
       bbbbb
`,
      { is: { darker: 4 } },
    ),
    things('side door', { d: 'sideDoor' }, '         d'),
    houses.fronts,
    things('under the roof of the inn', { a: 'innAttic' }, '             a', { foot: 4 }),
    things(
      'along the walls',
      { g: 'goods', p: 'peepBox', l: 'lamp', o: 'pots', e: 'bench', i: 'sign' },
      letters`
lg    p l         lo   i
`,
    ),
    things('signs', { i: { turned: 'innSign' }, s: { turned: 'shopSign' } }, 's          i', {
      foot: 6,
      offset: [22, 0],
    }),
    things('washing', { w: 'washing' }, '        w', { foot: 6 }),
    things('lanterns', { r: { row: 'lanterns' } }, 'rr     rrrrrr', {
      is: { collision: true, vground: true },
      foot: 3,
      offset: [-14, 44],
    }),
    things('hollow', { d: 'dugOut' }, '           d', { foot: 10 }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 3 } }),
    seam('deep down', 'deepEarth', 11),
    things(
      'below the lane',
      {
        s: 'shopCellar',
        a: 'movingAnts',
        c: 'countedSheep',
        w: 'wormBed',
        b: 'bulbs',
        l: 'lostClock',
      },
      letters`
         l           b
 s    a     c      w
`,
      {
        foot: 11,
      },
    ),
    things('candles below', { c: 'candleLight' }, '   c       c', {
      foot: 11,
      offset: [51, 50],
      is: { blendMode: 1, night: true },
    }),
    things('paving', { p: { row: 'paving' } }, 'ppppppppppp pppppppppp', { foot: 10 }),
    houses.roofs,
    houses.awnings,
    shapes('floor of the attic', [[13.25, 4.29, 4.5, 0.3]], { is: { vground: true, footstep: 3 } }),
    piece('roof of the inn', 'inn', [12, 2], [1, 1, 5, 2], { is: { ...hides, fake: 'in the attic' } }),
    things('where the shingles are loose', { l: 'looseShingles' }, '              l', {
      foot: 3,
      is: { ...hides, fake: 'in the attic' },
    }),
    shapes('in the attic', [[13.1, 3.05, 4.8, 1.3]], { hidden: true }),
    terrain('before the hollow', 'cover', { is: hidesWith(hollowWall) }),
    things('paving over it', { p: { row: 'paving' } }, '        pppp', {
      foot: 10,
      is: hidesWith(hollowWall),
    }),
    scatter('grass', { of: { tufts: 5, flowers: 3, pebbles: 1 }, share: 0.7, except: [[0, 20]] }),
    scatter(
      'grass in front',
      { of: { tufts: 3, flowers: 1 }, share: 0.4, except: [[0, 20]], seed: 1 },
      { is: hides, offset: [22, 5] },
    ),
  ],
}
