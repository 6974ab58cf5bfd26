import { isMakingBlank } from '../engine/model/classes.ts'
import type { Game_Event } from '../model/Game_Event.ts'

/**
 * What an event does by itself: one object for one event, made anew whenever a page is set up. Its fields are saved with
 * the event, so they never hold a character, only ids.
 */
export class Game_EventBehavior {
  constructor(user: Game_Event) {
    if (!isMakingBlank()) this.initialize(user)
  }

  initialize(user: Game_Event): void {
    this.initStatemMembers(user)
  }

  /** The page has been read: size, place and numbers of the event are known. */
  initStatemMembers(_user: Game_Event): void {}

  /** Whether others can stay standing on it: their ways avoid it if not. */
  isFirmGround(): boolean {
    return true
  }

  /** Each step, before anybody moves. */
  doPState(_user: Game_Event, _state: number): void {}

  /** Each step, after everybody has moved: the place to set another state. */
  detectState(_user: Game_Event): void {}

  doPStateChange(_user: Game_Event, _old: number, _state: number): void {}
}
