/*
 * Lets the player rearrange the touch buttons on a layer with apply, reset and cancel. The sprites
 * in screenButtons carry the arrangement being tried out, while ConfigManager keeps the stored
 * one: syncConfig copies from there to the sprites, applyChange the other way. The owner calls
 * open to start and sets the two callbacks, since the layer neither stores nor closes by itself
 * when apply or cancel is pressed.
 */
import { textOf, textPicture } from '../../core/view/textPicture.ts'
import { SoundManager } from '../../engine/devices/audio/SoundManager.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { anyOverlap } from '../../engine/model/input/settings.ts'
import { view } from '../../engine/model/ports.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { textInk } from '../../engine/view/windows/Window_Base.ts'
import { ConfigManager } from '../../persist/settings/ConfigManager.ts'
import { Sprite_CancelButton } from '../frontend/Sprite_CancelButton.ts'
import { Sprite_ScreenButtonForConfig } from './Sprite_ScreenButtonForConfig.ts'
import { Sprite_SimpleButton } from './Sprite_SimpleScreenButton.ts'

const textStyle = { fontSize: 24, textColor: textInk } as const
const pictures = ['screen_button_config_selected', 'screen_button_config_unselected'] as const
const tipsBottom = 232
const okPlace = { fromRight: 314, y: 46 } as const
const buttonPadding = 16
const cancelPlace = { x: 156, y: 58 } as const

/** All buttons of the touch screen where they will lie in play, to be arranged anew by touch alone. Covers the whole screen. */
export class Sprite_ScreenButtonConfig extends Sprite {
  /**
   * Called on apply, which does nothing else but play a sound: whoever sets this has to call
   * applyChange for the arrangement to be stored.
   */
  pressOk: () => void = () => {}
  pressCancel: () => void = () => {}
  private readonly _tipsSprite: Sprite
  private readonly tipsText: DrawnSprite
  private readonly _okButton: Sprite_SimpleButton
  private readonly _resetButton: Sprite_SimpleButton
  private readonly _cancelSprite: Sprite_CancelButton
  private readonly screenButtons: Sprite_ScreenButtonForConfig[]
  /**
   * Set by open and taken back by the next update in which the layer is visible; that update
   * handles no touch.
   */
  private ignoresInput = false

  constructor() {
    super()
    const back = this.addChild(new Sprite(ImageManager.loadUI('screen_button_config_back')))
    back.anchor.set(0.5)
    back.position.set(view.width / 2, view.height / 2)
    this._tipsSprite = this.addChild(new Sprite(ImageManager.loadUI('screen_button_config_tips_back')))
    this._tipsSprite.anchor.set(0.5, 1)
    this._tipsSprite.position.set(view.width / 2, tipsBottom)
    this.tipsText = this._tipsSprite.addChild(new DrawnSprite())
    // Hangs from the same point as the box and is drawn at the box's size, so the two cover each
    // other.
    this.tipsText.anchor.set(0.5, 1)
    this._okButton = this.addButton('STATIC_TEXT_APPLY', okPlace.y)
    // Follows the height of the apply button: if that is 60, reset lies at 46 + 60 + 16 = 122.
    const resetY = okPlace.y + this._okButton.allHeight() + buttonPadding
    this._resetButton = this.addButton('STATIC_TEXT_RESET', resetY)
    this._cancelSprite = this.addChild(new Sprite_CancelButton())
    this._cancelSprite.position.copyFrom(cancelPlace)
    // The callback reads screenButtons, which isn't set until map is done. This works because a
    // button's constructor only stores the callback and first calls it in a drag.
    this.screenButtons = ConfigManager.screenButtons.map(button =>
      this.addChild(new Sprite_ScreenButtonForConfig(button, () => !this.checkCollision())),
    )
    this.refreshTipsText()
  }

  private addButton(textKey: string, y: number): Sprite_SimpleButton {
    const button = this.addChild(new Sprite_SimpleButton(...pictures, textKey, textStyle))
    button.position.set(view.width - okPlace.fromRight, y)
    return button
  }

  private refreshTipsText(): void {
    const { width, height } = this._tipsSprite
    const text = textOf('STATIC_TEXT_SCREEN_BUTTON_LIMIT_TIPS')
    this.tipsText.redraw(textPicture(text, width, height, textStyle))
  }

  onLanguageChange(): void {
    this.refreshTipsText()
    this._okButton.refreshText()
    this._resetButton.refreshText()
  }

  /**
   * Judges the buttons as the sprites hold them now, so a dragged button must take its new place
   * before it asks, and go back if the answer is true.
   */
  checkCollision(): boolean {
    return anyOverlap(this.screenButtons.map(({ button }) => button))
  }

  /** The touch that opens it isn't for it. */
  open(): void {
    this.visible = true
    this.ignoresInput = true
    this.syncConfig()
  }

  /** Shows the buttons as they are by now. */
  syncConfig(): void {
    // Matched by name, so the order of the two lists doesn't matter. A sprite without a match
    // stays as it is.
    for (const sprite of this.screenButtons) {
      const button = ConfigManager.screenButtons.find(({ name }) => name === sprite.button.name)
      if (button) sprite.show(button)
    }
  }

  applyChange(): void {
    ConfigManager.arrangeScreenButtons(this.screenButtons.map(({ button }) => button))
  }

  override update(): void {
    super.update()
    if (!this.visible) return
    if (this.ignoresInput) {
      this.ignoresInput = false
      return
    }
    this.updateCancelButton()
    this.updateButtons()
    for (const button of this.screenButtons) button.updateDrag()
  }

  updateCancelButton(): void {
    if (!this._cancelSprite.updateTouch()) return
    SoundManager.playCancel()
    this.pressCancel()
  }

  updateButtons(): void {
    // A move only changes which button looks selected; a click also sets it off. A touch beside
    // both leaves the selection alone.
    if (!TouchInput.isClicked() && !TouchInput.isMoved()) return
    const buttons = [this._okButton, this._resetButton]
    const touched = buttons.find(button => button.isBeingTouched())
    if (!touched) return
    for (const button of buttons) button.select(button === touched)
    if (!TouchInput.isClicked()) return
    SoundManager.playOk()
    if (touched === this._okButton) this.pressOk()
    else {
      // Reset changes the settings at once, without apply. The sprites must follow, or the next
      // applyChange would write their old places back.
      ConfigManager.resetScreenButtons()
      this.syncConfig()
    }
  }
}
