import type { Sketch } from './drawMap.ts'
import { shapes, terrain } from './layers.ts'

const letters = String.raw

export const sketch: Sketch = {
  width: 20,
  height: 8,
  tileSets: ['classroom'],
  seed: 353,
  foot: 4,
  terrain: letters`
####################
####################
####################
`,
  layers: [
    terrain('floor', 'ground', { is: { collision: true, footstep: 2 } }),
    shapes('walls', [
      [0, 0, 0.25, 5],
      [19.75, 0, 0.25, 5],
    ]),
  ],
}
