import { textOf } from '../../../core/view/textPicture.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { deviceInHand } from '../../guides/guideButtons.ts'
import { Sprite_GuideRow } from '../../guides/Sprite_GuideRow.ts'

const key = 'cfish2'
const row = { textSize: 24, scale: 1, height: 48 }
const padding = 20

/** Tells which key loads the save that the game made last. A tap on it does the same. */
export class Sprite_QuickLoadTips extends Sprite {
  triggerAutoLoad: () => void = () => {}
  private readonly back = this.addChild(new Sprite(ImageManager.loadUI('quick_load_background')))
  private words: Sprite_GuideRow | null = null
  private device = ''

  constructor() {
    super()
    this.back.anchor.set(0.5)
    this.refreshText()
  }

  /** Fingers need no key: they press the hint itself. */
  refreshText(): void {
    this.device = deviceInHand()
    const text =
      this.device === 'touch'
        ? textOf('STATIC_TEXT_MENU_QUICK_LOAD_TOUCH')
        : `#${key}# ${textOf('STATIC_TEXT_MENU_QUICK_LOAD')}`
    this.words?.destroy()
    const words = new Sprite_GuideRow(text, row)
    this.words = this.addChild(words)
    words.scale.set(Math.min(1, (this.back.width - 2 * padding) / words.rowWidth))
    words.x = -Math.round((words.rowWidth * words.scale.x) / 2)
  }

  override update(): void {
    super.update()
    if (this.device !== deviceInHand()) this.refreshText()
  }

  updateTouchInput(): void {
    if (TouchInput.isClicked() && this.back.isBeingTouched()) this.triggerAutoLoad()
  }
}
