import { switches } from '../switches.ts'
import type { Sketch } from './drawMap.ts'
import { hides, hidesWith, scatter, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw

const hollowWall = 30

/**
 * Tangle Wood. Two roads lead to the old tree on its hill: one along the ground, one through the leaves. Below the tree
 * there is a cellar, behind it the clearing where somebody waits.
 */
export const sketch: Sketch = {
  width: 66,
  height: 12,
  tileSets: ['wood'],
  seed: 7,
  foot: 9,
  terrain: letters`
==         ====              ==
      ===        ====    ====     === ==
                                ==

                           //#+##
          ####>          //### ## ==
          ...##>       //##.....u
####################   ##.......##################################
####################   ###########################################
`.replaceAll('.', ' '),
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1, day: true } }),
    strip('sky by night', 'skyNight', 8, {
      offset: [-48, -56],
      is: { parallaxX: 1, parallaxY: 1, night: true },
    }),
    strip('far', 'far', 9, { is: { parallaxX: 0.7, darker: 1, nightHSLOrDarker: true } }),
    strip('near', 'near', 9, { is: { parallaxX: 0.4, darker: 1, nightHSLOrDarker: true } }),
    things(
      'sunbeams',
      { b: 'beams', c: { turned: 'beams' } },
      '    b                     c                      b',
      {
        is: { day: true, parallaxX: 0.2, parallaxCenterX: 20 },
        opacity: 0.8,
      },
    ),
    things(
      'trees behind',
      { p: 'pillarTree', l: 'leaningTree', s: 'leaningTreeSmall', L: { turned: 'leaningTree' } },
      letters`
        s       p                    p    L           s    p  l
`,
    ),
    things('gate of the wood', { g: 'gate' }, 'g'),
    things('old tree', { t: 'oldTree' }, '                          t', { foot: 6 }),
    things(
      'leaves',
      { l: 'canopyLeft', c: 'canopy', s: 'canopyShort', r: 'canopyRight' },
      '       lc                   r  ls       r                 l',
      { foot: 3 },
    ),
    things('leaves over the hole', { l: 'leafLid' }, '                            l', {
      foot: 0,
      is: { collision: true, collisionSwitchId: switches.leavesOverHole },
    }),
    things(
      'hollows',
      { e: { row: 'groundInsides' } },
      letters`
                              e
                              e
          eee              eeeeee
                    eee  eeeeeee
                    eee
`,
      { is: { darker: 3 }, foot: 11 },
    ),
    things('in the cellar', { g: 'glowcaps' }, '                           g g', { foot: 10 }),
    things(
      'along the path',
      {
        f: 'fern',
        b: 'berries',
        l: 'log',
        s: 'stump',
        t: 'toadstools',
        o: 'boulder',
        T: 'toadstoolTall',
        h: 'hookWeed',
        i: 'woodSign',
      },
      letters`
     i            b                 f h     b  l       T s     f h
`,
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 1 } }),
    terrain(
      'thorns in the pit',
      'thorns',
      { is: { collision: true, damage: 8, staggerTime: 20, moveBack: true } },
      '                    ^^^',
    ),
    terrain('branches', 'planks', { is: { collision: true, vground: true } }),
    scatter('grass', { of: { tufts: 5, flowers: 2, pebbles: 1 }, share: 0.85 }),
    scatter(
      'grass in front',
      {
        of: { tufts: 4, flowers: 1 },
        share: 0.5,
        seed: 1,
        except: [
          [10, 12],
          [25, 26],
        ],
      },
      { is: hides, offset: [22, 5] },
    ),
    terrain(
      'before the hollow',
      'cover',
      {
        is: hidesWith(hollowWall),
      },
      letters`
          %%%#>
          %%%%#>
##########%%%#############
##########################
`,
    ),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`
                         //###
                       //%%
                       #%%%
                       ##%%########
`,
    ),
    shapes('in the fake hollow', [[25, 10, 2, 1]], { hidden: true }),
    things(
      'buried',
      { b: 'burrow', r: 'buriedRoots', s: { turned: 'buriedRoots' } },
      letters`
                                     r           r
   r          s                            b
`,
      { foot: 11 },
    ),
    things('cutlery', { c: 'cutlery' }, '                                        c', {
      is: { collision: true, antiWallJump: true, collisionSwitchId: switches.clearingShut },
    }),
    // the wood goes on behind them: whoever stands before them is in the middle of the picture
    things(
      'vines over the road',
      { v: 'vines' },
      '                                                           v',
      {
        is: { collisionSwitchId: switches.oldTownShut },
        offset: [10, 0],
      },
    ),
    things(
      'nobody gets through them',
      { n: { row: 'groundInsides' } },
      `${' '.repeat(59)}n\n`.repeat(9) + `${' '.repeat(59)}n`,
      {
        is: { collision: true, antiWallJump: true, collisionSwitchId: switches.oldTownShut },
        offset: [36, 0],
        opacity: 0,
      },
    ),
    things('camp', { c: 'camp' }, '                                                   c'),
    // nobody gets through the leaves but by the hole over the old tree
    shapes('where no way leads on', [
      [20, 0, 8, 0.25],
      [32, 0, 8.25, 0.25],
    ]),
  ],
}
