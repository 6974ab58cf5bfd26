import { switches } from '../switches.ts'
import type { Sketch } from './drawMap.ts'
import { scatter, strip, terrain, things } from './layers.ts'

const letters = String.raw

/** The test range: ten bays of eight tiles, one beside the other. */
export const sketch: Sketch = {
  width: 80,
  height: 12,
  tileSets: ['purrow'],
  seed: 400,
  foot: 9,
  terrain: letters`
#                                                                              #
#                                                                              #
#                                                                              #
#                                                                              #
#                                                                              #
#                                                                              #
#                                                                              #
#                      ++                                                      #
#                                 //\\                                         #
#                               //####\\                #                      #
################################################################################
################################################################################
`,
  layers: [
    strip('sky', 'sky', 7, { offset: [-48, -56], is: { z: -3, parallaxX: 1, parallaxY: 1 } }),
    strip('far', 'far', 9, { is: { parallaxX: 0.7 } }),
    things(
      'trees',
      { T: 'tree' },
      '        T       T       T       T       T       T       T       T       T',
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 3 } }),
    terrain(
      'ceiling of the guests',
      'ground',
      { is: { collision: true, collisionSwitchId: switches.guestsCeiling } },
      `\n\n\n\n${' '.repeat(8)}${'#'.repeat(11)}${'\n'.repeat(8)}`,
    ),
    terrain('planks', 'planks', { is: { collision: true, vground: true } }),
    scatter('growth', { of: { tufts: 3, flowers: 1 }, share: 0.5 }),
  ],
}
