import { AnimationController } from '../../../engine/model/tween/AnimationController.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'

/** Commands and pages take turns with the keys; touches go to whatever is seen. */
export abstract class Sprite_MenuPart extends Sprite {
  protected readonly _animation = new AnimationController()
  _active = false
  protected _touchActive = false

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

  override update(): void {
    super.update()
    if (this._active) this.updateInput()
    if (this._touchActive) this.updateTouchInput()
    this._animation.update()
  }

  abstract updateInput(): void
  updateTouchInput(): void {}
}
