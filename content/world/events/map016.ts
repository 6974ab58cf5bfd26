import {
  addTask,
  completeTask,
  hint,
  moved,
  music,
  numbers,
  playSound,
  range,
  script,
  setOwnSwitch,
  story,
  transfer,
  wait,
  when,
} from './commands.ts'
import {
  blackFlower,
  blackRat,
  crow,
  greyRat,
  longBladeRat,
  plagueEye,
  purpleRat,
  redRat,
  scimitarRat,
  slimeRat,
} from './kinds/enemies.ts'
import * as parts from './kinds/parts.ts'
import { coinHeap, crackedSlab, thrustingSpike } from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import {
  alone,
  behindPeople,
  byMorning,
  chest,
  companionCatchesUp,
  doorWithNotice,
  hasStone,
  hiddenCoins,
  lesson,
  lightAt,
  saveBell,
  scene,
  sittingCrow,
  travelStone,
  wallOfHollow,
} from './things.ts'

const guard = 15
const slab = 30
const isSlabBroken = `this.findEventById(${slab}).isDeath()`
const hollowWall = 40
const hat = 49
const lostHat = 12
/** Tile of the chain's lower end, and pixels beside it. */
const chandeliers = [
  { candles: 20, chain: 21, x: 24, y: 2, aside: 48, down: 56 },
  { candles: 22, chain: 23, x: 27, y: 5, aside: 0, down: 50 },
]

/** Whoever lives there has an answer, and another one; and two others in the end. */
const shutDoor = (x: number, y: number, answer: number, morning: number) => {
  const knock = [range({ tips: 'KNOCK' }), playSound('woodenonhit')]
  return event(
    'Shut door',
    [x, y],
    page({}, [knock, byMorning(answer, morning), setOwnSwitch('A', true)]),
    page({ when: { ownSwitch: 'A' } }, [knock, byMorning(answer + 1, morning + 1)]),
  )
}

/** No more than ten show in the widest picture. */
const lights: [name: string, x: number, y: number, radius: number][] = [
  ['Lamp', 4.5, 7.4, 330],
  ['Lamp', 31.5, 7.4, 330],
  ['Two windows', 6.5, 4.4, 250],
  ['Window', 7.5, 6.6, 190],
  ['Window and door', 11.8, 7.6, 310],
  ['Open shutters', 18, 7, 260],
  ['Lamp on the roof', 16.5, 2.4, 330],
  ['Saint', 22.7, 3.6, 260],
  ['Saint', 26.5, 3.6, 260],
  ['Candles', 21.8, 8.2, 220],
  ['Candles', 25.6, 8.2, 240],
  ['Way below the gate', 38.9, 8.8, 260],
  ['Gate', 37, 4.6, 300],
]

/** It went ahead, into the chapel. */
const aboutHisHat = when(
  `$gamePlayer.actor().isTaskCompleted(${lostHat})`,
  [story(16035)],
  [
    when(
      `$gameSelfSwitches.value([16, ${hat}, 'A'])`,
      [story(16034), completeTask(lostHat)],
      [
        when(
          `$gamePlayer.actor().hasTask(${lostHat})`,
          [story(16033)],
          [story(16031), story(16032), addTask(lostHat)],
        ),
      ],
    ),
  ],
)

const isInChapel = '$gamePlayer.px > 1880 && $gamePlayer.px < 2830'

const [bell, rest] = saveBell([4, 9])
const [middleBell, middleRest] = saveBell([28, 9])
const [lastBell, lastRest] = saveBell([37, 9])

export const street = map({
  name: 'Yawning Street',
  note: `<characterAmbientColor:#e9e2f4><ambient_light type:lower,r:0.5,g:0.45,b:0.7>${overlays.haze(10)}`,
  music: 'lost_world',
  background: 'wind',
  events: {
    2: event('Who yawned?', [0, 0], ...scene('$gamePlayer.px > 150', [wait(50), story(16001)])),
    3: event(
      'An organ that dozes',
      [0, 0],
      page({ trigger: 'parallel' }, [
        when(isInChapel, [music('lost_world_church'), setOwnSwitch('A', true)]),
      ]),
      page({ trigger: 'parallel', when: { ownSwitch: 'A' } }, [
        when(`!(${isInChapel})`, [music('lost_world'), setOwnSwitch('A', false)]),
      ]),
    ),
    4: companionCatchesUp(),
    5: travelStone([2, 9], 16002),
    6: bell,
    7: rest,
    8: lastBell,
    9: lastRest,
    56: middleBell,
    57: middleRest,

    // one after the other along the street, then whoever lives on the roof
    10: alone('Scimitar rat', 9, 4, scimitarRat),
    11: alone('Black rat', 9, 9, blackRat),
    12: alone('Purple rat', 15, 4, purpleRat),
    13: alone('Black flower', 18, 4, blackFlower),

    // in the chapel: what hangs there, what comes out of the floor, and who knows both
    ...Object.fromEntries(
      chandeliers.flatMap(({ candles, chain, x, y, aside, down }) => [
        [chain, alone('Its chain', x, y, [parts.chandelierChain, moved(aside, down)])],
        [
          candles,
          alone('Chandelier', x, y + 1, [parts.chandelier, numbers('factorA', chain), moved(aside, down)]),
        ],
      ]),
    ),
    24: alone('Spike that walks', 21, 9, [
      thrustingSpike,
      numbers('factorA', 12),
      numbers('factorB', [0, 1]),
    ]),
    25: alone('Red rat', 23, 7, redRat),
    // between walls it never flies out of sight
    26: alone('Crow', 25, 6, crow),
    27: alone('Grey rat', 24, 9, greyRat),
    28: alone('Grey rat', 25, 9, greyRat),

    // before the gate
    14: alone('Slime rat', 34, 7, slimeRat),
    53: event(
      'What ends the slime rat',
      [0, 0],
      page({ trigger: 'parallel' }, [
        hint(14, 'STATIC_TEXT_GUIDE_SLIME_RAT', 'down', 62),
        wait(1),
        when('this.findEventById(14).isDeath()', [hint(14, ''), setOwnSwitch('A', true)]),
      ]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    [guard]: alone('Cat with a long blade', 38, 6, longBladeRat),
    16: alone('Eye over the gate', 37, 4, [plagueEye, numbers('factorA', 260)]),
    [slab]: event('Cracked slab', [36, 7], page({}, [crackedSlab]), page({ when: { ownSwitch: 'A' } })),
    // once open it stays so, also for who comes from below
    31: event(
      'Way below the gate',
      [0, 0],
      page({ trigger: 'parallel' }, [
        when(`${isSlabBroken} || ($gamePlayer.px > 3456 && $gamePlayer.py > 780)`, [
          wait(40),
          script(`$gameSelfSwitches.set([16, ${slab}, 'A'], true)`),
          setOwnSwitch('A', true),
        ]),
      ]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    32: event(
      'How to come down hard',
      [36, 6],
      ...lesson('TIP_SMASH', 1.6, {
        needs: `${hasStone('downSmash')} && !$gameSelfSwitches.value([16, ${slab}, 'A'])`,
        // beside it the move does nothing
        deed: isSlabBroken,
      }),
    ),
    // nobody reads while its guard is awake
    33: event(
      'Gate',
      [38, 6],
      page({ trigger: 'parallel' }, [
        when(`this.findEventById(${guard}).isDeath()`, [setOwnSwitch('A', true)]),
        wait(10),
      ]),
      page({ when: { ownSwitch: 'A' } }, [range({ tips: 'READ' }), byMorning(16011, 16041)]),
    ),
    34: event('Door in the wall', [38, 9], ...doorWithNotice(16013, transfer(17, 2, 11, 'right'), [])),

    35: event('Sign', [0, 9], page({}, [moved(60), range({ tips: 'READ' }), byMorning(16010, 16040)])),
    36: shutDoor(6, 9, 16020, 16043),
    37: shutDoor(12, 9, 16022, 16045),
    38: event('Sermon', [21, 4], page({}, [moved(-32), range({ tips: 'READ' }), byMorning(16012, 16042)])),
    39: event(
      'The Author',
      [6, 3],
      page({ image: ';author', facing: 'left' }, [
        range({ tips: 'TALK' }),
        story(16030),
        setOwnSwitch('A', true),
      ]),
      page({ image: ';author', facing: 'left', when: { ownSwitch: 'A' } }, [
        range({ tips: 'TALK' }),
        aboutHisHat,
      ]),
    ),
    [hat]: event(
      'Hat',
      [26, 9],
      page({ image: ';author_hat' }, [
        moved(-10, -58),
        behindPeople,
        range({ tips: 'TAKE', bottom: 1 }),
        story(16036),
        setOwnSwitch('A', true),
      ]),
      page({ when: { ownSwitch: 'A' } }),
    ),

    ...wallOfHollow(hollowWall, [33, 9]),
    41: event('Chest in the hollow', [34, 9], ...chest({ type: 'skillst' })),
    42: event('Chest in the fake hollow', [16, 9], ...chest({ type: 'skillst' })),
    43: event('Chest in the loft', [28, 3], ...chest({ type: 'ornaments', idx: 10 })),
    44: event('Chest on the roof', [4, 3], ...chest({ type: 'hpst', num: 2 })),
    45: alone('Coin heap', 8, 4, [coinHeap, moved(40)]),
    46: alone('Coin heap', 31, 9, coinHeap),
    47: event('Under the cobbles', [30, 9], ...hiddenCoins(180)),

    50: sittingCrow([4, 5], [14, 52]),
    51: sittingCrow([8, 4], [20, 0]),
    52: sittingCrow([13, 5], [-10, 0]),
    ...Object.fromEntries(
      lights.map(([name, x, y, radius], i) => [
        60 + i,
        lightAt(name, x, y, { radius, cycle: 150 + 17 * i, swing: 14 }),
      ]),
    ),
  },
})
