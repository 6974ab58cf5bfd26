/*
 * Changes how a character meets the ground and others, and puts the old values back later.
 * Slipperiness and passing through others follow one pattern: the first request saves the body's
 * value, and an update restores it once nothing asks for the change. Bouncing keeps no such copy:
 * it sets the speed at once and only limits how often it is heard.
 */
import { randomElement } from '../../core/UtilsRandom.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Axis, PhysicsFlag } from '../../physics/body/collisionClasses.ts'

/** By the `elasticSe` of what was bounced off. */
const bounceSounds: readonly (readonly string[])[] = [
  [],
  ['cloud_elastic1', 'cloud_elastic2', 'cloud_elastic3'],
]
const stepsBetweenSounds = 12

/** For a while it slides, or passes through others; and what it stands on may throw it up. */
export class Footing {
  /** A second one only lengthens the first. */
  enableTempFriction(this: Game_CharacterBase, value: number, time: number): void {
    const { fightState: fight, bodyState: body } = this
    // Only the first call saves and sets the friction. A second would otherwise save the slippery
    // values as the usual ones.
    if (!(fight._tempFrictionTime > 0)) {
      fight._tempFriction = body._friction
      fight._tempAirFriction = body._airfriction
      body._friction = value
      body._airfriction = value
    }
    // Replaces the time left and doesn't add to it: after 20, a call with 30 leaves 30, not 50.
    fight._tempFrictionTime = time
  }

  /**
   * Call it only while a time runs. It doesn't check this itself, and would write the saved values
   * over the present ones.
   */
  updateTempFriction(this: Game_CharacterBase): void {
    const { fightState: fight, bodyState: body } = this
    fight._tempFrictionTime -= this.deltaTime()
    if (fight._tempFrictionTime > 0) return
    body._friction = fight._tempFriction
    body._airfriction = fight._tempAirFriction
  }

  /** Who has just walked isn't slowed by its ground. */
  setMoveSuspendFriction(this: Game_CharacterBase, on: boolean): void {
    this.bodyState._moveSuspendFriction = on
  }

  requestTemporaryPhysicsFlag1(this: Game_CharacterBase): void {
    passThroughOthers(this)
    this.fightState._requestPhysicsFlag1 = true
  }

  /**
   * Only withdraws the request; the flag comes back in `updateTemporaryPhysicsFlag1`, and not
   * while a skill still asks for it.
   */
  cancelTemporaryPhysicsFlag1(this: Game_CharacterBase): void {
    this.fightState._requestPhysicsFlag1 = false
  }

  requestSkillTemporaryPhysicsFlag1(this: Game_CharacterBase): void {
    passThroughOthers(this)
    this.fightState._skillRequestPhysicsFlag1 = true
  }

  cancelSkillTemporaryPhysicsFlag1(this: Game_CharacterBase): void {
    this.fightState._skillRequestPhysicsFlag1 = false
  }

  isTemporaryPhysicsFlag1(this: Game_CharacterBase): boolean {
    return this.fightState._requestPhysicsFlag1 || this.fightState._skillRequestPhysicsFlag1
  }

  /** Nobody becomes solid again inside somebody else. */
  updateTemporaryPhysicsFlag1(this: Game_CharacterBase): void {
    const { fightState: fight, bodyState: body } = this
    if (!this.isTemporaryPhysicsFlag1()) {
      // The old flag goes back before the test, so that the preview is made with it. If something
      // is in the way, the change stays on and the line below makes it a ghost again for another
      // step.
      body._physicsFlag = fight._originalPhysicsFlag
      fight._temporaryChangePhysicsFlag1 = this.hitPreviewNoVGround() !== null
    }
    if (fight._temporaryChangePhysicsFlag1) body._physicsFlag = PhysicsFlag.ghost
  }

  /** How strongly it throws up who comes down on it: in shares of their own jumps. */
  upElasticWithJumpStrength(this: Game_CharacterBase): number {
    // Fractions are dropped: 1.9 counts as 1, and anything between -1 and 1 doesn't bounce.
    return Math.trunc(this.battleObject()?.upElasticWithJumpStrength ?? 0)
  }

  groundingUpElastic(this: Game_CharacterBase): number {
    return this.bodyState._groundHitObj?.upElasticWithJumpStrength() ?? 0
  }

  updateSpecialGrounding(this: Game_CharacterBase): void {
    const { fightState: fight, bodyState: body } = this
    // The ground comes first; an impact counts only when it was vertical, so walls at the side
    // throw nobody.
    const surface = body._groundHitObj ?? (body._impactDirection === Axis.vertical ? body._impact : null)
    if (surface && !this.isStagger()) this.doSpecialElastic(surface, body._groundHitObj ? 1 : -1)
    if (fight.elasticSeCd > 0) fight.elasticSeCd -= this.deltaTime()
  }

  /** `direction`: 1 from above, -1 from below. */
  doSpecialElastic(this: Game_CharacterBase, surface: Game_CharacterBase, direction: number): void {
    const strength = surface.upElasticWithJumpStrength()
    const jump = this.battleObject()?.jumpStrength ?? 0
    if (strength === 0) return
    // From below the sign is turned, so it is thrown the other way, and the addition for strong
    // gravity is left out.
    const speed = direction === 1 ? this.hyperGravityJumpAdd(strength * jump) : -strength * jump
    this._vy = speed * -this.up
    const fight = this.fightState
    const sounds = bounceSounds[surface.elasticSe] ?? []
    // Comes after the speed is set: within 12 steps of the last sound it still bounces, only
    // silently. An unknown `elasticSe` is silent too.
    if (fight.elasticSeCd > 0 || sounds.length === 0) return
    this.playPlayerRoundSe(randomElement(sounds)!)
    fight.elasticSeCd = stepsBetweenSounds
  }

  updateImpactSuspendGravity(this: Game_CharacterBase): void {
    if (this.isGrounding() || this.impactObject()) this._isImapctSuspendGravity = false
  }

  setImapctSuspendGravity(this: Game_CharacterBase): void {
    this._isImapctSuspendGravity = true
  }
}

function passThroughOthers({ fightState: fight, bodyState: body }: Game_CharacterBase): void {
  // With a skill's request on top of another, the body may already be a ghost, and saving that
  // would lose the original flag.
  if (!fight._temporaryChangePhysicsFlag1) fight._originalPhysicsFlag = body._physicsFlag
  fight._temporaryChangePhysicsFlag1 = true
}
