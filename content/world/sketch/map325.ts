import type { Sketch } from './drawMap.ts'
import { shapes, strip, terrain } from './layers.ts'

const width = 26
const floors = [3, 6, 9, 12, 15, 18, 21]
const shelf = `#${'  '}#########${'  '}#########${'  '}#`
const between = `#${' '.repeat(width - 2)}#`

/** Seven Floors: Penny's larder. A hole at each end and one in the middle go through all of them. */
export const sketch: Sketch = {
  width,
  height: 22,
  tileSets: ['pantry'],
  seed: 325,
  foot: 20,
  terrain: [
    '#'.repeat(width),
    ...Array.from({ length: 21 }, (_, i) => (floors.includes(i + 1) ? shelf : between)),
  ].join('\n'),
  layers: [
    ...floors.map((row, i) => strip(`backboard ${i + 1}`, 'backboard', row)),
    ...floors.map((row, i) => strip(`shelf ${i + 1}`, i % 2 ? 'tins' : 'jars', row - 1)),
    terrain('shelves', 'ground', { is: { collision: true, footstep: 5 } }),
    shapes('where no way leads on', [
      [0, -4, 0.25, 26],
      [width - 0.25, -4, 0.25, 26],
    ]),
  ],
}
