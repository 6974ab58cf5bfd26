import { type Consumable, consumables } from './consumables.ts'

/** How many of each consumable somebody carries. */
export class Game_Consumables {
  _data: Record<number, number> = {}

  data(): readonly Consumable[] {
    return consumables
  }

  /** As many as fit, unless the bag may burst. */
  add(dataId: number, num: number, noMaxControl = false): void {
    const most = num > 0 && !noMaxControl ? this.maxNum(dataId) : Infinity
    this._data[dataId] = Math.max(0, Math.min(this.itemNum(dataId) + num, most))
  }

  maxNum(dataId: number): number {
    return consumables[dataId]?.maxNum ?? 0
  }

  itemNum(dataId: number): number {
    return this._data[dataId] ?? 0
  }

  hasAnyItem(): boolean {
    return Object.values(this._data).some(num => num > 0)
  }

  /** Takes them, or answers that there aren't so many. */
  deductNum(dataId: number, num: number): boolean {
    if (this.itemNum(dataId) < num) return false
    this.add(dataId, -num)
    return true
  }

  clear(): void {
    this._data = {}
  }
}
