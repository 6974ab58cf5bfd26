import { type TextStyle, textOf, textPicture } from '../../../core/view/textPicture.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { Utils } from '../../../engine/devices/Utils.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { ConfigManager } from '../../../persist/settings/ConfigManager.ts'

const action = 'cfish2'
const keyX = -90
/** Its face is a little higher than its middle. */
const faceY = -5
/** Beside the key, to the middle of the words. */
const gap = 60
const words = { width: 165, height: 30 }
const style: TextStyle = { fontSize: 24, textColor: textInk }

/** Tells which key loads the save that the game made last. A tap on it does the same. */
export class Sprite_QuickLoadTips extends Sprite {
  triggerAutoLoad: () => void = () => {}
  private readonly back = this.addChild(new Sprite(ImageManager.loadUI('quick_load_background')))
  /** Fingers need none: they press the hint itself. */
  private readonly button = this.addChild(new Sprite(ImageManager.loadUI('quick_load_button')))
  private readonly keyName = this.button.addChild(new DrawnSprite())
  private readonly text = this.addChild(new DrawnSprite())

  constructor() {
    super()
    this.back.anchor.set(0.5)
    this.text.anchor.set(0.5)
    this.button.anchor.set(0.5)
    this.button.x = keyX
    this.keyName.anchor.set(0.5)
    this.keyName.y = faceY
    this.button.visible = !Utils.isMobileDeviceTouchMode()
    if (this.button.visible) this.text.x = keyX + this.button.width + gap
    this.onKeyConfigChange()
    this.refreshText()
  }

  refreshText(): void {
    const name = Utils.isMobileDeviceTouchMode() ? 'MENU_QUICK_LOAD_TOUCH' : 'MENU_QUICK_LOAD'
    this.text.redraw(textPicture(textOf(`STATIC_TEXT_${name}`), words.width, words.height, style))
  }

  onKeyConfigChange(): void {
    const { width, height } = this.button
    this.keyName.redraw(textPicture(ConfigManager.getInputName(action), width, height, style))
  }

  updateTouchInput(): void {
    if (TouchInput.isClicked() && this.back.isBeingTouched()) this.triggerAutoLoad()
  }
}
