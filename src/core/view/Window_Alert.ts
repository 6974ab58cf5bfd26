import { SoundManager } from '../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../engine/devices/input/Input.ts'
import { TouchInput } from '../../engine/devices/input/TouchInput.ts'
import { TextManager } from '../../engine/model/data/TextManager.ts'
import { wrapText } from '../../engine/view/windows/lineBreaks.ts'
import type { Rect } from '../../engine/view/windows/Window.ts'
import { Window_Base } from '../../engine/view/windows/Window_Base.ts'
import { Sprite_WindowButton } from './Sprite_WindowButton.ts'

export interface AlertOptions {
  hasButton?: boolean
  /** Text key. */
  buttonText?: string
}

export const buttonWidth = 141
const lineGap = 7

/** A short text over a screen that waits. Its owner sets the callbacks, opens and activates it. */
export class Window_Alert extends Window_Base {
  declare _ignoreInput: boolean
  declare _hasButton: boolean
  declare _buttonText: string
  declare _textKey: string
  declare _buttonSprite: Sprite_WindowButton | null
  declare pressOk: (() => void) | null
  declare pressCancel: (() => void) | null

  constructor(rect: Rect, textKey: string, options: AlertOptions = {}) {
    super(rect, textKey, options)
  }

  override initialize(rect: Rect, textKey = '', options: AlertOptions = {}): void {
    super.initialize(rect)
    this._ignoreInput = false
    this._hasButton = options.hasButton ?? false
    this._buttonText = options.buttonText ?? 'STATIC_TEXT_OK'
    this._textKey = ''
    this._buttonSprite = null
    this.pressOk = null
    this.pressCancel = null
    if (this._hasButton) this.createButton()
    if (textKey) this.setText(textKey)
  }

  // ---- layout

  /** Moves buttons down and the text up: for windows with a title. */
  contentExpandY(): number {
    return 0
  }

  contentLineWidth(): number {
    return (this.innerWidth * 3) / 4
  }

  createButton(): void {
    const button = new Sprite_WindowButton(buttonWidth, this._buttonText)
    button.position.set(Math.round((this.innerWidth - button.allWidth()) / 2), this.buttonY(button))
    this._buttonSprite = this._contentsSprite.addChild(button)
  }

  protected buttonY(button: Sprite_WindowButton): number {
    const { fontSize } = this.contents
    const y = ((this.height - button.allHeight() - fontSize) / 3) * 2 + fontSize
    return Math.round(y + this.contentExpandY())
  }

  text(): string {
    return TextManager.get(this._textKey) ?? ''
  }

  setText(key: string): void {
    this._textKey = key
    this.contents.clear()
    const lines = wrapText(this.text(), this.contentLineWidth(), text => this.textWidth(text))
    const { fontSize } = this.contents
    const pitch = fontSize + lineGap
    const button = this._buttonSprite
    const room = button
      ? (this.innerHeight - fontSize - button.allHeight()) / 3
      : (this.innerHeight - fontSize) / 2
    const top = room + fontSize / 2 + lineGap / 2 - (pitch * lines.length) / 2 - this.contentExpandY()
    for (const [i, line] of lines.entries()) this.drawTextLine(line, top + i * pitch)
  }

  drawTextLine(text: string, y: number): void {
    // a space that a line has taken over from the one before would push it off the middle
    this.contents.drawText(text.trim(), 0, y, this.innerWidth, this.contents.fontSize, 'center')
  }

  refreshText(): void {
    if (this._textKey) this.setText(this._textKey)
  }

  onLanguageChange(): void {
    this._buttonSprite?.onLanguageChange()
    this.refreshText()
  }

  // ---- answers

  /** The key press that opens the window must not answer it. */
  override open(): void {
    super.open()
    this._ignoreInput = true
  }

  override update(): void {
    super.update()
    if (this.active && !this._ignoreInput && !this.updateInput()) this.updateTouchInput()
    this._ignoreInput = false
  }

  /** Answers whether the window was answered: the first answer counts. */
  updateInput(): boolean {
    if (this.pressCancel && Input.isUITriggered('cancel')) return this.answerCancel()
    if (this.pressOk && Input.isUITriggered('ok')) return this.answerOk()
    return false
  }

  updateTouchInput(): void {
    if (TouchInput.isClicked() && this._buttonSprite?.isBeingTouched()) this.answerOk()
  }

  protected answerOk(): boolean {
    SoundManager.playOk()
    return this.finish(this.pressOk)
  }

  protected answerCancel(): boolean {
    SoundManager.playCancel()
    return this.finish(this.pressCancel)
  }

  protected finish(callback: (() => void) | null): boolean {
    callback?.()
    this.close()
    this.deactivate()
    return true
  }
}
