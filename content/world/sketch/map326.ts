import type { Sketch } from './drawMap.ts'
import { beyond, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw

const shaft = { left: 13, width: 10, height: 20 }
/** The same letter in each of so many rows. */
const column = (x: number, letter: string, rows: number) =>
  Array<string>(rows)
    .fill(' '.repeat(x) + letter)
    .join('\n')
const patches = Array.from({ length: shaft.height }, (_, row) => (row % 2 ? 'q' : 't').repeat(shaft.width))
const quilt = patches.map(row => ' '.repeat(shaft.left) + row).join('\n')

/** Blocks: the shaft in the middle is open above and on both sides, stairs lead up beside it. */
export const sketch: Sketch = {
  width: 36,
  height: 22,
  tileSets: ['fair', 'purrow'],
  seed: 326,
  foot: 19,
  terrain: letters`
          ==            ==

       ==                 ==

          ==                 ==

       ==                       ==

          ==                 ==

       ==                       ==

          ==                 ==

       ==                  ==

          ==            ==

####################################
####################################
`,
  layers: [
    // three times, as it is lower than the picture, and rises with whoever climbs: the last light goes on between the tents
    ...[17, 16, 15].flatMap(row =>
      beyond(`sky ${row}`, (name, offset) => strip(name, 'dusk', row, { offset, is: { parallaxY: 1 } })),
    ),
    ...beyond('the fair', (name, offset) => strip(name, 'tents', 19, { offset })),
    ...beyond('ground', (name, offset) => terrain(name, 'ground', { offset })),
    things('stalls', { t: 'tent', s: 'purrow:stall' }, ' t                            s'),
    things('quilt', { q: { row: 'quilt' }, t: { row: 'quiltTurned' } }, quilt),
    things('poles on the left', { p: 'poleLeft' }, column(shaft.left - 1, 'p', shaft.height)),
    things('poles on the right', { p: 'poleRight' }, column(shaft.left + shaft.width, 'p', shaft.height)),
    things('awning', { a: 'awning' }, `${' '.repeat(shaft.left - 1)}a`, { foot: 1 }),
    things('what comes next', { n: 'nextBox' }, `${' '.repeat(23)}n`, { foot: 12 }),
    terrain('earth', 'ground', { is: { collision: true, footstep: 3 } }),
    things('bed', { m: 'mattress' }, `${' '.repeat(shaft.left)}m`, { foot: 20 }),
    shapes('sides', [
      [-0.25, -2, 0.5, 22],
      [35.75, -2, 0.5, 22],
    ]),
    terrain('planks', 'planks', { is: { collision: true, vground: true } }),
  ],
}
