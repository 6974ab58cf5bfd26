import { switches } from '../switches.ts'
import {
  awayInBossRoom,
  type Boss,
  beginFight,
  besideFight,
  fightPage,
  goesToo,
  rematchBegins,
  rematchPage,
  tobrelLooksAt,
  toldOnce,
} from './bosses.ts'
import {
  balloon,
  type Commands,
  closingWords,
  completeTask,
  effect,
  fadeBy,
  fadeMusic,
  give,
  jingle,
  lamp,
  moved,
  numbers,
  playSound,
  remember,
  script,
  setOwnSwitch,
  setSwitch,
  story,
  transfer,
  wait,
  when,
  who,
} from './commands.ts'
import * as bosses from './kinds/bosses.ts'
import { type EventSource, event, type PageOptions, page } from './records.ts'
import { neighbour, twoStories } from './things.ts'

const butler: Boss = {
  ...bosses.butler,
  music: 'boss_dracula_p1',
  gate: switches.butlerFights,
  waits: true,
}
const count: Boss = {
  ...bosses.count,
  music: 'boss_dracula_p1',
  gate: switches.countFights,
}
const { bossRoom, secondInRoom, thirdInRoom } = switches

// what comes later covers what comes before
const [course, curtain, carpet, servant, sir, servantAsleep, sirAsleep] = [30, 31, 32, 33, 34, 35, 36]
const throne: [number, number] = [9, 9]
const besideThrone: [number, number] = [12, 9]

const floor = 968
/** The hall's floor lies a little lower than the tiles. The throne stands between two of them, and one sits high on it. */
const onFloor = moved(0, 8)
const onThrone = moved(48, -116)
const overWindow = moved(48, -326)
/** The throne stands before it. */
const drawn: Commands = [overWindow, script('this.findEventById(0).setTemporaryScreenZ(-2.1)'), wait(600)]
const isDown = `$gamePlayer.isGrounding() && $gamePlayer.py === ${floor}`
const healed = 22

/** He has dropped off already: nobody meets him again. */
const sleepsOn = script(`this.findEventById(${servant}).initToDeath()`)

const soSorry: Commands = [
  tobrelLooksAt(servant),
  wait(20),
  toldOnce(18101, [balloon(servant, 1), story(18102)]),
  fadeMusic(1),
  beginFight(servant, butler),
  setOwnSwitch('B', false),
]

/** His last service is warm milk. Then nobody whispers any more. */
const sirIsAwake: Commands = [
  wait(20),
  tobrelLooksAt(sir),
  when(
    { selfSwitchValid: true, selfSwitchCh: 'D' },
    [story(18104)],
    [
      story(18103),
      script('const body = $gamePlayer.battleObject(); body.hp = body.mhp'),
      effect(who.tobrel, healed),
      playSound('Recovery2'),
      wait(40),
      story(18105),
      setOwnSwitch('D', true),
    ],
  ),
  beginFight(sir, count),
  // by then he has his page
  wait(2),
  sleepsOn,
  setOwnSwitch('C', false),
]

/** Their templates: his bats; and the other's blades, surf and sheep. */
const letLoose = { byButler: [222], byCount: [224, 225, 226] }

const dropsOff: Commands = [
  goesToo(...letLoose.byButler),
  wait(70),
  jingle('good_night'),
  setSwitch(switches.butlerBeaten, true),
  setSwitch(switches.butlerFights, false),
  wait(90),
]

/** At last. */
const goodNight: Commands = [
  goesToo(...letLoose.byCount),
  wait(70),
  jingle('good_night'),
  setSwitch(switches.countBeaten, true),
  setSwitch(switches.countFights, false),
  tobrelLooksAt(sirAsleep),
  wait(110),
  story(18106),
  give({ type: 'bell' }),
  completeTask(7),
  remember('cg7'),
]

const coinsLie = `$gameMap.dynamicCharacters().some(body => body.coin?.())`
/** She picks up his change first, unless some of it lies where she doesn't go. */
const picksUp: Commands = [
  wait(90),
  Array.from({ length: 6 }, () => when(coinsLie, [wait(120)])),
  when(isDown, [setOwnSwitch('A', true)]),
]
/** One wants to see who nods off. */
const stepsAside = `
  const { px } = $gamePlayer
  const her = $gameVozi
  const side = px < 960 ? 1 : -1
  if (Math.abs(her.px - px) < 70)
    her.setSpecMoveCommand(px + side * 110, her.py + her.hitOffsetB(), side > 0 ? 4 : 6)`
/** Whoever yawns next to Tobrel should know what comes of it. And if she wakes up too soon, she nods off here again. */
const tobrelNodsOff: Commands = [
  setOwnSwitch('A', false),
  script(stepsAside),
  // sits down while they talk, even if she was running
  script("$gamePlayer.setCommonImage(';quarn_gameover2')"),
  story(18107),
  closingWords(18108),
  balloon(who.tobrel, 10, true),
  script('$gamePlayer.resetCommonImage()'),
  // and wakes up elsewhere, or so it seems to her
  fadeBy('circle'),
  transfer(196, 16, 7, 'right'),
]

const { durodBeaten, butlerBeaten, countFights, countBeaten, nightmareBeaten } = switches
const whenThere: PageOptions['when'] = { switches: [bossRoom, secondInRoom] }

/** With the count on it, until he gets up. */
const fight = { stands: [onThrone], helper: servant, parts: [curtain] }
const isGone: Commands = [onFloor, butler, numbers('standingImage', '')]

/** Below Durod's schoolroom, for her map: a count who has been trying to sleep since spring. */
export const countsHall: Record<number, EventSource> = {
  [course]: event(
    'The hall',
    [0, 0],
    page({}),
    page({ trigger: 'parallel', when: { switches: [durodBeaten] } }, [
      when(isDown, [setOwnSwitch('B', true)]),
    ]),
    page({ trigger: 'auto', when: { switches: [durodBeaten], ownSwitch: 'B' } }, soSorry),
    besideFight(servant, butler, [
      [0.75, 18111],
      [0.5, 18112],
      [0.25, 18113],
    ]),
    page({ trigger: 'parallel', when: { switches: [butlerBeaten] } }, [
      when(isDown, [setOwnSwitch('C', true)]),
    ]),
    page({ trigger: 'auto', when: { switches: [butlerBeaten], ownSwitch: 'C' } }, sirIsAwake),
    besideFight(sir, count, [
      [0.8, 18121],
      [0.55, 18122],
      [0.3, 18123],
    ]),
    page({ when: { switches: [countBeaten] } }),
    awayInBossRoom,
    rematchBegins(servant, butler, secondInRoom),
    rematchBegins(sir, count, thirdInRoom, [sleepsOn]),
  ),
  [curtain]: event(
    'Blind',
    throne,
    page({}),
    page({ image: ';dracula_curtain', trigger: 'parallel', when: { switches: [durodBeaten] } }, drawn),
    page({ when: { switches: [countBeaten] } }),
    awayInBossRoom,
    page({ image: ';dracula_curtain', trigger: 'parallel', when: whenThere }, drawn),
  ),
  [carpet]: event(
    'A good carpet',
    [0, 0],
    page({}),
    page({ trigger: 'parallel', when: { switches: [countBeaten] } }, picksUp),
    page({ trigger: 'auto', when: { switches: [countBeaten], ownSwitch: 'A' } }, tobrelNodsOff),
    page({ when: { switches: [nightmareBeaten] } }),
    awayInBossRoom,
  ),
  [servant]: event(
    'The butler',
    besideThrone,
    page({}),
    page({ image: ';dracula_doll_stand', facing: 'left', when: { switches: [durodBeaten] } }, [onFloor]),
    fightPage(butler, { stands: [onFloor], beaten: dropsOff }),
    page({ when: { switches: [butlerBeaten] } }),
    page({ when: { switches: [countFights] } }, isGone),
    page({ when: { switches: [countBeaten] } }),
    awayInBossRoom,
    rematchPage(butler, { stands: [onFloor] }, secondInRoom),
    page({ when: { switches: [bossRoom, thirdInRoom] } }, isGone),
  ),
  [sir]: event(
    'The count',
    throne,
    page({}),
    page({ image: ';dracula_sit_down', facing: 'left', when: { switches: [durodBeaten] } }, [onThrone]),
    fightPage(count, { ...fight, beaten: goodNight }),
    page({ when: { switches: [countBeaten] } }),
    awayInBossRoom,
    page({ image: ';dracula_sit_down', facing: 'left', when: whenThere }, [onThrone]),
    rematchPage(count, fight, thirdInRoom),
  ),
  [servantAsleep]: event(
    'The butler, off duty',
    besideThrone,
    page({}),
    page({ image: ';dracula_doll_nod', facing: 'left', when: { switches: [butlerBeaten] } }, [onFloor]),
    ...twoStories(';dracula_doll_stand', 18130, 'A', {
      facing: 'left',
      settings: [onFloor],
      since: countBeaten,
    }),
    // he fetches a pint of milk
    page({ when: { switches: [nightmareBeaten] } }),
    awayInBossRoom,
  ),
  [sirAsleep]: event(
    'The count, asleep',
    throne,
    ...neighbour(';dracula_asleep', 18132, {
      facing: 'left',
      settings: [onThrone],
      // down to whoever stands before the throne
      reach: { bottom: 0.5 },
      since: countBeaten,
    }),
    awayInBossRoom,
  ),
  37: event('Candles', [4, 6], page({}, [lamp({ radius: 300, cycle: 150, swing: 12 })])),
  38: event('Candles', [15, 6], page({}, [lamp({ radius: 300, cycle: 170, swing: 12 })])),
}
