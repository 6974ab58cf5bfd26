import { points } from '../../combatdata/shapes.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

const heavy = 30
const hers = ['Game_Player', 'Game_ZXC2Object']
const homingBlast = 'Game_FollowBulletBoom'

/** Breaks under one heavy blow of the heroine's, and under nothing else. */
export class CrackedWall extends Game_EventBehavior {
  declare beHitNum: number

  override initStatemMembers(user: Game_Event): void {
    this.beHitNum = user.beHitNum()
  }

  breaksBy(): readonly string[] {
    return hers
  }

  override doPState(user: Game_Event): void {
    user.suspendGravity()
    const isStruck = user.beHitNum() !== this.beHitNum
    this.beHitNum = user.beHitNum()
    if (
      isStruck &&
      user.fightState._latestBeHitDamage >= heavy &&
      this.breaksBy().some(name => user.isLatestHitObject(name))
    )
      this.break(user)
    user._vx = user._vy = 0
  }

  break(user: Game_Event): void {
    user.battleObject()!.hp = 0
  }
}

const crumble = (user: Game_Event) => {
  const battleObject = user.battleObject()!
  battleObject.hp = 0
  user.hitFragmentCreate(battleObject, user._vx, user._vy)
}

/** Also breaks under the blast of a homing bullet. */
export class CrackedSlab extends CrackedWall {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.requestStateChange()
  }

  override breaksBy(): readonly string[] {
    return [...hers, homingBlast]
  }

  override break(user: Game_Event): void {
    crumble(user)
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChange(old, state)
  }
}

/** Only the blast of a homing bullet breaks it, however weak. */
export class SealedSlab extends ShownBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.setVertices(points([-96, 0], [0, -96], [96, 0], [0, 96]))
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    if (!user.isDeath() && user.isLatestHitObject(homingBlast)) crumble(user)
    user._vx = user._vy = 0
  }
}
