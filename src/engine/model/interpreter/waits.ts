import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { $gameMap, $gameMessage, $gamePlayer, $gameTemp, $gameVozi } from '../game.ts'
import type { Game_Interpreter } from './Game_Interpreter.ts'

type Wait = (interpreter: Game_Interpreter) => boolean

/** Who is too far away to move isn't waited for. */
const isOnRoute = (character?: Game_CharacterBase) =>
  !!character?.isRouteForced() && !character.shouldHibernate()

/** What an interpreter can wait for: each answers whether it still has to. Other names don't wait. */
export const waits: ReadonlyMap<string, Wait> = new Map<string, Wait>([
  ['message', () => $gameMessage.isBusy()],
  ['transfer', () => $gamePlayer.isTransferPending()],
  ['scroll', () => $gameMap.cameraMoves()],
  ['route', interpreter => isOnRoute(interpreter.character())],
  ['animation', interpreter => $gameTemp.isEffectUnderWay(interpreter.awaitedEffect())],
  ['balloon', interpreter => !!interpreter.character()?.showsBalloon()],
  ['ai_command', () => !$gameMap.allEventCommandComplete()],
  ['vozi_specMove', () => !$gameVozi.isSpecMoveCommandComplete()],
])
