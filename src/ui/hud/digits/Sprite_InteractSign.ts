import { TextManager } from '../../../engine/model/data/TextManager.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'

/** At the right end. */
const textWidth = 58
const textStyle = { fontSize: 18, textColor: textInk, outlineWidth: 0 }

/** Tells what a key, or a tap on it, would do here. */
export class Sprite_InteractSign extends Sprite {
  private readonly _text: Bitmap
  private _key = ''

  constructor(pictureName: string) {
    super(ImageManager.loadUI(pictureName))
    this.anchor.set(0.5, 1)
    this.visible = false
    this._text = new Bitmap(textWidth, this.height)
    Object.assign(this._text, textStyle)
    const text = this.addChild(new Sprite(this._text))
    text.anchor.set(0.5, 1)
    text.x = (this.width - textWidth) / 2
  }

  /** Nothing to tell: no sign. */
  show(key: string): void {
    this.visible = key !== ''
    if (!key || key === this._key) return
    this._key = key
    this._text.clear()
    this._text.drawText(TextManager.get(key) ?? key, 0, 0, textWidth, this._text.height, 'center')
  }

  override destroy(): void {
    super.destroy()
    this._text.destroy()
  }
}
