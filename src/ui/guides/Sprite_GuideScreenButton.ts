import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { Sprite_GuideButtonBase } from './Sprite_GuideButtonBase.ts'

const size = 0.5

/** A round button of the touch screen. */
export class Sprite_GuideScreenButton extends Sprite_GuideButtonBase {
  private readonly _buttonName: string
  private readonly _buttonBack: Sprite

  constructor(buttonName: string) {
    super()
    this._buttonName = buttonName
    const container = this.addChild(new Sprite())
    container.scale.set(size)
    this._buttonBack = container.addChild(new Sprite(ImageManager.loadUI('screen_button_pressed')))
    this._buttonBack.anchor.y = 0.5
    const icon = container.addChild(new Sprite(ImageManager.loadUI(buttonName)))
    icon.anchor.set(0.5)
    icon.x = this._buttonBack.width / 2
  }

  override allWidth(): number {
    return this._buttonBack.width * size
  }

  override allHeight(): number {
    return this._buttonBack.height * size
  }

  override checkButtonPressed(): boolean {
    return TouchInput.isScreenButtonTriggered(this._buttonName)
  }
}
