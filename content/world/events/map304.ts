import { switches } from '../switches.ts'
import {
  awayForNeighbour,
  awayInBossRoom,
  type Boss,
  beginFight,
  besideFight,
  fightPage,
  nodsOffWatched,
  onceThere,
  rematchBegins,
  rematchPage,
  toldOnce,
} from './bosses.ts'
import {
  balloon,
  type Commands,
  closingWords,
  completeTask,
  effect,
  fadeMusic,
  hint,
  moved,
  music,
  playSound,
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
import { comesIn, dizosRoom } from './dizo.ts'
import * as bosses from './kinds/bosses.ts'
import { event, map, page } from './records.ts'
import { neighbour } from './things.ts'

const doll: Boss = {
  ...bosses.measuringDoll,
  music: 'projection',
  gate: switches.dollFights,
  waits: true,
}

const her = 2
const beaten = 4

const floor = 864
const stand: [number, number] = [13, 8]
const corner: [number, number] = [18, 8]
const isThere = '$gamePlayer.px > 740 && $gamePlayer.isGrounding()'
/** Steps. */
const timeToRead = 120
const does = (skill: string) => `$gameMap.event(${her}).fightState._bodyAttacking === 'dizo_doll_${skill}'`

const armsOut: Commands = [
  turn(who.tobrel, 'right'),
  wait(20),
  toldOnce(304001, [balloon(her, 1), story(304002)], closingWords(304004)),
  fadeMusic(1),
  beginFight(her, doll),
]

const measured: Commands = [
  nodsOffWatched(beaten, her, floor, ';dizo_doll_sleep'),
  story(304003),
  effect(beaten, 222),
  comesIn,
  wait(10),
  show(beaten, ''),
  music('laboratory'),
  setSwitch(switches.dollBeaten, true),
  setSwitch(switches.dollFights, false),
]

export const measuringRoom = map({
  name: 'Measuring Room',
  note: '<always_reset>',
  music: 'laboratory',
  background: 'hum',
  events: {
    1: event(
      'Arms out',
      [0, 0],
      ...onceThere(isThere, armsOut),
      besideFight(her, doll, [
        [0.8, 304011],
        [0.58, 304012],
        [0.25, 304013],
      ]),
      page({ when: { switches: [switches.dollBeaten] } }),
      rematchBegins(her, doll),
      awayForNeighbour,
    ),
    [her]: event(
      'Tape-measure doll',
      stand,
      page({ image: ';dizo_doll_stand', facing: 'left' }),
      fightPage(doll, { beaten: measured }),
      page({ when: { switches: [switches.dollBeaten] } }),
      rematchPage(doll),
      awayForNeighbour,
    ),
    // what the story asks for is whether it has been read: its self switch A
    3: event(
      "Dizo's report",
      [10, 8],
      page({}),
      page({ image: ';dizo_report', when: { switches: [switches.dizoBeaten] } }, [
        range({ tips: 'READ' }),
        story(304005),
        playSound('aopen3'),
        setOwnSwitch('A', true),
        script("$gameSelfSwitches.set([21, 7, 'A'], true)"),
        completeTask(9),
      ]),
      page({ image: ';dizo_report', when: { switches: [switches.dizoBeaten], ownSwitch: 'A' } }, [
        range({ tips: 'READ' }),
        story(304006),
      ]),
      awayInBossRoom,
    ),
    [beaten]: event('Tape-measure doll, beaten', stand, page({})),
    5: event(
      'Tape-measure doll, asleep',
      corner,
      ...neighbour(';dizo_doll_nap', 304007, { facing: 'left', since: switches.dollBeaten }),
      page({ image: ';dizo_doll_nap', facing: 'left', when: { switches: [switches.dizoFights] } }),
      awayInBossRoom,
    ),
    6: event(
      'Door to the laboratory',
      [0, 8],
      page({}, [moved(56), range({ tips: 'OUT' }), playSound('aopen3'), transfer(21, 34, 4, 'left')]),
      page({ when: { switches: [switches.dollFights] } }),
      page({ when: { switches: [switches.dizoFights] } }),
      awayInBossRoom,
    ),
    // over her, until she has done it all once
    7: event(
      'How to be measured',
      [0, 0],
      page({}),
      page({ trigger: 'parallel', when: { switches: [doll.gate] } }, [
        when(
          does('laser_summon'),
          // a blow may cut her short, not her rays
          [hint(her, 'TIP_DUCK', 'down'), wait(timeToRead)],
          [when(does('blue_ball'), [hint(her, 'TIP_BURST', 'down')], [hint(her, '')])],
        ),
        when(does('blue_ball_summon'), [hint(her, ''), setOwnSwitch('A', true)]),
      ]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    ...dizosRoom,
  },
})
