import type { Sketch } from './drawMap.ts'
import { hides, hidesWith, type LayerOptions, scatter, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw

const hollowWall = 60

/** Whoever walks before them has to be seen. */
const behind: LayerOptions['is'] = { darker: 1 }

/**
 * Lantern Mine. One way leads along its floor, on a cart and a belt; another one over boards, and back. Both end at a
 * cannon, whose balls are guests.
 */
export const sketch: Sketch = {
  width: 60,
  height: 12,
  tileSets: ['mine', 'parlour'],
  seed: 11,
  foot: 9,
  terrain: letters`
############################################################
#   #                                  ####
#   #
#
########## ### ##\\
########################  ==   ===     ########        +####
#                                                      +####
####+                                           ==      ####
                                                        ####
                 ########              ############     ####
##########             ######          ############     ####
##########       ##################    ############     ####
`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1 } }),
    strip('old works', 'near', 11, { is: { parallaxX: 0.7 } }),
    strip('cavern', 'far', 11, { is: { parallaxX: 0.5 } }),
    things(
      'props',
      { f: 'frame', l: 'frameLow' },
      letters`
        l
                                         l



                  l                     l
    f
`,
      { foot: 9, is: behind },
    ),
    things(
      'lanterns from above',
      { v: 'vine', V: { turned: 'vine' }, L: 'vineLong' },
      letters`
              v             v      V
                                               L



            v        V                      V
                              L
`,
      { foot: 9 },
    ),
    things(
      'along the way',
      {
        b: 'bush',
        k: 'basket',
        c: 'cushionSign',
        s: 'shifts',
        h: 'helmets',
        p: 'pick',
        d: 'parlour:door',
        l: 'parlour:lantern',
      },
      letters`
  b      h
                    k                  p      b         ld



                 s    b p
 c    k
`,
      { foot: 9 },
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 6 } }),
    things(
      'unripe',
      { s: 'seam', S: { turned: 'seam' } },
      letters`
   S     s



                                                        s

    s                   s               S       s
`,
      { foot: 11, opacity: 0.55 },
    ),
    terrain('planks', 'planks', { is: { collision: true, vground: true, footstep: 3 } }),
    terrain(
      'plank over the cart',
      'planks',
      { is: { collision: true, vground: true, footstep: 3 }, offset: [0, -16] },
      '                           ==\n.\n.\n.\n.',
    ),
    // so high that nobody finds room to tread on it
    terrain(
      'shelf for the plate',
      'planks',
      { is: { collision: true, vground: true, footstep: 3 }, offset: [0, -8] },
      '                                            +\n.\n.\n.\n.',
    ),
    things('rails', { r: { row: 'rails' } }, '                          rrr', { foot: 9 }),
    things('doormat', { m: 'doormat' }, '                                                          m', {
      foot: 4,
    }),
    terrain(
      'thorns in the pit',
      'thorns',
      { is: { collision: true, damage: 8, staggerTime: 20, moveBack: true } },
      '          ^^^^^^^',
    ),
    // without a way back: the cart would sink into them
    terrain(
      'thorns under the cart',
      'thorns',
      { is: { collision: true, damage: 8, staggerTime: 20 } },
      '                             ^^^^^^\n.',
    ),
    terrain(
      'hanging thorns',
      'thorns',
      { is: { collision: true, damage: 8, staggerTime: 20 } },
      `
                                       vvvv








..
`,
    ),
    scatter('stones above', { of: { hanging: 1 }, share: 0.7, below: true }),
    scatter('sprouts', { of: { tufts: 2, pebbles: 1 }, share: 0.6, except: [[29, 34]] }),
    terrain(
      'before the hollow',
      'cover',
      {
        is: hidesWith(hollowWall),
      },
      letters`
#####
%%%%#
%%%%
%%%%


#
#
`,
    ),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`
                 %%%%%%%#
                 %%%%%%%#####
                 %%%%%%%############
`,
    ),
    terrain(
      'before the spike',
      'cover',
      { is: hides },
      letters`
                                             #%#
                                             #%#
                                             #%#
`,
    ),
    shapes('in the fake hollow', [[17, 10, 6, 1]], { hidden: true }),
    shapes('where no way leads on', [[59.75, 0, 0.25, 5]]),
  ],
}
