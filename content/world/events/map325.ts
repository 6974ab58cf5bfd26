import { switches } from '../switches.ts'
import {
  type Commands,
  erase,
  moved,
  numbers,
  playSound,
  range,
  script,
  setOwnSwitch,
  setSwitch,
  wait,
  when,
} from './commands.ts'
import { countIn, games, victory } from './fair.ts'
import { placed } from './kinds/kind.ts'
import * as parts from './kinds/parts.ts'
import { type EventSource, event, map, page } from './records.ts'
import { alone } from './things.ts'

const { cats: game } = games
const plays = { when: { switches: [game.runs] as [number] } }

/** Holes by their left column; a side is closed where a wall is. */
const holes = { left: [1, 1], middle: [12, 0], right: [23, 2] } as const

const string = ([column, closed]: readonly [number, number]) =>
  alone('String', column, 21, [parts.bounceString, moved(48, -30), numbers('factorA', closed)])

/** On the shelf of this row; the loud ones are heard once. */
const door = (x: number, row: number, facing: 'left' | 'right', isLoud = false) =>
  alone('Door', x, row, [placed(parts.slamDoor, { facing }), numbers('factorA', isLoud ? 1 : 0)])

const bell = (x: number, row: number) => alone('Bell', x, row - 1, parts.hangingBell)

const small = [20, 21]
const giant = 22

const mates = numbers('factorB', small)
const cat = (x: number, row: number) =>
  event('Cat', [x, row], page({}), page(plays, [parts.chasingCat, mates]))

/** Who sleeps in the larder is woken by so little cheese. */
const sleeper = (name: string, [x, row]: [number, number], left: number, isGiant = false) =>
  event(
    name,
    [x, row],
    page({ image: ';small_orange_cat_sleep', trigger: 'parallel' }, [
      ...(isGiant ? [script('this.findEventById(0).setScale(2)')] : []),
      when(`$gameMap.catchItems().length <= ${left}`, [
        playSound('meow', { pitch: isGiant ? 50 : 110 }),
        setOwnSwitch('B', true),
      ]),
    ]),
    page({ when: { ownSwitch: 'B' } }, [
      ...(isGiant ? [parts.giantChasingCat, mates, numbers('factorA', 1)] : [parts.chasingCat, mates]),
    ]),
  )

const cheese = (x: number, row: number): EventSource => ({
  ...event(
    'Cheese',
    [x, row],
    page({ image: ';cheese', trigger: 'parallel' }, [
      range({ left: 0, top: 0, right: 0 }),
      when('this.findEventById(0).isPlayerInTriggerRect()', [playSound('coin_get'), erase()]),
    ]),
  ),
  note: '<catchitem>',
})

/** Zozuz has to see it: she comes to the same shelf. */
const comes =
  '$gameVozi.placeAt($gamePlayer.px + ($gamePlayer.px % 1056 < 720 ? 130 : -130), $gamePlayer.py); $gameVozi._vx = 0'

const theEnd: Commands = [setSwitch(switches.gameWon, true), script(comes), victory(game, 325010)]

/** Higher up the lowest shelf is out of the picture. Else a tip would lie over its cheese, its cats, and her. */
const upperShelves = 1300

export const larder = map({
  name: 'Seven Floors',
  note: '<always_reset><autosaveoff>',
  events: {
    1: event(
      'Three bells',
      [0, 0],
      page({ trigger: 'auto' }, [
        // nearly all of it at once: who is coming, and from where
        script('$gameMap.setScale($gameMap.screenTileX() / $gameMap.width())'),
        countIn(game, [600, 288], 325001, 'TIP_CATS'),
        wait(2),
        script('$gameVozi.startCatchMouse()'),
      ]),
      page({ ...plays, trigger: 'parallel' }, [
        when('$gameMap.checkCatchItemAllObtained() && !$gamePlayer.isDeath()', [
          // or she would run on into the next hole, and nothing holds her there any more
          script('$gamePlayer._vx = 0'),
          setOwnSwitch('B', true),
        ]),
      ]),
      page({ trigger: 'auto', when: { switches: [game.runs], ownSwitch: 'B' } }, theEnd),
    ),
    2: string(holes.left),
    3: string(holes.middle),
    4: string(holes.right),
    15: event(
      'The lowest shelf stays in sight',
      [0, 0],
      page({ ...plays, trigger: 'parallel' }, [
        when(`$gamePlayer.py > ${upperShelves} && $gameSystem.softGuide().message === 'TIP_CATS'`, [
          script('$gameSystem.dropSoftGuide()'),
        ]),
      ]),
    ),

    6: door(7, 17, 'right', true),
    7: door(18, 17, 'left'),
    8: door(7, 11, 'left'),
    9: door(18, 11, 'right', true),
    10: door(7, 5, 'right', true),
    14: door(18, 5, 'left'),
    11: bell(17, 20),
    12: bell(6, 8),
    13: bell(17, 5),

    [small[0]!]: cat(20, 14),
    [small[1]!]: sleeper('A cat asleep', [5, 8], 4),
    [giant]: sleeper('The giant asleep', [17, 2], 1, true),

    // a few steps from the nearest hole
    30: cheese(15, 20),
    31: cheese(4, 17),
    32: cheese(10, 14),
    33: cheese(21, 11),
    34: cheese(15, 8),
    35: cheese(4, 5),
  },
})
