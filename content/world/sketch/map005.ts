/*
 * Describes a street map of 28 by 12 tiles whose layers run from the sky to the grass in front. It
 * has two skies, one marked for day and one for night. The tower is spread over several layers
 * that have to move together: its picture and the loft both start at column 15, a piece of the
 * same picture is laid over the loft again as its window, and shapes give balcony, roof and floor.
 * That window's "fake" names the hidden shapes layer behind it. Both layers of grass leave out
 * columns 8 to 24, where the paving lies.
 */
import type { Sketch } from './drawMap.ts'
import { hides, hidesWith, piece, scatter, seam, shapes, strip, terrain, things } from './layers.ts'
import { springyCloth, street } from './street.ts'

/**
 * Raw keeps both backslashes of the terrain's first line: 6 blanks, 2 slashes, 17 blocks, 2
 * backslashes and a blank make the 28 columns. Read as an ordinary template, the line would be one
 * short.
 */
const letters = String.raw

/**
 * The cover that takes this number has no drawing of its own here: it reads the sketch's terrain,
 * so a change to the ground there changes the cover too.
 */
const hollowWall = 80

/**
 * One call gives two layers that go into the list apart: the fronts before the tower and all that
 * stands along the walls, the roofs only after ground and paving. Put side by side, they would
 * lose what is drawn between them.
 */
const houses = street([
  ['narrowHouse', 9, 8],
  ['house', 19, 8],
])

/** The Square: fish stall, terrace with the bell tower that has no bells, and a way over the roofs. */
export const sketch: Sketch = {
  width: 28,
  height: 12,
  tileSets: ['purrow'],
  seed: 5,
  foot: 9,
  terrain: letters`
      //#################\\ 
###%########################
############################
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
      { c: 'cottage', n: 'narrowHouse' },
      letters`
  c          c         n
`,
      { is: { parallaxX: 0.12, parallaxCenterX: 14, darker: 4 }, foot: 8 },
    ),
    things(
      'trees',
      { t: 'treeSmall', s: { turned: 'treeSmall' } },
      letters`
                          
    s                    t
`,
    ),
    houses.fronts,
    things('tower', { b: 'bellTower' }, '               b', { foot: 8 }),
    things('behind the window of the tower', { l: 'ringersLoft' }, '               l', { foot: 5 }),
    things(
      'posts',
      { p: { row: 'post' } },
      letters`
p
p
p
p
p
p
`,
      { offset: [6, 0] },
    ),
    things(
      'along the walls',
      {
        S: 'stall',
        f: { row: 'fence' },
        n: 'noticeBoard',
        e: 'bench',
        l: 'lamp',
        p: 'pots',
        i: 'sign',
      },
      letters`
        l   p      n  e l
 S                        fi
`,
    ),
    things('lanterns', { r: { row: 'lanterns' } }, 'rrrrrrrrr               rrr', {
      is: { collision: true, vground: true },
      foot: 3,
      offset: [6, 44],
    }),
    things('hollow', { d: 'dugOut' }, '   d', { foot: 10 }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 3 } }),
    seam('deep down', 'deepEarth', 11),
    things('roots', { r: 'treeRoots' }, '   r                    r', { foot: 11, offset: [12, -8] }),
    things(
      'below the square',
      {
        s: 'bulbs',
        f: 'nestedFish',
        m: 'moleParlour',
        r: 'ringersCellar',
        d: 'doughCellar',
        w: 'lostWheel',
        b: 'lostBoot',
        g: 'lostGlasses',
        t: 'lostTeapot',
      },
      letters`
            b          g
s      w
f       m     r      d    t
`,
      { foot: 11 },
    ),
    things('candles below', { c: 'candleLight' }, '        c       c', {
      foot: 11,
      offset: [26, 42],
      is: { blendMode: 1, night: true },
    }),
    things('paving', { p: { row: 'paving' } }, '        ppppppppppppppppp', { foot: 9 }),
    houses.roofs,
    // balcony and roof
    shapes(
      'tower',
      [
        [15.5, 3.63, 3, 0.3],
        [15.7, 0.75, 2.6, 0.3],
      ],
      { is: { vground: true, footstep: 2 } },
    ),
    shapes('floor behind the window', [[15.9, 5.92, 2.2, 0.3]], { is: { vground: true, footstep: 3 } }),
    piece('window of the tower', 'bellTower', [15, 0], [0, 4, 4, 2], {
      is: { ...hides, fake: 'behind the window' },
    }),
    shapes('behind the window', [[15.8, 4, 2.4, 2]], { hidden: true }),
    terrain('before the hollow', 'cover', { is: hidesWith(hollowWall) }),
    shapes('cloth of the stall', [[1.1, 7.2, 3.8, 0.3]], { is: { vground: true, ...springyCloth } }),
    scatter('grass', { of: { tufts: 5, flowers: 3, pebbles: 1 }, share: 0.7, except: [[8, 24]] }),
    scatter(
      'grass in front',
      { of: { tufts: 3, flowers: 1 }, share: 0.4, except: [[8, 24]], seed: 1 },
      { is: hides, offset: [22, 5] },
    ),
  ],
}
