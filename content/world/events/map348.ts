import { switches } from '../switches.ts'
import {
  awayInBossRoom,
  type Boss,
  deepBreath,
  onceThere,
  rematchBegins,
  rematchPage,
  tobrelLooksAt,
  toldOnce,
} from './bosses.ts'
import {
  type Commands,
  fadeMusic,
  lamp,
  moved,
  music,
  playSound,
  range,
  script,
  setOwnSwitch,
  setSwitch,
  story,
  transfer,
  trigger,
  wait,
  when,
} from './commands.ts'
import * as bosses from './kinds/bosses.ts'
import { event, map, page } from './records.ts'
import { twoStories } from './things.ts'

const dode: Boss = {
  ...bosses.dode,
  music: 'boss_dode_p1',
  gate: switches.dodeFights,
}

const her = 2
const asleep = 3
/** In the middle of the room, between two tiles. */
const chair: [number, number] = [9, 11]
const inMiddle = moved(48)
const onSeat = moved(48, -20)

/** Nearer than that she gets up, so it has to be said before. */
const isThere = '$gamePlayer.px > 480 && $gamePlayer.isGrounding()'

const goodEvening: Commands = [
  tobrelLooksAt(her),
  wait(20),
  toldOnce(348001, [story(348002)]),
  fadeMusic(1),
  deepBreath,
  // as if nobody had ever got her up
  setSwitch(switches.dodeSatDown, false),
  setSwitch(switches.dodeSits, true),
  setSwitch(switches.dodeGreeted, true),
]

const drowsy = [
  [0.75, 348011],
  [0.35, 348012],
]
const awake = [...drowsy, [0.75, 348013], [0.35, 348014]]

/** Both halves have their remarks, and each its music. */
const besideHer: Commands = [
  script(`
    const her = $gameMap.event(${her}), she = her.statemBehavior()
    if (she.isStarted && she.stepChangeCounter === 0 && !$gameMap.bossEvent()) $gameMap.setBossEvent(${her})
    if (she.isStarted) she.remark(her, she.step === 1 ? ${JSON.stringify(awake)} : ${JSON.stringify(drowsy)})`),
  when(`$gameMap.event(${her}).battleObject()?.getBuffVal('hp_lock') > 0`, [fadeMusic(2), wait(170)]),
]

const dropsOff: Commands = [
  fadeMusic(1),
  // until the last of her has risen: nobody sits there while she still stands here
  wait(220),
  setSwitch(switches.dodeBeaten, true),
  setSwitch(switches.dodeAsleep, true),
  script('$gameMap.clearBossEvent()'),
  tobrelLooksAt(asleep),
  wait(30),
  story(348003),
  music('before_black_death'),
  // whoever sits down with her may want to get up again
  script('$gameTemp.requestAutoSave()'),
]

const offersChair = (text: number): Commands => [onSeat, range({ tips: 'TALK' }), story(text)]

const toLanding: Commands = [range({ tips: 'OUT' }), playSound('aopen3'), transfer(349, 9, 12, 'left')]

export const dodesRoom = map({
  name: "Dode's Room",
  note: '<always_reset><autosaveoff>',
  music: 'before_black_death',
  events: {
    1: event(
      'Good evening',
      [0, 0],
      ...onceThere(isThere, goodEvening),
      page({ trigger: 'parallel', when: { switches: [switches.dodeGreeted] } }, besideHer),
      page({ trigger: 'parallel', when: { switches: [switches.dodeGreeted, switches.dodeSatDown] } }, [
        besideHer,
        when(`$gameMap.event(${her}).statemBehavior().step === 1`, [music('boss_dode_p2')]),
      ]),
      page({ when: { switches: [switches.dodeAsleep] } }),
      rematchBegins(her, dode),
    ),
    [her]: event(
      'Dode',
      chair,
      page({ image: ';dode_doze', facing: 'left' }, [onSeat]),
      page({ facing: 'left', when: { switches: [switches.dodeGreeted] } }, [
        inMiddle,
        dode,
        trigger('enableExecuteAfterDeath'),
        when('!$gamePlayer.isDeath()', dropsOff),
      ]),
      page({ when: { switches: [switches.dodeAsleep] } }),
      rematchPage(dode, { stands: [inMiddle] }),
    ),
    [asleep]: event(
      'Dode, asleep',
      chair,
      page({}),
      page({ image: ';dode_doze', when: { switches: [switches.dodeAsleep] } }, [
        ...offersChair(348020),
        setOwnSwitch('A', true),
      ]),
      page(
        { image: ';dode_doze', when: { switches: [switches.dodeAsleep], ownSwitch: 'A' } },
        offersChair(348025),
      ),
      // by morning nobody has to rest their eyes
      ...twoStories(';dode_doze', 348026, 'B', { settings: [onSeat], since: switches.storyOver }),
      awayInBossRoom,
    ),
    5: event(
      'Door to the landing',
      [1, 11],
      page({}, toLanding),
      page({ when: { switches: [switches.dodeFights] } }),
      page({ when: { switches: [switches.dodeAsleep] } }, toLanding),
      awayInBossRoom,
    ),
    6: event('Night light', [4, 6], page({}, [lamp({ radius: 420, cycle: 170, swing: 12 })])),
    7: event('Night light', [15, 6], page({}, [lamp({ radius: 420, cycle: 150, swing: 12 })])),
  },
})
