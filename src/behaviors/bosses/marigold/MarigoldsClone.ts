import type { Game_Event } from '../../../model/Game_Event.ts'
import { Enemy } from '../../enemies/Enemy.ts'

const friction = 2
const wallAhead = 24

/** Walks to and fro for her, `factorA` steps each way. Maps see to it that it isn't there until she calls. */
export class MarigoldsClone extends Enemy {
  isLeft = false
  /** Steps in this direction. */
  counter = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.commonInit(user)
    this.isLeft = user.eventId() % 2 === 0
    user.m = 1
    user.setFriction(friction)
    user.setAirFriction(friction)
  }

  override act(user: Game_Event): void {
    this.updateJumpCD(user)
    const isAtWall = user.hitPreview(this.isLeft ? -wallAhead : wallAhead, 0) !== null
    if (this.counter > user.battleObject()!.factorA || isAtWall) {
      this.isLeft = !this.isLeft
      this.counter = 0
      return
    }
    this.counter += user.deltaTime()
    user.updateMoveSimple(this.isLeft)
  }

  override detectState(user: Game_Event): void {
    user.smoothDirection2(user.battleObject()!.maxMoveSpeed / 2)
  }
}
