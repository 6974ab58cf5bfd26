import { $gamePlayer, $gameSystem } from '../../engine/model/game.ts'
import type { Game_Actor } from '../../model/Game_Actor.ts'
import { alwaysSold, type EquipmentType, type Item, type ItemRecord, type ItemType } from '../items/Item.ts'
import { singleItems } from '../items/singleItems.ts'

/** Something in the shop: how many it has, and how many the buyer. */
export interface ShopItem extends ItemRecord, Item {
  itemNum: number
  hasNum: number
}

/** Not everything has a price of its own. */
const highestPrice = 4000

export const priceOf = ({ price }: ItemRecord): number => price || highestPrice

export type Sale = 'sold' | 'soldOut' | 'tooDear'

const bellsForSale = 3
/** The shop has this many of each strengthener for each step of the story, and two more at its end. */
const skillStPerStep = 6
const hpStPerStep = 1
const endOfStory = 8

/** What the shop sells to this buyer. */
export class Shop {
  /** What is there comes first, then what the bag has no room for. */
  shopData(this: Game_Actor): ShopItem[] {
    const goods = [
      ...this.provisionsForSale(),
      ...this.equipmentForSale('weapons', this._weapons),
      ...this.equipmentForSale('stones', this._stones),
      ...forSale(
        'skillst',
        strengthenerLimit(skillStPerStep) - this._skillStrengthItemBuyNum,
        this.skillStrengthNum(),
      ),
      ...forSale('hpst', strengthenerLimit(hpStPerStep) - this._hpStrengthItemBuyNum, this.hpStrengthNum()),
      ...forSale('bell', bellsForSale - this._ornaments._hasBuyBellNum, this.bellNum()),
      ...forSale('revert_step', 1, 0),
      ...this.equipmentForSale('ornaments', this._ornaments),
    ]
    return [...goods.filter(({ itemNum }) => itemNum > 0), ...goods.filter(({ itemNum }) => itemNum === 0)]
  }

  provisionsForSale(this: Game_Actor): ShopItem[] {
    return this._consumables.data().flatMap((row, idx) => {
      if (!this.isOnSale(row)) return []
      const hasNum = this._consumables.itemNum(idx)
      return { ...row, type: 'consumables', idx, hasNum, itemNum: Math.max(0, row.maxNum - hasNum) }
    })
  }

  /** One of each, unless the buyer has it. */
  equipmentForSale(
    this: Game_Actor,
    type: EquipmentType,
    owned: { data(): readonly ItemRecord[]; isUnlock(dataId: number): boolean },
  ): ShopItem[] {
    return owned.data().flatMap((row, idx) => {
      if (!this.isOnSale(row) || owned.isUnlock(idx)) return []
      return { ...row, type, idx, hasNum: 0, itemNum: 1 }
    })
  }

  /** How many of it she has, as far as anybody counts them. */
  ownedNum(this: Game_Actor, { type, idx }: Item): number | undefined {
    if (type === 'consumables') return this._consumables.itemNum(idx)
    if (type === 'bell') return this.bellNum()
    if (type === 'joycoin') return this.joyCoinNum()
    if (type === 'skillst') return this.skillStrengthNum()
    return type === 'hpst' ? this.hpStrengthNum() : undefined
  }

  isOnSale(this: Game_Actor, { openTask }: ItemRecord): boolean {
    return openTask === alwaysSold || this.isTaskCompleted(openTask)
  }

  isCoinLackOfAllShowItems(this: Game_Actor): boolean {
    return this.shopData().every(({ price }) => price && !this.isCoinEnough(price))
  }

  /** So many at once, or none at all. The goods tell what is left. */
  buy(this: Game_Actor, goods: ShopItem, num: number): Sale {
    const { type, idx, itemNum } = goods
    if (itemNum < num) return 'soldOut'
    if (!this.deductCoin(priceOf(goods) * num)) return 'tooDear'
    goods.itemNum -= num
    goods.hasNum += num
    // food needs no fanfare
    this.addItem({ type, idx }, false, type !== 'consumables', num)
    if (type === 'bell') this.increateBellShopBuyNum(num)
    else if (type === 'hpst') this.increateHpStBuyNum(num)
    else if (type === 'skillst') this.increateSkillStBuyNum(num)
    else if (type === 'revert_step') $gamePlayer.revertSkillStep()
    return 'sold'
  }

  increateBellShopBuyNum(this: Game_Actor, num: number): void {
    this._ornaments._hasBuyBellNum += num
  }

  increateSkillStBuyNum(this: Game_Actor, num: number): void {
    this._skillStrengthItemBuyNum += num
  }

  increateHpStBuyNum(this: Game_Actor, num: number): void {
    this._hpStrengthItemBuyNum += num
  }
}

function forSale(type: ItemType & keyof typeof singleItems, itemNum: number, hasNum: number): ShopItem[] {
  return itemNum > 0 ? [{ ...singleItems[type], type, idx: 0, itemNum, hasNum }] : []
}

function strengthenerLimit(perStep: number): number {
  const step = $gameSystem.numericalStep()
  return (step + 1) * perStep + (step >= endOfStory ? 2 : 0)
}
