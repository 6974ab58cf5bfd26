import type { Sketch } from './drawMap.ts'
import { reflection, shapes, strip, terrain, walls } from './layers.ts'

const letters = String.raw

/** The Mirror: a room of the garden that is the same from all sides, with a floor in which one sees it again. */
export const sketch: Sketch = {
  width: 20,
  height: 10,
  tileSets: ['mirror'],
  seed: 20,
  foot: 8,
  terrain: letters`
       ======
   ===        ===

 ===            ===


`,
  layers: [
    strip('room', 'room', 8, { is: { z: -2, darker: 1 } }),
    reflection('room below', 'room', 9, { is: { z: -2, darker: 2 } }),
    strip('glass', 'glass', 9, { is: { z: -2 } }),
    terrain('ledges', 'planks', { is: { collision: true, vground: true, footstep: 2 } }),
    shapes('floor', [[0, 9, 20, 1]], { is: { footstep: 2 } }),
    walls(9),
  ],
}
