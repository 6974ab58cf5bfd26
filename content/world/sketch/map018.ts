import { switches } from '../switches.ts'
import type { Sketch } from './drawMap.ts'
import { strip, terrain, things, walls } from './layers.ts'

const letters = String.raw
/** All that goes with the floor of the schoolroom. Whoever fights before it has to be seen. */
const school = { collisionSwitchId: switches.schoolFloor }
/** Behind what grows out of the floor, too. */
const farthest = { z: -2 }
const behind = { ...school, ...farthest, darker: 1 }
const floor = { ...school, collision: true, footstep: 5 }
/** Both floors lie between the rows. */
const schoolLine: [number, number] = [0, 24]
const hallLine: [number, number] = [0, 4]

/** The Hall: Durod's schoolroom stands on a floor of its own, and below it somebody would like to sleep. */
export const sketch: Sketch = {
  width: 20,
  height: 11,
  tileSets: ['classroom'],
  seed: 18,
  foot: 10,
  terrain: letters`
####################
`,
  layers: [
    // what hides the moon lies between the sky and the window, and a blind between the window and the throne
    things('sky', { s: 'hallSky' }, '       s', { foot: 8, offset: hallLine, is: { z: -4 } }),
    strip('hall', 'hallWall', 10, { is: { z: -2.2, darker: 1 } }),
    things('throne', { t: 'throne' }, '        t', {
      foot: 9,
      offset: hallLine,
      is: { ...farthest, darker: 1 },
    }),
    things('candles', { c: 'candles' }, '    c         c', {
      foot: 9,
      offset: hallLine,
      is: { ...farthest, darker: 1 },
    }),
    terrain('hall floor', 'ground', { is: { collision: true, footstep: 5 }, offset: hallLine }),

    strip('schoolroom', 'schoolWall', 8, { is: behind, offset: [0, -24] }),
    things('furniture', { d: 'desk', g: 'globe' }, '    d       g', {
      foot: 7,
      offset: schoolLine,
      is: behind,
    }),
    terrain(
      'schoolroom floor',
      'ground',
      { is: floor, offset: schoolLine },
      letters`
####################
####################
####################
`,
    ),
    things('books', { b: 'books' }, '  b            b', { foot: 5, offset: [0, 12], is: behind }),
    terrain(
      'shelves',
      'planks',
      { is: { ...floor, vground: true }, offset: [0, 12] },
      letters`
  ===          ===




`,
    ),
    things('door', { d: 'door' }, 'd', { foot: 7, offset: schoolLine, is: farthest }),
    // it stays when the floor goes
    terrain(
      'doorstep',
      'planks',
      { is: { collision: true, vground: true, footstep: 5 }, offset: schoolLine },
      letters`
==


`,
    ),
    // before everybody: what comes out of the floor was behind it
    strip('podium', 'podium', 10, { is: { ...school, upper: true }, offset: schoolLine }),
    walls(11),
  ],
}
