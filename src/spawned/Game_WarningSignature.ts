import { Missile, type MissilePlan } from './Missile.ts'

const sign: MissilePlan = { template: 230, isUntouchable: true, layer: 5 }

/** Marks for a while where something is about to come. */
export class Game_WarningSignature extends Missile {
  declare _maxTime: number

  constructor(maxTime: number) {
    super(maxTime)
  }

  override get plan(): MissilePlan {
    return sign
  }

  override initialize(maxTime: number): void {
    super.initialize()
    this._maxTime = maxTime
    this.setScale(2)
  }

  override initMembers(): void {
    super.initMembers()
    this._maxTime = 0
  }

  override live(): void {
    this.hold()
    if (this._age >= this._maxTime) this.requestRemove()
  }
}
