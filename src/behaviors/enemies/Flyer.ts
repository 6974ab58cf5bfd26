import type { Game_Event } from '../../model/Game_Event.ts'
import { $gamePlayer, $gameSystem } from '../../model/globals.ts'
import { State } from '../../statem/machine/states.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'

/** -1, 0 or 1. */
export const wholeDifficulty = () => Math.round($gameSystem.difficulty())

/** Keeps itself in the air. */
export abstract class Flyer extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
  }

  /** Neither falls nor goes on rising. */
  hover(user: Game_Event): void {
    user.suspendGravity()
    user.executeFrictionY()
  }

  /** To her side by its own strength, or away from her. */
  flyToPlayer(user: Game_Event, speedRate = 1, noDirectionSet = false): void {
    user.updateMoveSimple(user.px > $gamePlayer.px, speedRate, noDirectionSet)
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChange(old, state)
  }
}

/** For who looks the same whatever it does in the air. */
export function showStanding(user: Game_Event): void {
  if (user.pstate() < State.staggered) user.setPstate(State.standing)
}
