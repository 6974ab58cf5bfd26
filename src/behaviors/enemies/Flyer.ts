import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { State } from '../../statem/machine/states.ts'
import { Enemy } from './Enemy.ts'

/** Keeps itself in the air: only blows bring it down. */
export abstract class Flyer extends Enemy {
  override doPState(user: Game_Event): void {
    if ($gameMap.isEventCurrentRunning() && !user.isOutControl()) this.hang(user)
    else super.doPState(user)
  }

  /** Stays where it is, as while a story is told. */
  hang(user: Game_Event): void {
    user._vx = user._vy = 0
  }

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
