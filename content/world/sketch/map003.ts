/*
 * Describes a map of 40 by 12 tiles as plain data: one terrain drawing and a list of layers from
 * the farthest to the nearest. The layer functions only return functions, which do their work when
 * the sketch is drawn, so a wrong tile name or letter shows up then and not on import. Ground,
 * ledge and both kinds of growth follow the terrain drawing, while the two covers bring drawings
 * of their own and have to be changed along with it. The second cover's "fake" repeats the name of
 * the hidden shapes layer, so rename both together.
 */
import type { Sketch } from './drawMap.ts'
import { hides, hidesWith, scatter, shapes, strip, terrain, things } from './layers.ts'

/**
 * Raw, because slopes are drawn with backslashes and each letter is one cell. In an ordinary
 * template the two in the row above the floor would become one, and the wall at that row's right
 * end would move a column to the left.
 */
const letters = String.raw

/**
 * Number of the event that brings down the wall. Through hidesWith it becomes the cover's
 * syncEventAlpha, syncEventDeath and syncEventShake, so it has to stay the same as that event's.
 */
const hollowWall = 70

/** The pond below the yard's water hole. */
export const sketch: Sketch = {
  width: 40,
  height: 12,
  tileSets: ['pond'],
  seed: 3,
  foot: 9,
  terrain: letters`
#######################   ##############
####################         ###########
###############                 ########
####        #                     ######
##      #######                        #
#           ###                       ##
#                                      #
#                                      #
##                          ++         #
###        //##\\                     ##
########################################
########################################
`,
  layers: [
    strip('deep water', 'sky', 7, {
      offset: [-48, -12],
      is: { z: -3, parallaxX: 1, parallaxY: 1 },
    }),
    strip('far', 'far', 9, { is: { parallaxX: 0.7 } }),
    strip('near', 'near', 9, { is: { parallaxX: 0.4 } }),
    things(
      'ruins',
      { p: 'pillar', b: 'pillarBroken', a: 'arch', w: 'wreck' },
      letters`
     b            a       p     w
`,
    ),
    things(
      'hollows',
      { e: { row: 'groundInsides' } },
      letters`
             ee
                                    eee
`,
      { is: { darker: 3 }, foot: 4 },
    ),
    things('light', { s: 'shaft' }, '                      s', { opacity: 0.8 }),
    things(
      'plants',
      {
        W: 'weedTall',
        w: 'weed',
        c: 'coral',
        r: 'reeds',
        a: 'anchor',
        s: 'shell',
        f: 'starfish',
        b: 'bottle',
      },
      letters`
              W
     W r       a    s w  f W   c      w
`,
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 3 } }),
    terrain('ledge', 'planks', { is: { collision: true, vground: true } }),
    scatter('growth', { of: { tufts: 3, flowers: 1, pebbles: 2 }, share: 0.8 }),
    scatter('hanging', { of: { hanging: 1 }, share: 0.8, below: true }),
    terrain(
      'before the hollow',
      'cover',
      { is: hidesWith(hollowWall) },
      letters`
###############
############%%%
            %%%
        ####%%%
            ###
.
.
.
.
.
.
`,
    ),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`
                                  ######
                                  ##%%%%
                                    %%%%
                                      %%
                                       #
                                       #
                                      ##
                                      ##
########################################
########################################
`,
    ),
    shapes('in the fake hollow', [[36, 4, 3, 1]], { hidden: true }),
    things('bubbles', { b: 'bubbles' }, '      b         b            b      b', {
      is: { upper: true },
      offset: [10, -60],
    }),
    scatter(
      'growth in front',
      // not on the steps that the lock slides in front of
      { of: { tufts: 1 }, share: 0.4, seed: 1, except: [[0, 2]] },
      { is: { upper: true }, offset: [22, 5] },
    ),
  ],
}
