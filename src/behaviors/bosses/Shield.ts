import { isHardest } from '../../combatdata/byDifficulty.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { hang } from '../hang.ts'
import { linkedEvent } from '../linkedEvent.ts'

/** Goes wherever the event `factorA` goes. It is there on the hardest difficulty alone, and as long as she lives. */
export class Shield extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.setOpacity(0)
  }

  override doPState(user: Game_Event): void {
    const owner = linkedEvent(user, user.battleObject()!.factorA, 'owner')
    hang(user)
    if (owner && !owner.isDeath() && isHardest()) {
      user.unlockSkillInvincible()
      user.setPositionSync(owner.eventId())
    } else {
      user.lockSkillInvincible()
      user.setOpacity(0)
    }
  }
}
