import { textOf } from '../../../core/view/textPicture.ts'
import { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'

export interface ShopInfoBarOptions {
  backName: string
  nameX: number
  priceX: number
  hasNumX: number
  textSize: number
  textColor: string
  textOffsetY: number
}

const mostWidth = 320

/** Tells what the columns of the list below it hold. */
export class Sprite_ShopInfoBar extends Sprite {
  private readonly options: ShopInfoBarOptions
  private readonly titles = this.addChild(new DrawnSprite())

  constructor(options: ShopInfoBarOptions) {
    super(ImageManager.loadUI(options.backName))
    this.options = options
    this.createAllText()
  }

  createAllText(): void {
    const { nameX, priceX, hasNumX, textSize, textColor, textOffsetY } = this.options
    const bitmap = new Bitmap(this.width, this.height)
    Object.assign(bitmap, { fontSize: textSize, textColor, outlineWidth: 0 })
    const y = (this.height - textSize) / 2 + textOffsetY
    const write = (key: string, x: number) => bitmap.drawText(textOf(key), x, y, mostWidth, textSize)
    write('STATIC_TEXT_SHOP_ITEM_NAME', nameX)
    write('STATIC_TEXT_SHOP_ITEM_PRICE', priceX)
    write('STATIC_TEXT_SHOP_ITEM_HAS_NUM', hasNumX)
    this.titles.redraw(bitmap)
  }

  onLanguageChange(): void {
    this.createAllText()
  }
}
