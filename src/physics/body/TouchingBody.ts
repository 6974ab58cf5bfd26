import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { HitList } from '../solver/HitList.ts'
import type { Hull } from '../solver/Hull.ts'
import type { Surroundings } from '../solver/Surroundings.ts'
import { CollidingBody } from './CollidingBody.ts'
import { Axis } from './collisionClasses.ts'

/** What touching a body or a piece of terrain does. */
export interface DamageRecord {
  damage: number
  staggerTime: number
  fx: number
  fy: number
  alive: boolean
  mirror: boolean
  real: boolean
  moveBack: boolean
}

/** What a body ran into in the last step, and what it stands on. */
export class TouchingBody extends CollidingBody {
  declare _impact: Game_CharacterBase | null
  /** See `Axis`. */
  declare _impactDirection: number
  /** How fast this body was when it ran into the other one. */
  declare _impactvx: number
  declare _impactvy: number
  /** How fast the other one was. */
  declare __impactvx: number
  declare __impactvy: number
  declare _isGrounding: boolean
  declare _groundHitObj: Game_CharacterBase | null
  /** The slope under the feet. */
  declare _groundGradientObj: Game_CharacterBase | null
  /** Where the body last left the ground. */
  declare _groundingX: number
  declare _groundingY: number
  /** Where it came from when it last landed on terrain that does no harm: a safe place to return to. */
  declare _terrainGroundingX: number
  declare _terrainGroundingY: number
  /** The next safe ground counts even for a body that stands on it already. */
  declare _generateGroundingForNewMap: boolean
  declare triggerDamage: DamageRecord | null

  override initPhysicsMembers(): void {
    super.initPhysicsMembers()
    this._impact = null
    this._impactDirection = Axis.horizontal
    this._impactvx = 0
    this._impactvy = 0
    this.__impactvx = 0
    this.__impactvy = 0
    this._isGrounding = false
    this._groundHitObj = null
    this._groundGradientObj = null
    this._groundingX = 0
    this._groundingY = 0
    this._terrainGroundingX = 0
    this._terrainGroundingY = 0
    this._generateGroundingForNewMap = false
    this.triggerDamage = null
  }

  impactObject(): Game_CharacterBase | null {
    return this._impact
  }

  clearImpact(): void {
    this._impact = null
  }

  isGrounding(): boolean {
    return this._isGrounding
  }

  clearGrounding(): void {
    this._isGrounding = false
    this._groundHitObj = null
  }

  /** Lets go of all other bodies: a save can't hold them. */
  clearPhysicsObject(): void {
    this.clearGrounding()
    this._groundGradient = 0
    this._groundGradientObj = null
    this._immuePhysicsObject = null
    this.clearImpact()
  }

  /** Helps the body around a corner that it would be caught at. `hits`: what is in the way of its full move. */
  smoothCorner(_body: Hull, _around: Surroundings, _hits: HitList): void {}

  /** More to find out about the ground, while the body is tried a pixel further than it goes. */
  generateOtherPhysicsInfo(_body: Hull, _around: Surroundings): void {}

  revertToLastGroundingPos(): void {}
}
