import { round } from '../../core/UtilsNumbers.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { hang } from '../hang.ts'
import { linkedEvent } from '../linkedEvent.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

/** Always between the heroine and whom it guards, event `factorA`. `factorB`: how far out. */
export class CirclingGuard extends ShownBehavior {
  override initStatemMembers(user: Game_Event): void {
    user._physicsFlag = PhysicsFlag.target
    user.lockSkillInvincible()
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    hang(user)
  }

  override detectState(user: Game_Event): void {
    const { factorA, factorB } = user.battleObject()!
    const guarded = linkedEvent(user, factorA, 'ward')
    if (!guarded || guarded.isDeath()) {
      if (guarded) user.battleObject()!.hp = 0
      return
    }
    const [x, y] = [guarded.physicsCenterX(), guarded.physicsCenterY()]
    const [dx, dy] = [$gamePlayer.physicsCenterX() - x, $gamePlayer.physicsCenterY() - y]
    const distance = Math.hypot(dx, dy)
    const radius = factorB[0] ?? 0
    if (distance > 0) user.placeAt(x + round((dx / distance) * radius), y + round((dy / distance) * radius))
  }
}
