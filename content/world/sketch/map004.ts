import type { Sketch } from './drawMap.ts'
import { scatter, terrain, things } from './layers.ts'

const letters = String.raw

const height = 24

/** The Well: nothing in it weighs anything. The way on lies at the bottom right. */
export const sketch: Sketch = {
  width: 20,
  height,
  tileSets: ['purrow', 'pond'],
  seed: 4,
  terrain: letters`
########    ########
########    ########
#######      #######
######        ######
#####          #####
####            ####
####            ####
####     ###    ####
####            ####
###              ###
###              ###
###   ++         ###
###              ###
####            ####
####        ########
####            ####
########        ####
####            ####
###              ###
###              ###
###                 
###                 
####################
####################
`,
  layers: [
    things('bricks', { b: { row: 'bricks' } }, Array(height).fill('b'.repeat(20)).join('\n'), {
      is: { darker: 3 },
    }),
    things(
      'lost things',
      { a: 'pond:anchor', s: 'pond:shell', b: 'pond:bottle' },
      letters`
    s      a    b
`,
      { foot: 21 },
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 6 } }),
    terrain('ledge', 'planks', { is: { collision: true, vground: true } }),
    scatter('pebbles', { of: { pebbles: 1 }, share: 0.5 }),
    scatter('hanging', { of: { hanging: 1 }, share: 0.8, below: true }),
  ],
}
