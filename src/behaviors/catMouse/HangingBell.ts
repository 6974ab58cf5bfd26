import { $gameMap, $gameVozi } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { ShownBehavior } from '../ShownBehavior.ts'
import { isCat } from './isCat.ts'
import { isLight } from './SlamDoor.ts'

const fall = 16
const dizzy = 240

/** A stroke brings it down, on whoever runs below. */
export class HangingBell extends ShownBehavior {
  beHitNum = 0
  isFall = false
  /** Whom it has struck already. */
  hasHitArr: number[] = []

  override initStatemMembers(user: Game_Event): void {
    user._physicsFlag = PhysicsFlag.ghost
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    this.isFall ||= user.beHitNum() !== this.beHitNum
    this.beHitNum = user.beHitNum()
    user._vx = 0
    user._vy = this.isFall ? fall : 0
    if (this.isFall) this.strike(user)
  }

  private strike(user: Game_Event): void {
    const met = user.hitPreviewAs(PhysicsFlag.skill, 0, 0, $gameMap._physicsDynamicGrid) ?? []
    for (const body of met) {
      const id = body.eventId()
      if (!isLight(body) || !(body === $gameVozi || isCat(body)) || this.hasHitArr.includes(id)) continue
      this.hasHitArr.push(id)
      body.requestStagger(dizzy)
      body.startShake(1, 25, dizzy)
      body.playPlayerRoundSe('vozi_pan_attack_in')
    }
  }

  override detectState(user: Game_Event): void {
    user.setPstate(this.isFall ? 1 : 0)
  }
}
