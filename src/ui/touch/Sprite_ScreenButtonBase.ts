import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

const unpressedAlpha = 0.5

/** A round button on the touch screen. It only shows what the fingers do: the game asks them itself. */
export class Sprite_ScreenButtonBase extends Sprite {
  declare _buttonName: string
  /** All pictures, at the size that the layout gives them. */
  declare _baseSprite: Sprite
  declare _pressedSprite: Sprite
  declare _unpressedSprite: Sprite
  declare _iconSprite: Sprite

  constructor(buttonName: string) {
    super()
    this._buttonName = buttonName
    this.createAllItems()
    const button = TouchInput.settings.screenButtons.find(({ name }) => name === buttonName)
    this._baseSprite.scale.set(button?.scale || 1)
    this.updatePressed()
  }

  createAllItems(): void {
    this._baseSprite = this.addChild(new Sprite())
    this._unpressedSprite = this.addPicture(this.unpressedName())
    this._unpressedSprite.alpha = unpressedAlpha
    this._pressedSprite = this.addPicture(this.pressedName())
    this._iconSprite = this.addPicture(this._buttonName)
  }

  /** Of the folder "img/ui/", in the middle. */
  addPicture(name: string): Sprite {
    const sprite = this._baseSprite.addChild(new Sprite(ImageManager.loadUI(name)))
    sprite.anchor.set(0.5)
    return sprite
  }

  pressedName(): string {
    return 'screen_button_pressed'
  }

  unpressedName(): string {
    return 'screen_button_unpressed'
  }

  override update(): void {
    super.update()
    this.updatePressed()
  }

  updatePressed(): void {
    this.doPress(TouchInput.isScreenButtonPressed(this._buttonName))
  }

  doPress(isPressed: boolean): void {
    this._pressedSprite.visible = isPressed
    this._unpressedSprite.visible = !isPressed
  }
}
