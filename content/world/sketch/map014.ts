import type { Sketch } from './drawMap.ts'
import { shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw

/** The foot of the Cloud Stairs: the roof of the wood, and the hole through which one has come. */
export const sketch: Sketch = {
  width: 20,
  height: 28,
  tileSets: ['wood'],
  seed: 14,
  foot: 25,
  terrain: letters`
        ====

`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1, day: true } }),
    strip('sky by night', 'skyNight', 8, {
      offset: [-48, -56],
      is: { parallaxX: 1, parallaxY: 1, night: true },
    }),
    things('along the edge', { i: 'woodSign', f: 'fern', b: 'berries' }, '  b  f       i   b'),
    things('treetops', { t: 'treetops' }, 't   t       t   t', { foot: 27 }),
    terrain('branch over the hole', 'planks', { is: { collision: true, vground: true } }),
    shapes(
      'roof of the wood',
      [
        [0, 26, 8, 2],
        [12, 26, 8, 2],
      ],
      { is: { footstep: 1 } },
    ),
    shapes('where no way leads on', [
      [0, 0, 0.25, 28],
      [19.75, 0, 0.25, 28],
    ]),
  ],
}
