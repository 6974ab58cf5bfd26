import { switches } from '../switches.ts'
import type { Sketch } from './drawMap.ts'
import { shapes, terrain } from './layers.ts'

const letters = String.raw
const school = { collision: true, footstep: 5, collisionSwitchId: switches.schoolFloor }

/** The Hall: Durod's schoolroom stands on a floor of its own, and below it somebody would like to sleep. */
export const sketch: Sketch = {
  width: 20,
  height: 12,
  tileSets: ['baths'],
  seed: 18,
  foot: 11,
  terrain: letters`
####################
####################
`,
  layers: [
    terrain('hall', 'ground', { is: { collision: true, footstep: 5 }, offset: [0, 4] }),
    terrain(
      'schoolroom floor',
      'ground',
      { is: { ...school, upper: true }, offset: [0, 24] },
      letters`
####################
####################
####################
####################
`,
    ),
    terrain(
      'shelves',
      'planks',
      { is: { ...school, vground: true }, offset: [0, 12] },
      letters`
  ===          ===





`,
    ),
    shapes('walls', [
      [0, 0, 0.25, 12],
      [19.75, 0, 0.25, 12],
    ]),
  ],
}
