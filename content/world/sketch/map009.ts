import type { Sketch } from './drawMap.ts'
import { strip, terrain, things } from './layers.ts'

const letters = String.raw

/** The Yard: pond, grandmother's house, green, hill, barn, well, brambles, gate. */
export const sketch: Sketch = {
  width: 40,
  height: 12,
  tileSets: ['purrow', 'pond'],
  seed: 9,
  terrain: letters`
                   _-
                 //##\\
###~~~#######################   #^^^####
###~~~#######################   ########
`,
  foot: 9,
  layers: [
    strip('sky', 'sky', 7, { is: { parallaxX: 1, parallaxY: 1, day: true } }),
    strip('sky by night', 'skyNight', 7, { is: { parallaxX: 1, parallaxY: 1, night: true } }),
    strip('far', 'far', 9, {
      is: { parallaxX: 0.7, parallaxY: 0.15, parallaxCenterY: 4.5, darker: 1, nightHSLOrDarker: true },
    }),
    strip('near', 'near', 9, { is: { parallaxX: 0.4, darker: 1, nightHSLOrDarker: true } }),
    things(
      'trees',
      { T: 'tree', t: 'treeSmall', s: { turned: 'treeSmall' }, B: { turned: 'tree' } },
      letters`
 t           s                   T
`,
    ),
    things(
      'houses',
      { c: 'cottage', b: 'barn' },
      letters`
      c             b
`,
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 3 } }),
  ],
}
