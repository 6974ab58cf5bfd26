import type { Game_Event } from '../../model/Game_Event.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

const stepsBetweenSounds = 20

/** On while anything rests on it. Others read `on`. */
export class PressureSwitch extends ShownBehavior {
  on = false
  seCd = 0

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    if (this.seCd > 0) this.seCd -= user.deltaTime()
    const isPressed = user.hitPreview(0, -1) !== null
    if (isPressed && !this.on && this.seCd <= 0) {
      user.playPlayerRoundSe('switch_on')
      this.seCd = stepsBetweenSounds
    }
    this.on = isPressed
    user._vx = user._vy = 0
    user.lockSkillInvincible()
    user.suspendGravity()
  }

  override detectState(user: Game_Event): void {
    user.setPstate(this.on ? 1 : 0)
  }
}
