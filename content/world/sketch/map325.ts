import type { Sketch } from './drawMap.ts'
import { closedSides, shapes, strip, terrain, things } from './layers.ts'

const width = 26
const floors = [3, 6, 9, 12, 15, 18, 21]
const shelf = `#${'  '}#########${'  '}#########${'  '}#`
const between = `#${' '.repeat(width - 2)}#`

/** What `put` says about the floor that lies so many rows below. */
const above = (rows: number, put: (floor: number) => string) =>
  Array.from({ length: 22 }, (_, y) => put(floors.indexOf(y + rows))).join('\n')
const shelves = ['jt', 'pj', ' t', 'jp', 't ', 'pj', 'tp'] as const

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
    things(
      'shafts',
      { s: 'shaft' },
      above(0, floor => (floor < 0 ? '' : ' s          s          s')),
      { foot: 21 },
    ),
    things(
      'under the boards',
      { s: 'sausages' },
      above(
        2,
        floor => ['', '               s', '', '     s', '', '                  s', '    s'][floor] ?? '',
      ),
    ),
    things(
      'on the shelves',
      { j: 'jars', t: 'tins', p: 'pickles', w: 'window', l: 'ladder' },
      above(1, floor => {
        const [left, right] = shelves[floor] ?? '  '
        if (floor === 2) return `    w   l     ${right}`
        if (floor === 4) return `   ${left}           l   w`
        return `   ${left}          ${right}`
      }),
    ),
    terrain('shelves', 'ground', { is: { collision: true, footstep: 5 } }),
    closedSides(22, { top: -4 }),
    shapes('under the strings', [[0, 22, width, 1]]),
  ],
}
