import { isHardest } from '../../../combatdata/byDifficulty.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { ShownBehavior } from '../../ShownBehavior.ts'
import { snap, wake } from './flowers.ts'

const sleepsFor = 1500

/** Snaps at everybody. `factorA`: the effect of its falling silent. */
export class FlowerPile extends ShownBehavior {
  /** 1: it is silent. */
  state = 0
  restartTime = 0

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    if (this.state === 0) {
      this.restartTime = 0
      if (snap(user, user.battleObject()!.factorA)) this.state = 1
    } else if (isHardest()) this.sleep(user)
  }

  private sleep(user: Game_Event): void {
    this.restartTime += user.deltaTime()
    user.setSpecProgress(Math.min(1, this.restartTime / sleepsFor))
    if (this.restartTime < sleepsFor) return
    this.state = 0
    wake(user)
  }

  /** Silent, it has the picture that others have as they walk. */
  override detectState(user: Game_Event): void {
    user.setPstate(this.state)
  }

  override leave(user: Game_Event): void {
    wake(user)
  }
}
