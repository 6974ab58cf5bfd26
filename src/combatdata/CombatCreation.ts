import { CreatedCharacter } from '../model/character/CreatedCharacter.ts'
import { Game_BattleObject } from './Game_BattleObject.ts'

/** What is made while a map runs can be hit, too. */
export class CombatCreation extends CreatedCharacter {
  declare _battleObject: Game_BattleObject

  override initBattleObject(): void {
    this._battleObject = new Game_BattleObject(this.battleObjectId())
    this.resetHitOffset()
  }

  override battleObject(): Game_BattleObject {
    return this._battleObject
  }
}
