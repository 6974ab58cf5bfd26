import type { CommonEventRecord } from '../../../src/engine/model/records.ts'
import { switches } from '../switches.ts'
import {
  type Commands,
  fadeIn,
  flash,
  music,
  playSound,
  script,
  setSwitch,
  story,
  wait,
  when,
} from './commands.ts'
import { Ending, lastScene } from './endings.ts'
import { buyRound, games, play, tidyUp } from './fair.ts'
import { dayAgain } from './longNight.ts'
import { readsOn } from './map350.ts'
import { commonEvent } from './records.ts'
import { film } from './things.ts'

/** Called by stories, for the gatepost's question. */
const howAwake = (difficulty: number) =>
  commonEvent('How awake', [script(`$gameSystem.setDifficultySettings(${difficulty})`)])

/** By number. Code calls those below 300. */
export const commonEvents: CommonEventRecord[] = []

commonEvents[11] = commonEvent('The Author has fallen off', [story(1)])
/** Where they arrive there may be no ceiling. */
commonEvents[26] = commonEvent('Travel to the chosen stone', [
  script('$gamePlayer.setInvertMode(false); $gameVozi.setInvertMode(false); $gameTemp.performTransport()'),
])
commonEvents[59] = commonEvent('The moon is full', [
  music('boss_dracula_p2'),
  flash([255, 240, 184, 120], 40),
])
commonEvents[117] = commonEvent('No way home just now', [story(3)])

/** Where she is somebody's opponent, or somebody's dream. */
const awayOn = [10, 20, 196, 339, 342, 348, 349, 350, 353, 358, 359, 360, 361]
/** Once the story is over, she is nobody's opponent any more. */
const isWelcome = `$gameSwitches.value(${switches.storyOver}) || !${JSON.stringify(awayOn)}.includes($gameMap.mapId())`

commonEvents[300] = commonEvent(
  'Zozuz comes back',
  [
    when(isWelcome, [
      script('if ($gameVozi.isTobrelMode()) $gameVozi.exitTobrelMode()'),
      script('$gameVozi._isStopAI = false; $gameVozi.setRemove(false)'),
      setSwitch(switches.zozuzAway, false),
      setSwitch(switches.courtFight, false),
    ]),
  ],
  switches.zozuzAway,
)
/** Whoever is talking, or waits until a lever has done its work, can't dodge what flies about. */
commonEvents[354] = commonEvent(
  'Nobody disturbs a story',
  [when('$gameMap.isStoryTold()', [script("$gamePlayer.battleObject().addBuff('unvisible_invincible', 4)")])],
  switches.eveningBegan,
)
commonEvents[355] = commonEvent(
  'Outside the baths it is still day',
  [
    when('$gameMap.mapId() !== 15', [
      when('$gameMap.isNight()', [dayAgain, script('$gameMap.autoplay()')]),
      setSwitch(switches.dayOutsideBaths, false),
    ]),
  ],
  switches.dayOutsideBaths,
)
commonEvents[301] = howAwake(-1)
commonEvents[302] = howAwake(0)
commonEvents[303] = howAwake(0.5)
commonEvents[304] = howAwake(1)
/** Old bosses, as hard as she likes: until she is back, the difficulty is another. */
for (const [i, difficulty] of [-1, 0, 0.5, 1].entries())
  commonEvents[320 + i] = commonEvent('The gong', [
    script(`$gameSystem.setDifficulty(${difficulty})`),
    playSound('bell', { pitch: 60 + i * 10 }),
    setSwitch(switches.gongStruck, true),
  ])
/** Each game of the fair has two: a round is bought, and it is over. Who has come back may still remark on how it went. */
for (const [i, game] of [games.blocks, games.ball, games.race, games.cats].entries()) {
  const isElsewhere = `$gameMap.mapId() !== ${game.place[0]} && !$gameMap.isEventBusy()`
  commonEvents[305 + 20 * i] = commonEvent('A round is bought', buyRound(game))
  commonEvents[306 + 20 * i] = commonEvent(
    'A round is over',
    [when(isElsewhere, [wait(30), tidyUp(game)])],
    game.runs,
  )
}

/** Called by the picture box in Cat Lane. */
const seenAgain = (scene: Parameters<typeof film>[0], before: Commands, after: Commands = []) =>
  commonEvent('A film once more', [
    before,
    film(scene),
    script('$gameMap.autoplay()'),
    fadeIn(40, true),
    after,
  ])

commonEvents[310] = seenAgain('Scene_Story', [story(9007)], [story(9008)])
commonEvents[311] = seenAgain('Scene_Story2', [story(349014)], [story(349015)])
commonEvents[312] = seenAgain('Scene_StaffAgain', [music('main_theme')])

/** Called by Dode: the chair is comfortable. */
commonEvents[350] = commonEvent('Only resting our eyes', lastScene(Ending.restingEyes))
/** Called by Suvika, who has the page now. */
commonEvents[352] = commonEvent('One more page', [readsOn, lastScene(Ending.onePage)])
/** Called by Zozuz as she drops in on the last fight. */
commonEvents[146] = commonEvent('Late, and from above', [
  script('$gameMap.event(17).requestFloatMessage(358030)'),
  music('boss_irin_p3'),
])
/** Called by Zozuz, who would like to go first. */
commonEvents[351] = commonEvent('Who goes first?', play(games.blocks))
/** Called by Zozuz, over the back door of a larder. */
commonEvents[353] = commonEvent('Cat and mouse', play(games.cats))
