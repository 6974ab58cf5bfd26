import { switches } from '../switches.ts'
import {
  type Commands,
  effect,
  fadeBy,
  fadeMusic,
  jingle,
  moved,
  music,
  picture,
  playSound,
  range,
  removePicture,
  script,
  setOwnSwitch,
  setSwitch,
  story,
  tip,
  transfer,
  turn,
  wait,
  when,
  who,
} from './commands.ts'
import { type EventSource, event, page } from './records.ts'
import { behindPeople } from './things.ts'

/** A game against Zozuz, with a stall on the green. */
interface Game {
  place: [map: number, x: number, y: number]
  /** On from its bells until the two are back. */
  runs: number
  /** The first of its stories in the yard: 0 offer, 3 no token, 10 won, 11 lost, 13 lost, and another token is left. */
  stories: number
  /** `column`: of the yard, fractions allowed. */
  stall: { column: number; row?: number; image: string; since: number }
  /** Nobody pays before the fair stands. */
  isFreeBefore?: number
}

const green = 9

export const games = {
  blocks: {
    place: [326, 8, 19],
    runs: switches.blocksFall,
    stories: 9100,
    stall: { column: 14.75, image: ';fair_blocks', since: switches.storyOver },
    isFreeBefore: switches.storyOver,
  },
  ball: {
    place: [299, 4, 7],
    runs: switches.ballFlies,
    stories: 9120,
    stall: { column: 12.85, image: ';fair_ball', since: switches.cloudsOpen },
  },
  race: {
    place: [300, 3, 6],
    runs: switches.raceRuns,
    stories: 9140,
    stall: { column: 16.5, image: ';fair_race', since: switches.cloudsOpen },
  },
  cats: {
    place: [325, 9, 20],
    runs: switches.catsRun,
    stories: 9160,
    stall: { column: 20.4, row: 8, image: ';fair_cats', since: switches.storyOver },
    isFreeBefore: switches.storyOver,
  },
} satisfies Record<string, Game>

/** The bells of the ball game: the heroine's and Zozuz's point. */
export const scoreBells = { tobrel: 11, zozuz: 12 } as const

/** As if nobody had played. */
export const tidyUp = ({ runs }: Pick<Game, 'runs'>): Commands => [
  [switches.gameWon, switches.gameLost, switches.blocksAtTop, runs].map(id => setSwitch(id, false)),
  Object.values(scoreBells).map(removePicture),
]

/** Both come back to where the story is then. */
export const play = (game: Game): Commands => [tidyUp(game), fadeBy('cat'), transfer(...game.place, 'right')]

/** For a common event that a story calls. */
export const buyRound = (game: Game): Commands => [
  script('$gamePlayer.actor().deductJoyCoin()'),
  playSound('coin_get'),
  play(game),
]

const hasToken = '$gamePlayer.actor().joyCoinNum() > 0'
const giveToken = script('$gamePlayer.actor().addJoyCoin()')
/** Whoever loses it gets it back: without a token nobody could ever play again. */
const lastToken = 9096

/** The stall, and what is said when they are back. */
export function stall({ runs, stories, stall }: Game): [stall: EventSource, back: EventSource] {
  const returns = (outcome: number, list: Commands) =>
    page({ trigger: 'auto', when: { switches: [runs, outcome] } }, list)
  const over = tidyUp({ runs })
  const column = Math.floor(stall.column)
  const stands = [moved((stall.column - column) * 96), behindPeople]
  const open = (since: number) =>
    page({ image: stall.image, when: { switches: [since] } }, [
      stands,
      range({ tips: 'PLAY' }),
      when(hasToken, [story(stories)], [story(stories + 3)]),
    ])
  return [
    event(
      'Stall',
      [column, stall.row ?? green],
      page({}),
      open(stall.since),
      // while Purrow sleeps
      ...(stall.since === switches.storyOver
        ? []
        : [
            page({ image: stall.image, when: { switches: [switches.snows] } }, [
              stands,
              range({ tips: 'READ' }),
              story(9095),
            ]),
            open(switches.storyOver),
          ]),
    ),
    event(
      'Back from a game',
      [0, 0],
      page({}),
      returns(switches.gameWon, [over, story(stories + 10)]),
      returns(switches.gameLost, [
        over,
        story(stories + 11),
        when(hasToken, [], [story(lastToken), giveToken]),
        story(stories + 13),
      ]),
    ),
  ]
}

// ---- on the maps of the games

const bell = (number: number): Commands => [
  picture(number, 'count_bell', 540 + (number - 1) * 100, 250, 255, 200),
  playSound('bell', { pitch: 90 + number * 10 }),
  wait(42),
]

/** What has happened in the round before. A is for what is told or learned once. */
const forgetLastRound = script(
  "for (const event of $gameMap.events()) for (const own of ['B', 'C', 'D']) $gameSelfSwitches.set([$gameMap.mapId(), event.eventId(), own], false)",
)

/**
 * Both take their places, and three bells ring. `x`, `y`: where Zozuz stands. The rules are told once, and the keys: there
 * is time to read them until the last bell.
 */
export const countIn = ({ runs }: Game, [x, y]: [number, number], rules: number, keys?: string): Commands => [
  forgetLastRound,
  script(
    `$gameVozi.setRemove(false); $gameVozi.placeAt(${x}, ${y}); const body = $gamePlayer.battleObject(); body.hp = body.mhp`,
  ),
  turn(who.tobrel, 'right'),
  turn(who.zozuz, 'left'),
  wait(40),
  when(
    { selfSwitchValid: true, selfSwitchCh: 'A' },
    [],
    [story(rules), keys ? tip(keys) : [], setOwnSwitch('A', true)],
  ),
  fadeMusic(1),
  [1, 2, 3].map(bell),
  [1, 2, 3].map(removePicture),
  music('mini_game'),
  setSwitch(runs, true),
]

/** The winner cheers, the other doesn't, and both go. */
const poses = (tobrel: string, zozuz: string): Commands => [
  script('$gameSystem.dropSoftGuide()'),
  script("$gamePlayer.battleObject().addBuff('unvisible_invincible', 900, 1, true)"),
  fadeMusic(1),
  wait(50),
  // in the middle of a great leap, she would hang on to it for ever
  script('if ($gameVozi.isBodyAttacking()) $gameVozi.endBodyAttack(false)'),
  script(`$gameVozi.resetAIState(); $gameVozi.setCommonImage(Utils.${zozuz}())`),
  script(`$gamePlayer.setCommonImage(Utils.${tobrel}())`),
  playSound('winner'),
]

const leave: Commands = [
  script(
    'for (const one of [$gamePlayer, $gameVozi]) { one.resetCommonImage(); one.requestStateChange() } Utils.leaveGame()',
  ),
]

/** Whoever wins gets the token back. */
export const victory = ({ isFreeBefore }: Game, told: number): Commands => {
  return [
    setSwitch(switches.gameWon, true),
    poses('tobrelWinImage', 'voziLoseImage'),
    effect(who.tobrel, 147),
    wait(90),
    story(told),
    isFreeBefore ? when({ switch1Valid: true, switch1Id: isFreeBefore }, [giveToken]) : giveToken,
    jingle('good_night'),
    leave,
  ]
}

/** Without anybody nodding off. */
export const defeat: Commands = [poses('tobrelLoseImage', 'voziWinImage'), wait(120), leave]
