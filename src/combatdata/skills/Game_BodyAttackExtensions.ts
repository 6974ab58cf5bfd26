/** What whoever asks for a skill may change about this one start. */
export class Game_BodyAttackExtensions {
  declare staticAnimationId: number
  /** 0.5 does half as much damage again. */
  declare atkUp: number
  declare fullMoon: boolean
  declare dashSpeedAdd: number
  declare attackTimeReduce: number
  /** 0.5 is half as fast again. */
  declare dashSpeedMultiply: number
  declare dovo2WeakMode: boolean
  declare voziMode: boolean

  constructor() {
    this.clear()
  }

  clear(): void {
    this.staticAnimationId = 0
    this.atkUp = 0
    this.fullMoon = false
    this.dashSpeedAdd = 0
    this.attackTimeReduce = 0
    this.dashSpeedMultiply = 0
    this.dovo2WeakMode = false
    this.voziMode = false
  }
}
