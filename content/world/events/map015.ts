import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import {
  awayInBossRoom,
  type Boss,
  beginFight,
  besideFight,
  fightPage,
  forTheFight,
  lingers,
  lingersNoMore,
  nodsOffWatched,
  onceThere,
  rematchBegins,
  rematchPage,
  toldOnce,
  wholeRoom,
} from './bosses.ts'
import {
  balloon,
  type Commands,
  completeTask,
  erase,
  fadeMusic,
  flash,
  give,
  lamp,
  moved,
  music,
  numbers,
  playSound,
  range,
  remember,
  setOwnSwitch,
  setSwitch,
  show,
  story,
  transfer,
  turn,
  wait,
  when,
  who,
} from './commands.ts'
import * as bosses from './kinds/bosses.ts'
import { dayAgain, rightHour } from './longNight.ts'
import { event, map, page } from './records.ts'
import { behindPeople } from './things.ts'

const volmira: Boss = {
  ...bosses.volmira,
  music: 'boss_battle_volmira_p1',
  gate: switches.volmiraFights,
}

const her = 2
const current = 3
const beaten = 9
const tub: [number, number] = [13, 7]
const isThere = '$gamePlayer.px > 700 && $gamePlayer.isGrounding()'

/** She gets out, and the tub goes where thunder goes. */
const theBill: Commands = [
  turn(who.tobrel, 'right'),
  wait(20),
  toldOnce(15001, [balloon(her, 1), story(15002)]),
  fadeMusic(1),
  playSound('Thunder9'),
  flash([255, 255, 255, 170], 30),
  beginFight(her, volmira),
]

/** She nods off on her feet, and is easier to talk to. From here on it is night. */
const unplugged: Commands = [
  nodsOffWatched(beaten, her, 768, ';volmira_head_end'),
  show(beaten, ';volmira_standing'),
  story(15003),
  give({ type: 'stones', idx: Stone.downSmash }),
  give({ type: 'bell' }),
  remember('cg6'),
  setSwitch(switches.volmiraBeaten, true),
  rightHour,
  setSwitch(switches.dayOutsideBaths, false),
  completeTask(5),
  setSwitch(switches.volmiraFights, false),
  music('black_forest'),
]

/** One of four that go round the room. Whoever comes down on one with a blow is thrown up again, as high as she is. */
function cloud(slot: number) {
  const circles = [bosses.volmirasSteam, numbers('factorB', [slot, 4, 0.006, 190])]
  return event(
    'Steam',
    [7, 4],
    page({}, circles),
    page({ when: { switches: [switches.volmiraBeaten] } }),
    page({ when: { switches: [switches.bossRoom] } }, circles),
  )
}

export const baths = map({
  name: 'Thunder Baths',
  note: '<always_reset>',
  music: 'black_forest',
  events: {
    1: event(
      'The bill',
      [0, 0],
      ...onceThere(isThere, theBill),
      besideFight(her, volmira, [
        [0.8, 15011],
        // between her two phases
        [0.51, 15012],
        [0.4, 15013],
        [0.18, 15014],
      ]),
      page({ when: { switches: [switches.volmiraBeaten] } }),
      rematchBegins(her, volmira),
    ),
    [her]: event(
      'Volmira',
      tub,
      page({ facing: 'left' }, [bosses.volmiraInTub, moved(0, -26)]),
      fightPage(volmira, { helper: current, beaten: unplugged }),
      page({ when: { switches: [switches.volmiraBeaten] } }),
      rematchPage(volmira, { helper: current }),
    ),
    [current]: forTheFight('Her current', tub, volmira, switches.volmiraBeaten, [
      bosses.volmirasCurrent,
      numbers('factorA', her),
    ]),
    4: cloud(0),
    5: cloud(1),
    6: cloud(2),
    7: cloud(3),
    8: event(
      'Door to the stairs',
      [2, 7],
      page({}, [
        range({ tips: 'OUT' }),
        playSound('aopen3'),
        transfer(14, 17, 5, 'left'),
        lingersNoMore(15, beaten, switches.volmiraBeaten),
      ]),
      page({ when: { switches: [switches.volmiraFights] } }),
      awayInBossRoom,
    ),
    [beaten]: event('Volmira, beaten', tub, ...lingers(';volmira_standing', 15030, switches.volmiraBeaten)),
    // after her: it covers her
    10: event(
      'Tub',
      tub,
      page({ image: ';volmira_tub' }),
      page({ when: { switches: [switches.volmiraFights] } }),
      page({ when: { switches: [switches.volmiraBeaten] }, image: ';volmira_tub' }),
      awayInBossRoom,
    ),
    11: event(
      'The bell',
      [9, 2],
      page({ image: ';town_bell' }, [moved(0, -26), behindPeople]),
      page({ when: { switches: [switches.volmiraBeaten] } }),
      awayInBossRoom,
    ),
    14: event(
      'The hour outside',
      [0, 0],
      page({ trigger: 'parallel' }, [
        when('$gameMap.isDay()', [setSwitch(switches.dayOutsideBaths, true)]),
        erase(),
      ]),
      // she tries once more
      page({ trigger: 'parallel', when: { switches: [switches.dayOutsideBaths] } }, [
        when('$gameMap.isNight() && !$gameMap.bossEvent()', [dayAgain]),
        erase(),
      ]),
    ),
    13: event('The room from wall to wall', [0, 0], page({ trigger: 'parallel' }, wholeRoom())),
    12: event(
      'Price list',
      [5, 7],
      page({}, [range({ tips: 'READ' }), story(15020), setOwnSwitch('A', true)]),
      page({ when: { ownSwitch: 'A' } }, [range({ tips: 'READ' }), story(15021)]),
      page({ when: { switches: [switches.volmiraFights] } }),
      awayInBossRoom,
    ),
    20: event('Lamp', [4, 1], page({}, [lamp({ radius: 320, night: true })])),
    21: event('Lamp', [12, 1], page({}, [lamp({ radius: 320, night: true })])),
    22: event(
      'Storm in the boiler',
      [11, 5],
      page({}, [lamp({ radius: 240, night: true, cycle: 40, swing: 14 })]),
    ),
  },
})
