import type { Sketch } from './drawMap.ts'
import { hides, hidesWith, type LayerOptions, scatter, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw
/** Only there while the lamps are on. */
const shine: LayerOptions = { is: { blendMode: 1, night: true }, opacity: 0.5 }

const hollowWall = 40

/**
 * Yawning Street: over the shutters and the roof of a house that won't open, through the window of the chapel, and out
 * to the gate of the old town. Nobody opens that, so one goes below it.
 */
export const sketch: Sketch = {
  width: 40,
  height: 12,
  tileSets: ['oldTown'],
  seed: 16,
  foot: 9,
  terrain: letters`
                   ###########
                   #    uu   #
                   #         #
                             #
    ===                    ++#
        ==    ######++       #
            ==######==       #
              ######         #     # ###
           ==    ###  ==         ###
                 ###               #
####################%%%%%%%%%###########
########################################
`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1, day: true } }),
    strip('sky by night', 'skyNight', 8, {
      offset: [-48, -56],
      is: { parallaxX: 1, parallaxY: 1, night: true },
    }),
    strip('roofs far off', 'far', 9, { is: { parallaxX: 0.7 } }),
    strip('the next street', 'near', 10, { is: { parallaxX: 0.4 } }),
    things('houses', { t: 'frontTall' }, '    t'),
    things('houses beside them', { w: 'frontWide' }, '         w'),
    things('chapel', { c: 'chapel' }, '                    c'),
    things('gate', { g: 'gate' }, '                                   g', { foot: 6 }),
    things('below the gate', { v: 'vault' }, '                                    v'),
    things(
      'hollows',
      { e: { row: 'groundInsides' } },
      letters`
              eee
              eee                eee
`,
      { is: { darker: 3 } },
    ),
    things(
      'along the street',
      { l: 'lamp', s: 'streetSign', m: 'milk', p: 'pulpit', b: 'pew' },
      letters`
s  l         m        p  b    l
`,
    ),
    things('a lamp that wanted to sleep undisturbed', { l: { turned: 'lamp' } }, '                l', {
      foot: 4,
    }),
    things('nightcaps', { c: { row: 'caps' } }, 'cccc     cccc', { foot: 4, offset: [0, 10] }),
    terrain('ground', 'ground', { is: { collision: true, footstep: 2 } }),
    terrain('shutters', 'planks', { is: { collision: true, vground: true, footstep: 2 } }),
    things('roof', { r: { row: 'shingles' } }, '              rrrrr', { foot: 5 }),
    // whoever walks here hears himself
    terrain(
      'floor of the chapel',
      'ground',
      { is: { collision: true, footstep: 9 } },
      `\n${'%'.repeat(20)}#########${'%'.repeat(11)}\n${'%'.repeat(40)}\n`,
    ),
    scatter('weeds', { of: { tufts: 4, flowers: 2, pebbles: 2 }, share: 0.45, except: [[14, 29]] }),
    scatter('ivy', { of: { hanging: 1 }, share: 0.5, below: true, except: [[20, 39]] }),
    things('light of the lamps', { g: 'glow' }, '  g                          g', {
      foot: 9,
      offset: [-6, 18],
      ...shine,
    }),
    terrain(
      'before the hollow',
      'cover',
      {
        is: hidesWith(hollowWall),
      },
      letters`
                                 %%#
                                 %%#
#################################%%#####
########################################
`,
    ),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`
              #####
              #####
              %%%%#
              %%%%#
              %%%%#
##############%%%%######################
########################################
`,
    ),
    // no door: she can't walk past this house
    things('windows', { l: 'windowLit' }, '               l l', { foot: 7, is: hides }),
    shapes('in the fake hollow', [[14, 8, 3, 2]], { hidden: true }),
    shapes('where no way leads on', [[39.75, 0, 0.25, 10]]),
  ],
}
