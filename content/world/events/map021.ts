import { switches } from '../switches.ts'
import {
  type Commands,
  closingWords,
  completeTask,
  moved,
  numbers,
  playSound,
  range,
  script,
  setOwnSwitch,
  setSwitch,
  shake,
  story,
  transfer,
  wait,
  when,
} from './commands.ts'
import {
  burstingMaid,
  callingMaid,
  drillCat,
  jugglingMaid,
  parkingHead,
  splittingHead,
  sweepingMaid,
  turretHead,
} from './kinds/enemies.ts'
import { placed } from './kinds/kind.ts'
import {
  coinHeap,
  crackedDoor,
  energyField,
  lava,
  liveWire,
  mine,
  rayGenerator,
  raySeal,
  sealedSlab,
  stickyFloor,
} from './kinds/things.ts'
import { rightHour } from './longNight.ts'
import { overlays } from './overlays.ts'
import { type EventSource, event, map, page } from './records.ts'
import {
  alone,
  behindPeople,
  chatsFrom,
  chest,
  companionCatchesUp,
  does,
  doorWithNotice,
  hasStone,
  hiddenCoins,
  lesson,
  neighbour,
  newsComes,
  opensHerEyes,
  saveBell,
  tile,
  travelStone,
  wallOfHollow,
} from './things.ts'

const hollowWall = 40
const doors = [10, 11]
const seals = [30, 31]
const locker = 32
const ray = 29
const slab = 39
const turret = 38

/** Dizo's report in the next room has been read. */
const isMeasured = "$gameSelfSwitches.value([304, 3, 'A'])"
/** Out there it has begun to snow by then: with that her next lessons are told of in the valley, not over Heart's counter. */
const outside = [playSound('aopen3'), setSwitch(switches.snows, true), transfer(296, 1, 18, 'right')]
const isBroken = (id: number) => `this.findEventById(${id}).isDeath()`

const note = (x: number, y: number, text: number) =>
  event('Note', [x, y], page({}, [range({ tips: 'READ', left: 0, right: 0 }), story(text)]))
/** Gone for good, once its own switch A is on. */
const barrier = (name: string, x: number, y: number, settings: Commands) =>
  event(name, [x, y], page({}, settings), page({ when: { ownSwitch: 'A' } }))

const seal = [raySeal]

/** What has been broken once stays so. `together`: when one of them goes, all do. */
const staysOpen = (name: string, ids: number[], together = false): EventSource =>
  event(
    name,
    [0, 0],
    page({ trigger: 'parallel' }, [
      when(ids.map(isBroken).join(together ? ' || ' : ' && '), [
        wait(40),
        script(`for (const id of ${JSON.stringify(ids)}) $gameSelfSwitches.set([21, id, 'A'], true)`),
        setOwnSwitch('A', true),
      ]),
    ]),
    page({ when: { ownSwitch: 'A' } }),
  )

/** Nobody has carried her far: Zozuz sits beside the bed. */
const zozuzIsThere = `
  if ($gameSwitches.value(${switches.zozuzJoined})) {
    $gameVozi.setRemove(false)
    $gameVozi.placeAt($gamePlayer.px - 150, $gamePlayer.py)
    $gameVozi.setDirection(6)
  }`

/** A second before each: who wants to meet it in the air has to jump first. */
const warnsOfRay = `
  const isComing = this.findEventById(${ray}).statemBehavior().generateCounter > 220
  this.findEventById(0).setImage(isComing ? ';warning' : '', 0)`

/**
 * Its shots go through doors and floors: it is none of its business who works, or lies in bed, elsewhere. Nor who
 * fights before the slab and hasn't come to the note there.
 */
const guardsSlab = `
  const { px, py } = $gamePlayer
  const turret = this.findEventById(${turret})
  if (px > ${27.9 * tile} && px < ${30 * tile} && py < ${6 * tile}) turret.resumeStatem()
  else turret.pauseStatem()`

const measure = script('$gamePlayer.startCyberSave()')

/** Without it the slab would never open: they have another one in the cellar. */
const spareTurret = `
  const turret = this.findEventById(${turret})
  turret.respawn()
  turret.resetStatem()
  turret.setOpacity(255)`

const [bell, rest] = saveBell([31, 9])
const [upperBell, upperRest] = saveBell([3, 4])
const [lastBell, lastRest] = saveBell([33, 4])

export const laboratory = map({
  name: 'Laboratory',
  note: `${overlays.screens(45)}${overlays.screens(430)}`,
  music: 'laboratory',
  background: 'hum',
  events: {
    1: event(
      'She wakes up',
      [0, 0],
      page({ trigger: 'auto' }, [
        setSwitch(switches.labHatchShut, true),
        rightHour,
        script(zozuzIsThere),
        chatsFrom(4),
        opensHerEyes,
        story(21001),
        closingWords(21003),
        completeTask(8),
        newsComes,
        setOwnSwitch('A', true),
      ]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    2: companionCatchesUp(),
    3: travelStone([33, 9], 21002),
    4: bell,
    5: rest,
    6: note(35, 9, 21010),
    // its self switch A: Dizo's report has been read; saves from before know that only from the next room
    7: event(
      'Back door',
      [37, 9],
      page({}, [moved(48), range({ tips: 'READ' }), when(isMeasured, outside, [story(21012)])]),
      page({ when: { switches: [switches.dizoBeaten] } }, [
        moved(48),
        range({ tips: 'READ' }),
        when(isMeasured, outside, [story(21018)]),
      ]),
      page({ when: { ownSwitch: 'A' } }, [moved(48), range({ tips: 'OUT' }), outside]),
      page({ when: { switches: [switches.snows] } }, [moved(48), range({ tips: 'OUT' }), outside]),
    ),

    // one heavy blow, and the maids' corridor is open
    ...Object.fromEntries(doors.map((id, i) => [id, barrier('Cracked door', 29, 9 - i, [crackedDoor])])),
    12: staysOpen('Way out of the sickroom', doors),
    13: event(
      'How to strike hard',
      [30, 9],
      ...lesson('TIP_CHARGE', 1.8, {
        needs: hasStone('charge'),
        deed: does('charge_attack'),
      }),
    ),

    // she stands in it while it takes her down; that does her good
    14: event(
      'Measuring pod',
      [24, 4],
      page({}, [moved(48), range({ tips: 'REST' }), story(21017), measure, setOwnSwitch('A', true)]),
      page({ when: { ownSwitch: 'A' } }, [moved(48), range({ tips: 'REST' }), measure]),
    ),
    15: event(
      'It does her good',
      [0, 0],
      page({ trigger: 'parallel' }, [
        when('$gamePlayer.isCyberSaving()', [script('$gamePlayer.savePointRecover()')]),
      ]),
    ),

    // along the corridor
    16: alone('Juggling maid', 21, 9, jugglingMaid),
    17: alone('Calling maid', 17, 9, placed(callingMaid, { facing: 'right' })),
    20: alone('Drill cat', 12, 4, drillCat),
    19: alone('Bursting maid', 4, 9, burstingMaid),
    18: alone('Sweeping maid', 9, 9, sweepingMaid),
    21: note(25, 9, 21013),
    22: event('The Author', [13, 7], ...neighbour(';author', 21040)),

    // upstairs, where things are tried out
    61: upperBell,
    62: upperRest,
    23: alone('Sticky floor', 5, 4, [stickyFloor, moved(-48, 19)]),
    24: alone('Mine', 6, 4, [mine, moved(38)]),
    25: alone('Mine', 7, 4, [mine, moved(20)]),
    26: alone('Live wire', 9, 4, liveWire),
    27: note(2, 4, 21014),
    28: note(13, 4, 21015),
    [ray]: alone('Ray', 14, 0, [rayGenerator, numbers('factorB', [0, 1])]),
    59: event('The ray is coming', [14, 1], page({ trigger: 'parallel' }, [script(warnsOfRay)])),
    ...Object.fromEntries(seals.map((id, i) => [id, barrier('Sealed door', 16, 4 - i, seal)])),
    [locker]: barrier('Sealed locker', 12, 2, seal),
    33: staysOpen('Way past the ray', seals, true),
    34: staysOpen('Locker', [locker]),
    35: alone('Hot floor', 21, 4, lava),
    36: alone('Parking head', 27, 2, parkingHead),
    37: alone('Splitting head', 26, 3, splittingHead),
    // so far from the slab that its shots end there
    [turret]: alone('Turret', 17, 1, placed(turretHead, { facing: 'right' })),
    [slab]: barrier('Slab', 29, 3, [sealedSlab]),
    50: staysOpen('Way past the slab', [slab]),
    51: event(
      'Spare turret',
      [0, 0],
      page({ trigger: 'parallel' }, [
        when(`${isBroken(turret)} && !${isBroken(slab)}`, [wait(300), script(spareTurret)]),
        wait(30),
      ]),
    ),
    60: event('The turret guards the slab', [0, 0], page({ trigger: 'parallel' }, [script(guardsSlab)])),
    52: note(28, 4, 21016),
    53: alone('Energy', 18, 2, energyField),
    54: alone('Energy', 20, 2, energyField),

    // where one is measured
    55: lastBell,
    56: lastRest,
    57: event('Measuring room', [34, 4], ...doorWithNotice(21011, transfer(304, 1, 8, 'right'))),
    58: event(
      'Lever of the hatch',
      [30, 4],
      page({ image: ';lever_off' }, [
        moved(40),
        behindPeople,
        range({ tips: 'PULL' }),
        playSound('switch_on'),
        setSwitch(switches.labHatchShut, false),
        shake(2, 12, 20),
        setOwnSwitch('A', true),
      ]),
      page({ image: ';lever_on', when: { ownSwitch: 'A' } }, [moved(40), behindPeople]),
    ),

    ...wallOfHollow(hollowWall, [15, 9]),
    41: event('Chest in the hollow', [13, 9], ...chest({ type: 'skillst' })),
    // the coin heap behind it leaves no way under the ceiling
    42: event('Chest in the fake hollow', [36, 4], ...chest({ type: 'skillst' })),
    43: event('Chest in the locker', [11, 2], ...chest({ type: 'ornaments', idx: 19 })),
    44: event('Chest on the shelf', [20, 6], ...chest({ type: 'hpst', num: 3 }, [48, 0])),
    45: alone('Coin heap', 24, 9, coinHeap),
    46: alone('Coin heap', 38, 4, [coinHeap, moved(-46)]),
    47: event('In the laundry', [21, 9], ...hiddenCoins(240)),
  },
})
