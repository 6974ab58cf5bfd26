import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { wrapInside } from '../../../engine/view/windows/lineBreaks.ts'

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
  /** The same, with its lines broken. */
  private brokenText = ''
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
    const { layer } = this
    const { textSize, linePadding } = this.options
    const lines = Math.floor((layer.height + linePadding) / (textSize + linePadding))
    layer.clear()
    this._currentText = text
    this.brokenText = wrapInside(text, { width: layer.width, lines }, line => layer.textWidth(line)).join(
      '\n',
    )
    this._textDrawIndex = this._textX = this._textY = 0
  }

  /** Nothing any more once all is said. */
  currentText(): string {
    return this._currentText
  }

  override update(): void {
    super.update()
    if (!this._currentText) return
    if (this._textDrawIndex < this.brokenText.length) this.typeCharacter()
    else this._currentText = ''
  }

  private typeCharacter(): void {
    const character = this.brokenText.charAt(this._textDrawIndex++)
    if (character === '\n') {
      this.beginLine()
      return
    }
    this.layer.drawText(character, this._textX, this._textY, this.layer.width, this.options.textSize)
    this._textX += this.layer.textWidth(character)
  }

  private beginLine(): void {
    this._textX = 0
    this._textY += this.options.textSize + this.options.linePadding
  }

  override destroy(): void {
    super.destroy()
    this.layer.destroy()
  }
}
