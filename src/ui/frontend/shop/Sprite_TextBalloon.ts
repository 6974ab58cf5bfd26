import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { shouldWaitForSpaceNewLine } from '../../../engine/view/windows/lineBreaks.ts'

export interface TextBalloonOptions {
  backName: string
  textPadding: number
  linePadding: number
  textSize: number
  textColor: string
}

/** What somebody says, letter by letter. */
export class Sprite_TextBalloon extends Sprite {
  private readonly options: TextBalloonOptions
  private readonly layer: Bitmap
  private _currentText = ''
  private _textDrawIndex = 0
  private _textX = 0
  private _textY = 0

  constructor(options: TextBalloonOptions) {
    super(ImageManager.loadUI(options.backName))
    this.options = options
    const { textPadding, textSize, textColor } = options
    this.layer = new Bitmap(this.width - 2 * textPadding, this.height - 2 * textPadding)
    Object.assign(this.layer, { fontSize: textSize, textColor, outlineWidth: 0 })
    this.addChild(new Sprite(this.layer)).position.set(textPadding, textPadding)
  }

  /** Begins again, whatever was said before. */
  setText(text: string): void {
    this.layer.clear()
    this._currentText = text
    this._textDrawIndex = this._textX = this._textY = 0
  }

  /** Nothing any more once all is said. */
  currentText(): string {
    return this._currentText
  }

  override update(): void {
    super.update()
    if (!this._currentText) return
    if (this._textDrawIndex < this._currentText.length) this.typeCharacter()
    else this._currentText = ''
  }

  private typeCharacter(): void {
    const character = this._currentText.charAt(this._textDrawIndex)
    const width = this.layer.textWidth(character)
    const isFull = this._textX + this.widthTogether() > this.layer.width
    if (character === '\n' || (isFull && !shouldWaitForSpaceNewLine(this._currentText, this._textDrawIndex)))
      this.beginLine()
    this._textDrawIndex++
    if (character === '\n' || (character === ' ' && this._textX === 0)) return
    const { textSize } = this.options
    this.layer.drawText(character, this._textX, this._textY, this.layer.width, textSize)
    this._textX += width
  }

  private beginLine(): void {
    this._textX = 0
    this._textY += this.options.textSize + this.options.linePadding
  }

  /** Of the next character and those that have to stand on the same line: the rest of a word, a full stop. */
  private widthTogether(): number {
    const text = this._currentText
    let end = this._textDrawIndex + 1
    while (end < text.length && text.charAt(end) !== '\n' && shouldWaitForSpaceNewLine(text, end)) end++
    return this.layer.textWidth(text.slice(this._textDrawIndex, end))
  }

  override destroy(): void {
    super.destroy()
    this.layer.destroy()
  }
}
