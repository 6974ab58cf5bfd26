import { switches } from '../switches.ts'
import {
  type Commands,
  fadeBy,
  fadeIn,
  lamp,
  playSound,
  range,
  script,
  setOwnSwitch,
  setSwitch,
  story,
  transfer,
  wait,
  when,
} from './commands.ts'
import { tidyUp } from './fair.ts'
import { event, map, page } from './records.ts'
import { film, saveBell, twoStories } from './things.ts'

const { blocksFall, gameWon, gameLost, firstIsSettled } = switches
const places: Record<'zozuz' | 'bigDoor' | 'fittingRoom' | 'bedroom', [number, number]> = {
  zozuz: [11, 12],
  bigDoor: [8, 12],
  fittingRoom: [13, 12],
  bedroom: [17, 12],
}

const isThere = '$gamePlayer.px > 520 && $gamePlayer.isGrounding()'

/** She is here, but she isn't coming along. */
const staysHere = script('$gameVozi.resetLifeMode(); $gameVozi.setRemove(true)')

const settled = (told: number): Commands => [
  setSwitch(firstIsSettled, true),
  tidyUp({ runs: blocksFall }),
  story(told),
]

const toDode: Commands = [fadeBy('circle'), transfer(348, 2, 11, 'right')]

const theTaleOfTheChair = [story(349013), film('Scene_Story2'), fadeIn(40, true), story(349015)]

const [bell, rest] = saveBell([14, 12])

export const landing = map({
  name: 'The Landing',
  music: 'before_black_death',
  events: {
    1: event(
      'Who goes first?',
      [0, 0],
      page({ trigger: 'parallel' }, [when(isThere, [setOwnSwitch('A', true)])]),
      page({ trigger: 'auto', when: { ownSwitch: 'A' } }, [story(349001)]),
      page({ trigger: 'auto', when: { switches: [blocksFall, gameWon] } }, settled(349002)),
      page({ trigger: 'auto', when: { switches: [blocksFall, gameLost] } }, settled(349003)),
      page({ when: { switches: [firstIsSettled] } }),
    ),
    2: event(
      'Zozuz stays on the landing',
      [0, 0],
      page({ trigger: 'parallel' }, [
        when('!$gameVozi.isRemove()', [setSwitch(switches.zozuzAway, true), staysHere]),
        wait(10),
      ]),
      page({ when: { switches: [switches.storyOver] } }),
    ),
    3: event(
      'Zozuz',
      places.zozuz,
      page({ image: ';vozi_standing', facing: 'left' }),
      ...twoStories(';vozi_sitdown', 349004, 'A', { facing: 'left', since: firstIsSettled }),
      page({ when: { switches: [switches.storyOver] } }),
    ),
    4: bell,
    5: rest,
    6: event(
      'Big door',
      places.bigDoor,
      page({}, [range({ tips: 'READ' }), story(349010)]),
      page({ when: { switches: [firstIsSettled] } }, [
        range({ tips: 'IN' }),
        playSound('aopen3'),
        when(`$gameSwitches.value(${switches.dodesFilmSeen})`, [], theTaleOfTheChair),
        toDode,
      ]),
    ),
    7: event(
      'Fitting room',
      places.fittingRoom,
      page({}, [range({ tips: 'READ' }), story(349011)]),
      page({ when: { switches: [switches.dodeAsleep] } }, [
        range({ tips: 'IN' }),
        playSound('aopen3'),
        fadeBy('circle'),
        transfer(350, 2, 10, 'right'),
      ]),
    ),
    8: event(
      'Bedroom',
      places.bedroom,
      page({}, [range({ tips: 'READ' }), story(349012)]),
      page({ when: { switches: [switches.suvikaSits] } }, [
        range({ tips: 'IN' }),
        playSound('aopen3'),
        fadeBy('circle'),
        transfer(358, 2, 10, 'right'),
      ]),
    ),
    11: event(
      'Door to the corridor',
      [1, 12],
      page({}, [range({ tips: 'OUT' }), playSound('aopen3'), transfer(342, 35, 5, 'left')]),
    ),
    9: event('Lamp', [4, 9], page({}, [lamp({ radius: 360, cycle: 170, swing: 12 })])),
    10: event('Lamp', [16, 9], page({}, [lamp({ radius: 360, cycle: 150, swing: 12 })])),
  },
})
