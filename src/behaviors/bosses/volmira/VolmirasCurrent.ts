import { endless } from '../../../combatdata/BuffedObject.ts'
import { outline } from '../../../combatdata/shapes.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { Game_EventBehavior } from '../../Game_EventBehavior.ts'
import { linkedEvent } from '../../linkedEvent.ts'

const shape = outline([
  22, -81, 59, -59, 81, -22, 81, 22, 59, 59, 22, 81, -22, 81, -59, 59, -81, 22, -81, -22, -59, -59, -22, -81,
])
const looks = { on: ';volmira_electronic_shield', off: ';volmira_electronic_shield_off' }
const goesOutIn = 24

/** Rides on her, the event `factorA`, and dies with her. While it is lit, blows end in it. */
export class VolmirasCurrent extends Game_EventBehavior {
  /** Steps until nothing of it is seen any more. */
  clearImageTime = 0

  override initStatemMembers(user: Game_Event): void {
    user.lockInvincible()
    user.setVertices(shape)
    const battleObject = user.battleObject()!
    battleObject.addBuff('def_up', endless)
    battleObject.addBuff('skill_force_immue', endless)
  }

  override doPState(user: Game_Event): void {
    user.suspendGravity()
    const battleObject = user.battleObject()!
    const she = linkedEvent(user, battleObject.factorA, 'owner')
    if (!she || she.isDeath()) {
      battleObject.hp = 0
      return
    }
    user.placeAt(she.physicsCenterX(), she.physicsCenterY())
    user._vx = user._vy = 0
    if (this.clearImageTime <= 0) return
    this.clearImageTime -= user.deltaTime()
    if (this.clearImageTime <= 0) user.setCommonImage('')
  }

  light(user: Game_Event): void {
    this.clearImageTime = 0
    user.setCommonImage(looks.on)
  }

  goOut(user: Game_Event): void {
    this.clearImageTime = goesOutIn
    user.setCommonImage(looks.off)
    user.lockInvincible()
  }

  override leave(user: Game_Event): void {
    user.unlockInvincible()
    user.resumeGravity()
  }
}
