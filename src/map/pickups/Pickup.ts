import { Game_BattleObject } from '../../combatdata/Game_BattleObject.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'

const friendOfAll = -2
const hibernateDistance = 900

const followSpeedUp = 0.5
const fastestFollow = 16
/** Steps before it lifts off. */
const restsFor = 35

/** Something small that lies around until the heroine takes it, and flies to her when she wears the right charm. */
export class Pickup extends Game_CharacterBase {
  declare _battleObject: Game_BattleObject
  declare _isStartFollow: boolean
  declare _groundingTime: number
  declare _followV: number

  override initialize(..._args: unknown[]): void {
    super.initialize()
    this.physics = true
    this._physicsFlag = PhysicsFlag.ghost
    this._battleObject = new Game_BattleObject()
    this._battleObject.team = friendOfAll
    this._battleObject.hasSpecProgress = false
    this._battleObject.hibernateDistanceExpand = hibernateDistance
  }

  override initMembers(): void {
    super.initMembers()
    this._isStartFollow = false
    this._groundingTime = 0
    this._followV = 0
  }

  override battleObject(): Game_BattleObject {
    return this._battleObject
  }

  /** Its picture has nothing to do with its state. */
  override doPStateChange(): void {}

  /** Whether it flies to the heroine at all. */
  follows(): boolean {
    return false
  }

  /** Whether this step counts towards its rest. */
  rests(): boolean {
    return true
  }

  /** What makes it fly at once: ground that throws it up. */
  isShakenUp(): boolean {
    return this.groundingUpElastic() !== 0
  }

  updateFollow(): void {
    if (!this.follows()) {
      if (this._isStartFollow) this.stopFollow()
      return
    }
    if (!this._isStartFollow) {
      this._groundingTime = this.rests() ? this._groundingTime + 1 : 0
      this._isStartFollow = this._groundingTime > restsFor || this.isShakenUp()
    }
    if (this._isStartFollow) this.flyToHer()
  }

  flyToHer(): void {
    this._physicsFlag = PhysicsFlag.target
    this.suspendGravity()
    this._followV = Math.min(this._followV + followSpeedUp, fastestFollow)
    const dx = $gamePlayer.physicsCenterX() - this.physicsCenterX()
    const dy = $gamePlayer.physicsCenterY() - this.physicsCenterY()
    const distance = Math.hypot(dx, dy)
    this._vx = distance === 0 ? 0 : (dx / distance) * this._followV
    this._vy = distance === 0 ? 0 : (dy / distance) * this._followV
  }

  stopFollow(): void {
    this._isStartFollow = false
    this._physicsFlag = PhysicsFlag.ghost
    this.resumeGravity()
  }
}
