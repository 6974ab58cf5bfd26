import type { Sketch } from './drawMap.ts'
import { shapes, terrain } from './layers.ts'

const letters = String.raw

export const sketch: Sketch = {
  width: 36,
  height: 9,
  tileSets: ['classroom'],
  seed: 361,
  foot: 6,
  terrain: letters`
####################################
####################################
`,
  layers: [
    terrain('floor', 'ground', { is: { collision: true, footstep: 2 } }),
    shapes('walls', [
      [0, 0, 0.25, 7],
      [35.75, 0, 0.25, 7],
    ]),
  ],
}
