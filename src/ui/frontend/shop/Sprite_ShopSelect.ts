import { priceOf, type ShopItem } from '../../../combatdata/actor/Shop.ts'
import { textOf } from '../../../core/view/textPicture.ts'
import { $gamePlayer } from '../../../engine/model/game.ts'
import type { Bitmap } from '../../../engine/view/base/Bitmap.ts'
import type { Colour, Sprite } from '../../../engine/view/base/Sprite.ts'
import { Sprite_ItemIcon } from '../../notices/Sprite_ItemIcon.ts'
import { type SelectOptions, Sprite_SelectBase } from '../lists/Sprite_SelectBase.ts'

export interface ShopSelectOptions extends SelectOptions {
  iconX: number
  nameX: number
  priceX: number
  hasNumX: number
}

const priceWidth = 70
const mostWidth = 320
const slide = 20

/** All that the shop has, and how many of each are in the heroine's bag. */
export class Sprite_ShopSelect extends Sprite_SelectBase<ShopItem> {
  /** Called when something is chosen that is sold out. */
  pressDisable: () => void = () => {}
  private readonly columns: Pick<ShopSelectOptions, 'nameX' | 'priceX' | 'hasNumX'>

  constructor(options: ShopSelectOptions) {
    super($gamePlayer.actor().shopData(), { ...options, isAlwaysSeen: true })
    this.columns = options
    for (const { dataId, text } of this.rows) {
      const icon = text.addChild(new Sprite_ItemIcon(dataId.type, dataId.idx))
      icon.anchor.set(0.5)
      icon.position.set(options.iconX, text.height / 2)
    }
    this.refreshAllItems()
  }

  override refreshItemText(item: ShopItem, bitmap: Bitmap): void {
    const { nameX, priceX, hasNumX } = this.columns
    const { height } = bitmap
    bitmap.drawText(textOf(item.name), nameX, 0, mostWidth, height)
    bitmap.drawText(priceOf(item), priceX, 0, priceWidth, height, 'center')
    const owned = $gamePlayer.actor().ownedNum(item)
    if (owned !== undefined) bitmap.drawText(owned, hasNumX, 0, mostWidth, height)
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
