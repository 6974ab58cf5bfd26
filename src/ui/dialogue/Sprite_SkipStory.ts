import { Input } from '../../engine/devices/input/Input.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { Utils } from '../../engine/devices/Utils.ts'
import { $gameMessage } from '../../engine/model/game.ts'
import { AnimationController } from '../../engine/model/tween/AnimationController.ts'
import { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { ConfigManager } from '../../persist/settings/ConfigManager.ts'

export interface SkipStoryOptions {
  buttonName: string
  buttonDownName: string
  buttonOffset: { x: number; y: number }
  /** Of the label, from the button's middle. */
  buttonTextOffsetY: number
  textColor: string
  textSize: number
  signName: string
  signOffset: { x: number; y: number }
  /** How far it goes up to hide. */
  hideHeight: number
}

export const skipStoryOptions: SkipStoryOptions = {
  buttonName: 'skip_story_button',
  buttonDownName: 'skip_story_button_down',
  buttonOffset: { x: 14, y: 8 },
  buttonTextOffsetY: -4,
  textColor: textInk,
  textSize: 18,
  signName: 'skip_story_sign',
  signOffset: { x: 100, y: 16 },
  hideHeight: 53,
}

const pressedLower = 4

/**
 * Comes down from the upper edge while the story that is told may be skipped. It names the key for it; fingers press the
 * button itself.
 */
export class Sprite_SkipStory extends Sprite {
  private readonly options: SkipStoryOptions
  private readonly _animation = new AnimationController()
  private readonly _button: Sprite
  private readonly _textSprite: Sprite
  private readonly _buttonNameBitmap: Bitmap
  private readonly _skipSign: Sprite
  /** The key and the way of touching that the label was drawn for. */
  private _inputMode = ''
  private _show = false

  constructor(options: SkipStoryOptions) {
    super()
    this.options = options
    this.y = -options.hideHeight
    this._button = this.addChild(new Sprite(ImageManager.loadUI(options.buttonName)))
    this._button.position.copyFrom(options.buttonOffset)
    const { width, height } = this._button
    this._buttonNameBitmap = new Bitmap(width, height)
    this._textSprite = this._button.addChild(new Sprite())
    this._textSprite.anchor.set(0.5)
    this._textSprite.x = width / 2
    this._skipSign = this.addChild(new Sprite(ImageManager.loadUI(options.signName)))
    this._skipSign.position.copyFrom(options.signOffset)
    this.showPressed(false)
  }

  override update(): void {
    super.update()
    this.updateVisible()
    this.updateButtonName()
    this._animation.update()
  }

  updateVisible(): void {
    const canUse = $gameMessage.canUseSkipMode()
    if (canUse) this.updateTouchInput()
    if (canUse === this._show) return
    this._show = canUse
    this._animation.clear(this)
    const to = canUse ? 0 : -this.options.hideHeight
    this._animation.add(this, {
      data: [{ property: 'y', to, duration: canUse ? 12 : 18, easingType: 'easeOutQuart' }],
    })
  }

  updateTouchInput(): void {
    const isTouched = this._button.isBeingTouched()
    this.showPressed(isTouched && TouchInput.isPressed())
    if (isTouched && TouchInput.isReleased()) $gameMessage.updateSkipMode(true)
  }

  private showPressed(isPressed: boolean): void {
    const { buttonName, buttonDownName, buttonTextOffsetY } = this.options
    this._button.bitmap = ImageManager.loadUI(isPressed ? buttonDownName : buttonName)
    this._textSprite.y = this._button.height / 2 + buttonTextOffsetY + (isPressed ? pressedLower : 0)
  }

  updateButtonName(): void {
    const isTouchMode = Utils.isMobileDeviceTouchMode()
    const mode = isTouchMode ? 'touch' : Input.getMode()
    if (mode === this._inputMode) return
    this._inputMode = mode
    this._skipSign.visible = !isTouchMode
    this._textSprite.bitmap = isTouchMode
      ? ImageManager.loadUI(this.options.signName)
      : this._buttonNameBitmap
    if (!isTouchMode) this.drawKeyName()
  }

  private drawKeyName(): void {
    const bitmap = this._buttonNameBitmap
    const { textColor, textSize } = this.options
    bitmap.clear()
    Object.assign(bitmap, { fontSize: textSize, textColor, outlineWidth: 0 })
    bitmap.drawText(ConfigManager.getInputName('menu'), 0, 0, bitmap.width, bitmap.height, 'center')
  }

  override destroy(): void {
    super.destroy()
    this._buttonNameBitmap.destroy()
  }
}
