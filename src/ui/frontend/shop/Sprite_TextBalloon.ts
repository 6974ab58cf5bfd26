import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import {
  isSpacingNewLineLanguage,
  shouldWaitForSpaceNewLine,
} from '../../../engine/view/windows/lineBreaks.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'

const padding = 14
const textSize = 18
const lineHeight = 24
/** Words that a line finishes may reach so far beyond the text; lines end earlier for them. */
const spare = { layer: 100, line: 60 } as const

/** What somebody says, letter by letter. */
export class Sprite_TextBalloon extends Sprite {
  private readonly layer: Bitmap
  private _currentText = ''
  private _textDrawIndex = 0
  private _textX = 0
  private _textY = 0

  constructor() {
    super(ImageManager.loadUI('shop_balloon'))
    this.layer = new Bitmap(this.width - 2 * padding + spare.layer, this.height - 2 * padding)
    Object.assign(this.layer, { fontSize: textSize, textColor: textInk, outlineWidth: 0 })
    this.addChild(new Sprite(this.layer)).position.set(padding, padding)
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

  private lineWidth(): number {
    const width = this.layer.width - spare.layer
    return isSpacingNewLineLanguage() ? width - spare.line : width
  }

  private typeCharacter(): void {
    const { layer, _currentText: text } = this
    const index = this._textDrawIndex++
    const character = text.charAt(index)
    const width = layer.textWidth(character)
    if (this._textX + width > this.lineWidth() && !shouldWaitForSpaceNewLine(text, index)) this.beginLine()
    if (this._textX === 0 && character === ' ') return
    layer.drawText(character, this._textX, this._textY, layer.width, textSize)
    this._textX += width
  }

  private beginLine(): void {
    this._textX = 0
    this._textY += lineHeight
  }

  override destroy(): void {
    super.destroy()
    this.layer.destroy()
  }
}
