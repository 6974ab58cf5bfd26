import { $dataMap } from '../../engine/model/data.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'

/** Looks like ground, stands like ground, and breaks. `factorB`: how far it reaches to the left, up, right, down. */
export class Cover extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    const battleObject = user.battleObject()!
    const [l = 0, t = 0, r = 0, b = 0] = battleObject.factorB
    battleObject.standingImage = user.characterName()
    battleObject.hitRect = { l, t, r, b }
    user.terrain = true
    user.resetImage(battleObject.standingImage)
    user.resetHitOffset()
    user._enableHibernate = 'faketerrainhibernate' in $dataMap.meta
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
  }
}

/** Grows on a cover, event `factorA` or whichever is beside it, and goes with it. */
export class CoverDecoration extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    const battleObject = user.battleObject()!
    battleObject.standingImage = user.characterName()
    battleObject.deathAnimation = 0
    user.resetImage(battleObject.standingImage)
    user.lockSkillInvincible()
    user._physicsFlag = PhysicsFlag.spirit
  }

  override doPState(user: Game_Event): void {
    const battleObject = user.battleObject()!
    if (battleObject.factorA === 0) this.autoDetectFollowEventId(user)
    if ($gameMap.event(battleObject.factorA)?.isDeath()) battleObject.hp = 0
  }

  autoDetectFollowEventId(user: Game_Event): void {
    for (const event of $gameMap.events() as Game_Event[]) {
      const isCover = event.statemBehavior() instanceof Cover
      const isBeside =
        Math.abs(event.tileX() - user.tileX()) <= 1 && Math.abs(event.tileY() - user.tileY()) <= 1
      if (isCover && isBeside) user.battleObject()!.factorA = event.eventId()
    }
  }
}
