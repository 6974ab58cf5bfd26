import type { Sketch } from './drawMap.ts'
import { strip, terrain, things, walls } from './layers.ts'

const letters = String.raw

/** The Rematch Hall: a small stage for everybody who has lost to Tobrel, and wants to talk about it. */
export const sketch: Sketch = {
  width: 44,
  height: 10,
  tileSets: ['hall', 'parlour'],
  seed: 225,
  foot: 7,
  terrain: letters`
############################################
############################################
`,
  layers: [
    strip('wall', 'wall', 7),
    strip('lights', 'lights', 1),
    things('stages', { n: 'niche' }, `     ${'n '.repeat(16)}`),
    things('records', { b: 'board' }, '                                     b', { foot: 4 }),
    things(
      'door, wardrobe and gong',
      { d: 'parlour:door', w: 'wardrobe', g: 'gong' },
      ' d                                   w  g',
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 3 } }),
    things(
      'below the stages',
      { t: 'tickets', o: 'orchestra', l: 'trapDoor', p: 'props', d: 'dressingRoom' },
      ' t    p      d      o       l    p      t',
      { foot: 9 },
    ),
    walls(10),
  ],
}
