import type { Sketch } from './drawMap.ts'
import { shapes, strip, terrain } from './layers.ts'

const letters = String.raw

/** Snow Pass. */
export const sketch: Sketch = {
  width: 40,
  height: 24,
  tileSets: ['wood'],
  seed: 296,
  foot: 18,
  terrain: letters`



                        ==
          //######\\
      #################
 +++  #################    #############
        #############        ###########
   ++

 ++

    ###################=
     #################
                         ###########
                                     ++

                 //####              ++
               //######
########################################
########################################
########################################
########################################
########################################
`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1 } }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 10 } }),
    terrain('planks', 'planks', { is: { collision: true, vground: true } }),
    shapes(
      'where no way leads on',
      [
        [0, 0, 0.25, 24],
        [39.75, 0, 0.25, 24],
      ],
      { is: { antiWallJump: true } },
    ),
  ],
}
