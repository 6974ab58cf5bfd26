import { Input } from '../engine/devices/input/Input.ts'
import { TouchInput } from '../engine/devices/input/TouchInput.ts'

/** How the player skips what plays by itself: with the menu's key, or with a long press that began meanwhile. */
export class SkipWish {
  private steps = 0

  /**
   * To be asked in each step. A thumb that still rests on the stick since before, or on the button that has started all
   * this, asks for nothing.
   */
  isThere(): boolean {
    this.steps++
    return Input.isTriggered('menu') || TouchInput.isLongPressed(this.steps)
  }
}
