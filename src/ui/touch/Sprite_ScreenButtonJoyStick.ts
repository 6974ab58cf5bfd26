import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Finger } from '../../engine/model/input/ScreenTouch.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite_ScreenButtonBase } from './Sprite_ScreenButtonBase.ts'

/** The stick under the left thumb. It shows only while a finger holds it. */
export class Sprite_ScreenButtonJoyStick extends Sprite_ScreenButtonBase {
  override pressedName(): string {
    return 'joystick_pressed'
  }

  override unpressedName(): string {
    return 'joystick_unpressed'
  }

  override updatePressed(): void {
    const finger = TouchInput.getJoystickButtonPressed()
    this.doPress(finger !== null)
    // a tap on a sign over the heroine doesn't steer her
    this.updateCursor($gamePlayer.isInteractSignClicked() ? null : finger)
  }

  updateCursor(finger: Finger | null): void {
    this.alpha = finger ? 1 : 0
    this._iconSprite.position.set(0, 0)
    if (!finger) return
    if (!TouchInput.settings.isFixedJoystick)
      this.position.set(TouchInput._joystickPressX, TouchInput._joystickPressY)
    const [x, y] = [finger.x - this.x, finger.y - this.y]
    const lean = Math.hypot(x, y) / (ImageManager.loadUI(this.unpressedName()).width / 2)
    // near the middle the knob moves less than the finger, and it stays on the rim
    const share = lean > 1 ? 1 / lean : lean
    this._iconSprite.position.set(x * share, y * share)
  }
}
