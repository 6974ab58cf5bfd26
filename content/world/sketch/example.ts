import type { Sketch } from './drawMap.ts'
import { closedSides, scatter, strip, terrain, things } from './layers.ts'

const letters = String.raw

/**
 * To copy: `cp content/world/sketch/example.ts content/world/sketch/map500.ts`, then `npm run lay -- 500` and
 * `npm run look -- 500`. It has everything that most places have; each letter is a tile.
 */
export const sketch: Sketch = {
  // at least 19 and 8, or wide screens show the edge
  width: 30,
  height: 12,
  tileSets: ['purrow'],
  // another number scatters grass and flowers elsewhere
  seed: 500,
  // things stand on row 9, the ground begins below it
  foot: 9,
  // what the letters are: terrain.ts
  terrain: letters`
                ++
            ===
                    //##\\
##############################
##############################
`,
  // the farthest first
  layers: [
    strip('sky', 'sky', 7, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1 } }),
    strip('far', 'far', 9, { is: { parallaxX: 0.7 } }),
    strip('near', 'near', 10, { is: { parallaxX: 0.4 } }),
    things(
      'trees and houses',
      { c: 'cottage', T: 'tree' },
      letters`
   c              T
`,
    ),
    things(
      'along the walls',
      { m: 'mailbox', f: { row: 'fence' }, l: 'lamp' },
      letters`
  m       ffffffff         l
`,
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 3 } }),
    terrain('planks', 'planks', { is: { collision: true, vground: true } }),
    scatter('grass', { of: { tufts: 5, flowers: 3, pebbles: 1 }, share: 0.7 }),
    scatter(
      'grass in front',
      { of: { tufts: 1 }, share: 0.4, seed: 1 },
      { is: { upper: true }, offset: [22, 5] },
    ),
    closedSides(12),
  ],
}
