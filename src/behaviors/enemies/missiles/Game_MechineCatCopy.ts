import { Game_CharacterDynamicCreate } from '../../../model/Game_CharacterDynamicCreate.ts'
import { type RoundWalk, walkRound } from './roundWalk.ts'

/** Came of a splitting head, and goes the other way round. */
export class Game_MechineCatCopy extends Game_CharacterDynamicCreate implements RoundWalk {
  declare moveType: number
  declare moveState: number
  declare stateTime: number
  declare copyTime: number
  declare copyCount: number

  constructor(copyCount = 0) {
    super(copyCount)
  }

  override battleObjectId(): number {
    return 310
  }

  override initialize(copyCount = 0): void {
    super.initialize()
    this.copyCount = copyCount
    this.battleObject().mapRecoverCreate = false
    this.battleObject().coinLevel = false
    this.fightState._shoundUseSpeedCompareForMovingState = true
    this._enableHibernate = true
    this.requestStateChange()
  }

  override initMembers(): void {
    super.initMembers()
    this.moveType = 0
    this.moveState = 0
    this.stateTime = 0
    this.copyTime = 0
    this.copyCount = 0
  }

  /** Each makes fewer than the one before. */
  countOfCopies(): number {
    return this.copyCount
  }

  override doPState(): void {
    if (!this.isOutControl() && !this.noControlTime()) walkRound(this, this)
  }
}
