import { textOf } from '../../../core/view/textPicture.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'

/** Longer texts of a column are squeezed. */
export const mostWidth = 320
const columns = { name: 94, price: 310, owned: 400 }
const textY = 8
const textSize = 24

/** Tells what the columns of the list below it hold. */
export class Sprite_ShopInfoBar extends Sprite {
  private readonly titles = this.addChild(new DrawnSprite())

  constructor() {
    super(ImageManager.loadUI('shop_info_bar_back'))
    this.createAllText()
  }

  createAllText(): void {
    const bitmap = new Bitmap(this.width, this.height)
    Object.assign(bitmap, { fontSize: textSize, textColor: textInk, outlineWidth: 0 })
    const y = (this.height - textSize) / 2 + textY
    const write = (key: string, x: number) => bitmap.drawText(textOf(key), x, y, mostWidth, textSize)
    write('STATIC_TEXT_SHOP_ITEM_NAME', columns.name)
    write('STATIC_TEXT_SHOP_ITEM_PRICE', columns.price)
    write('STATIC_TEXT_SHOP_ITEM_HAS_NUM', columns.owned)
    this.titles.redraw(bitmap)
  }

  onLanguageChange(): void {
    this.createAllText()
  }
}
