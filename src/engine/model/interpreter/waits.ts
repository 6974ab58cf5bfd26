import { $gameMap, $gameMessage, $gamePlayer, $gameVozi } from '../game.ts'
import type { Game_Interpreter } from './Game_Interpreter.ts'

type Wait = (interpreter: Game_Interpreter) => boolean

/** What an interpreter can wait for: each answers whether it still has to. Other names don't wait. */
export const waits: ReadonlyMap<string, Wait> = new Map<string, Wait>([
  ['message', () => $gameMessage.isBusy()],
  ['transfer', () => $gamePlayer.isTransferPending()],
  ['scroll', () => $gameMap.cameraMoves()],
  ['route', interpreter => !!interpreter.character()?.isRouteForced()],
  ['animation', interpreter => !!interpreter.character()?.playsEffect()],
  ['balloon', interpreter => !!interpreter.character()?.showsBalloon()],
  ['ai_command', () => !$gameMap.allEventCommandComplete()],
  ['vozi_specMove', () => !$gameVozi.isSpecMoveCommandComplete()],
])
