import type { Sketch } from './drawMap.ts'
import { hides, hidesWith, scatter, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw

const hollowWall = 40

/**
 * The Long Corridor, through the margin of the last page: past the plague, up a shaft of thorns inside a prism, and to a
 * door with two eyes on it.
 */
export const sketch: Sketch = {
  width: 40,
  height: 18,
  tileSets: ['barrier'],
  seed: 342,
  foot: 14,
  terrain: letters`
           #############################
           #                 #        ##
           #                 #        ##
           #                 #        ##
           #                 u        ##
           #                          ##
           ########    #################
           ########       ##############
           ########       ##############
           ########          ###########
           ########          ###########
   ==  ==                 ##############
                    ##    ##############
  ==    ==                ##############
                             ###########
########################################
########################################
########################################
`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1 } }),
    things('stars', { r: 'stitchedRabbit' }, '              r', { foot: 4 }),
    strip('pages far off', 'far', 13, { is: { parallaxX: 0.7, parallaxY: 0.3 } }),
    strip('pages near by', 'near', 15, { is: { parallaxX: 0.4, parallaxY: 0.2 } }),
    things('signs', { s: 'sign', l: 'lantern' }, ' s               s      l'),
    things('door', { d: 'door' }, `${' '.repeat(34)}d`, { foot: 5 }),
    terrain(
      'thorns',
      'thorns',
      { is: { collision: true, damage: 16, staggerTime: 35, moveBack: true } },
      letters`

                          vv





                       vvv





                    vv



.
`,
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 2, antiWallJump: true } }),
    things(
      'what is printed below',
      { b: 'printedBells', r: 'printedRabbit', p: 'procession', s: 'scribe' },
      ' r       b             p         s',
      { foot: 17 },
    ),
    things('in the margin, over the way', { j: 'joust' }, `${' '.repeat(11)}j`, {
      foot: 9,
      offset: [22, -28],
    }),
    things(
      'in the margin, under the door',
      { i: 'initial', c: 'corrected', d: { turned: 'corrected' }, b: 'blot', v: { row: 'vine' } },
      `
                                  c

                              i   c

                              vvvvvvvv

                              d     b
`,
      { foot: 14, offset: [-6, -14] },
    ),
    things('left lying there', { b: 'booksTall', o: 'spool' }, `${' '.repeat(25)}o    b`, {
      foot: 5,
    }),
    things('books on the ledge', { b: 'books' }, `${' '.repeat(20)}b`, { foot: 11 }),
    terrain('loose pages', 'planks', { is: { collision: true, vground: true, footstep: 2 } }),
    scatter('scraps', { of: { tufts: 3, flowers: 1, pebbles: 2 }, share: 0.5 }),
    terrain(
      'before the hollow',
      'cover',
      {
        is: hidesWith(hollowWall),
      },
      letters`
           #############################
           #                 #         #
           #                 #         #
           #                 #         #
           #                           #
           #                           #
           ########    #################
           ########       ##############
           ########       ##############
           ########          ###########
           ########          ###########
                          ##############
                    ##    ##############
                          %%%%##########
                          %%%%##########
##########################%%%%##########
########################################
########################################
`,
    ),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`
           #############################
           #                 #         #
           #                 #         #
           #                 #         #
           #                           #
           #                           #
           ########    #################
           ########       ##############
           ########       %%%%##########
           ########       %%%%##########
           ########       %%%%##########
                          %%%%##########
                    ##    ##############
                          ##############
                             ###########
########################################
########################################
########################################
`,
    ),
    things('drawn over the hollow', { f: 'starFisher' }, `${' '.repeat(26)}f`, {
      is: hidesWith(hollowWall),
    }),
    things('drawn over the fake hollow', { b: { turned: 'blot' } }, `${' '.repeat(26)}b`, {
      foot: 10,
      offset: [6, 4],
      is: { ...hides, fake: 'in the fake hollow' },
    }),
    shapes('in the fake hollow', [[26, 9, 3, 2]], { hidden: true }),
    shapes('where no way leads on', [[39.75, 0, 0.25, 18]], { is: { antiWallJump: true } }),
  ],
}
