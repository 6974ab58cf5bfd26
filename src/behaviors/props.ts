import type { Game_Event } from '../model/Game_Event.ts'
import { Game_EventBehavior } from './Game_EventBehavior.ts'

/** Stands around and can be pushed. */
export class Prop extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.setNoHpSmallBar(true)
  }

  override leave(user: Game_Event): void {
    user.setNoHpSmallBar(false)
  }
}

/** Looks as its page says. */
export class Crate extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.m = 1
  }
}

const dummyTemplate = 1

/** Takes any blow, never tires of it, and looks as its page says. */
export class Dummy extends Game_EventBehavior {
  override ownTemplate(): number {
    return dummyTemplate
  }

  override initStatemMembers(user: Game_Event): void {
    user.m = 0.15
  }
}
