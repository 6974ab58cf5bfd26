import { $gameSystem } from '../../engine/model/game.ts'
import type { Game_Actor } from '../../model/Game_Actor.ts'
import type { Consumable } from '../items/consumables.ts'
import { equipment } from '../items/equipment.ts'
import type { EquipmentType, Item, ItemRecord } from '../items/Item.ts'
import { Ornament } from '../items/ornaments.ts'
import { singleItems } from '../items/singleItems.ts'
import type { Stone } from '../items/stones.ts'
import type { Weapon } from '../items/weapons.ts'

/** What is carried, worn and held. */
export class Belongings {
  /** `obtain`: the player is told of it. */
  addItem(this: Game_Actor, item: Item, noMaxControl = false, obtain = true, num = 1): void {
    const { type, idx } = item
    if (type === 'consumables') this.addConsumables(idx, num, noMaxControl)
    else if (type === 'weapons') this.unlockWeapons(idx)
    else if (type === 'stones') this.unlockStones(idx)
    else if (type === 'ornaments') this.unlockOrnaments(idx)
    else if (type === 'joycoin') this._joyCoin += num
    else if (type === 'skillst') this.addSkillStrength(num)
    else if (type === 'hpst') this.addHpStrength(num)
    // bells are counted where they were found or bought
    if (obtain) $gameSystem.setLastObtainItem(item)
  }

  itemData(this: Game_Actor, { type, idx }: Item): ItemRecord | undefined {
    if (Object.hasOwn(equipment, type)) return equipment[type as EquipmentType][idx]
    return Object.hasOwn(singleItems, type) ? singleItems[type as keyof typeof singleItems] : undefined
  }

  addConsumables(this: Game_Actor, dataId: number, num = 1, noMaxControl = false): void {
    this._consumables.add(dataId, num, noMaxControl)
  }

  hasAnyConsumable(this: Game_Actor): boolean {
    return this._consumables.hasAnyItem()
  }

  hasConsumable(this: Game_Actor, dataId: number): boolean {
    return this._consumables.itemNum(dataId) > 0
  }

  foldConsumables(this: Game_Actor, f: (idx: number, row: Consumable, num: number) => void): void {
    this._consumables.data().forEach((row, idx) => {
      f(idx, row, this._consumables.itemNum(idx))
    })
  }

  unlockWeapons(this: Game_Actor, dataId: number): void {
    this._weapons.unlock(dataId)
  }

  isWeaponUnlock(this: Game_Actor, dataId: number): boolean {
    return this._weapons.isUnlock(dataId)
  }

  isWeaponEquip(this: Game_Actor, dataId: number): boolean {
    return this.currentWeapon() === dataId
  }

  currentWeapon(this: Game_Actor): number {
    return this._weapons.currentWeapon()
  }

  changeWeapon(this: Game_Actor, dataId: number): boolean {
    return this._weapons.equip(dataId)
  }

  nextWeapon(this: Game_Actor): number {
    return this._weapons.next()
  }

  previousWeapon(this: Game_Actor): number {
    return this._weapons.previous()
  }

  foldWeapons(this: Game_Actor, f: (idx: number, row: Weapon, owned: boolean) => void): void {
    this._weapons.data().forEach((row, idx) => {
      f(idx, row, this.isWeaponUnlock(idx))
    })
  }

  unlockStones(this: Game_Actor, dataId: number): void {
    this._stones.unlock(dataId)
  }

  /** A charm, or a weapon beside her own. */
  hasThingsToPutOn(this: Game_Actor): boolean {
    return this._ornaments._unlock.length > 0 || this._weapons._unlock.length > 1
  }

  isStoneUnlock(this: Game_Actor, dataId: number): boolean {
    return this._stones.isUnlock(dataId)
  }

  isStoneEquip(this: Game_Actor, dataId: number): boolean {
    return this._stones.isEquip(dataId)
  }

  changeStone(this: Game_Actor, dataId: number): boolean {
    return this._stones.equip(dataId)
  }

  foldStones(this: Game_Actor, f: (idx: number, row: Stone, owned: boolean) => void): void {
    this._stones.data().forEach((row, idx) => {
      f(idx, row, this.isStoneUnlock(idx))
    })
  }

  unlockOrnaments(this: Game_Actor, dataId: number): void {
    this._ornaments.unlock(dataId)
  }

  isOrnamentEquip(this: Game_Actor, dataId: number): boolean {
    return this._ornaments.isEquip(dataId)
  }

  isBowOrnaments(this: Game_Actor): boolean {
    return this.isOrnamentEquip(Ornament.bow)
  }

  /** Puts it on where there is a place, or takes it off. */
  changeOrnament(this: Game_Actor, dataId: number): boolean {
    return this.isOrnamentEquip(dataId) ? this._ornaments.unequip(dataId) : this._ornaments.equip(dataId)
  }

  /** Places for more charms. */
  ornamentsRest(this: Game_Actor): number {
    return Math.max(0, this._ornaments.maxEquip() - this._ornaments.hasEquipNum())
  }

  foldOrnaments(this: Game_Actor, f: (idx: number, row: ItemRecord, owned: boolean) => void): void {
    this._ornaments.data().forEach((row, idx) => {
      f(idx, row, this._ornaments.isUnlock(idx))
    })
  }

  bellNum(this: Game_Actor): number {
    return this._ornaments.calcBellGainNum()
  }
}
