import type { Sketch } from './drawMap.ts'
import { closedSides, hides, hidesWith, scatter, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw

const hollowWall = 40

/**
 * The Garden of Naps: one wakes up in the middle, goes to the left along its beds, and back to the right along those
 * that hang above them, over a gap and a wall, to the fountain.
 */
export const sketch: Sketch = {
  width: 40,
  height: 12,
  tileSets: ['garden'],
  seed: 196,
  foot: 9,
  terrain: letters`
########################################
########################################
        ##            vv       ##

                            #
###                         #
###                         #
###                         #
             #######        #
                 ###   ==   #
####################        ############
####################        ############
`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1, day: true } }),
    strip('sky by night', 'skyNight', 8, {
      offset: [-48, -56],
      is: { parallaxX: 1, parallaxY: 1, night: true },
    }),
    strip('avenue far off', 'far', 9, { is: { parallaxX: 0.75, nightHSLOrDarker: true, darker: 1 } }),
    strip('avenue', 'near', 11, { is: { parallaxX: 0.45, nightHSLOrDarker: true, darker: 1 } }),
    things('gap', { c: 'chasm' }, '                    c', { foot: 11 }),
    things('what sinks in it', { p: 'lostPillow' }, '                         p\n                     p', {
      foot: 11,
      opacity: 0.4,
      is: { bezier: true, ltx: -16, lty: -10, rdx: 16, rdy: 12, bezierd: 0.001 },
    }),
    things('arch', { a: 'arch' }, '                a', { foot: 7 }),
    things(
      'on the beds',
      {
        g: 'gate',
        s: 'sign',
        b: 'ball',
        l: 'lantern',
        c: 'cat',
        B: 'bed',
        u: 'urn',
        f: 'fountain',
      },
      letters`
  l


             usB  lu

   g s b lc                  b  c lf   l
`,
      { foot: 9 },
    ),
    things(
      'on the beds over them',
      { b: 'ballHanging', l: 'lanternHanging', c: 'catHanging' },
      letters`
    l       b       l     b         l
               c
`,
      { foot: 4 },
    ),
    terrain('thorns', 'thorns', { is: { collision: true, damage: 12, staggerTime: 35, moveBack: true } }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 4, antiWallJump: true } }),
    things(
      'asleep in the hedges',
      { b: 'napOfBear', c: 'napOfCat', g: 'napOfGardener' },
      '    c    g       b            b     c',
      { foot: 11 },
    ),
    things(
      'asleep in the hedges over them',
      { b: { hung: 'napOfBear' }, c: { hung: 'napOfCat' }, g: { hung: 'napOfGardener' } },
      '   b       c      b    g        c     b',
      { foot: 1 },
    ),
    terrain('planks', 'planks', { is: { collision: true, vground: true, footstep: 4 } }),
    scatter('grass', { of: { tufts: 5, flowers: 3 }, share: 0.7 }),
    scatter('grass below', { of: { hanging: 1 }, share: 0.6, below: true }),
    terrain(
      'before the hollow',
      'cover',
      {
        is: hidesWith(hollowWall),
      },
      letters`
             %%%%%##
             %%%%%##
#############%%%%###
####################
`,
    ),
    things('clipped over the hollow', { s: 'clippedSheep' }, `${' '.repeat(13)}s`, {
      foot: 10,
      offset: [12, -14],
      is: hidesWith(hollowWall),
    }),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`
###
###
%%%
%%%
%%%
%%%#################
####################
`,
    ),
    // on solid ground, so that nobody is ever behind it
    things('clipped beside the gate', { m: 'clippedMoon' }, 'm', {
      foot: 7,
      offset: [0, 14],
      is: { z: 3.75 },
    }),
    shapes('in the fake hollow', [[0, 8, 3, 2]], { hidden: true }),
    closedSides(12, { is: { antiWallJump: true } }),
  ],
}
