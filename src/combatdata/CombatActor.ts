import { tryParseInt } from '../core/UtilsText.ts'
import { ActorState } from '../engine/model/state/ActorState.ts'
import { Game_BattleObject } from './Game_BattleObject.ts'

/** What somebody has who fights for the player. */
export class CombatActor extends ActorState {
  declare _battleObject: Game_BattleObject | null

  override initMembers(): void {
    super.initMembers()
    this._battleObject = null
  }

  override setup(actorId: number): void {
    super.setup(actorId)
    this.battleObject()
  }

  battleObject(): Game_BattleObject {
    this._battleObject ??= new Game_BattleObject(tryParseInt(this.actor()?.meta.battleObjectId as string))
    return this._battleObject
  }
}
