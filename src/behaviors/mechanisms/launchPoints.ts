import { makeRegularPolygon } from '../../core/UtilsGeometry.ts'
import { $gamePlayer, $gameTemp } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { hang } from '../hang.ts'

const shape = makeRegularPolygon(69, 8)
const fillsIn = 180

/** The heroine's next dash is a hyper dash. */
export class HyperDashPoint extends Game_EventBehavior {
  _isStarted = true
  _resetCounter = 0

  animationId(): number {
    return 157
  }

  doEffect(): void {
    $gamePlayer.startHyperDash()
  }

  override initStatemMembers(user: Game_Event): void {
    user.setVertices(shape)
  }

  override doPState(user: Game_Event): void {
    hang(user)
    user.lockSkillInvincible()
    if (this._isStarted) this.wait(user)
    else this.fill(user)
  }

  wait(user: Game_Event): void {
    user.requestAnimation(this.animationId(), { physicsPosition: true, unique: true })
    user._physicsFlag = PhysicsFlag.unit
    const isTouched = user.hitTest($gamePlayer)
    user._physicsFlag = PhysicsFlag.target
    if (!isTouched) return
    this._isStarted = false
    $gameTemp.requestRemoveAnimation([user], this.animationId())
    this.doEffect()
  }

  fill(user: Game_Event): void {
    if (this._resetCounter < fillsIn) {
      this._resetCounter++
      user.setSpecProgress(this._resetCounter / fillsIn)
      return
    }
    this._isStarted = true
    this._resetCounter = 0
    user.clearSpecProgress()
  }
}

export class HyperJumpPoint extends HyperDashPoint {
  override animationId(): number {
    return 158
  }

  override doEffect(): void {
    $gamePlayer.startHyperJump()
  }
}
