import type { Game_Actor } from '../../model/Game_Actor.ts'

const mostCoins = 99999

/** What is paid with. */
export class Purse {
  coin(this: Game_Actor): number {
    return this._coin
  }

  addCoin(this: Game_Actor, coin: number): void {
    this._coin = Math.min(this._coin + coin, mostCoins)
  }

  isCoinEnough(this: Game_Actor, coin: number): boolean {
    return this._coin >= coin
  }

  /** Pays, or answers that there aren't enough. */
  deductCoin(this: Game_Actor, coin: number): boolean {
    if (!this.isCoinEnough(coin)) return false
    this._coin -= coin
    return true
  }

  joyCoinNum(this: Game_Actor): number {
    return this._joyCoin
  }

  addJoyCoin(this: Game_Actor): void {
    this._joyCoin++
  }

  deductJoyCoin(this: Game_Actor): void {
    this._joyCoin--
  }

  skillStrengthNum(this: Game_Actor): number {
    return this._skillStrengthItem
  }

  addSkillStrength(this: Game_Actor, num = 1): void {
    this._skillStrengthItem += num
  }

  deductSkillStrength(this: Game_Actor, num: number): void {
    this._skillStrengthItem -= num
  }

  hpStrengthNum(this: Game_Actor): number {
    return this._hpStrengthItem
  }

  addHpStrength(this: Game_Actor, num = 1): void {
    this._hpStrengthItem += num
  }

  deductHpStrength(this: Game_Actor, num: number): void {
    this._hpStrengthItem -= num
  }
}
