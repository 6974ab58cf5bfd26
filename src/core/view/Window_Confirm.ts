import { SoundManager } from '../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../engine/devices/input/Input.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import type { Rect } from '../../engine/view/windows/Window.ts'
import { Sprite_WindowButton } from './Sprite_WindowButton.ts'
import { type AlertOptions, buttonWidth, Window_Alert } from './Window_Alert.ts'

export interface ConfirmOptions extends AlertOptions {
  defaultSelected: 'yes' | 'no'
  /** The cancel key answers no. */
  canEscape: boolean
}

/** Yes or no. */
export class Window_Confirm extends Window_Alert {
  declare _defaultSelected: 'yes' | 'no'
  declare _canEscape: boolean
  declare _yesButton: Sprite_WindowButton
  declare _noButton: Sprite_WindowButton

  constructor(rect: Rect, textKey: string, options: ConfirmOptions) {
    super(rect, textKey, options)
  }

  override initialize(rect: Rect, textKey = '', options: Partial<ConfirmOptions> = {}): void {
    this._defaultSelected = options.defaultSelected ?? 'no'
    this._canEscape = options.canEscape ?? true
    super.initialize(rect, textKey, { ...options, hasButton: true })
  }

  buttonTextYesKey(): string {
    return 'STATIC_TEXT_YES'
  }

  buttonTextNoKey(): string {
    return 'STATIC_TEXT_NO'
  }

  override createButton(): void {
    const yes = new Sprite_WindowButton(buttonWidth, this.buttonTextYesKey())
    const no = new Sprite_WindowButton(buttonWidth, this.buttonTextNoKey())
    const gap = (this.innerWidth - yes.allWidth() - no.allWidth()) / 3
    yes.position.set(Math.round(gap), this.buttonY(yes))
    no.position.set(Math.round(gap * 2 + yes.allWidth()), this.buttonY(yes))
    this._yesButton = this._contentsSprite.addChild(yes)
    this._noButton = this._contentsSprite.addChild(no)
    this._buttonSprite = yes
    this.resetDefaultSelect()
  }

  override onLanguageChange(): void {
    this._noButton.onLanguageChange()
    super.onLanguageChange()
  }

  yes(): void {
    this._yesButton.select()
    this._noButton.unselect()
  }

  no(): void {
    this._yesButton.unselect()
    this._noButton.select()
  }

  resetDefaultSelect(): void {
    if (this._defaultSelected === 'yes') this.yes()
    else this.no()
  }

  override updateInput(): boolean {
    if (this._noButton.selected() && Input.isUITriggered('left')) {
      SoundManager.playCursor()
      this.yes()
    } else if (this._yesButton.selected() && Input.isUITriggered('right')) {
      SoundManager.playCursor()
      this.no()
    }
    if (this._canEscape && this.pressCancel && Input.isUITriggered('cancel')) return this.answerCancel()
    const callback = this._yesButton.selected() ? this.pressOk : this.pressCancel
    if (!callback || !Input.isUITriggered('ok')) return false
    SoundManager.playOk()
    return this.finish(callback)
  }

  override updateTouchInput(): void {
    const touched = [this._yesButton, this._noButton].find(button => button.isBeingTouched())
    if (!touched) return
    if (TouchInput.isClicked()) {
      SoundManager.playOk()
      this.finish(touched === this._yesButton ? this.pressOk : this.pressCancel)
    } else if (TouchInput.isPressed()) {
      if (touched === this._yesButton) this.yes()
      else this.no()
    }
  }
}
