import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import type { Rect } from '../../../engine/view/windows/Window.ts'

/** A page of the pause menu, right of its commands. Commands slide it in and out by its x. */
export class Sprite_MenuBase extends Sprite {
  readonly rect: Rect
  /** Gives the keys back to the commands. */
  pressCancel: (() => void) | null = null
  /** Takes the keys away from them, when a touch has brought them here. */
  commandDeactive: () => void = () => {}
  protected readonly content = this.addChild(new Sprite())
  protected readonly _animation = new AnimationController()
  _active = false
  private _touchActive = false

  constructor(rect: Rect) {
    super()
    this.rect = rect
    this.visible = false
  }

  /** Whether there is anything on it for keys to do. */
  selectable(): boolean {
    return false
  }

  active(): void {
    this._active = true
  }

  deactive(): void {
    this._active = false
  }

  touchActive(): void {
    this._touchActive = true
  }

  touchDeactive(): void {
    this._touchActive = false
  }

  centerX(): number {
    return this.rect.x + this.rect.width / 2
  }

  centerY(): number {
    return this.rect.y + this.rect.height / 2
  }

  onLanguageChange(): void {}

  override update(): void {
    super.update()
    if (this._active) this.updateInput()
    if (this._touchActive) this.updateTouchInput()
    this._animation.update()
  }

  updateInput(): void {
    if (!this.pressCancel || !Input.isUITriggered('cancel')) return
    SoundManager.playCancel()
    this.deactive()
    this.pressCancel()
  }

  updateTouchInput(): void {}
}
