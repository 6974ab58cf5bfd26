import { switches } from '../switches.ts'
import {
  fadeBy,
  lamp,
  moved,
  music,
  numbers,
  path,
  playSound,
  range,
  script,
  setOwnSwitch,
  story,
  transfer,
  wait,
  when,
} from './commands.ts'
import { hasAllBells } from './endings.ts'
import { medusa, muscleCat, shovingCat } from './kinds/enemies.ts'
import * as parts from './kinds/parts.ts'
import { coinHeap, nailBoard, trackBoard } from './kinds/things.ts'
import { overlays } from './overlays.ts'
import { type EventSource, event, map, page } from './records.ts'
import {
  alone,
  chatsFrom,
  chest,
  companionCatchesUp,
  does,
  doorWithNotice,
  hasStone,
  hiddenCoins,
  lesson,
  neighbour,
  saveBell,
  scene,
  tallLift,
  tile,
  travelStone,
  wallOfHollow,
} from './things.ts'

const id = 182
const hollowWall = 40

const leader = 20
const rotarySwitch = 25
const gymnast = 30
const shovingCats = [31, 32]
const beam = 60
const blocks = [61, 62, 63, 64, 65]

/** A classroom door: the page turns toward where it leads. */
const door = (
  name: string,
  [x, y]: [number, number],
  to: [number, number],
  { fade, facing }: { fade: Parameters<typeof fadeBy>[0]; facing: 'left' | 'right' },
): EventSource =>
  event(
    name,
    [x, y],
    page({}, [
      range({ tips: 'IN', left: 0, right: 0 }),
      playSound('aopen3'),
      fadeBy(fade),
      transfer(id, ...to, facing),
    ]),
  )

/** Steps between two blocks, how they gain speed, and how fast they get. */
const blocksRise = { after: 36, gain: 0.05, fastest: 2.5 }
const blockWidth = 102
/** It leads up the rope; but who has it may not have been in the snow yet. */
const lastTask = 10

/** Flames on the walls, and on the floors. */
const candles: [x: number, y: number][] = [
  [5, 32],
  [9, 32],
  [18, 29],
  [14, 27],
  [8, 20],
  [16, 18],
  [14, 14],
  [11, 10],
  [18, 6],
  [2, 8],
  [7, 8],
  [6, 29],
  [9, 25],
  [5, 3],
  [19, 3],
]

const isStruck = `this.findEventById(${rotarySwitch}).beHitNum() > 0`

/** Above the bell. */
const isHigh = `$gamePlayer.py < ${16.5 * tile} && !$gamePlayer.isDeath()`

/**
 * They break in the end, unless somebody sleeps on one. Then they are back, for whoever has failed and doesn't stand in
 * their place.
 */
const onceMore = `
  const { px, py } = $gamePlayer
  const isInTheWay = px > ${2.4 * tile} && px < ${8.3 * tile} && py > ${14 * tile} && py < ${16.5 * tile}
  const [beam, ...blocks] = ${JSON.stringify([beam, ...blocks])}.map(id => this.findEventById(id))
  const broken = blocks.filter(block => block.isDeath()).length
  const isPast = beam.px < 0 && py > ${14 * tile}
  const isOver = broken === blocks.length || !beam.statemBehavior().isStarted || isPast
  if (broken > 0 && isOver && !isInTheWay)
    for (const event of [beam, ...blocks]) {
      const { x, y } = event.record()
      event.locate(x, y)
      event.respawn()
    }`

/** It shakes the floor under whoever has to sit still below. */
const gymnasticsBegin = `
  const cat = this.findEventById(${gymnast})
  if ($gamePlayer.py < ${12.5 * tile}) cat.resumeStatem()
  else cat.pauseStatem()`

/** Their leaps would end on her head, and she couldn't jump: they slip down past her. */
const noHats = `
  for (const id of ${JSON.stringify(shovingCats)}) {
    const cat = this.findEventById(id)
    const isOverHer = cat.py < $gamePlayer.py - 40 && Math.abs(cat.px - $gamePlayer.px) < 60
    if (isOverHer) cat.requestTemporaryPhysicsFlag1()
    else cat.cancelTemporaryPhysicsFlag1()
  }`

const [bell, rest] = saveBell([13, 20])
const [lastBell, lastRest] = saveBell([13, 3])

export const tower = map({
  name: 'Evening Tower',
  music: 'magic_school',
  nightMusic: 'magic_school_n',
  note: `<faketerrainhibernate><ambient_light type:lower,r:0.6,g:0.6,b:0.85>${overlays.stars}`,
  events: {
    1: event('Sign', [4, 34], page({}, [range({ tips: 'READ' }), story(182010)])),
    2: event('Too late for school', [0, 0], ...scene('!$gameVozi.isRemove()', [story(182001), chatsFrom(3)])),
    3: companionCatchesUp(),
    4: event(
      'Thinner air',
      [0, 0],
      // what plays already goes on
      page({ trigger: 'parallel' }, [
        when(isHigh, [music('floating_hightower')], [script('$gameMap.autoplay()')]),
        wait(20),
      ]),
    ),
    // a rope up to the stars; code knows its number
    5: event(
      'Bell rope',
      [9, 3],
      page({}, [
        range({ tips: 'PULL' }),
        when(`$gamePlayer.actor().hasTask(${lastTask})`, [story(182023)], [story(182020)]),
      ]),
      page({ when: { switches: [switches.refuge] } }, [
        range({ tips: 'PULL' }),
        story(182022),
        when(hasAllBells, [], [story(182024)]),
        setOwnSwitch('A', true),
      ]),
      page({ when: { ownSwitch: 'A' } }, [
        range({ tips: 'PULL' }),
        playSound('bell'),
        fadeBy('threeHoles'),
        transfer(339, 5, 14, 'right'),
      ]),
    ),
    6: travelStone([11, 20], 182002),
    7: bell,
    8: rest,
    67: lastBell,
    68: lastRest,
    9: event(
      'How to dash up',
      [13, 34],
      ...lesson('TIP_UP_DASH', 2, {
        needs: hasStone('upDash'),
        deed: does('up_dash'),
      }),
    ),

    // over the landing
    10: event('Tall lift', [13, 30], tallLift([12.5, 30], [12.5, 25])),
    11: event('Tall lift', [15, 25], tallLift([14.5, 25], [14.5, 29])),

    // who steps on the first one calls the others
    [leader]: alone('Track board', 6, 24, [trackBoard, moved(48, 28), path([192, -384])]),
    21: alone('Track board', 2, 21, [
      trackBoard,
      numbers('factorB', [leader]),
      moved(-48, 28),
      path([0, 192]),
    ]),
    22: alone('Track board', 5, 17, [
      trackBoard,
      numbers('factorB', [leader]),
      moved(-48, 28),
      path([0, 432]),
    ]),

    // who jumps at it flies to the other one on the left; after one blow, up into the classes
    [rotarySwitch]: alone('Switch of the spring', 15, 20, parts.rotarySwitch),
    23: event('How to turn the spring', [15, 20], ...lesson('TIP_CART', 1.5, { deed: isStruck })),
    26: alone('Spring', 18, 20, [
      parts.directionSpring,
      numbers('factorA', 3),
      numbers('factorB', [25, rotarySwitch]),
      moved(0, -150),
    ]),
    27: alone('Spring', 1, 20, [parts.directionSpring, numbers('factorB', [21]), moved(0, -48)]),

    // first class: sitting still
    28: alone('Nail board', 14, 13, [nailBoard, numbers('factorB', [140]), moved(48, -24)]),
    29: alone('Nail board', 12, 13, [
      nailBoard,
      numbers('factorA', 70),
      numbers('factorB', [140]),
      moved(48, -24),
    ]),
    // second class: gymnastics
    [gymnast]: alone('Muscle cat', 17, 11, muscleCat),
    69: event('Gymnastics begin', [0, 0], page({ trigger: 'parallel' }, [script(gymnasticsBegin)])),
    // third class: break
    [shovingCats[0]!]: alone('Shoving cat', 14, 7, shovingCat),
    [shovingCats[1]!]: alone('Shoving cat', 15, 7, shovingCat),
    34: event('Nobody is a hat', [0, 0], page({ trigger: 'parallel' }, [script(noHats)])),
    33: alone('Medusa', 12, 5, medusa),

    // the examination
    [beam]: alone('Beam', 8, 15, [
      parts.risingBeam,
      numbers('maxMoveSpeed', 0.9),
      numbers('factorA', -200),
      // whichever block she comes to stand on
      numbers('factorB', [5 * tile, 15.2 * tile, 2.6 * tile, 9 * tile]),
      moved(78),
    ]),
    ...Object.fromEntries(
      blocks.map((id, i) => [
        id,
        alone('Rising block', 7, 15, [
          parts.risingBlock,
          numbers('factorB', [beam, i * blocksRise.after, blocksRise.gain, blocksRise.fastest]),
          moved(-i * blockWidth),
        ]),
      ]),
    ),
    66: event('Once more', [0, 0], page({ trigger: 'parallel' }, [wait(60), script(onceMore)])),
    49: event(
      'Notice',
      [11, 7],
      page({}, [moved(20), range({ tips: 'READ', left: 0, right: 0 }), story(182011)]),
    ),
    50: door('Door of the examination', [10, 7], [8, 15], { fade: 'bottom', facing: 'left' }),
    51: door('Way out', [8, 15], [11, 7], { fade: 'top', facing: 'right' }),
    52: door('Way out', [1, 15], [11, 7], { fade: 'top', facing: 'right' }),
    // detention
    53: door('Door of the back room', [3, 25], [2, 29], { fade: 'left', facing: 'right' }),
    54: door('Way out', [1, 29], [4, 25], { fade: 'right', facing: 'right' }),
    55: event('The Author', [4, 29], ...neighbour(';author', 182030, { facing: 'left' })),

    56: event(
      'Door of the Hall',
      [16, 3],
      ...doorWithNotice(182021, [fadeBy('right'), transfer(18, 1, 7, 'right')]),
    ),
    57: event(
      'Gate in the town wall',
      [1, 34],
      page({}, [moved(48), range({ tips: 'OUT' }), playSound('aopen3'), transfer(17, 17, 11, 'left')]),
    ),

    ...wallOfHollow(hollowWall, [14, 34]),
    41: event('Chest in the hollow', [16, 34], ...chest({ type: 'skillst' })),
    42: event('Chest in the fake hollow', [18, 25], ...chest({ type: 'skillst' })),
    43: event('Chest of the back room', [7, 29], ...chest({ type: 'ornaments', idx: 4 })),
    44: event('Chest on a shelf', [4, 18], ...chest({ type: 'joycoin' })),
    45: event('Chest under the stairs', [9, 25], ...chest({ type: 'hpst', num: 3 })),
    46: alone('Coin heap', 9, 29, [coinHeap, moved(-30)]),
    47: alone('Coin heap', 18, 3, coinHeap),
    48: event('Behind a portrait', [6, 34], ...hiddenCoins(200)),

    ...Object.fromEntries(
      candles.map(([x, y], i) => [
        70 + i,
        alone('Candles', x, y, [moved(0, -50), lamp({ radius: 300, cycle: 130 + i * 7, swing: 12 })]),
      ]),
    ),
  },
})
