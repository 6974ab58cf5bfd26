import { switches } from '../switches.ts'
import {
  awayInBossRoom,
  type Boss,
  beginFight,
  besideFight,
  fightPage,
  forTheSecondFight,
  nodsOffWatched,
  rematchBegins,
  rematchPage,
  tobrelLooksAt,
  toldOnce,
} from './bosses.ts'
import {
  type Commands,
  depth,
  effect,
  fadeMusic,
  hint,
  looksLike,
  moved,
  music,
  numbers,
  setOwnSwitch,
  setSwitch,
  shines,
  show,
  story,
  wait,
  when,
} from './commands.ts'
import * as bosses from './kinds/bosses.ts'
import { type EventSource, event, page } from './records.ts'
import { neighbour } from './things.ts'

const dizo: Boss = {
  ...bosses.dizo,
  music: 'boss_zadoz',
  gate: switches.dizoFights,
  waits: true,
}
const { secondInRoom, dollBeaten, dizoFights, dizoBeaten } = switches

const [course, her, good, bad, gold, purple, beaten, asleep, lesson] = [20, 21, 22, 27, 32, 33, 34, 35, 36]
const floor = 864
const stand: [number, number] = [13, 8]

const isNear = `Math.abs($gamePlayer.px - $gameMap.event(${her}).px) < 460 && $gamePlayer.isGrounding()`
/** Steps in which there is time to pick up what her doll has left. */
const pause = 180

/** Out of a golden whirl, as her doll goes in one. */
export const comesIn = effect(her, 222)

const comesOut: Commands = [
  tobrelLooksAt(her),
  wait(40),
  toldOnce(304101, [story(304102)]),
  fadeMusic(1),
  beginFight(her, dizo),
  setOwnSwitch('B', false),
]

const dropsOff: Commands = [
  nodsOffWatched(beaten, her, floor, ';dizo_sleep'),
  story(304103),
  effect(beaten, 223),
  wait(10),
  show(beaten, ''),
  music('laboratory'),
  setSwitch(dizoBeaten, true),
  setSwitch(dizoFights, false),
]

/** There for as long as she fights. */
const part = (name: string, place: [number, number], list: Commands) =>
  forTheSecondFight(name, place, dizo, dizoBeaten, list)

/** A pillar, its shield, its clock and two lights in it, from event `id` on. */
function pillar(id: number, mood: 'good' | 'bad', x: number): [number, EventSource][] {
  const [shield, clock, ...lights] = [id + 1, id + 2, id + 3, id + 4]
  const isBad = mood === 'bad'
  return [
    [
      id,
      part(
        `Sleep of a ${mood} mood`,
        [x, 8],
        [
          bosses.energyPillar,
          depth(0.5),
          numbers('factorA', shield),
          numbers('factorB', [her, isBad ? 1 : 0, ...lights, clock]),
          isBad
            ? [numbers('standingImage', ';dizo_pillar_bad'), numbers('movingImage', ';dizo_pillar_bad')]
            : [],
        ],
      ),
    ],
    [shield, part('Its shield', [x, 8], [bosses.pillarShield, depth(0.9), numbers('factorA', her)])],
    [clock, part('Its clock', [x, 4], [bosses.pillarClock])],
    ...lights.map((light, i): [number, EventSource] => [
      light,
      part(
        'A light in it',
        [x, 8],
        [moved(i ? 16 : -16), looksLike(`;dizo_pillar_light_${mood}`), depth(0.7), shines()],
      ),
    ]),
  ]
}

const hers = numbers('factorA', her)

const hpOf = (pillar: number) => `$gameMap.event(${pillar}).battleObject().hp`
const isGuarded = (pillar: number) => `$gameMap.event(${pillar}).isInvincible()`
const isOpen = (pillar: number) => `!${isGuarded(pillar)} && ${hpOf(pillar)} > 1`
const showIf = (condition: string, over: number, tip: string) =>
  when(condition, [hint(over, tip, 'down')], [hint(over, '')])

/** From the pillar that is empty to the glass of the other one. */
const pointsOn = (empty: number, other: number) =>
  showIf(`${hpOf(empty)} === 1 && ${hpOf(other)} > 1 && ${isGuarded(other)}`, other + 1, 'TIP_OTHER_PILLAR')
const hasBegunWithBoth = (empty: number, other: number) =>
  `(${hpOf(empty)} === 1 && ${isOpen(other)} && ${hpOf(other)} < 600)`
const hasEmptyBar = `${hpOf(her)} === 1`
const isPointedAt = `[${[good, good + 1, bad, bad + 1]}].map(id => $gameMap.event(id))
  .some(one => one.floatingGuide() && one.isVisibleInScreen(0))`
/** Blows at her are lost for as long as her bar is empty. She says so where no pillar in the picture does. */
const sendsAway = showIf(`${hasEmptyBar} && !${isPointedAt}`, her, 'TIP_EMPTY_BAR')

/** The second who waits in the Measuring Room, for its map. */
export const dizosRoom: Record<number, EventSource> = {
  [course]: event(
    'In two minds',
    [0, 0],
    page({}),
    page({ trigger: 'parallel', when: { switches: [dollBeaten] } }, [wait(pause), setOwnSwitch('C', true)]),
    page({ trigger: 'parallel', when: { switches: [dollBeaten], ownSwitch: 'C' } }, [
      when(isNear, [setOwnSwitch('B', true)]),
    ]),
    page({ trigger: 'auto', when: { switches: [dollBeaten], ownSwitch: 'B' } }, comesOut),
    besideFight(her, dizo, [
      [0.8, 304111],
      [0.55, 304112],
      [0.25, 304113],
    ]),
    page({ when: { switches: [dizoBeaten] } }),
    awayInBossRoom,
    rematchBegins(her, dizo, secondInRoom),
  ),
  [her]: event(
    'Dizo',
    stand,
    page({}),
    page({ image: ';dizo_stand', facing: 'left', when: { switches: [dollBeaten] } }),
    fightPage(dizo, { parts: [good, bad], beaten: dropsOff }),
    page({ when: { switches: [dizoBeaten] } }),
    awayInBossRoom,
    rematchPage(dizo, { parts: [good, bad] }, secondInRoom),
  ),
  ...Object.fromEntries([...pillar(good, 'good', 3), ...pillar(bad, 'bad', 16)]),
  [gold]: part('Golden shield', stand, [bosses.goldenShield, hers]),
  [purple]: part('Purple shield', stand, [bosses.purpleShield, hers]),
  [beaten]: event('Dizo, beaten', stand, page({})),
  [asleep]: event(
    'Dizo, asleep',
    [14, 8],
    ...neighbour(';dizo_sleep', 304107, { facing: 'left', since: dizoBeaten }),
    awayInBossRoom,
  ),
  // until one pillar is empty, and the heroine has begun with the other; what hangs over Dizo comes back each time
  [lesson]: event(
    'How to put two to bed',
    [0, 0],
    page({}),
    page({ trigger: 'parallel', when: { switches: [dizoFights] } }, [
      when('$gameMap.bossEvent()', [
        ...[good, bad].map(pillar => showIf(isOpen(pillar), pillar, 'TIP_PILLAR')),
        pointsOn(good, bad),
        pointsOn(bad, good),
        sendsAway,
        when(`!(${hasEmptyBar}) && (${hasBegunWithBoth(good, bad)} || ${hasBegunWithBoth(bad, good)})`, [
          ...[good, good + 1, bad, bad + 1].map(over => hint(over, '')),
          setOwnSwitch('A', true),
        ]),
      ]),
    ]),
    page({ trigger: 'parallel', when: { switches: [dizoFights], ownSwitch: 'A' } }, [
      when('$gameMap.bossEvent()', [sendsAway]),
    ]),
  ),
}
