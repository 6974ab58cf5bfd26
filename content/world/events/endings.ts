import { type Commands, fadeMusic, fadeOut, music, script, setVariable } from './commands.ts'

const ending = 27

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
