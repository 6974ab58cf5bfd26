import type { Sketch } from './drawMap.ts'
import { type LayerOptions, scatter, strip, terrain, things, walls } from './layers.ts'

const letters = String.raw
/** Whoever fights before them has to be seen. */
const behind: LayerOptions['is'] = { darker: 1 }
const still: LayerOptions['is'] = { parallaxX: 1, parallaxY: 1 }

const looksOut = (steps: number): LayerOptions['is'] => ({ alphaAnimation: true, t: steps })

/** The square below the town wall. That comes in from the right, and leaves by the floor: behind it is the tower. */
export const sketch: Sketch = {
  width: 20,
  height: 13,
  tileSets: ['oldTown'],
  seed: 17,
  foot: 11,
  terrain: letters`
               =
 
 
####################
`,
  layers: [
    strip('sky', 'skyNight', 8, { offset: [-48, -56], is: { ...still, darker: 1 } }),
    strip('roofs far off', 'far', 11, { is: { parallaxX: 0.6, darker: 1 } }),
    strip('the next street', 'near', 12, { is: { parallaxX: 0.3, darker: 2 } }),
    things('town wall', { w: 'rampart' }, '     w'),
    things('who looks out of it', { e: 'watchers' }, '      e    e', {
      foot: 7,
      offset: [0, -6],
      is: looksOut(170),
    }),
    things('and who else', { e: 'watchers' }, '         e    e', {
      foot: 7,
      offset: [0, -6],
      is: looksOut(230),
    }),
    things('house and gate', { t: 'frontTall', g: 'gate' }, 't              g'),
    things('along the wall', { l: 'lamp', s: 'sentry' }, '     l    s  l', { is: behind }),
    // what sinks goes behind it
    terrain('ground', 'ground', { is: { collision: true, footstep: 2, z: 1.8 } }),
    // whatever bursts on it reaches the eye
    terrain('shutter', 'planks', { is: { collision: true, vground: true }, offset: [0, 24] }),
    scatter('weeds', { of: { tufts: 3, pebbles: 3 }, share: 0.4 }),
    walls(12),
  ],
}
