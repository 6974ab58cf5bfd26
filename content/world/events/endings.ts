import { switches } from '../switches.ts'
import {
  type Commands,
  fadeMusic,
  fadeOut,
  music,
  script,
  setOwnSwitch,
  setVariable,
  story,
  wait,
  when,
} from './commands.ts'
import { type EventSource, event, page } from './records.ts'

/** The variable that tells which one it was. */
export const ending = 27

/** Five are found on the way, three are for sale. */
export const hasAllBells = '$gamePlayer.actor().bellNum() >= 8'

/** What `Scene_Staff` shows, and where she wakes up after it, if she does. */
export const Ending = { theEnd: 1, onePage: 2, beforeBreakfast: 3, restingEyes: 4 } as const

/** It gets dark, and then one is told who has made it. `inTheDark`: what nobody sees. */
export const lastScene = (type: number, inTheDark: Commands = []): Commands => [
  fadeMusic(3),
  fadeOut(90, true),
  setVariable(ending, type),
  inTheDark,
  music('main_theme'),
  script('SceneManager.push(Scene_Staff)'),
]

/** Where she wakes up after that ending. */
export const morningAfter = (type: number, told: number): EventSource =>
  event(
    'The morning after',
    [0, 0],
    page({}),
    page({ trigger: 'auto', when: { switches: [switches.storyOver] } }, [
      // Zozuz chats on once they have talked
      script('$gameVozi.clearFloatMessage(); $gameVozi.resetNormalFloatMessageCounter()'),
      // nobody has to live through that night again
      script('$gameTemp.requestAutoSave()'),
      when(`$gameVariables.value(${ending}) === ${type}`, [wait(70), story(told)]),
      setOwnSwitch('A', true),
    ]),
    page({ when: { switches: [switches.storyOver], ownSwitch: 'A' } }),
  )
