import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import {
  beginFight,
  fightPage,
  goesToo,
  nodsOff,
  rematchBegins,
  rematchPage,
  seaZozuz,
  settle,
  toldOnce,
  zozuzComesAlong,
} from './bosses.ts'
import {
  type Commands,
  fadeMusic,
  give,
  music,
  range,
  script,
  setSwitch,
  show,
  story,
  transfer,
  turn,
  wait,
  who,
} from './commands.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'
import { behindPeople } from './things.ts'

const zozuz = 2
const beaten = 3
/** As a template. Its hint would hang there for ever. */
const bubble = 88

/** Two leaders are one too many. */
const theBet: Commands = [
  turn(who.tobrel, 'right'),
  wait(20),
  toldOnce(10001, [story(10002)]),
  fadeMusic(1),
  script(
    `const her = this.findEventById(${zozuz}); her.placeAt($gameVozi.px, $gameVozi.py); $gameVozi.setRemove(true)`,
  ),
  setSwitch(switches.zozuzAway, true),
  beginFight(zozuz, seaZozuz),
]

/** She leads from behind, as before. */
const settled: Commands = [
  goesToo(bubble),
  nodsOff(beaten, zozuz, 864, ';vozi_lose'),
  wait(90),
  story(10003),
  give({ type: 'stones', idx: Stone.roll }),
  give({ type: 'bell' }),
  zozuzComesAlong(beaten),
  show(beaten, ''),
  setSwitch(switches.zozuzAway, false),
  settle(switches.courtSettled, 10004),
  setSwitch(switches.courtFight, false),
  music('lake'),
]

export const court = map({
  name: 'Drowned Court',
  note: `<always_reset><water><autosaveoff>${overlays.shafts}${overlays.bubbles}`,
  music: 'lake',
  background: 'bubbles',
  events: {
    1: event(
      'Who leads',
      [0, 0],
      page({ trigger: 'auto' }, theBet),
      page({ when: { switches: [switches.courtFight] } }),
      page({ when: { switches: [switches.courtSettled] } }),
      rematchBegins(zozuz, seaZozuz),
    ),
    [zozuz]: event(
      'Zozuz',
      [14, 8],
      page({}),
      fightPage(seaZozuz, { beaten: settled }),
      page({ when: { switches: [switches.courtSettled] } }),
      rematchPage(seaZozuz),
    ),
    [beaten]: event('Zozuz, beaten', [14, 8], page({})),
    4: event(
      'Way back',
      [1, 8],
      page({ image: ';sunken_door' }, [behindPeople, range({ tips: 'IN' }), transfer(3, 4, 9, 'right')]),
      page({ image: ';sunken_door', when: { switches: [switches.courtFight] } }, [behindPeople]),
      page({ image: ';sunken_door', when: { switches: [switches.bossRoom] } }, [behindPeople]),
    ),
  },
})
