import { Game_BattleObject } from '../../combatdata/Game_BattleObject.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'

const friendOfAll = -2
/** Steps that it lies still before it fades; longer where nothing ever lands. */
const lies = { usually: 10, withoutGravity: 145 } as const
const fadesBy = 5

/** A piece that a blow has knocked off something. It spins, bounces, and fades. */
export class Game_AttackFragment extends Game_CharacterBase {
  declare _battleObject: Game_BattleObject
  /** Steps since it came to rest; 0: it hasn't. */
  declare _triggerRemove: number

  constructor(picture: string) {
    super(picture)
  }

  override initialize(picture: string): void {
    super.initialize()
    this.physics = true
    this._physicsFlag = PhysicsFlag.ghost
    this._battleObject = new Game_BattleObject()
    this._battleObject.hasSpecProgress = false
    this.setFriction(0.1)
    this.setAirFriction(0.1)
    this.elastic = 0.5
    this.setImage(picture)
    this.resetHitOffset()
  }

  override initMembers(): void {
    super.initMembers()
    this._triggerRemove = 0
  }

  override battleObject(): Game_BattleObject {
    return this._battleObject
  }

  override battleTeam(): number {
    return friendOfAll
  }

  override doPStateChange(): void {}

  override doPState(): void {
    const isWeightless = $gameMap.hasNoGravity()
    const isStill = this.isGrounding() || (isWeightless && this.vx === 0)
    if (isStill && this._triggerRemove === 0) this._triggerRemove = 1
    else if (!this.isGrounding()) this.setRotation(this.rotation() + this._vx * 0.01)
    if (this._triggerRemove > 0) this._triggerRemove += $gameMap.deltaTime()
    if (this._triggerRemove <= (isWeightless ? lies.withoutGravity : lies.usually)) return
    if (this.opacity() > 0) this.setOpacity(this.opacity() - fadesBy)
    else this.requestRemove()
  }
}
