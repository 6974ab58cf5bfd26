import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { HitList } from '../solver/HitList.ts'
import type { Hull } from '../solver/Hull.ts'
import type { Surroundings } from '../solver/Surroundings.ts'

/** What a body ran into in the last step, and what it stands on. */
export class TouchingBody {
  impactObject(this: Game_CharacterBase): Game_CharacterBase | null {
    return this._impact
  }

  /** What it ran into sideways, or else up or down. */
  impactAlong(this: Game_CharacterBase, axis: number): Game_CharacterBase | null {
    return this._impactDirection === axis ? this._impact : null
  }

  clearImpact(this: Game_CharacterBase): void {
    this._impact = null
  }

  isGrounding(this: Game_CharacterBase): boolean {
    return this._isGrounding
  }

  clearGrounding(this: Game_CharacterBase): void {
    this._isGrounding = false
    this._groundHitObj = null
  }

  /** Lets go of all other bodies: a save can't hold them. */
  clearPhysicsObject(this: Game_CharacterBase): void {
    this.clearGrounding()
    this._groundGradient = 0
    this._groundGradientObj = null
    this._immuePhysicsObject = null
    this.clearImpact()
  }

  /** Whether the two operations below do anything. Every class answers a constant. */
  isHelpedAlong(): boolean {
    return false
  }

  /** Helps the body around a corner that it would be caught at. `hits`: what is in the way of its full move. */
  smoothCorner(_body: Hull, _around: Surroundings, _hits: HitList): void {}

  /** More to find out about the ground, while the body is tried a pixel further than it goes. */
  generateOtherPhysicsInfo(_body: Hull, _around: Surroundings): void {}

  revertToLastGroundingPos(): void {}
}
