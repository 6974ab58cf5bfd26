import type { Sketch } from './drawMap.ts'
import { type LayerOptions, shapes, strip, terrain } from './layers.ts'

const letters = String.raw

/** Before everybody, but no light of its own: nothing gives a hollow away. */
const hides: LayerOptions['is'] = { z: 3.7 }

/** Behind this event's wall there is a hollow; the ground before it goes when the wall does. */
const hollowWall = 60

/** Lantern Mine. */
export const sketch: Sketch = {
  width: 60,
  height: 12,
  tileSets: ['well'],
  seed: 11,
  foot: 9,
  terrain: letters`
############################################################
#   #                                  ####
#   #
#
########## ### ##\\
########################  ==   ===     ########         ####
#                                                       ####
####+                                           ==      ####
                                                        ####
                 ########              ############     ####
##########             ######          ############     ####
##########       ##################    ############     ####
`,
  layers: [
    strip('shaft', 'shaft', 11, { is: { parallaxX: 1, parallaxY: 1 } }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 6 } }),
    terrain('planks', 'planks', { is: { collision: true, vground: true } }),
    terrain(
      'plank over the cart',
      'planks',
      { is: { collision: true, vground: true }, offset: [0, -16] },
      '                           ==\n.\n.\n.\n.',
    ),
    terrain(
      'thorns in the pit',
      'thorns',
      { is: { collision: true, damage: 8, staggerTime: 20, moveBack: true } },
      '          ^^^^^^^',
    ),
    terrain(
      'thorns under the cart',
      'thorns',
      { is: { collision: true, damage: 8, staggerTime: 20 } },
      '                             ^^^^^^\n.',
    ),
    terrain(
      'hanging thorns',
      'thorns',
      { is: { collision: true, damage: 8, staggerTime: 20 } },
      `
                                       vvvv








..
`,
    ),
    terrain(
      'before the hollow',
      'cover',
      {
        is: { ...hides, syncEventAlpha: hollowWall, syncEventDeath: hollowWall, syncEventShake: hollowWall },
      },
      letters`
####
#%%%
####



..
`,
    ),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`
                 #########
                 %%%%%%###
                 #########
`,
    ),
    shapes('in the fake hollow', [[17, 10, 6, 1]], { hidden: true }),
    shapes('where no way leads on', [[59.75, 0, 0.25, 5]]),
  ],
}
