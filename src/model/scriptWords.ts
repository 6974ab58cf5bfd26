import { calcChaskoFloor } from '../behaviors/catMouse/floors.ts'
import { randomElement, randomFloat, randomInt, shuffleArray } from '../core/UtilsRandom.ts'
import { $gameMap } from '../engine/model/game.ts'
import { offerToMapScripts } from '../engine/model/interpreter/mapScripts.ts'
import { ports } from '../engine/model/ports.ts'
import type * as maskFilters from '../engine/view/base/filters/maskFilters.ts'
import { backToTown } from '../map/backToTown.ts'
import { leaveGame } from '../map/lostGame.ts'
import { checkMushroomGuide } from '../map/mushroomGuide.ts'
import { revertLastBossFlag } from '../map/revertLastBossFlag.ts'
import * as soundCues from '../visuals/soundCues.ts'

/** The game hasn't begun, or is over already. */
const beforeTheGame = ['Scene_Title', 'Scene_Boot', 'Scene_LegalTips']

/** What map scripts find in `Utils`. */
export const utils = {
  backToTown,
  leaveGame,
  revertLastBossFlag,
  checkMushroomGuide,
  calcChaskoFloor,
  randomInt,
  randomFloat,
  randomElement,
  shuffleArray,
  backToTitle(): void {
    if (!beforeTheGame.includes(ports.scenes.currentName())) ports.scenes.goTo('Scene_Title')
  },
  /** Poses after a game on the beach. */
  voziWinImage: () => ';vozi_win',
  voziLoseImage: () => ';vozi_lose',
  tobrelWinImage: () => ';quarn_win',
  tobrelLoseImage: () => ';quarn_lose',
}

/** Where there is something to see, the real ones take their places. */
const noMask = () => ({})
const masks: Record<keyof typeof maskFilters, () => object> = {
  createColorReplaceFilter: noMask,
  createCurtainFilter: noMask,
  createCircleMaskFilter: noMask,
  createOffsetCircleMaskFilter: noMask,
  createOffsetCircleMaskFilterEx: noMask,
  createReverseCircleMaskFilter: noMask,
  createRectUpDownMaskFilter: noMask,
  CloseEyeFilter: noMask,
}
Object.assign(utils, masks)

const cues: Record<PropertyKey, unknown> = {
  ...soundCues,
  playRandLoopSe: (id: number) => $gameMap.playRandLoopSe(id),
  stopRandLoopSe: (type: string) => $gameMap.stopRandLoopSe(type),
}

/** All that can sound: what the port knows, and the game's shorter ways to say it. */
const audioManager = new Proxy(cues, {
  get(_, name) {
    const operation = cues[name] ?? Reflect.get(ports.sound, name)
    return typeof operation === 'function' ? operation.bind(ports.sound) : operation
  },
})

offerToMapScripts('Utils', () => utils)
offerToMapScripts('AudioManager', () => audioManager)
