import type { Game_Event } from '../../model/Game_Event.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'

/** Is there to be avoided. It looks as its template says, and touching it does what its page says. */
export abstract class Hazard extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
  }
}

/** For those that hang in the air and go only where they want to. */
export function hang(user: Game_Event, vx = 0, vy = 0): void {
  user.suspendGravity()
  user._vx = vx
  user._vy = vy
}
