import type { Game_BodyHit } from '../../combatdata/skills/Game_BodyHit.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { ownHit } from '../../spawned/ownHit.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { ShownBehavior } from '../ShownBehavior.ts'
import { hasStarted, type Starting } from './TrackBoard.ts'

/** Climbs once its beam has set off, and breaks at the ceiling. `factorB`: the beam, its delay, how fast it gains speed, how fast it gets. */
export class RisingBlock extends ShownBehavior {
  startTime = 0
  currentVY = 0

  override initStatemMembers(user: Game_Event): void {
    user.m = 99
    user.lockSkillInvincible()
    user.suspendPhysicsHitTest()
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    const [beam = 0, delay = 0, gain = 0, fastest = 0] = user.battleObject()!.factorB
    if (this.currentVY < 0 && user.hitPreviewFixObject(0, this.currentVY)) {
      user.battleObject()!.hp = 0
      return
    }
    user.suspendGravity()
    user._vx = user._vy = 0
    if (!hasStarted(beam)) return
    this.startTime += user.deltaTime()
    if (this.startTime <= delay) return
    this.currentVY = Math.max(-fastest, this.currentVY - gain)
    user._vy = this.hasRoom(user) ? this.currentVY : 0
    // from now on it carries whoever stands on it, as a lift does
    user.fix = true
  }

  /** It waits below the ceiling with whoever stands on it. */
  hasRoom(user: Game_Event): boolean {
    const riders = user.hitPreviewDynamicObject(0, this.currentVY) ?? []
    return riders.every(rider => !rider.hitPreviewFixObject(0, this.currentVY))
  }
}

const harm = { damage: 30, staggerTime: 35, fix: true, noHitOnce: true, hitCDTime: 30, terrain: true }

/**
 * Sweeps sideways and hurts whom it meets, once the heroine stands in its room. `factorA`: where it halts; `factorB`:
 * top, bottom, left and right of the room, 0 for the map's own.
 */
export class RisingBeam extends Game_EventBehavior implements Starting {
  declare isStarted: boolean
  declare _bodyHit: Game_BodyHit

  override initStatemMembers(user: Game_Event): void {
    this.isStarted = false
    this._bodyHit = ownHit(harm)
    user.lockSkillInvincible()
    user._physicsFlag = PhysicsFlag.target
  }

  override doPState(user: Game_Event): void {
    const { factorA: end, maxMoveSpeed: speed } = user.battleObject()!
    user._vx = user._vy = 0
    if (!this.isStarted) {
      this.isStarted = this.seesHer(user)
      const { l, t, r, b } = user.hitOffsets()
      if (this.isStarted && (l || t || r || b)) playNormalSe('Ice52')
    }
    if (!this.isStarted) return
    const way = end - user.px
    if (Math.abs(way) >= speed) user._vx = Math.sign(way) * speed
    user.bodyAttackHit(this._bodyHit)
  }

  seesHer(user: Game_Event): boolean {
    const [top = 0, bottom = 0, left = 0, right = 0] = user.battleObject()!.factorB
    const { px, py } = $gamePlayer
    const isInside =
      px > left &&
      px < (right || $gameMap.pixelWidth()) &&
      py > top &&
      py < (bottom || $gameMap.pixelHeight())
    return isInside && $gamePlayer.isGrounding()
  }
}
