import type { Game_Event } from '../../model/Game_Event.ts'
import { Flyer } from './Flyer.ts'
import { mostCopies, type RoundWalk, walkRound } from './missiles/roundWalk.ts'

/** Wakes as it is seen, goes round and round, and others come of it. */
export class SplittingHead extends Flyer implements RoundWalk {
  moveType = 0
  moveState = 0
  stateTime = 0
  copyTime = 0
  copyCount = 0
  isWakeup = false

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.fightState._shoundUseSpeedCompareForMovingState = true
  }

  /** They copy nobody. */
  countOfCopies(): number {
    return mostCopies + 1
  }

  override doPState(user: Game_Event): void {
    if (this.isWakeup) {
      super.doPState(user)
      return
    }
    this.hang(user)
    this.isWakeup = user.isVisibleInScreen(0)
  }

  override act(user: Game_Event): void {
    if (!user.noControlTime()) walkRound(user, this)
  }
}
