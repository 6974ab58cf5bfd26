import { priceOf, type ShopItem } from '../../../combatdata/actor/Shop.ts'
import { textOf } from '../../../core/view/textPicture.ts'
import { $gamePlayer } from '../../../engine/model/game.ts'
import type { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import type { Colour, Sprite } from '../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { Sprite_ItemIcon } from '../../notices/Sprite_ItemIcon.ts'
import { type SelectOptions, Sprite_SelectBase } from '../lists/Sprite_SelectBase.ts'
import { mostWidth } from './Sprite_ShopInfoBar.ts'

const look: SelectOptions = {
  pageNum: 7,
  itemName: 'shop_select_item',
  itemMargin: 19,
  cursorName: 'shop_select_cursor',
  moveSignName: 'shop_move_sign',
  moveSignMargin: -2,
  textSize: 21,
  textColor: textInk,
  noTaskTipsTextColor: textInk,
  textStartX: 0,
  isAlwaysSeen: true,
}
const columns = { icon: 30, name: 74, price: 300, owned: 440 }
const priceWidth = 70
const slide = 20

/** All that the shop has, and how many of each are in the heroine's bag. */
export class Sprite_ShopSelect extends Sprite_SelectBase<ShopItem> {
  /** Called when something is chosen that is sold out. */
  pressDisable: () => void = () => {}

  /** `left`: from the edge of the screen, where its rows come from. */
  constructor(left: number) {
    super($gamePlayer.actor().shopData(), { ...look, overhang: { left, bottom: 2 * look.itemMargin } })
    for (const { dataId, text } of this.rows) {
      const icon = text.addChild(new Sprite_ItemIcon(dataId.type, dataId.idx))
      icon.anchor.set(0.5)
      icon.position.set(columns.icon, text.height / 2)
    }
    this.refreshAllItems()
  }

  override refreshItemText(item: ShopItem, bitmap: Bitmap): void {
    const { height } = bitmap
    bitmap.drawText(textOf(item.name), columns.name, 0, mostWidth, height)
    bitmap.drawText(priceOf(item), columns.price, 0, priceWidth, height, 'center')
    const owned = $gamePlayer.actor().ownedNum(item)
    if (owned !== undefined) bitmap.drawText(owned, columns.owned, 0, mostWidth, height)
  }

  override isItemEnabled({ itemNum }: ShopItem): boolean {
    return itemNum > 0
  }

  /** The text of what is sold out keeps its colour. */
  override disabledTextBlendColor(): Colour {
    return [0, 0, 0, 0]
  }

  override pressDisabledItem(): void {
    this.pressDisable()
  }

  override shouldUseTouchConfirm(): boolean {
    return true
  }

  override shouldMoveCursorAfterDrag(): boolean {
    return false
  }

  /** Row after row from the left. */
  startFadeInEffect(): void {
    this.slideIn(this._cursorSprite, 0)
    for (const [i, { back, shade, text }] of this.rows.entries())
      for (const part of [back, shade, text]) this.slideIn(part, i)
  }

  private slideIn(part: Sprite, delay: number): void {
    const { x } = part
    part.x = -part.width
    const move = { property: 'x', to: x, duration: slide, easingType: 'easeOutQuart', delay } as const
    this._animation.add(part, { data: [move] })
  }
}
