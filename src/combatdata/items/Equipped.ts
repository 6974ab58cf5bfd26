/** Things that somebody has, and those of them that are worn, in the order of getting and of putting on. */
export class Equipped {
  _unlock: number[] = []
  _equip: number[] = []

  isUnlock(dataId: number): boolean {
    return this._unlock.includes(dataId)
  }

  isEquip(dataId: number): boolean {
    return this._equip.includes(dataId)
  }

  /** Wears just these, as far as they are there. */
  setEquip(equips: readonly number[]): void {
    this._equip = equips.filter(dataId => this.isUnlock(dataId))
  }

  clear(): void {
    this._unlock = []
    this._equip = []
  }
}

export const without = (list: readonly number[], value: number) => list.filter(other => other !== value)
