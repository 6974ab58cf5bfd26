import { switches } from '../switches.ts'
import {
  balloon,
  type Commands,
  effect,
  lamp,
  looksAt,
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
  who,
} from './commands.ts'
import { Ending, morningAfter } from './endings.ts'
import { boneCat, calicoCat, electricCat, thornFlower } from './kinds/enemies.ts'
import * as parts from './kinds/parts.ts'
import { coinHeap, gravityStaff, radishBed } from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import {
  alone,
  chest,
  companionCatchesUp,
  hiddenCoins,
  neighbour,
  newsWaits,
  opensHerEyes,
  saveBell,
  tile,
  travelStone,
  wallOfHollow,
} from './things.ts'

const hollowWall = 40
const fish = 15
/** Upside down, their feet on the ceiling. */
const watchesFish = [calicoCat, numbers('factorA', fish), numbers('factorB', [1]), moved(0, -39)]
const fountain = 36 * tile
/** Pixels from there, short of the wall. */
const foldsAt = 450
const rightEnd = 39.5 * tile

/** Zozuz walks in her sleep, and dreams that she is Tobrel. */
const walksInHerSleep = `
  $gameVozi.setRemove(false)
  $gameVozi.enterTobrelMode()
  $gameVozi._isStopAI = true
  $gameVozi.placeAt(${10.5 * tile}, ${10 * tile})
  $gameVozi.setDirection(4)`

/** Between two pieces of ground: nobody walks over it. */
const gap = { from: 20 * tile, middle: 24 * tile, to: 28 * tile }
const ground = 10 * tile
/** From the heroine to beyond the edge of the widest picture. */
const outOfSight = 1000

/**
 * Always a little ahead: to the left, under the sky to the right, and to the fountain. To the other side of the gap she
 * comes while nobody sees her.
 */
const keepsAhead = `
  const [her, she] = [$gameVozi, $gamePlayer]
  her._isStopAI = true
  const isBeyond = she.px > ${gap.to} && she.py < ${ground + tile}
  const [ahead, last] = she._invertMode || isBeyond ? [1, ${35.5 * tile}] : [-1, ${3.6 * tile}]
  const upTo = far => ahead > 0 ? Math.min(she.px + far, last) : Math.max(she.px - far, last)
  const isAcross = (her.px - ${gap.middle}) * (last - ${gap.middle}) < 0
  if (isAcross) {
    her.delSpecMoveCommand()
    if (!her.isInPicture()) {
      const x = ahead > 0 ? Math.max(upTo(${outOfSight}), ${gap.to + tile}) : Math.min(upTo(${outOfSight}), ${gap.from - tile})
      her.placeAt(x, ${ground})
      her.executeFloorSearch()
    }
  } else if ((her.px - she.px) * ahead < 430 && her.isSpecMoveCommandComplete())
    her.setSpecMoveCommand(upTo(620), her.py + her.hitOffsetB(), ahead > 0 ? 6 : 4)`

const isAtFountain = `!$gamePlayer._invertMode && $gamePlayer.isGrounding() && $gamePlayer.px > ${fountain - 3.2 * tile}`

/** Once she has met who was ahead. `from`: where she leaves the garden, to arrive at the beginning of the Mirror. */
const dreamFolds = (
  place: [number, number],
  where: Commands,
  reach: [isNear: number, pixels: number],
  from: number,
) =>
  event(
    'The dream folds',
    place,
    page({}),
    page({ when: { switches: [switches.dreamFolds] } }, [
      parts.heartGate,
      ...where,
      numbers('factorB', [...reach, 20, 3.5 * tile - from, -tile]),
    ]),
    page({ when: { switches: [switches.nightmareBeaten] } }),
  )

/** Tiles of the lanterns' lights, and how far above the lower edge they burn. */
const lanterns: [x: number, y: number, up: number][] = [
  ...(
    [
      [2, 3],
      [9, 8],
      [18, 6],
      [34, 8],
      [39, 8],
    ] as const
  ).map(([x, y]): [number, number, number] => [x, y, 34]),
  ...([4, 20, 34] as const).map((x): [number, number, number] => [x, 3, 62]),
]

const [bell, rest] = saveBell([38, 9])

export const garden = map({
  name: 'Garden of Naps',
  music: 'memory',
  note: `<ambient_light type:lower,r:0.55,g:0.55,b:0.85,night>${overlays.petals}`,
  events: {
    // somebody is ahead of her, until both are at the fountain
    1: event(
      'Somebody ahead',
      [0, 0],
      page({ trigger: 'auto' }, [
        // until she is awake
        newsWaits,
        setSwitch(switches.zozuzAway, true),
        script(walksInHerSleep),
        opensHerEyes,
        story(196001),
        setOwnSwitch('A', true),
      ]),
      page({ trigger: 'parallel', when: { ownSwitch: 'A' } }, [
        // the same dream again
        when('!$gameVozi.isTobrelMode()', [setSwitch(switches.zozuzAway, true), script(walksInHerSleep)]),
        script(keepsAhead),
        when(isAtFountain, [setOwnSwitch('B', true)]),
        wait(10),
      ]),
      page({ trigger: 'auto', when: { ownSwitch: 'B' } }, [
        // whoever has jumped over her stands on her other side
        looksAt(who.tobrel, who.zozuz),
        wait(30),
        looksAt(who.zozuz, who.tobrel),
        balloon(who.zozuz, 1, true),
        story(196003),
        effect(who.zozuz, 401),
        playSound('heart1'),
        script('$gameVozi.setRemove(true)'),
        wait(40),
        story(196005),
        setSwitch(switches.dreamFolds, true),
        setOwnSwitch('C', true),
      ]),
      // nobody comes along into a dream
      page({ trigger: 'parallel', when: { ownSwitch: 'C' } }, [
        when('!$gameVozi.isRemove()', [
          setSwitch(switches.zozuzAway, true),
          script('$gameVozi.setRemove(true)'),
        ]),
        wait(10),
      ]),
      page({ when: { switches: [switches.storyOver] } }),
    ),

    9: companionCatchesUp(),

    // into the Mirror, whichever way she turns: away from the fountain, or to the end of the garden behind it
    50: dreamFolds([36, 9], [], [0, foldsAt], fountain - foldsAt),
    // so far out that the bell is free, and that it matters little how much of the coin heap she stands on
    53: dreamFolds([39, 9], [moved(100, -60)], [1, 130], rightEnd),
    // she has been in there once, and not everybody has
    51: event(
      'Somebody cooks in her sleep',
      [0, 0],
      page({}),
      page({ trigger: 'auto', when: { switches: [switches.nightmareNear] } }, [
        wait(50),
        playSound('pan_hit1'),
        balloon(who.tobrel, 1),
        wait(60),
        story(196006),
        setOwnSwitch('A', true),
      ]),
      page({ when: { ownSwitch: 'A' } }),
    ),

    // along the beds
    10: alone('Thorn flower', 11, 9, thornFlower),
    11: alone('Thorn flower', 8, 9, thornFlower),
    12: alone('Bone cat', 10, 9, boneCat),
    13: alone('Radish bed', 4, 9, radishBed),
    14: alone('Staff', 1, 4, gravityStaff),
    // along those that hang
    16: alone('Calico cat', 13, 2, watchesFish),
    17: alone('Calico cat', 17, 2, watchesFish),
    [fish]: alone('Dried fish', 19, 2, parts.driedFish),
    // beyond the wall
    18: alone('Staff', 31, 5, gravityStaff),
    19: alone('Electric cat', 31, 9, electricCat),
    20: alone('Radish bed', 30, 9, radishBed),

    52: morningAfter(Ending.theEnd, 196050),

    2: travelStone([35, 9], 196004),
    3: bell,
    4: rest,
    5: event('Sign', [14, 7], page({}, [range({ tips: 'READ' }), story(196010)])),
    6: event('Sign', [5, 9], page({}, [range({ tips: 'READ' }), story(196011)])),
    7: event('The Author', [18, 7], ...neighbour(';author', 196030, { facing: 'left' })),
    8: event(
      'Garden gate',
      [3, 9],
      page({}, [range({ tips: 'READ' }), story(196012)]),
      page({ when: { switches: [switches.storyOver] } }, [
        range({ tips: 'OUT' }),
        playSound('aopen3'),
        script('for (const she of [$gamePlayer, $gameVozi]) she.setInvertMode(false)'),
        transfer(5, 23, 8, 'left'),
      ]),
    ),

    ...Object.fromEntries(
      lanterns.map(([x, y, up], i) => [
        60 + i,
        alone('Lantern', x, y, [
          moved(0, -up),
          lamp({ radius: 300, night: true, cycle: 170 + i * 9, swing: 14 }),
        ]),
      ]),
    ),

    ...wallOfHollow(hollowWall, [13, 9]),
    41: event('Chest in the hollow', [15, 9], ...chest({ type: 'skillst' })),
    42: event('Chest in the fake hollow', [1, 9], ...chest({ type: 'skillst' })),
    43: event('Chest over the gap', [23, 8], ...chest({ type: 'ornaments', idx: 14 }, [48, 0])),
    44: event('Chest on the wall', [28, 3], ...chest({ type: 'hpst', num: 3 }, [0, 0], { top: 1 })),
    45: alone('Coin heap', 0, 4, [coinHeap, moved(30)]),
    46: alone('Coin heap', 39, 9, [coinHeap, moved(-30)]),
    47: event('Under the pillow', [16, 7], ...hiddenCoins(220)),
  },
})
