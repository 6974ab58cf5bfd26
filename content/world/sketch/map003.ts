import type { Sketch } from './drawMap.ts'
import { strip, terrain } from './layers.ts'

/** The pond below the yard's water hole; so far one room. */
export const sketch: Sketch = {
  width: 40,
  height: 12,
  tileSets: ['pond'],
  seed: 3,
  terrain: `
#######################   ##############
#######################   ##############
###                                  ###
##                                    ##
#                                      #
#                                      #
#                                      #
#                                      #
##          ####                      ##
###      ########           ####     ###
########################################
########################################
`,
  foot: 9,
  layers: [
    strip('deep water', 'sky', 7, { is: { parallaxX: 1, parallaxY: 1 } }),
    strip('far', 'far', 9, { is: { parallaxX: 0.7 } }),
    strip('near', 'near', 9, { is: { parallaxX: 0.4 } }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 3 } }),
  ],
}
