import { $gameMap, $gamePlayer, $gameSystem } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { ShownBehavior } from '../ShownBehavior.ts'
import {
  type Chaser,
  catchHer,
  findWayBack,
  isAtFloor,
  isBouncing,
  isUnderHer,
  patrol,
  showWish,
} from './chaser.ts'
import { calcChaskoFloor } from './floors.ts'

const weight = { _g: 0.5, _mg: 4, friction: 6 } as const
const roar = { balloon: 5, every: 80 } as const
const sameHole = 24
const stays = 6
const getsOff = 8

/**
 * Walks along its floor, and tries to get to the heroine's. `factorA`: a giant, who also catches her in the air;
 * `factorB`: all small ones.
 */
export class ChasingCat extends ShownBehavior implements Chaser {
  catchMouseMoveIsLeft = false
  catchMouseFloorMoveCd = 0
  catchMouseSyncMoveToTriggered = false

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
    user._physicsFlag = PhysicsFlag.ghost
    user.lockSkillInvincible()
    user.bodyState._g = weight._g
    user.bodyState._mg = weight._mg
    user.setFriction(weight.friction)
    user.setAirFriction(weight.friction)
    if (this.isGiant(user)) user.setScale(2)
  }

  private isGiant(user: Game_Event): boolean {
    return Boolean(user.battleObject()!.factorA)
  }

  override doPState(user: Game_Event): void {
    this.updateJumpCD(user)
    if (!$gameMap.isEventCurrentRunning() && !user.isStagger() && !this.chase(user)) return
    findWayBack(user)
  }

  /** False: it still does what it has decided. */
  private chase(user: Game_Event): boolean {
    const isGiant = this.isGiant(user)
    if (isGiant || !isBouncing($gamePlayer)) catchHer(user)
    if (isGiant && $gameSystem.frameCount() % roar.every === 0) user.requestBalloon(roar.balloon)
    if (this.catchMouseFloorMoveCd > 0) {
      this.catchMouseFloorMoveCd -= user.deltaTime()
      return false
    }
    if (!isBouncing(user)) {
      patrol(this, user)
      if (isUnderHer(user)) this.executeJump(user)
    } else if (Math.round(user.vy) < 0) this.lookAround(user)
    return true
  }

  private lookAround(user: Game_Event): void {
    const isBelowHer = isBouncing($gamePlayer) && Math.abs(user.px - $gamePlayer.px) < sameHole
    const toHer = (isLeft: boolean) => (isBelowHer ? isLeft : user.px > $gamePlayer.px)
    if (!isAtFloor(this, user, toHer)) return
    this.catchMouseSyncMoveToTriggered = ports.random.next() < (isBelowHer ? 0 : this.chanceToGetOff(user))
    this.catchMouseFloorMoveCd = this.catchMouseSyncMoveToTriggered ? getsOff : stays
  }

  /** How likely it gets off here: only the nearest stay on the heroine's floor, the others spread. */
  private chanceToGetOff(user: Game_Event): number {
    const isHerFloor = calcChaskoFloor(user.py) === calcChaskoFloor($gamePlayer.py)
    if (this.isGiant(user)) return isHerFloor ? 1 : 0
    if (isBouncing($gamePlayer)) return 0.25
    const isCloser = this.someoneIsCloser(user)
    if (isHerFloor) return isCloser ? 0 : 1
    return isCloser ? 0.5 : 0
  }

  private someoneIsCloser(user: Game_Event): boolean {
    const way = user.px - $gamePlayer.px
    return user.battleObject()!.factorB.some(id => {
      const other = $gameMap.event(id)
      if (!other?.battleObject() || other === user || isBouncing(other)) return false
      const itsWay = other.px - $gamePlayer.px
      const isOnHerFloor = calcChaskoFloor(other.py) === calcChaskoFloor($gamePlayer.py)
      return isOnHerFloor && itsWay * way > 0 && Math.abs(itsWay) < Math.abs(way)
    })
  }

  override detectState(user: Game_Event): void {
    showWish(this, user)
  }
}
