import type { Sketch } from './drawMap.ts'
import { shapes, strip, terrain } from './layers.ts'

const letters = String.raw

/**
 * Yawning Street: over the shutters and the roof of a house that won't open, through the window of the chapel, and out
 * to the gate of the old town. Nobody opens that, so one goes below it.
 */
export const sketch: Sketch = {
  width: 40,
  height: 12,
  tileSets: ['oldTown'],
  seed: 16,
  foot: 9,
  terrain: letters`
                   ###########
                   #         #
                   #         #
                             #
    ===                    ++#
        ==    ######++       #
            ==######==       #
              ######         #     # ###
           ==    ###  ==         ###
                 ###               #
########################################
########################################
`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1 } }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 2 } }),
    terrain('planks', 'planks', { is: { collision: true, vground: true } }),
    shapes('where no way leads on', [[39.75, 0, 0.25, 10]]),
  ],
}
