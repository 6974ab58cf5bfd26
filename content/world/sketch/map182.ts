import type { Sketch } from './drawMap.ts'
import { closedSides, hides, hidesWith, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw

const hollowWall = 40
/** The light of the examination goes where this event goes. */
const beam = 60

/**
 * The Evening Tower, cut open like a doll's house. Up through the hall, over lifts and boards, past the bell; then three
 * classes on the right, and the examination on the left.
 */
export const sketch: Sketch = {
  width: 20,
  height: 36,
  tileSets: ['tower', 'classroom'],
  seed: 182,
  foot: 34,
  terrain: letters`



#  #################
#        #         #
#=       #         #
#        #         #
#        ########  #
#        #         #
#        #        =#
#        #         #
#        #  ########
#        #         #
#        #=        #
#        #         #
#################  #
#                  #
#                  #
# ===              #
#                  #
#         ##########
#               ####
#               ####
#                  #
#                  #
###########     ####
#         #        #
#         #        #
#         #        #
###########        #
#             ######
#             ######
#             ######
#                 ##
####################
`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1, day: true } }),
    strip('sky by night', 'skyNight', 8, {
      offset: [-48, -56],
      is: { parallaxX: 1, parallaxY: 1, night: true },
    }),
    strip('other towers', 'roofs', 12, { is: { parallaxX: 0.85, parallaxY: 0.85 } }),
    strip('rooms', 'rooms', 35),
    things('battlements', { b: 'battlement' }, 'b  b b b b b b b b b', { foot: 3 }),
    things(
      'doors',
      { d: 'door', s: 'classroom:door', r: 'rope' },
      letters`
         r      s



          d







 d      d









   d



 d
`,
      { foot: 29 },
    ),
    things(
      'candles on the walls',
      { s: 'sconce' },
      letters`
                  s

  s    s

           s



              s



                s

        s






              s

                  s


     s   s
`,
      { foot: 32 },
    ),
    things('gate in the town wall', { g: 'gate' }, ' g'),
    things(
      'what pupils forget',
      { g: 'globe', s: 'satchel', c: 'candles' },
      letters`
     c             c



              s







           g









     s   c



      c
`,
      { foot: 29 },
    ),
    // it waits inside the wall
    things('beam', { b: 'beam' }, 'b', {
      foot: 11,
      offset: [-24, -576],
      is: { posOffsetEventId: beam },
    }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 5, antiWallJump: true } }),
    terrain('planks', 'planks', { is: { collision: true, vground: true, footstep: 2 } }),
    terrain(
      'before the hollow',
      'cover',
      {
        is: hidesWith(hollowWall),
      },
      letters`
              ######
              %%%%##
              %%%%##
####################
`,
    ),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`
                ####
                %%%#
                %%%#
                %%%#
                %%%#
                %%%#








.
`,
    ),
    shapes('in the fake hollow', [[16, 24, 3, 2]], { hidden: true }),
    closedSides(4, { is: { antiWallJump: true } }),
  ],
}
