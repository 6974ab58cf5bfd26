import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { State } from '../../statem/machine/states.ts'
import { Enemy } from './Enemy.ts'

/** -1, 0 or 1. */

/** Keeps itself in the air. */
export abstract class Flyer extends Enemy {
  /** Neither falls nor goes on rising. */
  hover(user: Game_Event): void {
    user.suspendGravity()
    user.executeFrictionY()
  }

  /** Flies to the heroine by its own strength, or away from her. */
  flyToPlayer(user: Game_Event, speedRate = 1, noDirectionSet = false): void {
    user.updateMoveSimple(user.px > $gamePlayer.px, speedRate, noDirectionSet)
  }
}

/** For who looks the same whatever it does in the air. */
export function showStanding(user: Game_Event): void {
  if (user.pstate() < State.staggered) user.setPstate(State.standing)
}
