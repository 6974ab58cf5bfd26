import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import { beginFight, fightPage, rematchBegins, rematchPage, seaZozuz, settle } from './bosses.ts'
import {
  type Commands,
  fadeMusic,
  give,
  jingle,
  music,
  range,
  script,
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
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'

const zozuz = 2
const beaten = 3

/** Two leaders are one too many. */
const theBet: Commands = [
  turn(who.tobrel, 'right'),
  wait(20),
  when('$gameSelfSwitches.value([10, 1, "A"])', [story(10002)], [story(10001), setOwnSwitch('A', true)]),
  fadeMusic(1),
  script(
    `const her = this.findEventById(${zozuz}); her.placeAt($gameVozi.px, $gameVozi.py); $gameVozi.setRemove(true)`,
  ),
  setSwitch(switches.zozuzAway, true),
  beginFight(zozuz, seaZozuz),
]

/** She leads from behind, as before. */
const settled: Commands = [
  wait(70),
  script(
    `const [her, place] = [this.findEventById(${beaten}), this.findEventById(${zozuz})]; her.placeAt(place.px, 864); her.setDirection(place.px > $gamePlayer.px ? 4 : 6)`,
  ),
  show(beaten, ';vozi_lose'),
  jingle('good_night'),
  wait(90),
  story(10003),
  give({ type: 'stones', idx: Stone.roll }),
  give({ type: 'bell' }),
  script(
    `const her = this.findEventById(${beaten}); $gameVozi.setRemove(false); $gameVozi.placeAt(her.px, her.py)`,
  ),
  show(beaten, ''),
  setSwitch(switches.zozuzAway, false),
  settle(switches.courtSettled),
  setSwitch(switches.courtFight, false),
  music('lake'),
]

export const court = map({
  name: 'Drowned Court',
  note: `<water><autosaveoff>${overlays.shafts}${overlays.bubbles}`,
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
      rematchPage(seaZozuz, { beaten: [] }),
    ),
    [beaten]: event('Zozuz, beaten', [14, 8], page({})),
    4: event(
      'Way back',
      [1, 8],
      page({ image: ';sunken_door' }, [range({ tips: 'IN' }), transfer(3, 4, 9, 'right')]),
      page({ image: ';sunken_door', when: { switches: [switches.courtFight] } }),
    ),
  },
})
