import { type TextStyle, textOf, textPicture } from '../../core/view/textPicture.ts'
import { DrawnSprite } from '../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../engine/view/base/Sprite.ts'

/** Two pictures, one of which shows. */
export class Sprite_SimpleScreenButton extends Sprite {
  readonly selected: Sprite
  readonly unselected: Sprite

  constructor(selectName: string, unselectName: string) {
    super()
    this.selected = this.addChild(new Sprite(ImageManager.loadUI(selectName)))
    this.unselected = this.addChild(new Sprite(ImageManager.loadUI(unselectName)))
    for (const picture of [this.selected, this.unselected]) picture.anchor.set(0.5)
    this.select(false)
  }

  select(isSelected: boolean): void {
    this.selected.visible = isSelected
    this.unselected.visible = !isSelected
  }

  override isBeingTouched(): boolean {
    return this.isChildrenBeingTouched()
  }

  allHeight(): number {
    return this.selected.height
  }
}

/** With a word on it. */
export class Sprite_SimpleButton extends Sprite_SimpleScreenButton {
  private readonly textKey: string
  private readonly style: TextStyle
  private readonly textSprite = new DrawnSprite()

  constructor(selectName: string, unselectName: string, textKey: string, style: TextStyle) {
    super(selectName, unselectName)
    this.textKey = textKey
    this.style = style
    this.addChild(this.textSprite).anchor.set(0.5)
    this.refreshText()
  }

  refreshText(): void {
    const { width, height } = this.selected
    this.textSprite.redraw(textPicture(textOf(this.textKey), width, height, this.style))
  }
}
