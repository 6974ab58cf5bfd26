/*
 * Keeps which stones somebody has and which of them are at work, where equip is a toggle, unlike
 * the one for ornaments.
 */
import { Equipped, without } from './Equipped.ts'
import { type Stone, stones } from './stones.ts'

export class Game_Stones extends Equipped {
  data(): readonly Stone[] {
    return stones
  }

  /** A new stone works at once. */
  unlock(dataId: number): void {
    // Leaving early for a stone she already has matters, since the toggle below would switch it
    // off.
    if (!stones[dataId] || this.isUnlock(dataId)) return
    this._unlock.push(dataId)
    this.equip(dataId)
  }

  /** Puts it on, or takes it off. */
  equip(dataId: number): boolean {
    if (!this.isUnlock(dataId)) return false
    this._equip = this.isEquip(dataId) ? without(this._equip, dataId) : [...this._equip, dataId]
    return true
  }

  isSubAttackSkill(dataId: number): boolean {
    return stones[dataId]?.step?.flat().some(({ name }) => name === 'subattack') ?? false
  }
}
