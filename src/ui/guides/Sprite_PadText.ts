import { textPicture, textWidth } from '../../core/view/textPicture.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { type PadPictures, PadPlate } from './PadPlate.ts'

interface PadTextOptions extends PadPictures {
  textSize: number
  textColor: string
  text: string
}

/** A few words on a plate that grows with them. Its middle is its origin. */
export class Sprite_PadText extends Sprite {
  private readonly options: PadTextOptions

  constructor(options: PadTextOptions) {
    super()
    this.options = options
    this.setText(options.text)
  }

  setText(text: string): void {
    for (const child of this.removeChildren()) child.destroy()
    if (!text) return
    const { textSize: fontSize, textColor, innerName } = this.options
    const style = { fontSize, textColor }
    const width = textWidth(text, style)
    this.addChild(new PadPlate(this.options, width))
    const words = this.addChild(new DrawnSprite())
    words.redraw(textPicture(text, width, ImageManager.loadUI(innerName).height, style))
    words.anchor.set(0.5)
  }
}
