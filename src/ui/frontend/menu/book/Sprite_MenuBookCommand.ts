import { textOf, textPicture } from '../../../../core/view/textPicture.ts'
import { DrawnSprite } from '../../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'

export interface BookCommandOptions {
  selectName: string
  unselectName: string
  /** Text key. */
  desc: string
  shiftY: number
  selectShiftY: number
  textSize: number
  textColor: string
}

/** A tab of the book. */
export class Sprite_MenuBookCommand extends Sprite {
  private readonly options: BookCommandOptions
  private readonly selected: Sprite
  private readonly plain: Sprite
  private readonly caption: DrawnSprite

  constructor(options: BookCommandOptions) {
    super()
    this.options = options
    this.selected = this.addChild(new Sprite(ImageManager.loadUI(options.selectName)))
    this.selected.y = options.selectShiftY
    this.plain = this.addChild(new Sprite(ImageManager.loadUI(options.unselectName)))
    this.plain.y = options.shiftY
    this.caption = this.addChild(new DrawnSprite())
    this.refreshText()
    this.unselect()
  }

  select(): void {
    this.show(true)
  }

  unselect(): void {
    this.show(false)
  }

  private show(isSelected: boolean): void {
    this.selected.visible = isSelected
    this.plain.visible = !isSelected
    this.caption.y = isSelected ? this.options.selectShiftY : this.options.shiftY
  }

  refreshText(): void {
    const { desc, textSize, textColor } = this.options
    const { width, height } = this.plain.bitmap!
    this.caption.redraw(textPicture(textOf(desc), width, height, { fontSize: textSize, textColor }))
  }

  onLanguageChange(): void {
    this.refreshText()
  }

  override isBeingTouched(): boolean {
    return this.selected.isBeingTouched() || this.plain.isBeingTouched()
  }
}
