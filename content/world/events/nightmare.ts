import { switches } from '../switches.ts'
import { type Boss, beginFight, besideFight, fightPage, rematchBegins, rematchPage } from './bosses.ts'
import { behaves, type Commands, moved, numbers, setOwnSwitch, setSwitch, wait, when } from './commands.ts'
import { type EventSource, event, page } from './records.ts'

const nightmare: Boss = {
  behavior: 131,
  template: 631,
  music: 'boss_battle_vozi',
  gate: switches.nightmareFights,
  waits: true,
}
const { bossRoom, secondInRoom, nightmareNear, nightmareFights, nightmareBeaten } = switches

const [course, her, firstMagnet, firstSpike] = [20, 21, 22, 24]
const opposite: [number, number] = [13, 8]

const isNear = '$gamePlayer.px > 620 && $gamePlayer.isGrounding()'

const meets: Commands = [wait(20), beginFight(her, nightmare), setOwnSwitch('B', false)]

const wakesUp: Commands = [setSwitch(nightmareBeaten, true), setSwitch(nightmareFights, false)]

/** There for as long as she fights. */
const part = (name: string, place: [number, number], list: Commands): EventSource =>
  event(
    name,
    place,
    page({}),
    page({ when: { switches: [nightmareFights] } }, list),
    page({ when: { switches: [nightmareBeaten] } }),
    page({ when: { switches: [bossRoom] } }),
    page({ when: { switches: [bossRoom, secondInRoom] } }, list),
  )

/** So low that a stroke upwards reaches them, where her bombs begin. */
const magnets = [8, 11].map((x, i) => [
  firstMagnet + i,
  part('A magnet', [x, 5], [moved(0, 94), behaves(132, 632, { skipSmoothfloor: true })]),
])
/** Under the lowest ledges. */
const spikes = [0, 2, 16, 18].map((x, i) => [
  firstSpike + i,
  part(
    'Forks',
    [x, 9],
    [moved(48), behaves(133, 633, { fix: true, skipSmoothfloor: true }), numbers('factorA', her)],
  ),
])

/** The second who waits in the Mirror, for its map. */
export const nightmareRoom: Record<number, EventSource> = {
  [course]: event(
    'She hears a pan',
    [0, 0],
    page({}),
    page({ trigger: 'parallel', when: { switches: [nightmareNear] } }, [
      when(isNear, [setOwnSwitch('B', true)]),
    ]),
    page({ trigger: 'auto', when: { switches: [nightmareNear], ownSwitch: 'B' } }, meets),
    besideFight(her, nightmare),
    page({ when: { switches: [nightmareBeaten] } }),
    page({ when: { switches: [bossRoom] } }),
    rematchBegins(her, nightmare, secondInRoom),
  ),
  [her]: event(
    'A bad dream',
    opposite,
    page({}),
    page({ image: ';nightmare_vozi_stand', facing: 'left', when: { switches: [nightmareNear] } }),
    fightPage(nightmare, { beaten: wakesUp }),
    page({ when: { switches: [nightmareBeaten] } }),
    page({ when: { switches: [bossRoom] } }),
    rematchPage(nightmare, {}, secondInRoom),
  ),
  ...Object.fromEntries([...magnets, ...spikes]),
}
