import { switches } from '../switches.ts'
import type { Sketch } from './drawMap.ts'
import { hides, hidesWith, scatter, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw

const hollowWall = 40

/**
 * The laboratory, cut open. One wakes up at the lower right, goes to the left along the maids' corridor, up, and back to
 * the right past all that is being tried there, to the door behind which one is measured. A hatch leads down from there.
 */
export const sketch: Sketch = {
  width: 40,
  height: 12,
  tileSets: ['laboratory'],
  seed: 21,
  foot: 9,
  terrain: letters`
########################################
#         ###   #            #      ####
#         #     #=           #      ####
#         ###      =      ==           #
#                                      #
# ==###########################  #######
# ==                         # =       #
#                   ==       #         #
# ===       ####               ==      #
#           #                          #
########################################
########################################
`,
  layers: [
    strip('a hall behind the windows', 'hall', 11, { is: { parallaxX: 0.6, parallaxY: 0.6, z: -3 } }),
    things('rooms', { l: 'roomsLeft', r: 'roomsRight' }, 'l                   r', { foot: 10 }),
    things(
      'lamps',
      { l: 'lamp' },
      letters`
     l            l   l   l    l




      l   l      l      l          l
`,
      { foot: 6 },
    ),
    things(
      'doors, a bed, a pod',
      { b: 'bed', d: 'backDoor', m: 'measuringDoor', p: 'pod' },
      letters`
                        p         m




                                  b  d
`,
    ),
    things(
      'furniture',
      { D: 'desk', s: 'scales', t: 'tank', T: 'trolley', u: 'bucket', P: 'plant', n: 'note' },
      letters`
  n          n            s n




       T   u     D   P   n t       n
`,
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 2 } }),
    terrain('planks', 'planks', { is: { collision: true, vground: true, footstep: 2 } }),
    scatter('cables', { of: { hanging: 1 }, share: 0.45, below: true, except: [[29, 39]] }),
    terrain(
      'hatch',
      'ground',
      { is: { collision: true, footstep: 2, collisionSwitchId: switches.labHatchShut } },
      letters`
                               ##






`,
    ),
    terrain(
      'before the hollow',
      'cover',
      {
        is: hidesWith(hollowWall),
      },
      letters`
            #%%%
            #%%%
#############%%%########################
########################################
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
                                 ###%%%#





.
`,
    ),
    shapes('in the fake hollow', [[36, 3, 3, 2]], { hidden: true }),
  ],
}
