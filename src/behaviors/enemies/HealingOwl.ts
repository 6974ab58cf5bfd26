import { byDifficulty } from '../../combatdata/byDifficulty.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Flyer } from './Flyer.ts'

const seesHerAt = 600
const cooldownCut = { hard: 60, usual: 30, easy: 0 }
/** Steps until it looks for a friend; after it found none it looks again sooner. */
const waits = { usually: 300, again: 150 }
/** It comes to a place so far above its friend, as exactly as that. */
const station = { above: 200, within: 40, near: 80 }

/** Sings others back to health, and keeps near whoever stands nearest to the heroine. */
export class HealingOwl extends Flyer {
  moveWait = 0
  targetId = 0
  isMoving = false

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.setFriction(0.5)
    user.setAirFriction(0.5)
  }

  override doPState(user: Game_Event): void {
    this.hover(user)
    if (user.isAttackOutControl() || user.isBodyAttacking()) return
    if (user.pixelDistanceToPlayer() > seesHerAt) return
    user.backToPlayer()
    if (user.requestBodyAttack('cure_cat_bird_attack')) user.reduceAttackCD(byDifficulty(cooldownCut))
    else if (this.isMoving) this.flyToFriend(user)
    else if (++this.moveWait > waits.usually) this.choose(user)
  }

  choose(user: Game_Event): void {
    this.targetId = this.findNearestToPlayer(user)
    this.isMoving = this.targetId !== 0
    this.moveWait = this.isMoving ? 0 : waits.again
  }

  flyToFriend(user: Game_Event): void {
    const friend = $gameMap.event(this.targetId)
    const dx = friend ? friend.px - user.px : 0
    const dy = friend ? friend.py - station.above - user.py : 0
    if (!friend || friend.isDeath() || Math.hypot(dx, dy) <= station.near) {
      this.isMoving = false
      return
    }
    const { moveStrength, maxMoveSpeed } = user.battleObject()!
    const faster = (speed: number, limit: number) => Math.min(limit, Math.abs(speed) + moveStrength)
    if (Math.abs(dx) > station.within)
      user.setVXWithAttackDragFx(faster(user._vx, maxMoveSpeed) * Math.sign(dx))
    if (Math.abs(dy) > station.within) user._vy = faster(user._vy, maxMoveSpeed / 2) * Math.sign(dy)
  }

  /** 0 when there is nobody whom it could heal. */
  findNearestToPlayer(user: Game_Event): number {
    const [nearest] = ($gameMap.events() as Game_Event[])
      .filter(event => event !== user && $gameMap._physicsDynamicObject.includes(event))
      .filter(event => $gameMap.checkSameTeam(user, event) && !event.battleObject()?.unlimitHp)
      .sort((a, b) => a.pixelDistanceToPlayer() - b.pixelDistanceToPlayer())
    return nearest?.eventId() ?? 0
  }
}
