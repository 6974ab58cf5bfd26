import { textOf } from '../../../core/view/textPicture.ts'
import { type AlertOptions, Window_Alert } from '../../../core/view/Window_Alert.ts'
import { view } from '../../../engine/model/ports.ts'

const title = { fontSize: 28, y: 40 }

/** A longer text with a title over it, in the middle of the screen. */
export abstract class Window_TitledAlert extends Window_Alert {
  constructor(width: number, height: number, textKey: string, options: AlertOptions = {}) {
    super({ x: (view.width - width) / 2, y: (view.height - height) / 2, width, height }, textKey, options)
  }

  abstract titleKey(): string
  /** How far the text stands below that of a window without a title. */
  abstract titleHeight(): number

  override resetFontSettings(): void {
    super.resetFontSettings()
    this.contents.fontSize = 18
  }

  override contentLineWidth(): number {
    return Math.round(this.innerWidth * 0.88)
  }

  protected textLeft(): number {
    return (this.innerWidth - this.contentLineWidth()) / 2
  }

  override setText(key: string): void {
    super.setText(key)
    this.createTitle()
  }

  createTitle(): void {
    this.contents.fontSize = title.fontSize
    this.contents.drawText(textOf(this.titleKey()), 0, title.y, this.innerWidth, title.fontSize, 'center')
    this.resetFontSettings()
  }
}
