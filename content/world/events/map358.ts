import { switches } from '../switches.ts'
import {
  awayInBossRoom,
  type Boss,
  beginFight,
  besideFight,
  fightPage,
  liesBeaten,
  onceThere,
  rematchBegins,
  rematchPage,
  tobrelLooksAt,
  toldOnce,
} from './bosses.ts'
import {
  type Commands,
  closingWords,
  completeTask,
  depth,
  fadeBy,
  fadeMusic,
  hint,
  jingle,
  lamp,
  moved,
  music,
  numbers,
  playSound,
  range,
  remark,
  remember,
  script,
  setOwnSwitch,
  setSwitch,
  show,
  story,
  transfer,
  wait,
  when,
} from './commands.ts'
import { Ending, hasAllBells, lastScene } from './endings.ts'
import * as bosses from './kinds/bosses.ts'
import { event, map, page } from './records.ts'

const witch: Boss = {
  ...bosses.dovo,
  music: 'boss_irin_p1',
  gate: switches.witchFights,
  waits: true,
}
const { witchFights, rabbitMayBeFreed, rabbitIsFree, storyOver } = switches

const her = 2
const door = 3
const doorLight = 4
/** Code looks for her here. */
const principal = 13
const [dode, suvika, zozuz, author, inBed, besideBed] = [15, 16, 17, 18, 19, 14]

/**
 * Where the witch stands among her false selves: the first tile, and from there. All three are in the narrowest
 * picture, wherever the heroine is.
 */
const places = [
  [6, 6, 84, 36],
  [9, 6, 48, 12],
  [12, 6, 12, 36],
] as const
const firstPlace = 21

const floor = 1056
const middle = moved(48)
const fight = { stands: [middle], parts: places.map((_, i) => firstPlace + i) }
/** Of her bed, above the floor. */
const bedTop = 236
const intoBed = moved(48, -bedTop)
const besideIt = range({ tips: 'LOOK', bottom: 2.5, left: 1, right: 1 })

const isThere = '$gamePlayer.px > 560 && $gamePlayer.isGrounding()'
const lastPage = 10

/** The witch's heavy thoughts are of this template. */
const isThinking = '$gameMap.dynamicCharacters().some(one => one.battleObject()?.templateId() === 410)'
const showsDoor: Commands = [
  when(`$gameMap.event(${door}).triggerRange`, [hint(door, 'TIP_RABBITS_DOOR', 'down')]),
  wait(20),
]

/** A cue of whoever acts there. */
const cue = (id: number, does: string) =>
  script(`const one = $gameMap.event(${id}), acts = one.statemBehavior(); ${does}`)

const meets: Commands = [
  tobrelLooksAt(her),
  wait(20),
  toldOnce(358001, [story(358002)]),
  fadeMusic(1),
  // of a night that was lost
  setSwitch(rabbitMayBeFreed, false),
  setSwitch(rabbitIsFree, false),
  script(`for (const letter of ['A', 'B', 'C']) $gameSelfSwitches.set([361, 1, letter], false)
    $gameSelfSwitches.set([361, 9, 'A'], false)`),
  setOwnSwitch('C', false),
  beginFight(her, witch),
]

/** Out of the fight, to who is older than it. The witch is kept as she is. */
const toRabbit: Commands = [
  cue(her, 'acts.performRabbitDollTransfer(one)'),
  playSound('aopen3'),
  wait(90),
  setSwitch(rabbitMayBeFreed, true),
  script(`$gamePlayer.unlockSkillInvincible(); $gameMap.addReservedEvent($gameMap.event(${her}))`),
  fadeBy('circle'),
  transfer(361, 14, 6, 'left'),
]

/** The bed is in the middle of the picture, and all who listen are in it. */
const seesAll: Commands = [
  script(
    `$gameMap.setDisplayControlPos(($gameMap.width() - $gameMap.screenTileX()) / 2, $gameMap.displayY(), 50, 'easeOutCubic')`,
  ),
  wait(50),
]

/** Somebody ends a sentence. */
const goodNight: Commands = [
  script(`$gameMap.setBossEvent(${her})`),
  seesAll,
  story(358020),
  script('$gameMap.clearDisplayControllPos()'),
  music('boss_irin_p2'),
  cue(her, 'acts.cancelPerformRabbitDollTransfer(one); acts.performDodeAwake(one)'),
  // her orbs come next: Zozuz can't resist them
  cue(her, 'acts.skillIndex = 5'),
  setOwnSwitch('C', true),
]

const remarks: [upToHp: number, story: number][] = [
  [0.85, 358011],
  [0.65, 358012],
  [0.45, 358013],
]
const lateRemarks = [...remarks, [0.3, 358014], [0.12, 358015]]

/** Whoever was struck by a book, a hand or a pan gets to hear why. */
const lightsOut: Commands = [
  [setSwitch(switches.principalComes, true), playSound('aopen3'), wait(30), story(358041)],
  [cue(principal, 'acts.isStarted = true'), wait(150), story(358042)],
  [cue(zozuz, 'acts.performStopMove(one); acts.performSakuraAttack(one)'), wait(70)],
  [setSwitch(switches.dodeComes, true), wait(150), story(358043)],
  [cue(principal, 'acts.isStarted = false; one.resetCommonImage(); one.requestStateChange()')],
  [setSwitch(switches.suvikaComes, true), wait(60), story(358044)],
  [cue(suvika, 'acts.start(one)'), wait(80), story(358045)],
  [cue(zozuz, 'one.resetCommonImage(); acts.performAttackSakura(one)'), wait(150)],
  [setSwitch(switches.authorComes, true), wait(50), story(358046)],
]

const everybodyGoesHome: Commands = [setSwitch(storyOver, true), setSwitch(witchFights, false)]

const tellsTheEnd: Commands = [
  liesBeaten(inBed, her, floor, ';dovo2_drowsy'),
  tobrelLooksAt(inBed),
  music('irin'),
  seesAll,
  story(358040),
  lightsOut,
  tobrelLooksAt(inBed),
  wait(40),
  story(358047),
  script(`this.findEventById(${inBed}).placeAt(960, ${floor - bedTop})`),
  show(inBed, ';dovo2_asleep'),
  jingle('bell_found'),
  wait(120),
  remember('cg10'),
  completeTask(lastPage),
  when(
    hasAllBells,
    [story(358048), closingWords(358052), lastScene(Ending.beforeBreakfast, everybodyGoesHome)],
    [story(358049), lastScene(Ending.theEnd, everybodyGoesHome)],
  ),
]

const toLanding: Commands = [range({ tips: 'OUT' }), playSound('aopen3'), transfer(349, 17, 12, 'left')]

const gone = [page({ when: { switches: [storyOver] } }), awayInBossRoom]

/** Comes when the story turns this switch on. */
const guest = (name: string, x: number, comes: number, settings: Commands) =>
  event(name, [x, 10], page({}), page({ when: { switches: [comes] } }, settings), ...gone)

export const bedside = map({
  name: 'The Bedside',
  note: '<always_reset><autosaveoff>',
  music: 'irin',
  events: {
    1: event(
      'Once upon a time',
      [0, 0],
      ...onceThere(isThere, meets),
      besideFight(her, witch, remarks),
      page({ trigger: 'auto', when: { switches: [witchFights, rabbitIsFree] } }, goodNight),
      page({ trigger: 'parallel', when: { switches: [witchFights, rabbitIsFree], ownSwitch: 'C' } }, [
        when(
          '$gameMap.bossEvent()',
          [cue(her, `acts.remark?.(one, ${JSON.stringify(lateRemarks)})`)],
          [setSwitch(witchFights, false)],
        ),
      ]),
      page({ when: { switches: [storyOver] } }),
      rematchBegins(her, witch),
    ),
    [her]: event(
      'The witch',
      [9, 10],
      page({ image: ';dovo2_float', facing: 'left' }, [middle]),
      fightPage(witch, { ...fight, beaten: tellsTheEnd }),
      page({ when: { switches: [storyOver] } }),
      rematchPage(witch, fight),
    ),
    ...Object.fromEntries(
      places.map(([x, y, aside, below], i) => [
        firstPlace + i,
        event('A place for her', [x, y], page({}, [moved(aside, below)])),
      ]),
    ),

    [door]: event(
      "Rabbit's door",
      [9, 8],
      page({}),
      page({ when: { switches: [witchFights] } }, [
        bosses.rabbitsDoor,
        depth(1),
        numbers('factorA', her),
        numbers('factorB', [doorLight]),
        toRabbit,
      ]),
      page({ when: { switches: [rabbitIsFree] } }),
      ...gone,
    ),
    [doorLight]: event('Light behind it', [9, 10], page({}, [middle, depth(0.5)])),

    24: event(
      'What helps',
      [0, 0],
      page({}),
      page({ trigger: 'parallel', when: { switches: [witchFights] } }, [
        showsDoor,
        when(isThinking, [remark('TIP_THOUGHT'), setOwnSwitch('A', true)]),
      ]),
      page({ trigger: 'parallel', when: { switches: [witchFights], ownSwitch: 'A' } }, showsDoor),
      ...gone,
    ),

    [principal]: guest('The Principal', 15, switches.principalComes, [
      bosses.principal,
      numbers('factorA', besideBed),
    ]),
    [besideBed]: event('Where one stands when she speaks', [5, 10], page({})),
    [dode]: guest('Dode, awake', 15, switches.dodeComes, [bosses.awakeDode, numbers('factorA', principal)]),
    // she has got up for the end, and hears it sitting down
    25: event(
      'Dode, who listens',
      [15, 10],
      page({}),
      page({ image: ';dode_stand', facing: 'left', when: { switches: [rabbitIsFree] } }),
      page({ when: { switches: [switches.dodeComes] } }),
      page({ image: ';dode_doze', facing: 'left', when: { switches: [switches.authorComes] } }, [
        moved(0, -20),
      ]),
      ...gone,
    ),
    [suvika]: guest('Suvika', 11, switches.suvikaComes, [bosses.struckSuvika]),
    [zozuz]: guest('Zozuz, late', 11, witchFights, [
      bosses.zozuzAtLast,
      numbers('factorA', her),
      numbers('factorB', [door, principal]),
    ]),
    [author]: guest('The Author, who is sorry', 8, switches.authorComes, [
      bosses.sorryAuthor,
      numbers('factorA', principal),
    ]),
    [inBed]: event(
      'The witch, asleep',
      [9, 10],
      page({}),
      page({ image: ';dovo2_asleep', when: { switches: [storyOver] } }, [
        intoBed,
        besideIt,
        story(358050),
        setOwnSwitch('A', true),
      ]),
      page({ image: ';dovo2_asleep', when: { switches: [storyOver], ownSwitch: 'A' } }, [
        intoBed,
        besideIt,
        story(358051),
      ]),
      awayInBossRoom,
    ),

    // not half as large as he looked; he stays for the end, and after it
    20: event(
      'The rabbit',
      [13, 10],
      page({}),
      ...[rabbitIsFree, storyOver].map(since =>
        page({ image: ';rabbit_doll2', facing: 'left', when: { switches: [since] } }, [moved(54), depth(-5)]),
      ),
      awayInBossRoom,
    ),

    5: event(
      'Door to the landing',
      [1, 10],
      page({}, toLanding),
      page({ when: { switches: [witchFights] } }),
      page({ when: { switches: [storyOver] } }, toLanding),
      awayInBossRoom,
    ),
    6: event('Night light', [4, 6], page({}, [lamp({ radius: 420, cycle: 170, swing: 12 })])),
    7: event('Night light', [15, 6], page({}, [lamp({ radius: 420, cycle: 150, swing: 12 })])),
  },
})
