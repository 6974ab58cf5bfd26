import { textOf, textPicture } from '../../../../core/view/textPicture.ts'
import { DrawnSprite } from '../../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../../engine/view/windows/Window_Base.ts'
import { buffTypeNum } from '../../../hud/buffs/buffIcons.ts'
import { Sprite_MenuBookGrid } from './Sprite_MenuBookGrid.ts'
import type { BookPageOptions } from './Sprite_MenuBookPanelBase.ts'

const grid = { itemNumPerRow: 2, itemNumPerColumn: 8, itemPadding: 32 }
/** `gap`: from the middle of the icon to its words. */
const icon = { frame: 48, gap: 72 }
const text = { width: 270, height: 26 }
const style = { fontSize: 18, textColor: textInk }

/** What the small pictures beside the bars mean. */
export class Sprite_MenuBookBuff extends Sprite_MenuBookGrid {
  private readonly texts: readonly DrawnSprite[]

  constructor(options: BookPageOptions) {
    super(options, buffTypeNum, grid)
    const atlas = ImageManager.loadUI('buff_icons')
    const cell = atlas.width / buffTypeNum
    this.texts = Array.from({ length: buffTypeNum }, (_, i) => {
      const left = this.itemX(i) - (icon.frame + text.width) / 2
      const add = <Kind extends Sprite>(sprite: Kind, x: number): Kind => {
        sprite.position.set(Math.round(x), Math.round(this.itemY(i)))
        return this._baseSprite.addChild(sprite)
      }
      const picture = add(new Sprite(atlas), left + icon.frame / 2)
      picture.anchor.set(0.5)
      picture.showPart(i * cell, 0, cell, atlas.height)
      const desc = add(new DrawnSprite(), left + icon.frame / 2 + icon.gap)
      desc.anchor.set(0, 0.5)
      return desc
    })
    this.refreshText()
  }

  refreshText(): void {
    for (const [i, desc] of this.texts.entries())
      desc.redraw(textPicture(textOf(`STATIC_TEXT_BUFF_DESC${i}`), text.width, text.height, style, 'left'))
  }

  override onLanguageChange(): void {
    this.refreshText()
  }
}
