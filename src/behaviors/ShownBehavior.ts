import type { Game_Event } from '../model/Game_Event.ts'
import { Game_EventBehavior } from './Game_EventBehavior.ts'

/** Shows what it is doing: a picture for each state, as far as its template has them. */
export abstract class ShownBehavior extends Game_EventBehavior {
  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChange(old, state)
  }
}
