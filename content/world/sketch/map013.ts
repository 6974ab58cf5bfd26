import type { Sketch } from './drawMap.ts'
import { type LayerOptions, strip, terrain, things, walls } from './layers.ts'

const letters = String.raw
/** Whoever fights before them has to be seen. */
const behind: LayerOptions['is'] = { darker: 1 }

/** Marigold's Parlour: a room of the mine in which everything that can be a cushion is one. */
export const sketch: Sketch = {
  width: 24,
  height: 9,
  tileSets: ['parlour'],
  seed: 13,
  foot: 7,
  terrain: letters`
########################
`,
  layers: [
    strip('wall', 'wall', 7, { is: { darker: 1 } }),
    things('props', { p: 'prop' }, '     p         p', { is: behind }),
    things(
      'on the wall',
      { k: 'keyRack', p: 'portrait', P: 'portraitWide', t: 'tally' },
      letters`
            t        p
       k
`,
      { foot: 4, is: behind },
    ),
    things('stove', { s: 'stove' }, '                   s'),
    things('heap of cushions', { h: 'heap' }, '         h', { is: behind }),
    things('door', { d: 'door', l: 'ledger', t: 'tower' }, ' d  t l', { is: behind }),
    things('light of the lanterns', { g: 'glow' }, ' g        g', {
      foot: 6,
      is: { blendMode: 1 },
      opacity: 0.5,
    }),
    things('lanterns', { l: 'lantern' }, '    l        l', { foot: 2 }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 3 } }),
    things('on the floor', { r: 'rug' }, '       r'),
    things('in front', { f: 'front', F: { turned: 'front' } }, 'f                  F', {
      foot: 8,
      offset: [-40, 26],
      is: { upper: true, parallaxX: -0.1 },
    }),
    walls(8),
  ],
}
