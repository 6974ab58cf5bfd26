import { switches } from '../switches.ts'
import { type Boss, beginFight, fightPage, forTheFight, rematchBegins, rematchPage } from './bosses.ts'
import { behaves, type Commands, looksLike, moved, numbers, setSwitch } from './commands.ts'
import { event, map, page } from './records.ts'

const durod: Boss = {
  behavior: 104,
  template: 604,
  music: 'boss_battle_durod',
  gate: switches.durodFights,
  waits: true,
}

const her = 2
const shield = 3
const gem = 5
const gemCase = 6
const strap = 7
const card = 8
const firstBall = 9
const firstSign = 14
const guide = 19
const elements = ['gold', 'wood', 'water', 'fire', 'soil'] as const

const desk: [number, number] = [13, 7]
/** In the middle of the room, where one has to jump for it. */
const hangs: [number, number] = [9, 6]
const inAir = { skipSmoothfloor: true }
const fight = { helper: shield, parts: [gem, firstBall, firstSign, guide] }

const part = (name: string, place: [number, number], list: Commands) =>
  forTheFight(name, place, durod, switches.durodBeaten, list)

const belongsToHer = (behavior: number, template: number): Commands => [
  behaves(behavior, template, inAir),
  numbers('factorA', her),
]

export const schoolroom = map({
  name: 'The Hall',
  events: {
    1: event(
      'Floor of the schoolroom',
      [0, 0],
      page({ trigger: 'parallel' }, [setSwitch(switches.schoolFloor, true)]),
      page({ trigger: 'parallel', when: { switches: [switches.durodBeaten] } }, [
        setSwitch(switches.schoolFloor, false),
      ]),
      page({ trigger: 'parallel', when: { switches: [switches.bossRoom] } }, [
        setSwitch(switches.schoolFloor, true),
      ]),
    ),
    20: event(
      'The lesson',
      [0, 0],
      page({ trigger: 'parallel' }, [beginFight(her, durod)]),
      page({ when: { switches: [switches.durodFights] } }),
      rematchBegins(her, durod),
    ),
    [her]: event(
      'Durod',
      desk,
      page({ image: ';durod_standing', facing: 'left' }, [moved(0, 48)]),
      fightPage(durod, { ...fight, beaten: [] }),
      page({ when: { switches: [switches.durodBeaten] } }),
      rematchPage(durod, fight),
    ),
    [shield]: part('Her shield', desk, belongsToHer(106, 606)),
    4: part('Its glimmer', desk, [belongsToHer(107, 607), numbers('factorB', [shield])]),
    [gem]: part('Her gem', hangs, [belongsToHer(109, 609), moved(48, -32)]),
    [gemCase]: part('Its case', hangs, [
      belongsToHer(108, 608),
      moved(48, -32),
      numbers('factorB', [strap, card, gem]),
    ]),
    [strap]: part('Strap', hangs, [looksLike(';durod_gem_strap')]),
    [card]: part('Card', hangs, [looksLike(';durod_gem_card')]),
    ...Object.fromEntries(
      elements.flatMap((element, i) => [
        [firstBall + i, part(`Ball of ${element}`, desk, [belongsToHer(105, 605)])],
        [firstSign + i, part(`Sign of ${element}`, desk, [])],
      ]),
    ),
    [guide]: part('Now!', desk, []),
  },
})
