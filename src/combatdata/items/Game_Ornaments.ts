import { worldFinds } from '../../core/mapNotes.ts'
import { $gameSelfSwitches } from '../../engine/model/game.ts'
import { Equipped, without } from './Equipped.ts'
import type { ItemRecord } from './Item.ts'
import { bell, Ornament, ornaments } from './ornaments.ts'

/** Charms: as many can be worn as there are places, and each bell is another place. */
export class Game_Ornaments extends Equipped {
  _hasBuyBellNum = 0

  data(): readonly ItemRecord[] {
    return ornaments
  }

  bellData(): ItemRecord {
    return bell
  }

  unlock(dataId: number): void {
    if (ornaments[dataId] && !this.isUnlock(dataId)) this._unlock.push(dataId)
  }

  /** Answers whether it is worn now and wasn't before. */
  equip(dataId: number): boolean {
    const hasPlace = dataId === Ornament.lowerGravity || this.hasEquipNum() < this.maxEquip()
    if (!this.isUnlock(dataId) || this.isEquip(dataId) || !hasPlace) return false
    this._equip.push(dataId)
    return true
  }

  unequip(dataId: number): boolean {
    this._equip = without(this._equip, dataId)
    return true
  }

  remove(dataId: number): void {
    this.unequip(dataId)
    this._unlock = without(this._unlock, dataId)
  }

  isAnyEquip(): boolean {
    return this._equip.length > 0
  }

  /** Places that are taken. */
  hasEquipNum(): number {
    return without(this._equip, Ornament.lowerGravity).length
  }

  maxEquip(): number {
    return 1 + this.calcBellGainNum()
  }

  calcBellGainNum(): number {
    return this._hasBuyBellNum + this.eventBellGainNum()
  }

  /** Bells that were found on maps. */
  eventBellGainNum(): number {
    return worldFinds.bells.filter(key => $gameSelfSwitches.value(key)).length
  }

  override clear(): void {
    super.clear()
    this._hasBuyBellNum = 0
  }
}
