import { switches } from '../switches.ts'
import {
  type Commands,
  depth,
  give,
  moved,
  numbers,
  playSound,
  range,
  remark,
  remember,
  script,
  setOwnSwitch,
  show,
  story,
  transfer,
  wait,
  when,
} from './commands.ts'
import { catCrab, glassJellyfish, jellyfish, piranha, pufferfish, tortoise, tuna } from './kinds/enemies.ts'
import * as parts from './kinds/parts.ts'
import {
  coinHeap,
  dashingUrchin,
  droppingUrchin,
  shuttlingUrchin,
  sunkenChest,
  urchin,
  waterVent,
} from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { type EventSource, event, map, page } from './records.ts'
import {
  alone,
  behindPeople,
  chest,
  hiddenCoins,
  lesson,
  saveBell,
  tile,
  travelStone,
  wallOfHollow,
} from './things.ts'

const frogs = 30
const shells = 34
const chestUnderTheWreck = 40
const softPartOfTheCrab = 41
const currentEffect = 442
const hollowWall = 70
/** So far it slides aside. */
const lockWidth = 200

/** What the frogs sing, and the lock waits for. */
const song = [1, 3, 2, 4, 3, 1]

const sing = (frog: number): Commands => [
  show(frogs + frog - 1, `;frog${frog}_sings`),
  playSound('bubble_in', { volume: 60, pitch: 70 + 15 * frog }),
  wait(26),
  show(frogs + frog - 1, `;frog${frog}`),
  wait(8),
]

/** Up and down: so far, and so fast. */
const biting = [numbers('factorA', 1), numbers('factorB', [190, 2])]

/** The lock hears every blow: beside the shells she leaves all of them to Tobrel. */
const zozuzListens = `
  const blows = ['vozi_pan_attack_partner', 'vozi_pan_jump_attack_partner', 'vozi_throw_sea_bomb_partner']
  if ($gamePlayer.px < ${16 * tile}) for (const blow of blows) $gameVozi.setCD(blow, 30)`

/** From a vent in the wall. */
const current = (side: 'left' | 'right', [x, y]: [x: number, y: number]) =>
  page({}, [
    waterVent,
    moved(x, y),
    numbers('factorA', side === 'right' ? Math.PI / 2 : -Math.PI / 2),
    numbers('factorB', [700, 5, 0, 90, currentEffect]),
  ])

const four = (first: number, one: (number: number) => EventSource): Record<number, EventSource> =>
  Object.fromEntries([1, 2, 3, 4].map(number => [first + number - 1, one(number)]))

/** Who swims is higher up, and before it all the same. */
const door = [moved(48), behindPeople]

const [bell, rest] = saveBell([18, 9])

export const pond = map({
  name: 'Lily Pond',
  note: `<water>${overlays.shafts}${overlays.bubbles}`,
  music: 'lake',
  background: 'bubbles',
  events: {
    1: event(
      'First dive',
      [0, 0],
      page({ trigger: 'auto' }, [wait(40), story(3001), remember('cg3'), setOwnSwitch('A', true)]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    3: travelStone([21, 9], 3002),
    2: event('How to swim', [24, 5], ...lesson('TIP_SWIM', 8)),
    4: bell,
    5: rest,

    // to the right: one who walks, one who sinks, and a wreck with something in it
    6: alone('Tortoise', 28, 9, tortoise),
    7: alone('Jellyfish', 31, 6, jellyfish),
    8: alone('Giant bubble', 29, 5, parts.giantBubble),
    [chestUnderTheWreck]: alone('Chest in the wreck', 35, 9, sunkenChest),
    9: alone('Glow', 35, 9, [parts.glow, numbers('factorA', chestUnderTheWreck), moved(0, -30), depth(4)]),
    10: alone('Coin heap', 37, 9, [coinHeap, moved(-40)]),
    // its claws reach along the floor: who comes from above strikes what is soft
    24: alone('Crab', 33, 9, [catCrab, numbers('factorA', softPartOfTheCrab)]),
    [softPartOfTheCrab]: alone('Soft part of the crab', 33, 7, parts.catCrabsBody),
    // where nobody stays for long: Zozuz keeps striking it, and seldom hurts it
    14: alone('Glass jellyfish', 35, 5, glassJellyfish),

    // far from the shells: the lock hears whoever strikes them
    11: alone('Piranha', 30, 4, piranha),
    12: alone('Pufferfish', 33, 5, pufferfish),
    13: alone('Tuna', 29, 3, tuna),

    15: event('Chest between the teeth', [1, 7], ...chest({ type: 'ornaments', idx: 5 }, [0, 0])),
    16: event('Chest in the corals', [13, 8], ...chest({ type: 'skillst' }, [0, 0])),

    // a rock hangs from the ceiling: one urchin drops from it, one keeps the water behind it
    50: alone('Dropping urchin', 14, 5, [droppingUrchin, moved(0, 36)]),
    51: alone('Dashing urchin', 11, 3, [dashingUrchin, moved(12, -48)]),
    // upper teeth, and a lower one that bites
    52: alone('Tooth', 2, 4, [urchin, moved(0, -62)]),
    53: alone('Tooth', 3, 4, [urchin, moved(-20, -62)]),
    54: alone('Tooth that bites', 2, 5, [shuttlingUrchin, moved(0, -66), biting]),

    // who lets them carries her to the way out
    55: event('Current over the hill', [15, 5], current('right', [-36, -48])),
    56: event('Current over the wreck', [38, 6], current('left', [36, -48])),

    // four frogs know the way: they sit down the hill, and leave the bell alone
    ...four(frogs, number =>
      event(
        `Frog ${number}`,
        [14 + number, 9],
        page({ image: `;frog${number}`, facing: 'left' }, [
          moved(-6 - 20 * number, [-78, -39, -4, 0][number - 1]!),
          behindPeople,
        ]),
      ),
    ),
    20: event(
      'The song',
      [17, 9],
      page({ trigger: 'parallel' }, [
        when('$gameMap.distancePixel($gamePlayer, this.findEventById(0)) < 620 && !$gameMap.isEventBusy()', [
          song.map(sing),
          wait(150),
        ]),
        wait(30),
      ]),
      page({ when: { switches: [switches.pondGate] } }),
    ),
    22: event(
      'Zozuz listens',
      [9, 9],
      page({ trigger: 'parallel' }, [script(zozuzListens)]),
      page({ when: { switches: [switches.pondGate] } }),
    ),
    ...four(shells, number =>
      // room to stand between two of them, so that a stroke meets only one
      event(
        `Shell ${number}`,
        [5 + number, 9],
        page({}, [parts.codeShells[number - 1]!, moved((number - 2.5) * 40 + 14)]),
      ),
    ),
    21: event(
      'Lock',
      [3, 9],
      page({}, [
        parts.codeLock,
        moved(48),
        numbers('factorA', Number(song.join(''))),
        numbers('factorB', [shells, shells + 1, shells + 2, shells + 3, switches.pondGate]),
      ]),
      page({ when: { switches: [switches.pondGate] } }, [parts.openLock, moved(48 - lockWidth)]),
    ),
    19: event(
      'Sunken door',
      [3, 9],
      page({ image: ';sunken_door' }, door),
      page({ image: ';sunken_door', when: { switches: [switches.pondGate] } }, [
        ...door,
        range({ tips: 'LOOK' }),
        remark('NOT_ALONE'),
      ]),
      page({ image: ';sunken_door', when: { switches: [switches.pondGate, switches.zozuzJoined] } }, [
        ...door,
        range({ tips: 'IN' }),
        transfer(10, 2, 8, 'right'),
      ]),
      page({ image: ';sunken_door', when: { switches: [switches.courtSettled] } }, door),
    ),
    23: event(
      'Under the shell',
      [20, 9],
      page({}, [range({ tips: 'LOOK' }), give({ type: 'joycoin' })]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    60: event('In the sand', [5, 9], ...hiddenCoins(100)),
    61: alone('Coin heap', 26, 9, coinHeap),
    ...wallOfHollow(hollowWall, [14, 3]),
    71: event('Chest in the hollow', [13, 3], ...chest({ coins: 150 })),
    72: event('Chest in the fake hollow', [38, 4], ...chest({ type: 'consumables', idx: 3 })),
  },
})
