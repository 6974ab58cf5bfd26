import type { Game_Event } from '../../../model/Game_Event.ts'
import { $gameSystem } from '../../../model/globals.ts'
import { ShownBehavior } from '../../ShownBehavior.ts'

const snap = 'evil_wall_flower'
const hardest = 1
const sleepsFor = 1500

/** Snaps at everybody, until a piece of the eye's own bullet shuts its mouth. `factorA`: the effect of that. */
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
      user.requestBodyAttack(snap)
      if (user.isLatestHitObject('Game_WallDivisionBulletFragment')) this.fallSilent(user)
    } else if ($gameSystem.difficulty() === hardest) this.sleep(user)
  }

  private fallSilent(user: Game_Event): void {
    this.restartTime = 0
    this.state = 1
    user.endBodyAttack(false)
    user.lockInvincible()
    user.requestAnimation(user.battleObject()!.factorA, { physicsPosition: true })
  }

  private sleep(user: Game_Event): void {
    this.restartTime += user.deltaTime()
    user.setSpecProgress(Math.min(1, this.restartTime / sleepsFor))
    if (this.restartTime < sleepsFor) return
    this.state = 0
    user.clearSpecProgress()
    user.unlockInvincible()
  }

  /** Silent, it shows itself as others do when they walk. */
  override detectState(user: Game_Event): void {
    if (!user.isBodyAttacking()) user.setPstate(this.state)
  }

  override leave(user: Game_Event): void {
    user.clearSpecProgress()
    user.unlockInvincible()
  }
}
