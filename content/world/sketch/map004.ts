/*
 * Describes a shaft of 20 by 24 tiles and works out part of its own drawing. The ground is a
 * constant because it is read twice: as the sketch's terrain, and by a helper that finds the inner
 * corners in it while the module loads. Other helpers build the floating things, the properties of
 * pulsing light and the shapes of the wind. The sketch sets no foot for the whole map, so the
 * hand-drawn layers of things each name the row of their last line.
 */
import type { Sketch } from './drawMap.ts'
import {
  hides,
  hidesWith,
  type Layer,
  type LayerOptions,
  type Shape,
  type StampName,
  scatter,
  shapes,
  strip,
  terrain,
  things,
} from './layers.ts'
import { Sheet } from './Sheet.ts'

const letters = String.raw

/**
 * Width and height stand outside the sketch because the corners are worked out before it exists.
 * They have to fit the ground drawing: 24 lines of 20 letters.
 */
const width = 20
const height = 24
/**
 * Pixels to a tile, for offsets and paths, which Tiled counts in pixels while the places below are
 * given in tiles.
 */
const tile = 48

/**
 * Two layers take this number, the cover and the corner of its floor, so that both go with the
 * same event.
 */
const hollowWall = 70

/**
 * The corner layers follow a change here by themselves; lanterns, roots, covers and the other
 * hand-drawn layers don't. Rows 20 and 21, counted from 0, are open as far as the right edge: that
 * is the way on.
 */
const ground = letters`
########    ########
########    ########
#######      #######
######        ######
#####          #####
####            ####
####            ####
####     ###    ####
####            ####
###              ###
###                #
###   ++           #
###              ###
####            ####
####        ########
####            ####
########        ####
####            ####
###              ###
###              ###
###                 
#                   
####################
####################
`

/** The wall of the shaft lies far off. */
const wall: LayerOptions['is'] = { parallaxX: 0.2, parallaxY: 0.5 }

/** Marks ground that is open only across a corner, above (-1) or below it. */
function inner(up: -1 | 1, left: string, right: string): string {
  // A sheet of its own, as there is no site yet when this runs.
  const sheet = new Sheet(ground, width, height)
  const solid = (x: number, y: number) => sheet.at(x, y) === '#'
  const mark = (x: number, y: number) => {
    // Ground with an open side has an edge already. Only a tile with ground on all four sides can
    // be open across a corner alone.
    if (![solid(x, y), solid(x - 1, y), solid(x + 1, y), solid(x, y - 1), solid(x, y + 1)].every(Boolean))
      return ' '
    // The left side is asked first, so a tile open across both corners gets only the left mark.
    // Looking below, the ground at (4, 3) has ground at (3, 4) but none at (5, 4) and gets the
    // right mark; its counterpart at (15, 3) is open at (14, 4) and gets the left one.
    return solid(x - 1, y + up) ? (solid(x + 1, y + up) ? ' ' : right) : left
  }
  // Every row keeps its full width and every line is there, so the marks stay in the columns and
  // rows of the ground. The empty string at the end only adds a last line break, such as the
  // drawings in templates have.
  return Array.from({ length: height }, (_, y) =>
    Array.from({ length: width }, (_, x) => mark(x, y)).join(''),
  )
    .concat('')
    .join('\n')
}

/**
 * Something lost that weighs nothing any more: it wanders about its place, in tiles, and turns. Its picture lies in
 * the map's corner, and the layer's shift brings the point about which it turns to that place.
 */
function adrift(stamp: StampName, [x, y]: [number, number], turn: number, far = 0.1): Layer {
  // The boat at [11.5, 4.4] gets 552 and 211.2 pixels.
  const [left, top] = [x * tile, y * tile]
  // With its foot in row 1, a picture of two by two tiles fills the corner and has its middle at
  // (48, 48), which is what cx and cy say; another size would need another centre. The path's box
  // reaches 30 pixels to either side of the offset and 34 up and down: for the boat from 522 to
  // 582 across.
  return things(`lost ${stamp}`, { o: stamp }, 'o', {
    foot: 1,
    offset: [left, top],
    is: {
      bezier: true,
      ltx: left - 30,
      lty: top - 34,
      rdx: left + 30,
      rdy: top + 34,
      bezierd: 0.0016,
      rotation: true,
      cx: tile,
      cy: tile,
      v: turn,
      parallaxX: far,
      parallaxY: far,
    },
  })
}

/**
 * Only properties, to be spread beside others: it shares no key with the wall's, so a layer can
 * pulse and still lie far off.
 */
const pulse = (t: number, d = false): LayerOptions['is'] => ({ alphaAnimation: true, t, d })

/** As far as a lion blows: the shape of the event that asks for this number. */
const wind = (id: number, [x, y, width, height]: [number, number, number, number]): Shape => ({
  corners: [
    [x, y],
    [x + width, y],
    [x + width, y + height],
    [x, y + height],
  ],
  is: { id },
})

/** The Well: nothing in it weighs anything. The way on lies at the bottom right. */
export const sketch: Sketch = {
  width,
  height,
  tileSets: ['well'],
  seed: 4,
  terrain: ground,
  layers: [
    strip('shaft', 'shaft', 16, { offset: [0, -24], is: wall }),
    things(
      'hollows',
      { a: 'alcove', t: 'alcoveTeapot' },
      letters`
            a


   a

         t
`,
      { foot: 11, is: wall },
    ),
    things(
      'who watches',
      { e: 'eyes' },
      letters`
             e


    e
`,
      { foot: 8, is: { ...wall, ...pulse(170) } },
    ),
    things('evening light', { b: 'beams' }, '   b', { foot: 13, offset: [20, 56], is: wall }),
    things('evening light, moving', { b: { turned: 'beams' } }, '   b', {
      foot: 13,
      offset: [20, 56],
      is: { ...wall, ...pulse(240) },
    }),
    adrift('boat', [11.5, 4.4], 0.0012),
    adrift('teacup', [7, 8.7], -0.003),
    adrift('umbrella', [13.6, 8.2], 0.002),
    adrift('drops', [8.4, 9.6], 0.004),
    adrift('boot', [5.2, 12.6], 0.0026),
    adrift('coins', [10.6, 12.2], -0.002),
    adrift('bucket', [14.4, 16.4], -0.0022),
    adrift('sock', [9.4, 16.6], 0.003),
    adrift('drops', [6, 19], -0.003),
    things(
      'dust in the light',
      { m: 'motes', n: { turned: 'motes' } },
      letters`
m    n    n    m







n    m    n    m







m    n    m    n
`,
      {
        foot: 23,
        is: { bezier: true, ltx: -30, lty: -30, rdx: 30, rdy: 30, bezierd: 0.001, parallaxY: 0.05 },
      },
    ),
    things(
      'behind the walls',
      { e: { row: 'groundInsides' } },
      letters`
                 ee
                 ee









 ee
`,
      { is: { darker: 3 }, foot: 21 },
    ),
    things(
      'roots',
      { r: 'rootsLong' },
      letters`
    r










            r

    r
`,
      { foot: 20 },
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 6 } }),
    things(
      'buried',
      { b: 'fishbone', s: 'spoon', B: { turned: 'fishbone' } },
      letters`
  b              s



                  B











                  s



      s     b
`,
      { foot: 23, opacity: 0.3 },
    ),
    things('corners above', { l: { row: 'cornerUpLeft' }, r: { row: 'cornerUpRight' } }, inner(-1, 'l', 'r')),
    things(
      'corners below',
      { l: { row: 'cornerDownLeft' }, r: { row: 'cornerDownRight' } },
      inner(1, 'l', 'r'),
    ),
    terrain('ledge', 'planks', { is: { collision: true, vground: true } }),
    scatter('hanging', { of: { hanging: 3, roots: 2 }, share: 0.8, below: true }),
    scatter('moss', { of: { tufts: 1 }, share: 0.7 }),
    things(
      'light of the mushrooms',
      { g: 'glow' },
      letters`
            g







 g
`,
      // it also falls on the wall of the hollow
      { foot: 22, is: { blendMode: 1, z: 3.8 }, opacity: 0.45 },
    ),
    scatter('mushrooms', { of: { mushrooms: 1 }, share: 0.45, seed: 2 }),
    things(
      'light of the lanterns',
      { g: 'glowWarm' },
      letters`
        g






             g

     g


               g
`,
      { foot: 23, is: { blendMode: 1 }, opacity: 0.6, offset: [0, -10] },
    ),
    things(
      'lanterns',
      { l: 'lantern' },
      letters`
          l






               l

       l


                 l
`,
      { foot: 21 },
    ),
    things(
      'by the way',
      { m: 'mushroomTall', M: { turned: 'mushroomTall' }, r: 'signRight', u: 'signUp' },
      letters`
             M







   m     u     r
`,
      { foot: 21 },
    ),
    terrain(
      'before the hollow',
      'cover',
      { is: hidesWith(hollowWall) },
      letters`
###
%%%
%%%
%%%#################
####################
`,
    ),
    things("its floor's corner", { r: { row: 'cornerUpRight' } }, '  r', {
      foot: 22,
      is: hidesWith(hollowWall),
    }),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`
                 ###
                 %%%
                 %%%
                 %%%
                 %%%
                ####
.
.
.
.
.
.
.
.
.
.
`,
    ),
    shapes('in the fake hollow', [[17, 10, 2, 2]], { hidden: true }),
    things(
      'drips',
      { d: { row: 'drip' } },
      letters`
       d

              d



           d
                d





            d

     d


                  d
`,
      { foot: 20 },
    ),
    shapes("up into the yard's well", [
      {
        corners: [
          [8, 0],
          [9.125, 0],
          [8, 2],
        ],
      },
      {
        corners: [
          [12, 0],
          [12, 2],
          [10.875, 0],
        ],
      },
    ]),
    shapes('wind', [wind(1, [7.42, 14.25, 4.58, 1.67]), wind(2, [17.19, 20, 1.56, 2])]),
  ],
}
