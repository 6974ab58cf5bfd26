import type { Game_Event } from '../../model/Game_Event.ts'
import { Boss } from './Boss.ts'
import { stayAway, vanish } from './blink.ts'

/** Vanishes from time to time, and comes back somewhere else. */
export abstract class BlinkingBoss extends Boss {
  isBlinking = false
  /** Steps since she vanished. */
  blinkTime = 0

  /** For how many steps she is away, and the effect that takes her. */
  abstract get blinking(): { readonly steps: number; readonly effect: number }

  /** Where she appears, and what she does there. */
  abstract comeBack(user: Game_Event): void

  startBlink(user: Game_Event): void {
    vanish(user, this.blinking.effect)
    this.isBlinking = true
    this.blinkTime = 0
  }

  /** Each step while she is away. */
  updateBlink(user: Game_Event): void {
    stayAway(user)
    if (this.blinkTime < this.blinking.steps) {
      this.blinkTime += user.deltaTime()
      return
    }
    this.isBlinking = false
    this.comeBack(user)
  }
}
