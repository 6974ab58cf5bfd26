import type { Sketch } from './drawMap.ts'
import { type LayerOptions, strip, terrain, things, walls } from './layers.ts'

const letters = String.raw
/** Whoever fights before them has to be seen. */
const behind: LayerOptions['is'] = { darker: 1 }

/**
 * Thunder Baths: tiles, brass, and a boiler that a storm lives in. In the second half of the fight night falls. The room is
 * no wider than the narrowest picture shows: she fights from one wall, the heroine stands at the other.
 */
export const sketch: Sketch = {
  width: 15,
  height: 9,
  tileSets: ['baths'],
  seed: 15,
  foot: 7,
  terrain: letters`
###############
`,
  layers: [
    strip('wall', 'wall', 8, { is: { day: true, darker: 1 } }),
    strip('wall by night', 'wallNight', 8, { is: { night: true } }),
    things(
      'on the wall',
      { g: 'gauge', p: 'prices' },
      letters`
  g

    p
`,
      { foot: 4, is: behind },
    ),
    things('boiler', { b: 'boiler' }, '         b', { is: behind }),
    things('door', { d: 'door' }, ' d', { is: behind }),
    things('light of the lamps', { g: 'glow' }, ' g       g', {
      foot: 6,
      is: { blendMode: 1, night: true },
      opacity: 0.5,
    }),
    things('lamps', { l: 'lamp' }, '    l       l', { foot: 1 }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 2 } }),
    things('on the floor', { m: 'mat' }, '   m'),
    things('steam', { s: 'steam' }, 's       s', {
      foot: 8,
      offset: [0, -40],
      is: { upper: true, parallaxX: -0.1 },
      opacity: 0.5,
    }),
    walls(8),
  ],
}
