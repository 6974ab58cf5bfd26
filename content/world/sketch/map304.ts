import type { Sketch } from './drawMap.ts'
import { foot, shapes, strip, walls } from './layers.ts'

const letters = String.raw

/** Where one is measured: four even walls, so that nobody is in the way of the tape. */
export const sketch: Sketch = {
  width: 20,
  height: 10,
  tileSets: ['measuringRoom'],
  seed: 304,
  foot: 8,
  terrain: letters`
`,
  layers: [
    strip('room', 'room', 9, { is: { z: -2, darker: 1 } }),
    // pillars go down behind it
    foot('edge of the floor', 'room', 9, { is: { z: 1, darker: 1 } }),
    shapes('floor', [[0, 9, 20, 1]], { is: { footstep: 2 } }),
    shapes('ceiling', [[0, 0, 20, 0.75]]),
    walls(9),
  ],
}
