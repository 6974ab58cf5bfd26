import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

/** The way back for fingers and mouse. */
export class Sprite_CancelButton extends Sprite {
  constructor() {
    super(ImageManager.loadUI('cancel'))
    this.anchor.set(0.5)
  }

  /** Asked in each step: shows whether it is held, and answers whether it was pressed. */
  updateTouch(isUsable = true): boolean {
    const isTouched = isUsable && this.isBeingTouched()
    this.bitmap = ImageManager.loadUI(isTouched && TouchInput.isPressed() ? 'cancel_press' : 'cancel')
    return isTouched && TouchInput.isClicked()
  }
}
