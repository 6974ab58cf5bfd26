import type { Game_Event } from '../../model/Game_Event.ts'
import { Boss } from './Boss.ts'

/** What a boss does as one of the states begins, in each step of it, and as it ends. */
export interface BossState<B> {
  enter?(boss: B, user: Game_Event): void
  act?(boss: B, user: Game_Event): void
  leave?(boss: B, user: Game_Event): void
}

/** Always in one of several states, which lead to each other. */
export abstract class BossOfStates extends Boss {
  stateTime = 0
  /** The same state begins anew. */
  repeatState = false

  /** By the numbers of `state`. */
  abstract get states(): Readonly<Record<number, BossState<this>>>

  doState(user: Game_Event): void {
    this.states[this.state]!.act?.(this, user)
  }

  /** While a skill runs the states stand still. */
  mayAct(user: Game_Event): boolean {
    return !user.isAttackOutControl() && !user.isBodyAttacking()
  }

  /** One step of the present state, and the change to the next. */
  updateState(user: Game_Event): void {
    if (!this.mayAct(user)) return
    const before = this.state
    this.doState(user)
    if (this.state === before && !this.repeatState) return
    this.repeatState = false
    this.states[before]!.leave?.(this, user)
    this.states[this.state]!.enter?.(this, user)
  }
}
