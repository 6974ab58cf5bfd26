import type { Sketch } from './drawMap.ts'
import { type LayerOptions, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw

/** Before everybody, but no light of its own: nothing gives a hollow away. */
const hides: LayerOptions['is'] = { z: 3.7 }

/** Behind this event's wall there is a hollow; the ground before it goes when the wall does. */
const hollowWall = 40

/** The Cloud Stairs: up from the roof of the wood, through the hole that one has come by. */
export const sketch: Sketch = {
  width: 20,
  height: 28,
  tileSets: ['wood'],
  seed: 14,
  foot: 25,
  terrain: letters`


++


####
               #####
                  ##
         ++       ##
                  ##
                  ##
                  ##
     ###########  ##
             ###  ##
               #  ##
             ###  ##
                   #
                   #
  =====#############




  ================

             ####
         ==

`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1, day: true } }),
    strip('sky by night', 'skyNight', 8, {
      offset: [-48, -56],
      is: { parallaxX: 1, parallaxY: 1, night: true },
    }),
    things('treetops', { t: 'treetops' }, 't   t       t   t', { foot: 27 }),
    terrain('ground', 'ground', { is: { collision: true } }),
    terrain('planks', 'planks', { is: { collision: true, vground: true } }),
    terrain(
      'before the hollow',
      'cover',
      {
        is: { ...hides, syncEventAlpha: hollowWall, syncEventDeath: hollowWall, syncEventShake: hollowWall },
      },
      letters`
             ###
             %%#
             ###











.
`,
    ),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`
                  ##
                  %#
                  %#
                  ##








.
`,
    ),
    shapes('in the fake hollow', [[18, 16, 1, 2]], { hidden: true }),
    shapes(
      'roof of the wood',
      [
        [0, 26, 8, 2],
        [12, 26, 8, 2],
      ],
      { is: { footstep: 1 } },
    ),
    shapes(
      'rungs',
      [24.5, 24, 23.5].map(y => [13, y, 4, 0.15]),
      { is: { vground: true, footstep: 2 } },
    ),
    shapes(
      'where no way leads on',
      [
        [0, 0, 0.25, 28],
        [19.75, 0, 0.25, 28],
      ],
      { is: { antiWallJump: true } },
    ),
  ],
}
