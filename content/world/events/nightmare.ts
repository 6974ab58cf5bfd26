import { switches } from '../switches.ts'
import {
  awayInBossRoom,
  type Boss,
  beginFight,
  besideFight,
  fightPage,
  forTheSecondFight,
  liesBeaten,
  onceThere,
  rematchBegins,
  rematchPage,
  tobrelLooksAt,
  toldOnce,
  wholeRoom,
} from './bosses.ts'
import {
  type Commands,
  effect,
  fadeBy,
  fadeMusic,
  hint,
  moved,
  numbers,
  playSound,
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
import { type EventSource, event, page } from './records.ts'

const nightmare: Boss = {
  ...bosses.nightmareZozuz,
  music: 'boss_battle_subconsciousness_p3',
  gate: switches.nightmareFights,
  waits: true,
  notYet: ['vozi_throw_nightmare_bomb', 480],
}
const { secondInRoom, nightmareNear, nightmareFights, nightmareBeaten } = switches

const [course, her, firstMagnet, firstForks, beaten, lesson, room] = [20, 21, 22, 24, 28, 29, 30]
const opposite: [number, number] = [13, 8]

const isNear = '$gamePlayer.px > 620 && $gamePlayer.isGrounding()'

const meets: Commands = [
  turn(who.tobrel, 'right'),
  wait(20),
  toldOnce(20101, [story(20102)]),
  fadeMusic(1),
  beginFight(her, nightmare),
]

/** All the air goes out of the hat. Nobody else is left in the dream, and so it is over. */
const wakesUp: Commands = [
  liesBeaten(beaten, her, 864, ';nightmare_vozi_stagger'),
  tobrelLooksAt(beaten),
  story(20103),
  playSound('Wind9'),
  show(beaten, ';vozi_win'),
  effect(beaten, 401),
  wait(60),
  story(20104),
  setSwitch(nightmareBeaten, true),
  setSwitch(nightmareFights, false),
  // with Zozuz beside the bed
  fadeBy('aroundHer'),
  transfer(21, 34, 9, 'left'),
]

/** High up among her rows of light she is in the picture, too. */
const highUp = wholeRoom(0.8)

/** There for as long as she fights. */
const part = (name: string, place: [number, number], list: Commands) =>
  forTheSecondFight(name, place, nightmare, nightmareBeaten, list)

/** So low that a stroke upwards reaches them, where her bombs begin. */
const magnets = [8, 11].map((x, i) => [
  firstMagnet + i,
  part('A magnet', [x, 5], [moved(0, 94), bosses.magnetBall]),
])
/** At both walls, where no ledge holds up her bombs. */
const forks = [0, 2, 16, 18].map((x, i) => [
  firstForks + i,
  part('Forks', [x, 9], [moved(48), bosses.floorSpike, numbers('factorA', her)]),
])

const isCharging = `$gameMap.event(${firstMagnet}).statemBehavior().isMagnetic || $gameMap.event(${firstMagnet + 1}).statemBehavior().isMagnetic`
const noHints: Commands = [hint(firstMagnet, ''), hint(firstForks + 1, '')]

/** The second who waits in the Mirror, for its map. */
export const nightmareRoom: Record<number, EventSource> = {
  [course]: event(
    'Somebody who is never wrong',
    [0, 0],
    page({}),
    ...onceThere(isNear, meets, nightmareNear),
    besideFight(her, nightmare, [
      [0.75, 20111],
      [0.5, 20112],
      [0.2, 20113],
    ]),
    page({ when: { switches: [nightmareBeaten] } }),
    awayInBossRoom,
    rematchBegins(her, nightmare, secondInRoom),
  ),
  [her]: event(
    'A bad dream',
    opposite,
    page({}),
    page({ image: ';nightmare_vozi_stand', facing: 'left', when: { switches: [nightmareNear] } }),
    fightPage(nightmare, { beaten: wakesUp }),
    page({ when: { switches: [nightmareBeaten] } }),
    awayInBossRoom,
    rematchPage(nightmare, {}, secondInRoom),
  ),
  ...Object.fromEntries([...magnets, ...forks]),
  [room]: event(
    'The room up to the ceiling',
    [0, 0],
    page({}),
    page({ trigger: 'parallel', when: { switches: [nightmareNear] } }, highUp),
    page({ when: { switches: [nightmareBeaten] } }),
    awayInBossRoom,
    page({ trigger: 'parallel', when: { switches: [switches.bossRoom, secondInRoom] } }, highUp),
  ),
  [beaten]: event('Zozuz, who has missed', opposite, page({})),
  // until a magnet has been struck
  [lesson]: event(
    'What to do about bombs',
    [0, 0],
    page({}),
    page({ trigger: 'parallel', when: { switches: [nightmareFights] } }, [
      when(
        `$gameMap.bossEvent() && $gameMap.event(${her}).statemBehavior().hasBomb()`,
        [hint(firstMagnet, 'TIP_MAGNET', 'down'), hint(firstForks + 1, 'TIP_FORKS', 'down')],
        noHints,
      ),
      when(`$gameMap.bossEvent() && (${isCharging})`, [noHints, setOwnSwitch('A', true)]),
    ]),
    page({ when: { ownSwitch: 'A' } }),
  ),
}
