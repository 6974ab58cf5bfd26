import type { Sketch } from './drawMap.ts'
import { closedSides, hides, hidesWith, scatter, shapes, strip, terrain, things } from './layers.ts'

const letters = String.raw

const hollowWall = 40

/**
 * Snow Pass: along the valley from the laboratory's back door, up to the refuge, back through the inside of the mountain,
 * and over its ridge to where somebody sells ices.
 */
export const sketch: Sketch = {
  width: 40,
  height: 24,
  tileSets: ['snow'],
  seed: 296,
  foot: 18,
  terrain: letters`



                        ==
          //######\\
      #################
 +++  #################    #############
        #############        ###########
   ++

 ++

    ###################=
     #################
                         ############
                                     ++

                   //####            ###
                 //##                  #
################################### ####
###################################=####
########################################
########################################
########################################
`,
  layers: [
    strip('sky', 'sky', 8, { offset: [-48, -56], is: { parallaxX: 1, parallaxY: 1, day: true } }),
    strip('sky by night', 'skyNight', 8, {
      offset: [-48, -56],
      is: { parallaxX: 1, parallaxY: 1, night: true },
    }),
    strip('mountains', 'far', 12, {
      is: { parallaxX: 0.8, parallaxY: 0.7, darker: 1, nightHSLOrDarker: true },
    }),
    strip('slopes', 'near', 15, {
      is: { parallaxX: 0.5, parallaxY: 0.5, darker: 1, nightHSLOrDarker: true },
    }),
    things('in the ice', { c: 'cave' }, '      c', { foot: 11 }),
    things(
      'firs',
      { f: 'fir', F: 'firTall' },
      letters`
            f

                             f












     f                    f      f
`,
      { foot: 18 },
    ),
    things('refuge', { r: 'refuge' }, '                          r', { foot: 13 }),
    things('light of the stove', { g: 'glow' }, '                              g', {
      foot: 15,
      is: { blendMode: 1 },
      opacity: 0.6,
      offset: [16, 0],
    }),
    things(
      'along the way',
      { d: 'backDoor', p: 'parlourFront', i: 'iceSign', s: 'spoon', l: 'sledge', c: 'cellar' },
      letters`
                s
                    i
       l                          p







                                   c


                      s

 d           i              l
`,
      { foot: 18 },
    ),
    things(
      'burrow of the hares',
      { b: { row: 'groundInsides' } },
      `\n${' '.repeat(35)}b\n${' '.repeat(35)}b\n`,
      {
        foot: 20,
        is: { darker: 3 },
      },
    ),
    terrain('ground', 'ground', { is: { collision: true, footstep: 10 } }),
    terrain('planks', 'planks', { is: { collision: true, vground: true, footstep: 10 } }),
    scatter('icicles', { of: { hanging: 1 }, share: 0.8, below: true }),
    scatter('drifts', { of: { tufts: 4, flowers: 1 }, share: 0.75 }),
    terrain(
      'before the hollow',
      'cover',
      {
        is: hidesWith(hollowWall),
      },
      letters`
                                     %%%
                                     %%%
                                    #%%%
                                    ####


.
`,
    ),
    terrain(
      'before the fake hollow',
      'cover',
      { is: { ...hides, fake: 'in the fake hollow' } },
      letters`
                   //%%%%
                 //#%%%%%
                   #%%%%%#####
                   ###########


.
`,
    ),
    shapes('in the fake hollow', [[21, 18, 4, 1]], { hidden: true }),
    closedSides(24, { is: { antiWallJump: true } }),
  ],
}
