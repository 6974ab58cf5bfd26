import { Stone } from '../../../src/statem/player/stones.ts'
import { switches } from '../switches.ts'
import {
  awayForNeighbour,
  awayInBossRoom,
  type Boss,
  beginFight,
  besideFight,
  fightPage,
  forTheFirstFight,
  nodsOffWatched,
  onceThere,
  rematchBegins,
  rematchPage,
  toldOnce,
} from './bosses.ts'
import {
  balloon,
  type Commands,
  effect,
  fadeMusic,
  findsSeen,
  give,
  lamp,
  looksLike,
  moved,
  numbers,
  pageHint,
  playSound,
  range,
  setOwnSwitch,
  setSwitch,
  shake,
  show,
  story,
  transfer,
  turn,
  wait,
  who,
} from './commands.ts'
import { countsHall } from './countsHall.ts'
import * as bosses from './kinds/bosses.ts'
import { overlays } from './overlays.ts'
import { event, map, page } from './records.ts'

const durod: Boss = {
  ...bosses.durod,
  music: 'boss_battle_durod',
  gate: switches.durodFights,
  waits: true,
}
const elements = ['gold', 'wood', 'water', 'fire', 'soil'] as const

const her = 2
const shield = 3
const gem = 5
const gemCase = 6
const strap = 7
const card = 8
const firstBall = 9
const firstSign = 14
const guide = 19
const beaten = 21
const fight = { helper: shield, parts: [gem, firstBall, firstSign, guide] }

/** Her floor lies half a tile lower than the tiles. */
const floor = 816
const onFloor = moved(0, 48)
const desk: [number, number] = [13, 7]
/** Between two tiles, where one has to reach up for it. */
const hangs: [number, number] = [9, 6]
const hanging = moved(48, -4)
const isThere = '$gamePlayer.px > 740 && $gamePlayer.isGrounding()'
const vanishes = 60

const firstLesson: Commands = [
  turn(who.tobrel, 'right'),
  wait(20),
  toldOnce(18001, [balloon(her, 1), story(18002)]),
  fadeMusic(1),
  setSwitch(switches.durodGuide, true),
  beginFight(her, durod),
]

/** Class is over. Somebody jumps for joy, and the floor has heard enough. */
const dismissed: Commands = [
  nodsOffWatched(beaten, her, floor, ';durod_asleep'),
  show(beaten, ';durod_standing'),
  story(18003),
  give({ type: 'stones', idx: Stone.charge }),
  findsSeen,
  story(18004),
  playSound('stone_mass_onhit'),
  shake(3, 20, 40, true),
  effect(beaten, vanishes),
  show(beaten, ''),
  playSound('Explosion1'),
  shake(6, 20, 50),
  // the floor goes with it
  setSwitch(switches.durodBeaten, true),
  setSwitch(switches.durodFights, false),
  wait(90),
  story(18005),
]

const part = (name: string, place: [number, number], list: Commands) =>
  forTheFirstFight(name, place, durod, switches.durodBeaten, list)

const hers = numbers('factorA', her)

const balls = elements.map((element, i) => [
  firstBall + i,
  part(`Ball of ${element}`, desk, [
    bosses.durodsBall,
    hers,
    numbers('standingImage', `;durod_ball_${element}`),
    // quick enough to stay with her as she runs
    numbers('factorB', [0.025 - 0.002 * i]),
  ]),
])
const signs = elements.map((element, i) => [firstSign + i, part(`Sign of ${element}`, desk, [])])

/** On for as long as these pages hold. */
const floorIs = (on: boolean): Commands => [setSwitch(switches.schoolFloor, on)]

export const schoolroom = map({
  name: 'The Hall',
  note: `<always_reset><ambient_light type:lower,r:0.86,g:0.84,b:0.96>${overlays.moonMask}`,
  events: {
    1: event(
      'Floor of the schoolroom',
      [0, 0],
      page({ trigger: 'parallel' }, floorIs(true)),
      page({ trigger: 'parallel', when: { switches: [switches.durodBeaten] } }, floorIs(false)),
      page({ trigger: 'parallel', when: { switches: [switches.bossRoom] } }, floorIs(true)),
      page(
        { trigger: 'parallel', when: { switches: [switches.bossRoom, switches.secondInRoom] } },
        floorIs(false),
      ),
    ),
    [her]: event(
      'Durod',
      desk,
      page({ image: ';durod_standing', facing: 'left' }, [onFloor]),
      fightPage(durod, { ...fight, beaten: dismissed }),
      page({ when: { switches: [switches.durodBeaten] } }),
      rematchPage(durod, fight),
      awayForNeighbour,
    ),
    [shield]: part('Her shield', desk, [bosses.durodsShield, hers]),
    4: part('Its glimmer', desk, [bosses.durodsShieldGlimmer, hers, numbers('factorB', [shield])]),
    [gem]: part('Her gem', hangs, [bosses.durodsGem, hers, hanging]),
    [gemCase]: part('Its case', hangs, [
      bosses.durodsGemCase,
      hers,
      hanging,
      numbers('factorB', [strap, card, gem]),
    ]),
    [strap]: part('Strap', hangs, [looksLike(';durod_gem_strap')]),
    [card]: part('Card', hangs, [looksLike(';durod_gem_card')]),
    ...Object.fromEntries([...balls, ...signs]),
    [guide]: event(
      'Now!',
      desk,
      page({}),
      page({ when: { switches: [switches.durodIsOpen] } }, [pageHint('TIP_DUROD', 'down')]),
    ),
    20: event(
      'The lesson',
      [0, 0],
      ...onceThere(isThere, firstLesson),
      besideFight(her, durod, [
        [0.7, 18011],
        [0.5, 18012],
        [0.35, 18013],
        [0, 18014],
      ]),
      page({ when: { switches: [switches.durodBeaten] } }),
      rematchBegins(her, durod),
      awayForNeighbour,
    ),
    [beaten]: event('Durod, beaten', desk, page({})),

    22: event(
      'Door to the tower',
      [0, 7],
      page({}, [moved(48, 48), range({ tips: 'OUT' }), playSound('aopen3'), transfer(182, 15, 3, 'left')]),
      page({ when: { switches: [switches.durodFights] } }),
      page({ when: { switches: [switches.butlerFights] } }),
      page({ when: { switches: [switches.countFights] } }),
      awayInBossRoom,
    ),
    23: event(
      'Timetable',
      [9, 7],
      page({}, [moved(48, 48), range({ tips: 'READ' }), story(18020), setOwnSwitch('A', true)]),
      page({ when: { ownSwitch: 'A' } }, [moved(48, 48), range({ tips: 'READ' }), story(18021)]),
      page({ when: { switches: [switches.durodFights] } }),
      page({ when: { switches: [switches.durodBeaten] } }),
      awayInBossRoom,
    ),
    24: event('Candle', [6, 3], page({}, [lamp({ radius: 330, cycle: 150, swing: 12 })])),
    25: event('Candle', [13, 3], page({}, [lamp({ radius: 330, cycle: 170, swing: 12 })])),
    ...countsHall,
  },
})
