import { type TextStyle, textOf, textPicture } from '../../../core/view/textPicture.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { Utils } from '../../../engine/devices/Utils.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { Sprite_GuideRow } from '../../guides/Sprite_GuideRow.ts'

const key = '#cfish2#'
const keyX = -90
const keyRow = { textSize: 24, scale: 1, height: 48 }
/** From the key to the middle of the words. */
const gap = 60
const words = { width: 165, height: 30 }
const style: TextStyle = { fontSize: 24, textColor: textInk }

/** Tells which key loads the save that the game made last. A tap on it does the same. */
export class Sprite_QuickLoadTips extends Sprite {
  triggerAutoLoad: () => void = () => {}
  private readonly back = this.addChild(new Sprite(ImageManager.loadUI('quick_load_background')))
  /** Fingers need none: they press the hint itself. */
  private button: Sprite_GuideRow | null = null
  private readonly text = this.addChild(new DrawnSprite())

  constructor() {
    super()
    this.back.anchor.set(0.5)
    this.text.anchor.set(0.5)
    if (!Utils.isMobileDeviceTouchMode()) this.refreshKey()
    this.refreshText()
  }

  private refreshKey(): void {
    this.button?.destroy()
    this.button = this.addChild(new Sprite_GuideRow(key, keyRow))
    this.button.x = Math.round(keyX - this.button.rowWidth / 2)
    this.text.x = keyX + this.button.rowWidth + gap
  }

  refreshText(): void {
    const name = Utils.isMobileDeviceTouchMode() ? 'MENU_QUICK_LOAD_TOUCH' : 'MENU_QUICK_LOAD'
    this.text.redraw(textPicture(textOf(`STATIC_TEXT_${name}`), words.width, words.height, style))
  }

  onKeyConfigChange(): void {
    if (this.button) this.refreshKey()
  }

  updateTouchInput(): void {
    if (TouchInput.isClicked() && this.back.isBeingTouched()) this.triggerAutoLoad()
  }
}
