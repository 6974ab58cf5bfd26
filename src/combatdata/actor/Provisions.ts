import { round } from '../../core/UtilsNumbers.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Actor } from '../../model/Game_Actor.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import type { Game_BattleObject } from '../Game_BattleObject.ts'
import type { Consumable, ConsumableEffect } from '../items/consumables.ts'

const none = -1

/** Eating, drinking, and what comes of it. Something is marked first; the skill that shows it uses it up. */
export class Provisions {
  requestUseConsumable(this: Game_Actor, dataId: number): boolean {
    if (!this.hasConsumable(dataId)) return false
    this._useConsumableReady = dataId
    return true
  }

  /** Marks the first that is there. */
  findConsumableUsing(this: Game_Actor): boolean {
    this._consumables.data().some((_, idx) => this.requestUseConsumable(idx))
    return this.isConsumableUsing()
  }

  isConsumableUsing(this: Game_Actor): boolean {
    return this._useConsumableReady !== none
  }

  consumableUsing(this: Game_Actor): number {
    return this._useConsumableReady
  }

  clearConsumableUsing(this: Game_Actor): void {
    this._useConsumableReady = none
  }

  performUseConsumable(this: Game_Actor): void {
    const row = this._consumables.data()[this._useConsumableReady]
    if (row && this._consumables.deductNum(this._useConsumableReady, 1)) this.executeConsumableEffect(row)
  }

  executeConsumableEffect(this: Game_Actor, { se, effect }: Consumable): void {
    playNormalSe(se ?? '')
    for (const { name, para } of effect) effects[name](this.battleObject(), para, !se)
  }
}

/** `isSilent`: nothing has sounded yet. */
type Effect = (target: Game_BattleObject, para: readonly number[], isSilent: boolean) => void

const effects: Record<ConsumableEffect['name'], Effect> = {
  add_hp(target, [share]) {
    const hp = round(share! * target.mhp)
    target.addHp(hp)
    $gameMap.addDamageDigit($gamePlayer, -hp)
  },
  add_immue: (target, [time], isSilent) => addBuff(target, 'anti_stagger', time!, 1, isSilent),
  add_hp_resume: (target, [time, share], isSilent) =>
    addBuff(target, 'hp_resume', time!, share! * target.mhp, isSilent),
  add_sp_resume: (target, [time, share], isSilent) =>
    addBuff(target, 'sp_resume', time!, share! * target.msp, isSilent),
  add_zp_resume: (target, [time, share], isSilent) =>
    addBuff(target, 'zp_resume', time!, share! * target.mzp, isSilent),
}

function addBuff(
  target: Game_BattleObject,
  name: string,
  time: number,
  para: number,
  isSilent: boolean,
): void {
  target.addBuff(name, time, para, isSilent, 'consumables')
}
