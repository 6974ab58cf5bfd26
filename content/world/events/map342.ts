import { switches } from '../switches.ts'
import {
  type Commands,
  lamp,
  moved,
  numbers,
  playSound,
  range,
  script,
  setOwnSwitch,
  setSwitch,
  story,
  transfer,
  wait,
  when,
} from './commands.ts'
import { bigEye, blackFog, cell, contaminant, pathogen, smallEye } from './kinds/enemies.ts'
import * as parts from './kinds/parts.ts'
import { block, coinHeap, largeCrystal, middleCrystal, smallCrystal } from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import { alone, chest, hiddenCoins, lesson, lightAt, saveBell, scene, tile, wallOfHollow } from './things.ts'

const id = 342
const hollowWall = 40
const zozuz = 3
const fog = 10
const duck = 52
const prism = 20
const eyes = [30, 31]

const note = (x: number, y: number, text: number) =>
  event('Sign', [x, y], page({}, [moved(48), range({ tips: 'READ', right: 0 }), story(text)]))

/** Zozuz gets no farther. Whoever has run ahead finds her there all the same. */
const restsAt = 850
const floor = 15 * tile
const liesDown = `
  if ($gameVozi.px < ${restsAt} || $gameVozi.px > ${restsAt + tile}) $gameVozi.placeAt(${restsAt}, ${floor})
  $gameVozi.performDeathing(2)
  $gameSelfSwitches.set([${id}, ${zozuz}, 'A'], true)`

/** The ray aims at her middle: whoever ducks before one sees its line is hit. */
const rayIsDrawn = `
  !this.findEventById(${fog}).statemBehavior().isAttacking &&
  this.findEventById(${fog}).statemBehavior().attackWait < 40`

/** Until she is past the large crystal it stays behind it: over her head it would keep her from jumping. */
const isPastCrystal = `$gamePlayer.px > ${7 * tile}`
const behindCrystal = 780
const fogStaysBehind = `
  const fog = this.findEventById(${fog})
  const hasJustLeft = fog.px < ${behindCrystal} && fog.px > ${behindCrystal - 20}
  if (hasJustLeft && !(${isPastCrystal})) fog.placeAt(${behindCrystal}, fog.py)`

/** She has hurt it, or is past the blocks that it hangs before. */
const fogGivesWay = `
  this.findEventById(${fog}).battleObject().hp < this.findEventById(${fog}).battleObject().mhp ||
  $gamePlayer.px > ${12.5 * tile}`

/**
 * They watch whoever stands before the door, and nobody at the bell. The big one leaves it to the small one, until that
 * is shut or somebody strikes it.
 */
const watch = `
  const isBeforeDoor = $gamePlayer.px > ${30 * tile} && $gamePlayer.py < ${7 * tile}
  const [big, small] = ${JSON.stringify(eyes)}.map(id => this.findEventById(id))
  const { hp, mhp } = big.battleObject()
  small.statemBehavior().isStarted = isBeforeDoor
  big.statemBehavior().isStarted = isBeforeDoor && (small.isDeath() || hp < mhp)`
const seesDoor = `
  !$gameSelfSwitches.value([${id}, 34, 'A']) && $gamePlayer.px > ${29 * tile} && $gamePlayer.py < ${7 * tile}`
const areShut = `${JSON.stringify(eyes)}.every(id => this.findEventById(id).isDeath())`
const stayShut = eyes.map(eye => `$gameSelfSwitches.set([${id}, ${eye}, 'A'], true)`).join('; ')

/** An eye before the door, for good shut once it has been put to sleep; and what keeps between her and it. */
const eye = (name: string, [x, y]: [number, number], settings: Commands) =>
  event(name, [x, y], page({}, settings), page({ when: { ownSwitch: 'A' } }))

const [bell, rest] = saveBell([27, 5])

export const corridor = map({
  name: 'The Long Corridor',
  note: `<ambient_light type:lower,r:0.7,g:0.65,b:1>${overlays.stars}${overlays.pages}`,
  music: 'grimhold',
  events: {
    1: event(
      'Zozuz is worn out',
      [0, 0],
      ...scene(
        `!$gameVozi.isRemove() && $gameVozi.lifeMode() === 0 && !$gameSwitches.value(${switches.storyOver})`,
        [
          // who comes back has heard it
          when(
            { selfSwitchValid: true, selfSwitchCh: 'C' },
            [],
            [wait(30), story(342001), setOwnSwitch('C', true)],
          ),
          script('$gameVozi.performDeathing(1)'),
        ],
      ),
    ),
    2: event(
      'She lies down',
      [0, 0],
      page({ trigger: 'parallel' }, [
        when(`$gameVozi.lifeMode() === 1 && ($gameVozi.px >= ${restsAt} || $gamePlayer.px > ${22 * tile})`, [
          wait(40),
          script(liesDown),
        ]),
        wait(10),
      ]),
      page({ when: { switches: [switches.zozuzGotUp] } }),
    ),
    [zozuz]: event(
      'Zozuz on the floor',
      [8, 14],
      page({}),
      page({ when: { ownSwitch: 'A' } }, [
        moved(34),
        range({ tips: 'TALK' }),
        story(342002),
        setOwnSwitch('B', true),
      ]),
      page({ when: { ownSwitch: 'B' } }, [moved(34), range({ tips: 'TALK' }), story(342003)]),
      page({ when: { switches: [switches.zozuzGotUp] } }, [
        moved(34),
        range({ tips: 'LOOK' }),
        story(342004),
      ]),
    ),
    4: note(1, 14, 342010),

    // where nothing has been written
    [fog]: alone('Fog', 8, 12, blackFog),
    9: event('Fog stays behind the crystal', [0, 0], page({ trigger: 'parallel' }, [script(fogStaysBehind)])),
    [duck]: event('How to get below its ray', [8, 14], ...lesson('TIP_DUCK_RAY', 8, { needs: rayIsDrawn })),
    53: event(
      'How to get the fog out of the way',
      [8, 14],
      ...lesson('TIP_FOG', 5, {
        needs: `${isPastCrystal} && $gameSelfSwitches.value([${id}, ${duck}, 'A']) && !(${fogGivesWay})`,
        deed: fogGivesWay,
      }),
    ),
    11: alone('Large crystal', 5, 14, largeCrystal),
    // so high that the fog stays before them
    12: alone('Block', 11, 14, block),
    18: alone('Block', 11, 13, block),
    13: alone('Block', 17, 14, block),
    14: alone('Cell', 14, 13, [cell, moved(0, 40)]),
    15: alone('Contaminant', 16, 10, [contaminant, moved(0, 1)]),

    // up the shaft
    [prism]: event(
      'Prism',
      [22, 14],
      page({}, [
        parts.prism,
        // free of the shelf beside it: whoever has got in goes on holding up
        moved(48, -96),
        range({ tips: 'IN' }),
        script('this.findEventById(0).statemBehavior().start()'),
      ]),
    ),
    21: alone('Where it grows', 22, 14, [parts.prismSource, moved(48), numbers('factorA', prism)]),
    22: note(18, 14, 342011),

    // beyond the shaft
    16: alone('Contaminant', 15, 0, [contaminant, moved(0, 1)]),
    17: alone('Pathogen', 15, 5, [pathogen, moved(0, -40)]),
    23: alone('Small crystal', 16, 5, smallCrystal),
    24: alone('Middle crystal', 14, 5, middleCrystal),
    25: event('Chest behind crystals', [12, 5], ...chest({ type: 'ornaments', idx: 25 })),

    // before the door
    50: bell,
    51: rest,
    [eyes[0]!]: eye('Big eye', [34, 2], [bigEye]),
    [eyes[1]!]: eye('Small eye', [36, 3], [smallEye, moved(56)]),
    32: eye(
      'Guard of the big eye',
      [34, 2],
      [parts.circlingGuard, numbers('factorA', eyes[0]!), numbers('factorB', [60])],
    ),
    33: event(
      'The eyes open, and shut',
      [0, 0],
      page({ trigger: 'parallel' }, [
        script(watch),
        when(areShut, [
          wait(60),
          script(stayShut),
          setSwitch(switches.zozuzGotUp, true),
          script(`$gameSelfSwitches.set([${id}, 34, 'A'], true)`),
          setOwnSwitch('A', true),
        ]),
        wait(10),
      ]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    // told before they look: in a fight nobody reads
    35: event('They are looking', [0, 0], ...scene(seesDoor, [story(342012)])),
    // the way to the landing
    34: event(
      'Door',
      [35, 5],
      page({}),
      page({ when: { ownSwitch: 'A' } }, [
        moved(48),
        range({ tips: 'IN' }),
        playSound('aopen3'),
        transfer(349, 2, 12, 'right'),
      ]),
    ),

    ...wallOfHollow(hollowWall, [26, 14]),
    41: event('Chest in the hollow', [28, 14], ...chest({ type: 'skillst' })),
    42: event('Chest in the fake hollow', [28, 10], ...chest({ type: 'hpst', num: 3 })),
    43: alone('Coin heap', 18, 5, coinHeap),
    45: event('Under the margin', [3, 14], ...hiddenCoins(280)),

    60: lightAt('Door', 36, 4, { radius: 320, cycle: 170, swing: 12 }),
    61: alone('Prism shines', 22, 13, [lamp({ radius: 260, cycle: 90, swing: 14 })]),
  },
})
