import { TextManager } from '../../engine/model/data/TextManager.ts'
import { Bitmap } from '../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'
import { TilingSprite } from '../../engine/view/base/TilingSprite.ts'

const fontSize = 20

/** A button between two caps, as wide as its middle is made. */
export class Sprite_WindowButton extends Sprite {
  private readonly middleWidth: number
  private readonly textKey: string
  private readonly left = new Sprite()
  private readonly right = new Sprite()
  private readonly middle = new TilingSprite()
  private readonly sign = new Sprite(ImageManager.loadUI('button_cursor'))
  private readonly caption = new DrawnSprite()
  private isSelected = true

  constructor(middleWidth: number, textKey: string) {
    super()
    this.middleWidth = middleWidth
    this.textKey = textKey
    this.sign.anchor.set(0.5)
    this.addChild(this.left, this.right, this.middle, this.sign, this.caption)
    this.updateAllParts()
    this.createButtonText()
  }

  select(): void {
    this.isSelected = true
    this.updateAllParts()
  }

  unselect(): void {
    this.isSelected = false
    this.updateAllParts()
  }

  selected(): boolean {
    return this.isSelected
  }

  allWidth(): number {
    return this.left.width + this.middleWidth + this.right.width
  }

  allHeight(): number {
    return this.left.height
  }

  override isBeingTouched(): boolean {
    return this.left.isBeingTouched() || this.right.isBeingTouched() || this.middle.isBeingTouched()
  }

  updateAllParts(): void {
    const look = this.isSelected ? '_selected' : ''
    this.left.bitmap = ImageManager.loadUI(`button_left${look}`)
    this.right.bitmap = ImageManager.loadUI(`button_right${look}`)
    const middle = ImageManager.loadUI(`button_inner${look}`)
    this.middle.bitmap = middle
    this.middle.width = this.middleWidth
    this.middle.height = middle.height
    this.middle.x = this.left.width
    this.right.x = this.left.width + this.middleWidth
    this.sign.visible = this.isSelected
    this.sign.position.set(this.left.width + this.middleWidth / 2, this.left.height / 2 - 3)
  }

  createButtonText(): void {
    const bitmap = new Bitmap(this.allWidth(), this.allHeight())
    Object.assign(bitmap, { fontSize, outlineWidth: 0, textColor: '#551717' })
    const top = (bitmap.height - fontSize) / 2
    bitmap.drawText(TextManager.get(this.textKey) ?? '', 0, top, bitmap.width, fontSize, 'center')
    this.caption.redraw(bitmap)
  }

  onLanguageChange(): void {
    this.createButtonText()
  }
}
