import type { ShopItem } from '../../../combatdata/actor/Shop.ts'
import { textOf, textPicture } from '../../../core/view/textPicture.ts'
import { Window_Confirm } from '../../../core/view/Window_Confirm.ts'
import { SoundManager } from '../../../engine/devices/audio/SoundManager.ts'
import { Input } from '../../../engine/devices/input/Input.ts'
import { TouchInput } from '../../../engine/devices/input/TouchInput.ts'
import { view } from '../../../engine/model/ports.ts'
import { DrawnSprite } from '../../../engine/view/base/DrawnSprite.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { Sprite } from '../../../engine/view/base/Sprite.ts'
import { textInk } from '../../../engine/view/windows/Window_Base.ts'
import { Sprite_ItemIcon } from '../../notices/Sprite_ItemIcon.ts'

const size = { width: 582, height: 350 }
/** What the message and the buttons make room for. */
const roomForItem = 32
const iconMargin = 6
const style = { fontSize: 18, textColor: textInk }
/** From the left edge of the inside. */
const minusX = 300
const plusX = 462
/** Of the middles of its texts, from that of the plate. */
const name = { x: -80, width: 234 }
const number = { x: 134, width: 66 }

/** Asks how many to buy. */
export class Window_ShopConfirm extends Window_Confirm {
  declare _item: ShopItem
  declare _purchaseNum: number
  declare _itemIcon: Sprite_ItemIcon
  declare _itemName: DrawnSprite
  declare _itemNum: DrawnSprite
  declare _addButton: Sprite
  declare _subButton: Sprite

  constructor(item: ShopItem) {
    const place = { x: (view.width - size.width) / 2, y: (view.height - size.height) / 2 }
    super({ ...place, ...size }, 'STATIC_TEXT_SHOP_CONFIRM', { defaultSelected: 'yes', canEscape: true })
    this.createItem()
    this.resetItemData(item)
  }

  override contentExpandY(): number {
    return roomForItem
  }

  private createItem(): void {
    const plate = this._contentsSprite.addChild(new Sprite(ImageManager.loadUI('shop_confirm_item_back')))
    plate.position.set((this.innerWidth - plate.width) / 2, (this.innerHeight - plate.height) / 2)
    const middle = this.innerHeight / 2
    const add = <Kind extends Sprite>(sprite: Kind, x: number): Kind => {
      sprite.anchor.set(0, 0.5)
      sprite.position.set(x, middle)
      return this._contentsSprite.addChild(sprite)
    }
    const iconPlate = add(new Sprite(ImageManager.loadUI('shop_confirm_icon_back')), plate.x + iconMargin)
    this._itemIcon = iconPlate.addChild(new Sprite_ItemIcon('bell'))
    this._itemIcon.anchor.set(0.5)
    this._itemIcon.x = iconPlate.width / 2
    this._itemName = add(new DrawnSprite(), (this.innerWidth - name.width) / 2 + name.x)
    this._itemNum = add(new DrawnSprite(), (this.innerWidth - number.width) / 2 + number.x)
    this._subButton = add(new Sprite(), minusX)
    this._addButton = add(new Sprite(), plusX)
    this.selectAdd()
    for (const [button, sign] of [
      [this._subButton, 'shop_confirm_sub'],
      [this._addButton, 'shop_confirm_add'],
    ] as const) {
      const picture = button.addChild(new Sprite(ImageManager.loadUI(sign)))
      picture.anchor.set(0.5)
      picture.x = button.width / 2
    }
  }

  /** Asks anew, about another thing: one of it, with "yes" selected. */
  resetItemData(item: ShopItem): void {
    this._item = item
    this._purchaseNum = 1
    this._itemIcon.refreshAll(item.type, item.idx)
    this.updateItemName()
    this.updateItemNum()
    this.resetDefaultSelect()
  }

  purchaseNum(): number {
    return this._purchaseNum
  }

  updateItemName(): void {
    this._itemName.redraw(textPicture(textOf(this._item.name), name.width, this.lineHeight(), style))
  }

  updateItemNum(): void {
    this._itemNum.redraw(textPicture(this._purchaseNum, number.width, this.lineHeight(), style))
  }

  /** Up to as many as there are, even if the coins don't suffice for them. */
  addItemNum(delta: number): void {
    const num = Math.max(1, Math.min(this._purchaseNum + delta, this._item.itemNum))
    SoundManager.playCursor()
    if (num === this._purchaseNum) return
    this._purchaseNum = num
    this.updateItemNum()
  }

  selectAdd(isReverse = false): void {
    this._addButton.bitmap = ImageManager.loadUI(isReverse ? 'shop_confirm_unselect' : 'shop_confirm_select')
    this._subButton.bitmap = ImageManager.loadUI(isReverse ? 'shop_confirm_select' : 'shop_confirm_unselect')
  }

  selectSub(): void {
    this.selectAdd(true)
  }

  override onLanguageChange(): void {
    super.onLanguageChange()
    this.updateItemName()
  }

  override updateInput(): boolean {
    if (super.updateInput()) return true
    if (Input.isUITriggered('up')) {
      this.addItemNum(1)
      this.selectAdd()
    } else if (Input.isUITriggered('down')) {
      this.addItemNum(-1)
      this.selectSub()
    }
    return false
  }

  override updateTouchInput(): void {
    super.updateTouchInput()
    if (!this.active || !(TouchInput.isPressed() || TouchInput.isClicked())) return
    const isAdd = this._addButton.isBeingTouched()
    if (!isAdd && !this._subButton.isBeingTouched()) return
    this.selectAdd(!isAdd)
    if (TouchInput.isClicked()) this.addItemNum(isAdd ? 1 : -1)
  }
}
