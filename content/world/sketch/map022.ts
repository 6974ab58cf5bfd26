import type { Sketch } from './drawMap.ts'
import { shapes, strip, things } from './layers.ts'

/**
 * The Ice Parlour: a hall below the glacier in which all flavours are sold out but one. It has no walls: Heart turns where
 * the map ends.
 */
export const sketch: Sketch = {
  width: 20,
  height: 12,
  tileSets: ['iceParlour'],
  seed: 22,
  foot: 10,
  terrain: '',
  layers: [
    strip('parlour', 'wall', 10, { is: { z: -2, darker: 1 } }),
    things('door', { d: 'door' }, ' d', { is: { z: -2 } }),
    things('light of the lamps', { g: 'glow' }, '  g         g', {
      foot: 7,
      is: { z: -2, blendMode: 1 },
      opacity: 0.4,
    }),
    strip('floor', 'floor', 11),
    things('stick', { i: 'candyStick' }, 'i', { is: { upper: true }, offset: [-17, 0] }),
    things('other stick', { i: 'candyStick' }, '                   i', {
      is: { upper: true },
      offset: [17, 0],
    }),
    shapes('ground', [[0, 11, 20, 1]], { is: { footstep: 2 } }),
    shapes('ceiling', [[0, 0, 20, 4.4]], { is: { antiWallJump: true } }),
  ],
}
