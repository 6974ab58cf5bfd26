import { switches } from '../switches.ts'
import {
  behaves,
  type Commands,
  effect,
  fadeMusic,
  jingle,
  music,
  picture,
  playSound,
  removePicture,
  script,
  setOwnSwitch,
  setSwitch,
  story,
  trigger,
  turn,
  wait,
  when,
  who,
} from './commands.ts'
import { getTokenBack } from './fair.ts'
import { event, map, page } from './records.ts'
import { lesson } from './things.ts'

const blocksEvent = 1
const hp = 2
const bells = 3
const lessons = { push: 10, turn: 11, drop: 12 }

/** Twice as far off as usual: one sees what falls, and what is waiting below. */
const farOff = '$gameMap.setScale(0.5)'
const places = { zozuz: 2664, ground: 1920 }
/** Steps that she rests for longer than in a fight: there are blocks to see to. */
const rest = 90

const bell = (number: number): Commands => [
  picture(number, 'count_bell', 540 + (number - 1) * 100, 250, 255, 200),
  playSound('bell', { pitch: 90 + number * 10 }),
  wait(42),
]

/** Both take their places, and three bells ring. */
const theCountIn: Commands = [
  script(farOff),
  script(
    `$gameVozi.setRemove(false); $gameVozi.placeAt(${places.zozuz}, ${places.ground}); const body = $gamePlayer.battleObject(); body.hp = body.mhp`,
  ),
  turn(who.tobrel, 'right'),
  turn(who.zozuz, 'left'),
  wait(40),
  when({ selfSwitchValid: true, selfSwitchCh: 'A' }, [], [story(326001), setOwnSwitch('A', true)]),
  fadeMusic(1),
  ...[1, 2, 3].map(bell),
  ...[1, 2, 3].map(removePicture),
  music('mini_game'),
  setSwitch(switches.blocksFall, true),
  wait(2),
  script(
    `$gameVozi.startTumblox(); $gameVozi.reduceAttackCD(-${rest}); $gameMap.setBossEvent(${hp}); $gameMap.setSyncBossEventHp()`,
  ),
]

/** Who falls together with Zozuz has lost: that is told elsewhere. */
const theVictory: Commands = [
  setSwitch(switches.gameWon, true),
  script('$gameSystem.clearSoftGuide()'),
  script("$gamePlayer.battleObject().addBuff('unvisible_invincible', 900, 1, true)"),
  fadeMusic(1),
  wait(50),
  script('$gameVozi.resetAIState(); $gameVozi.setCommonImage(Utils.voziLoseImage())'),
  script('$gamePlayer.setCommonImage(Utils.tobrelWinImage())'),
  playSound('winner'),
  effect(who.tobrel, 147),
  wait(90),
  story(326010),
  getTokenBack,
  jingle('good_night'),
  script(
    'for (const one of [$gamePlayer, $gameVozi]) { one.resetCommonImage(); one.requestStateChange() } Utils.leaveGame()',
  ),
]

const stands = { fix: true, skipSmoothfloor: true }
const plays = { when: { switches: [switches.blocksFall] as [number] } }
const learned = (id: number) => `$gameSelfSwitches.value([326, ${id}, 'A'])`
const lessonAt = (text: string, after?: number) =>
  lesson(text, 40, `$gameSwitches.value(${switches.blocksFall})${after ? ` && ${learned(after)}` : ''}`)

/** She has learned it when the piece obeys, not when she presses the keys: those she needs for Zozuz, too. */
const learns = (lesson: 'push' | 'turn', moved: string) =>
  when(`this.findEventById(${blocksEvent}).statemBehavior().${moved}`, [
    script(`$gameSystem.setGuideCompleted('${lesson}')`),
  ])

const watches = (name: string, x: number, image: string, facing: 'left' | 'right') =>
  event(name, [x, 19], page({}), page({ image, facing, when: { switches: [switches.storyOver] } }))

export const blocks = map({
  name: 'Blocks',
  note: '<always_reset><autosaveoff>',
  events: {
    [blocksEvent]: event('Blocks', [18, 0], page({}), page(plays, [behaves(171, 671, stands)])),
    [hp]: event(
      'HP of Zozuz',
      [18, 0],
      page({}),
      page(plays, [
        behaves(172, 672, stands),
        trigger('enableExecuteAfterDeath'),
        when('!$gamePlayer.isDeath()', theVictory),
      ]),
    ),
    [bells]: event('Three bells', [0, 0], page({ trigger: 'auto' }, theCountIn), page(plays)),

    // the first time, one after the other
    [lessons.push]: event('How to push', [18, 19], ...lessonAt('~push~TIP_BLOCKS_PUSH')),
    [lessons.turn]: event('How to turn', [18, 19], ...lessonAt('~turn~TIP_BLOCKS_TURN', lessons.push)),
    [lessons.drop]: event('How to drop', [18, 19], ...lessonAt('TIP_BLOCKS_DROP', lessons.turn)),

    13: event(
      'The piece obeys',
      [0, 0],
      page({}),
      page({ ...plays, trigger: 'parallel' }, [
        learns('push', 'activeItemOffset.x !== 0'),
        learns('turn', 'activeItemRotationIdx !== 0'),
      ]),
    ),

    // who has come to see it
    20: watches('Granny Brine', 2, ';granny_standing', 'right'),
    21: watches('Soot', 3, ';soot_standing', 'right'),
    22: watches('A cat', 31, ';tabby_standing', 'left'),
    23: watches('Penny', 34, ';penny_standing', 'left'),
  },
})
