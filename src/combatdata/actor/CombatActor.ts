import './finds.ts'
import './wornInBossFight.ts'
import { tryParseInt } from '../../core/UtilsText.ts'
import { mixIn } from '../../engine/model/mixIn.ts'
import { ActorState } from '../../engine/model/state/ActorState.ts'
import type { CoinDrop } from '../BattleObjectSettings.ts'
import { Game_BattleObject } from '../Game_BattleObject.ts'
import { Game_Consumables } from '../items/Game_Consumables.ts'
import { Game_Ornaments } from '../items/Game_Ornaments.ts'
import { Game_Stones } from '../items/Game_Stones.ts'
import { Game_Weapons } from '../items/Game_Weapons.ts'
import { Belongings } from './Belongings.ts'
import { Provisions } from './Provisions.ts'
import { Purse } from './Purse.ts'
import { Shop } from './Shop.ts'
import { Tasks } from './Tasks.ts'

/** Who wears it plays as the companion. */
const companionFace = 'map_player_face3'

export interface CombatActor extends Purse, Belongings, Provisions, Tasks, Shop {}

/** What somebody has who fights for the player: body, belongings and promises. */
export class CombatActor extends ActorState {
  declare _battleObject: Game_BattleObject | null

  declare _consumables: Game_Consumables
  declare _weapons: Game_Weapons
  declare _stones: Game_Stones
  declare _ornaments: Game_Ornaments
  /** The row of the consumable that is about to be used, -1 for none. */
  declare _useConsumableReady: number

  declare _coin: number
  declare _joyCoin: number
  declare _skillStrengthItem: number
  declare _hpStrengthItem: number
  /** How many the shop has sold to her. */
  declare _skillStrengthItemBuyNum: number
  declare _hpStrengthItemBuyNum: number

  declare _task: number[]
  declare _taskCompleted: number[]
  /** Steps of tasks that count something. */
  declare _taskProgress: Record<number, number>
  /** Those that the player hasn't been told of. */
  declare _taskShowing: number[]
  declare _taskCompletedShowing: number[]

  override initMembers(): void {
    super.initMembers()
    this._battleObject = null
    this._consumables = new Game_Consumables()
    this._weapons = new Game_Weapons()
    this._stones = new Game_Stones()
    this._ornaments = new Game_Ornaments()
    this._useConsumableReady = -1
    this._coin = 0
    this._joyCoin = 1
    this._skillStrengthItem = 0
    this._hpStrengthItem = 0
    this._skillStrengthItemBuyNum = 0
    this._hpStrengthItemBuyNum = 0
    this._task = []
    this._taskCompleted = []
    this._taskProgress = {}
    this._taskShowing = []
    this._taskCompletedShowing = []
  }

  override setup(actorId: number): void {
    super.setup(actorId)
    this.battleObject()
  }

  battleObject(): Game_BattleObject {
    this._battleObject ??= new Game_BattleObject(tryParseInt(this.actor()?.meta.battleObjectId as string))
    return this._battleObject
  }

  doubleJumpStrength(): number {
    return this.battleObject().doubleJumpRate * this.battleObject().jumpStrength
  }

  /** Steps in which nothing hurts her after a blow. */
  beHitInvincibleTime(): number {
    return this.battleObject().beHitInvincibleTime - 10
  }

  attackSlashAnimations(): readonly number[] {
    return this.battleObject().attackSlashAnimations
  }

  deathCoin(): readonly CoinDrop[] {
    return this.battleObject().coin
  }

  isVoziMode(): boolean {
    return this.battleObject().faceName === companionFace
  }
}

mixIn(CombatActor, Purse, Belongings, Provisions, Tasks, Shop)
