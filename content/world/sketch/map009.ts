import { switches } from '../switches.ts'
import type { Sketch } from './drawMap.ts'
import {
  hides,
  hidesWith,
  type LayerOptions,
  scatter,
  seam,
  shapes,
  strip,
  terrain,
  things,
} from './layers.ts'

const letters = String.raw

const hollowWall = 70
const inFront: LayerOptions['is'] = { upper: true }
/** Whoever walks before it has to be seen. */
const behind: LayerOptions['is'] = { darker: 4, nightHSLOrDarker: true }

const shut: LayerOptions['is'] = { collisionSwitchId: switches.wellLid }
const lid = (name: string, options: LayerOptions) =>
  terrain(
    name,
    'planks',
    options,
    letters`
                             ==
.
.
`,
  )

/** The Yard: pond, grandmother's house, green, hill, barn, well, brambles, gate. */
export const sketch: Sketch = {
  width: 40,
  height: 12,
  tileSets: ['purrow', 'pond'],
  seed: 9,
  foot: 9,
  terrain: letters`
                 //##\\              __
#%#   #######################   #   ####
###   #######################   ########
`,
  layers: [
    strip('sky', 'sky', 7, { offset: [-48, -56], is: { z: -3, parallaxX: 1, parallaxY: 1, day: true } }),
    strip('sky by night', 'skyNight', 7, {
      offset: [-48, -56],
      is: { z: -3, parallaxX: 1, parallaxY: 1, night: true },
    }),
    strip('far', 'far', 9, {
      is: { parallaxX: 0.7, parallaxY: 0.15, parallaxCenterY: 4.5, darker: 1, nightHSLOrDarker: true },
    }),
    strip('near', 'near', 10, { is: { parallaxX: 0.4, darker: 1, nightHSLOrDarker: true } }),
    things(
      'the next house',
      { h: 'house' },
      letters`
                                 h
`,
      { is: { parallaxX: 0.1, parallaxCenterX: 26, ...behind } },
    ),
    things(
      'trees',
      { T: 'tree', t: 'treeSmall', s: { turned: 'treeSmall' } },
      letters`
 t              s            T
`,
      { is: behind },
    ),
    things(
      'holes',
      { t: { row: 'groundTops' }, e: { row: 'groundInsides' }, w: 'pond:weed', b: { row: 'bricks' } },
      letters`
   ttt                       bbb ttt
   eee                       bbb
`,
      { is: { darker: 1 }, foot: 11 },
    ),
    things('hollow', { d: 'dugOut' }, ' d', { foot: 10 }),
    things('reeds', { r: 'pond:reeds' }, '  r', { foot: 10, offset: [18, -6] }),
    things('lily', { l: 'pond:lily' }, '  l', { offset: [30, 19] }),
    things(
      'houses',
      { c: 'cottage', b: 'barn' },
      letters`
      c             b
`,
    ),
    things(
      'cat in the window',
      { c: 'windowCat' },
      letters`
       c


`,
      { is: { day: true }, offset: [19, 2] },
    ),
    things(
      'lamp in the window',
      { l: 'windowLit' },
      letters`
       l


`,
      { is: { night: true }, offset: [19, 2] },
    ),
    things(
      'bunting',
      { b: 'bunting' },
      letters`
             b


`,
      { offset: [-8, -16] },
    ),
    things(
      'fences',
      { f: { row: 'fence' }, h: { row: 'hedge', left: 'hedgeLeft', right: 'hedgeRight' } },
      letters`
hhh          fffff              ffffffff
`,
    ),
    things(
      'along the walls',
      {
        f: 'fishRack',
        m: 'mailbox',
        p: 'pots',
        s: 'sunflowers',
        w: 'washing',
        h: 'haystack',
        b: 'barrel',
        l: 'lamp',
        g: 'gatepost',
        i: 'sign',
        u: 'bush',
        e: 'bench',
      },
      letters`
                   e
f     mp  p s w      u b   h        lig
`,
    ),
    things('hay tunnel', { b: { row: 'barnWall' } }, '                        bbb', { is: { darker: 1 } }),
    things('jetty', { j: 'jetty' }, '     j', { is: { collision: true, vground: true }, foot: 10 }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 3 } }),
    seam('deep down', 'deepEarth', 11),
    things('roots', { r: 'treeRoots' }, '               r', { foot: 11, offset: [-20, -6] }),
    things(
      'below the yard',
      {
        s: 'scarfCellar',
        c: 'carrotTug',
        m: 'bedtimeStory',
        g: 'lostGlasses',
        t: 'lostTeapot',
      },
      letters`

      s     c     m                t  g
`,
      { foot: 11, offset: [10, 0] },
    ),
    things(
      'buried',
      { b: 'pond:bottle', s: 'pond:shell', f: 'pond:starfish' },
      letters`
                                    b
f                       s
`,
      { opacity: 0.4, foot: 11, offset: [9, 6] },
    ),
    things('pipe of the well', { p: 'drippingPipe' }, '                          p', { foot: 11 }),
    things('what comes out of it', { d: { row: 'drip' } }, '                           d', {
      foot: 11,
      offset: [-5, 2],
    }),
    things('candles below', { c: 'candleLight' }, '        c            c', {
      foot: 11,
      offset: [2, 31],
      is: { blendMode: 1, night: true },
    }),
    terrain(
      'brambles',
      'thorns',
      { is: { collision: true, damage: 8, staggerTime: 20, fy: -9, moveBack: true, noDamageIfEasy: true } },
      letters`
                                 ^^^
                                        
`,
    ),
    terrain(
      'bridge',
      'planks',
      { is: { collision: true, vground: true, collisionSwitchId: switches.yardBridge } },
      letters`
                                 ===
                                        
`,
    ),
    things(
      'hay',
      { b: { row: 'bale' } },
      letters`
                        bbb

`,
      { is: { collision: true, footstep: 1 } },
    ),
    // one stands a little deeper than its planks are drawn
    lid('top of the well lid', { is: { collision: true, ...shut }, offset: [24, -2], opacity: 0 }),
    lid('well lid', { is: shut, offset: [24, -14] }),
    scatter('grass', {
      of: { tufts: 5, flowers: 3, pebbles: 1 },
      share: 0.75,
      except: [
        [24, 26],
        [33, 35],
      ],
    }),
    things('hay wall', { b: { row: 'bale' } }, '                        bbb', {
      is: { ...hides, fake: 'in the hay tunnel' },
    }),
    things('well', { w: 'well' }, '                             w', { is: hides }),
    scatter(
      'grass in front',
      {
        of: { tufts: 3, flowers: 1 },
        share: 0.4,
        except: [
          [24, 26],
          [33, 35],
        ],
        seed: 1,
      },
      { is: hides, offset: [22, 5] },
    ),
    terrain(
      'water',
      'water',
      { is: { ...inFront, animationAlign: true }, opacity: 0.75, offset: [0, 7] },
      letters`
   ~~~
   ~~~
`,
    ),
    terrain('before the hollow', 'cover', { is: hidesWith(hollowWall) }),
    shapes('in the hay tunnel', [[24, 9, 3, 1]], { hidden: true }),
    shapes(
      'barn roof',
      [
        [22.4, 3.95, 4.2, 0.3],
        {
          corners: [
            [20.45, 5.6],
            [22.4, 3.95],
            [22.4, 5.6],
          ],
        },
        {
          corners: [
            [28.55, 5.6],
            [26.6, 3.95],
            [26.6, 5.6],
          ],
        },
      ],
      { is: { vground: true, footstep: 2 } },
    ),
    // basin and shaft
    shapes(
      'well walls',
      [
        [29.25, 8.95, 0.35, 1.05],
        [31.4, 8.95, 0.35, 1.05],
        [29, 10, 0.6, 2],
        [31.4, 10, 0.6, 2],
      ],
      { is: { footstep: 2 } },
    ),
    shapes('stones before the cart', [[16.625, 9.79, 0.29, 0.21]]),
    shapes('where no way leads on', [[0, 0, 0.24, 12]]),
  ],
}
