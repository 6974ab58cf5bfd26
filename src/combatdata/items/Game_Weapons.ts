import { type Weapon, weapons } from './weapons.ts'

const firstWeapon = 0

/** The weapons that somebody has, in the order of their table, and the one in hand. */
export class Game_Weapons {
  _unlock: number[] = [firstWeapon]
  _currentWeapon: number = firstWeapon

  data(): readonly Weapon[] {
    return weapons
  }

  unlock(dataId: number): void {
    if (!weapons[dataId] || this.isUnlock(dataId)) return
    this._unlock.push(dataId)
    this._unlock.sort((a, b) => a - b)
  }

  isUnlock(dataId: number): boolean {
    return this._unlock.includes(dataId)
  }

  currentWeapon(): number {
    return this._currentWeapon
  }

  /** Answers whether another weapon is in hand now. */
  equip(dataId: number): boolean {
    if (!this.isUnlock(dataId) || this._currentWeapon === dataId) return false
    this._currentWeapon = dataId
    return true
  }

  next(): number {
    return this._unlock[this._unlock.indexOf(this._currentWeapon) + 1] ?? this._unlock[0]!
  }

  previous(): number {
    return this._unlock[this._unlock.indexOf(this._currentWeapon) - 1] ?? this._unlock.at(-1)!
  }

  currentZXCName(): string {
    return weapons[this._currentWeapon]!.attackName
  }

  clear(): void {
    this._unlock = [firstWeapon]
  }
}
