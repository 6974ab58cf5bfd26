import { switches } from '../switches.ts'
import { type Commands, script, trigger, wait, when } from './commands.ts'
import { countIn, games, victory } from './fair.ts'
import * as parts from './kinds/parts.ts'
import { event, map, page } from './records.ts'
import { does, lesson } from './things.ts'

const blocksEvent = 1
const hp = 2
const bells = 3
const lessons = { push: 10, turn: 11, drop: 12 }

/** So far off that one sees what falls, and what comes next, from wherever she stands. */
const farOff = '$gameMap.setScale($gameMap.screenTileX() / $gameMap.width())'
const places = { zozuz: 2664, ground: 1920 }
/** Steps that she rests for longer than in a fight: there are blocks to see to. */
const rest = 90

const theCountIn: Commands = [
  script(farOff),
  countIn(games.blocks, [places.zozuz, places.ground], 326001),
  wait(2),
  script(
    `$gameVozi.startTumblox(); $gameVozi.reduceAttackCD(-${rest}); $gameMap.setBossEvent(${hp}); $gameMap.setSyncBossEventHp()`,
  ),
]

const plays = { when: { switches: [switches.blocksFall] as [number] } }
const learned = (id: number) => `$gameSelfSwitches.value([326, ${id}, 'A'])`
const lessonAt = (text: string, after?: number, deed?: string) =>
  lesson(text, 40, {
    needs: `$gameSwitches.value(${switches.blocksFall})${after ? ` && ${learned(after)}` : ''}`,
    deed,
  })

const game = `this.findEventById(${blocksEvent}).statemBehavior()`
/** She has learned it when the piece obeys, not when she presses the keys: those she needs for Zozuz, too. */
const hasMoved = (by: string) => `!!${game}?.${by}`
const drops = `${does('down_normal')} && $gameSystem.frameCount() - ${game}?.activeItemLatestHitTime < 10`

const watches = (name: string, x: number, image: string, facing: 'left' | 'right') =>
  event(name, [x, 19], page({}), page({ image, facing, when: { switches: [switches.storyOver] } }))

export const blocks = map({
  name: 'Blocks',
  note: '<always_reset><autosaveoff>',
  events: {
    [blocksEvent]: event('Blocks', [18, 0], page({}), page(plays, [parts.blockGame])),
    [hp]: event(
      'HP of Zozuz',
      [18, 0],
      page({}),
      page(plays, [
        parts.companionHp,
        trigger('enableExecuteAfterDeath'),
        // who falls together with Zozuz has lost: that is told elsewhere
        when('!$gamePlayer.isDeath()', victory(games.blocks, 326010)),
      ]),
    ),
    [bells]: event('Three bells', [0, 0], page({ trigger: 'auto' }, theCountIn), page(plays)),

    // the first time, one after the other
    [lessons.push]: event(
      'How to push',
      [18, 19],
      ...lessonAt('TIP_BLOCKS_PUSH', undefined, hasMoved('activeItemOffset?.x')),
    ),
    [lessons.turn]: event(
      'How to turn',
      [18, 19],
      ...lessonAt('TIP_BLOCKS_TURN', lessons.push, hasMoved('activeItemRotationIdx')),
    ),
    [lessons.drop]: event('How to drop', [18, 19], ...lessonAt('TIP_BLOCKS_DROP', lessons.turn, drops)),

    // who has come to see it
    20: watches('Granny Brine', 2, ';granny_standing', 'right'),
    21: watches('Soot', 3, ';soot_standing', 'right'),
    22: watches('A cat', 31, ';tabby_standing', 'left'),
    23: watches('Penny', 34, ';penny_standing', 'left'),
  },
})
