import { switches } from '../switches.ts'
import {
  awayInBossRoom,
  type Boss,
  beginFight,
  fightPage,
  onceThere,
  rematchBegins,
  rematchPage,
  tobrelLooksAt,
  toldOnce,
} from './bosses.ts'
import {
  balloon,
  type Commands,
  fadeMusic,
  lamp,
  music,
  numbers,
  playSound,
  range,
  script,
  setSwitch,
  story,
  transfer,
  wait,
  when,
  who,
} from './commands.ts'
import * as bosses from './kinds/bosses.ts'
import { event, map, page } from './records.ts'
import { twoStories } from './things.ts'

const suvika: Boss = {
  ...bosses.suvika,
  music: 'boss_suvika_p1',
  gate: switches.suvikaFights,
  waits: true,
}

const her = 2
const sits = 8
const reads = 12
/** In the story more than half of her has been told before. */
const hpInHall = 540
const { suvikaAsks, suvikaSits, storyOver } = switches

const isThere = '$gamePlayer.px > 620 && $gamePlayer.isGrounding()'
const she = `$gameMap.event(${her}).statemBehavior()`

const oneCustomer: Commands = [
  tobrelLooksAt(her),
  wait(20),
  toldOnce(350001, [story(350002)]),
  fadeMusic(1),
  // as if she had never had tea
  setSwitch(switches.suvikaServedTea, false),
  beginFight(her, suvika),
]

const remarks = [
  [0.42, 350011],
  [0.35, 350012],
  [0.27, 350013],
  [0.2, 350014],
  [0.12, 350015],
  [0.04, 350016],
] as const

/** Out of one of her memories: the fight is where it was. */
const goesOn: Commands = [
  script(`$gameMap.setBossEvent(${her})`),
  when(`${she}.storyModeStep < 1`, [music('boss_suvika_p1')]),
  when(`[1, 2].includes(${she}.storyModeStep)`, [music('boss_suvika_p2')]),
]

const besideHer: Commands = [
  when(
    '$gameMap.bossEvent()',
    [
      // up there nobody could read it
      when(`$gameMap.event(${her}).isGrounding()`, [
        script(`${she}.remark($gameMap.event(${her}), ${JSON.stringify(remarks)})`),
      ]),
    ],
    // whoever has lost finds her as if nothing had been
    [when(`${she}.isStarted`, goesOn, [setSwitch(suvika.gate, false)])],
  ),
  when(`${she}.isWeary($gameMap.event(${her}))`, [wait(240), setSwitch(suvikaAsks, true)]),
]

const asks: Commands = [
  script(`$gamePlayer.endRecordBossScore(${suvika.template}); $gameMap.clearBossEvent()`),
  tobrelLooksAt(her),
  // what she said in the fight is over
  script(`$gameMap.event(${her}).clearFloatMessage()`),
  // whoever gives the page away may want it back
  script('$gameTemp.requestAutoSave()'),
  wait(2),
  story(350003),
  wait(2),
  when('$gameVariables.value(27) !== 2', [
    // where she stands she sits down
    script(`
      const [there, place] = [this.findEventById(${sits}), this.findEventById(${her})]
      there.placeAt(place.px, there.py)`),
    setSwitch(switches.suvikaBeaten, true),
    setSwitch(suvikaSits, true),
    setSwitch(suvika.gate, false),
    setSwitch(suvikaAsks, false),
    music('suvika'),
    script('$gameTemp.requestAutoSave()'),
  ]),
]

const turnOn = (letter: 'A' | 'C', id: number) => `$gameSelfSwitches.set([350, ${id}, '${letter}'], true)`

/** She has the page, and walks up and down with it. It has no end, as she reads it. */
export const readsOn: Commands = [
  script(`
    const place = $gameMap.event($gameSwitches.value(${suvikaSits}) ? ${sits} : ${her}), reader = $gameMap.event(${reads})
    reader.placeAt(place.px, reader.py)
    ${turnOn('A', reads)}
    ${turnOn('C', sits)}`),
  setSwitch(suvikaSits, true),
  setSwitch(suvika.gate, false),
  music('suvika'),
  wait(60),
  script(`$gameMap.event(${reads}).requestFloatMessage(350007)`),
  wait(200),
  balloon(who.tobrel, 10),
  script(`$gameMap.event(${reads}).requestFloatMessage(350008)`),
  wait(160),
]

const toLanding: Commands = [range({ tips: 'OUT' }), playSound('aopen3'), transfer(349, 13, 12, 'left')]

export const sewingRoom = map({
  name: 'The Sewing Room',
  note: '<always_reset><autosaveoff>',
  music: 'suvika',
  events: {
    1: event(
      'One customer at a time',
      [0, 0],
      ...onceThere(isThere, oneCustomer),
      page({ trigger: 'parallel', when: { switches: [suvika.gate] } }, besideHer),
      page({ trigger: 'auto', when: { switches: [suvikaAsks] } }, asks),
      page({ when: { switches: [suvikaSits] } }),
      rematchBegins(her, suvika),
    ),
    [her]: event(
      'Suvika',
      [13, 10],
      page({ image: ';suvika_stand', facing: 'left' }),
      fightPage(suvika, { beaten: [] }),
      page({ when: { switches: [suvikaSits] } }),
      rematchPage(suvika, {
        settings: [numbers('immueDeath', false), numbers('mhp', hpInHall), numbers('hp', hpInHall)],
      }),
    ),
    5: event(
      'Door to the landing',
      [1, 10],
      page({}, toLanding),
      page({ when: { switches: [suvika.gate] } }),
      page({ when: { switches: [suvikaSits] } }, toLanding),
      awayInBossRoom,
    ),
    [sits]: event(
      'Suvika, at her sewing',
      [10, 10],
      page({}),
      ...twoStories(';suvika_sew', 350020, 'A', { facing: 'left', since: suvikaSits }),
      ...twoStories(';suvika_sew', 350023, 'B', { facing: 'left', since: storyOver }),
      page({ when: { ownSwitch: 'C' } }),
      awayInBossRoom,
    ),
    [reads]: event(
      'Suvika, reading',
      [10, 10],
      page({}),
      page({ when: { ownSwitch: 'A' } }, [bosses.pacingSuvika]),
      awayInBossRoom,
    ),
    9: event(
      'A dress',
      [16, 10],
      page({}, [range({ tips: 'READ' }), story(350030)]),
      page({ when: { switches: [suvika.gate] } }),
      awayInBossRoom,
    ),
    10: event('Lamp', [4, 6], page({}, [lamp({ radius: 420, cycle: 170, swing: 12 })])),
    11: event('Lamp', [15, 6], page({}, [lamp({ radius: 420, cycle: 150, swing: 12 })])),
  },
})
