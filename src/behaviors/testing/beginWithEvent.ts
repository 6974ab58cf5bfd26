import { $gameMap } from '../../engine/model/game.ts'
import type { Command } from '../../engine/model/records.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import type { GameRun } from '../../model/GameRun.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../../physics/testing/yard.ts'

/** A game with one event on tile (5, 9), whose page holds these settings. The floor lies at 960. */
export function beginWithEvent(...settings: Command[]): { run: GameRun; event: Game_Event } {
  const run = beginMadeUpGame([madeUpMap([{ x: 5, y: 9, pages: [page(settings)] }])])
  layGround(block(0, 960, 3840, 1152))
  return { run, event: $gameMap.event(1) as Game_Event }
}
