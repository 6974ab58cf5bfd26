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
  rematchBegins,
  rematchPage,
  toldOnce,
} from './bosses.ts'
import {
  type Commands,
  depth,
  effect,
  erase,
  fadeBy,
  fadeMusic,
  hint,
  type Kind,
  lamp,
  music,
  numbers,
  remember,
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
import * as bosses from './kinds/bosses.ts'
import { nightmareRoom } from './nightmare.ts'
import { event, map, page } from './records.ts'

const otherSelf: Boss = {
  ...bosses.otherSelf,
  music: 'boss_battle_subconsciousness_p1',
  gate: switches.otherSelfFights,
  waits: true,
}

const her = 2
const firstEye = 3
const bear = 7
const rabbit = 8
const beaten = 9
const whatTheySay = 11

const floor = 864
const width = 1920
const opposite: [number, number] = [16, 8]

/** Where they open, from the feet of whom they watch. */
const eyePlaces = [
  [-210, -300],
  [-80, -350],
  [80, -350],
  [210, -300],
] as const
const eyeIds = eyePlaces.map((_, i) => firstEye + i)

/** Whatever she does, somebody does it on the other side. */
const copiesHer = `
  const [she, copy] = [$gamePlayer, this.findEventById(${her})]
  const move = she.characterName().replace(';quarn_', '')
  copy.setImage(';quarnc_' + (['move', 'jump_up', 'jump_down'].includes(move) ? move : 'standing'), 0)
  copy.placeAt(${width} - she.px, she.py)
  copy.setDirection(she.direction() === 4 ? 6 : 4)`

const isNear = '$gamePlayer.px > 800 && $gamePlayer.isGrounding()'
const isClawing = `$gameMap.event(${her}).fightState._bodyAttacking.startsWith('tobrel_grab')`

const meets: Commands = [
  turn(who.tobrel, 'right'),
  show(her, ';quarnc_standing'),
  wait(20),
  toldOnce(20001, [story(20002)]),
  remember('cg8'),
  fadeMusic(1),
  // of an evening that was lost
  setSwitch(switches.rabbitSees, false),
  setSwitch(switches.eyesGone, false),
  beginFight(her, otherSelf),
  setOwnSwitch('B', false),
]

/** Nobody talks into the story after the fight. */
const dollsFallSilent = script(`
  $gameSelfSwitches.set([$gameMap.mapId(), ${whatTheySay}, 'A'], true)
  for (const id of [${bear}, ${rabbit}]) {
    $gameMap.event(id).clearFloatMessage()
    $gameMap.event(id).clearFloatingGuide()
  }`)

/** Both ends of the fight: she has said it all, or the rabbit has seen enough. */
const madeUp: Commands = [
  dollsFallSilent,
  when(
    `$gameSwitches.value(${switches.rabbitSees})`,
    [show(rabbit, ';rabbit_doll2'), setSwitch(switches.eyesGone, true), wait(60), story(20004)],
    [
      nodsOffWatched(beaten, her, floor, ';quarnc_asleep'),
      story(20003),
      effect(beaten, 401),
      wait(30),
      show(beaten, ''),
    ],
  ),
  // the bear goes, and they with him
  setSwitch(switches.eyesGone, true),
  music('memory'),
  setSwitch(switches.otherSelfBeaten, true),
  setSwitch(switches.otherSelfFights, false),
]

/** Back beside the fountain, where the dream folds once more. */
const wakesInGarden: Commands = [fadeBy('aroundHer'), transfer(196, 34, 9, 'right')]

const part = (name: string, place: [number, number], list: Commands) =>
  forTheFirstFight(name, place, otherSelf, switches.otherSelfBeaten, list)

const eyes = eyePlaces.map((place, i) => [
  firstEye + i,
  part('An eye', opposite, [bosses.dreamEye, numbers('factorA', her), numbers('factorB', [...place])]),
])

/** The bear has both eyes from the first moment: else one would see him sew long before he can be seen himself. */
const otherEye = script(`const bear = $gameMap.event(${bear}); bear.statemBehavior().createRightEye(bear)`)

const says = (id: number, text: number) => script(`$gameMap.event(${id}).requestFloatMessage(${text})`)

/** Half of her HP is gone. */
const isHalfOver = `$gameMap.bossEvent() === $gameMap.event(${her}) && ($gameMap.event(${her}).battleObject()?._hp ?? 1) * 2 <= ($gameMap.event(${her}).battleObject()?.mhp ?? 0)`
const secondTune = [when(isHalfOver, [music('boss_battle_subconsciousness_p2'), erase()])]

/** Behind whoever fights; only the story has time for them. */
const doll = (name: string, x: number, kind: Kind, more: Commands = []) =>
  event(
    name,
    [x, 8],
    page({}),
    page({ when: { switches: [otherSelf.gate] } }, [kind, depth(1), ...more]),
    page({ when: { switches: [switches.otherSelfBeaten] } }),
    awayInBossRoom,
  )

export const mirrorRoom = map({
  name: 'The Mirror',
  music: 'memory',
  note: '<always_reset><ambient_light type:lower,r:0.9,g:0.88,b:1>',
  events: {
    1: event(
      'She meets herself',
      [0, 0],
      page({ trigger: 'parallel' }, [script(copiesHer), when(isNear, [setOwnSwitch('B', true)])]),
      page({ trigger: 'auto', when: { ownSwitch: 'B' } }, meets),
      besideFight(her, otherSelf, [
        [0.75, 20011],
        [0.5, 20012],
        [0.2, 20013],
      ]),
      page({ trigger: 'auto', when: { switches: [switches.otherSelfBeaten] } }, [
        wait(40),
        story(20005),
        setSwitch(switches.nightmareNear, true),
        wakesInGarden,
      ]),
      page({ when: { switches: [switches.nightmareNear] } }),
      rematchBegins(her, otherSelf),
      awayForNeighbour,
    ),
    [her]: event(
      'Her other self',
      opposite,
      page({ image: ';quarnc_standing', facing: 'left' }),
      fightPage(otherSelf, { parts: eyeIds, beaten: madeUp }),
      page({ when: { switches: [switches.otherSelfBeaten] } }),
      rematchPage(otherSelf, { parts: eyeIds }),
      awayForNeighbour,
    ),
    ...Object.fromEntries(eyes),
    [bear]: doll('Bear', 5, bosses.bearDoll, [numbers('factorA', rabbit)]),
    [rabbit]: doll('Rabbit', 13, bosses.rabbitDoll),
    [beaten]: event('Her other self, asleep', opposite, page({})),
    // over her, until two blades have met
    10: event(
      'How blades clash',
      [0, 0],
      page({}),
      page({ trigger: 'parallel', when: { switches: [otherSelf.gate] } }, [
        when(isClawing, [hint(her, 'TIP_CLASH', 'down')], [hint(her, '')]),
        when('$gamePlayer.fightState._hasSpar', [hint(her, ''), setOwnSwitch('A', true)]),
      ]),
      page({ when: { ownSwitch: 'A' } }),
    ),
    [whatTheySay]: event(
      'What they say',
      [0, 0],
      page({}),
      page({ trigger: 'parallel', when: { switches: [otherSelf.gate] } }, [
        when(
          `$gameMap.bossEvent() && $gameMap.event(${her}).statemBehavior().rabbitAppear`,
          [
            wait(60),
            says(rabbit, 20014),
            wait(150),
            says(bear, 20015),
            wait(150),
            hint(bear, 'TIP_BEAR', 'down', 100),
            wait(900),
            hint(bear, ''),
            setSwitch(switches.bearSits, true),
          ],
          [wait(20)],
        ),
      ]),
      page({ when: { switches: [switches.bearSits] } }),
      page({ when: { ownSwitch: 'A' } }),
    ),
    17: event(
      "The bear's other eye",
      [0, 0],
      page({}),
      page({ trigger: 'parallel', when: { switches: [otherSelf.gate] } }, [otherEye, erase()]),
    ),
    15: event('Her second tune', [0, 0], page({ trigger: 'parallel' }, secondTune)),
    ...nightmareRoom,
    // whoever has come along the sky of the garden
    16: event(
      'The right way up',
      [0, 0],
      page({ trigger: 'parallel' }, [script('$gamePlayer.setInvertMode(false)'), erase()]),
    ),
    12: event('Moonlight', [9, 1], page({}, [lamp({ radius: 520, cycle: 200, swing: 14 })])),
  },
})
