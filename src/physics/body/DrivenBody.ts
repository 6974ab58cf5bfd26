import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { BodyState } from './BodyState.ts'
import { bounce } from './bounce.ts'

/** Pixels a step, taken off a body whose friction nobody has set. */
const usualFriction = 0.6

/** What speeds a body up and slows it down: bounces, gravity, friction. */
export class DrivenBody {
  declare readonly bodyState: BodyState

  get elastic(): number {
    return this.bodyState._elastic
  }

  set elastic(share: number) {
    this.bodyState._elastic = share
  }

  isInWater(): boolean {
    return $gameMap.isInWater()
  }

  isFrozen(): boolean {
    return false
  }

  /** Whether a hit holds the body where it is. */
  isFixStaggering(): boolean {
    return false
  }

  /** Whether nothing slows the body in this step: it may have walked, of which only the first to ask is told. */
  pollFreeOfFriction(): boolean {
    return this.isSuspendFriction()
  }

  /** Hundreds of bodies of many classes come here in each step: every operation that they needn't be asked for counts. */
  physicsUpdate(this: Game_CharacterBase): void {
    const { _impact, _nextFrameImmueElasticCollision } = this.bodyState
    if (_impact || _nextFrameImmueElasticCollision) this.elasticCollision()
    this.doGravity()
    this.doFriction()
  }

  elasticCollision(): void {
    const state = this.bodyState
    if (state._impact) bounce(state, state._impact.bodyState)
    state._nextFrameImmueElasticCollision = false
  }

  /** Extra gravity, on top of the map's. */
  g(): number {
    return this.bodyState._g + this.bodyState._extGravity
  }

  /** Extra speed that a fall can reach. */
  mg(): number {
    return this.bodyState._mg + this.bodyState._extMGravity
  }

  /** For the next step only. */
  setTempGravity(this: Game_CharacterBase, gravity: number): void {
    this._extGravity = gravity
  }

  setTempMGravity(this: Game_CharacterBase, speed: number): void {
    this._extMGravity = speed
  }

  suspendGravity(this: Game_CharacterBase): void {
    this._suspendGravity = true
  }

  resumeGravity(this: Game_CharacterBase): void {
    this._suspendGravity = false
  }

  isSuspendGravity(): boolean {
    return (
      this.bodyState._suspendGravity ||
      this.bodyState._isImapctSuspendGravity ||
      this.isFixStaggering() ||
      $gameMap.hasNoGravity()
    )
  }

  doGravity(this: Game_CharacterBase): void {
    const state = this.bodyState
    const isHeld = state._isGrounding && $gameMap.mg() + this.mg() > 0 && !hovers(this)
    if (!isHeld && !this.isSuspendGravity()) this.fall()
    state._extGravity = 0
    state._extMGravity = 0
  }

  /** Towards the speed limit, which may also lie above: then the body rises. */
  fall(this: Game_CharacterBase): void {
    const state = this.bodyState
    const time = -state.up * this.deltaTime()
    const limit = ($gameMap.mg() + this.mg()) * time
    const step = ($gameMap.g() + this.g()) * time
    if (limit > 0) {
      if (state._vy < limit) state._vy = Math.min(state._vy + step, limit)
    } else if (state._vy > limit) state._vy = Math.max(state._vy + step, limit)
  }

  friction(): number {
    return this.isFrozen() ? 0 : (this.bodyState._friction ?? usualFriction)
  }

  airFriction(): number {
    return this.isFrozen() ? 0 : (this.bodyState._airfriction ?? usualFriction)
  }

  /** Without a value: the usual friction again. */
  setFriction(this: Game_CharacterBase, friction: number | undefined): void {
    this._friction = friction
  }

  setAirFriction(this: Game_CharacterBase, friction: number | undefined): void {
    this._airfriction = friction
  }

  suspendFriction(this: Game_CharacterBase): void {
    this._suspendFriction = true
  }

  resumeFriction(this: Game_CharacterBase): void {
    this._suspendFriction = false
  }

  isSuspendFriction(): boolean {
    return this.bodyState._suspendFriction
  }

  /** Of body and ground the smoother one counts, not the rougher. */
  useMiniumFriction(this: Game_CharacterBase, on: boolean): void {
    this._shouldUseMiniumFriction = on
  }

  shouldUseMiniumFriction(): boolean {
    return this.bodyState._shouldUseMiniumFriction || this.isFrozen()
  }

  /** Brings the speed nearer to that of the ground, or in the air to 0, and never past it. */
  doFriction(this: Game_CharacterBase): void {
    if (this.pollFreeOfFriction()) return
    const state = this.bodyState
    const ground = state._groundHitObj
    let speed = state._vx
    let groundSpeed = 0
    if (ground) groundSpeed = ground.bodyState._vx
    if (ground && $gameMap.deltaTime() !== 1) {
      speed *= this.deltaTime()
      groundSpeed *= ground.deltaTime()
    }
    if (speed === groundSpeed) return
    const friction = ground ? frictionBetween(this, ground) : this.airFriction()
    state._vx =
      speed > groundSpeed
        ? Math.max(state._vx - friction, groundSpeed)
        : Math.min(state._vx + friction, groundSpeed)
  }

  /** For bodies that fly. */
  executeFrictionY(this: Game_CharacterBase): void {
    const friction = this.airFriction()
    this._vy = this._vy > 0 ? Math.max(this._vy - friction, 0) : Math.min(this._vy + friction, 0)
  }
}

/** Who comes up through a plank and just reaches its top would stand, rise by one more pixel, and land again. */
function hovers(body: Game_CharacterBase): boolean {
  const rise = body.bodyState._vy * body.bodyState.up
  return rise > 0 && rise * body.deltaTime() < 1
}

function frictionBetween(body: Game_CharacterBase, ground: Game_CharacterBase): number {
  const own = body.friction()
  const grounds = ground.friction()
  if (own === grounds) return own
  const isSmooth = body.shouldUseMiniumFriction() || ground.shouldUseMiniumFriction()
  return own < grounds === isSmooth ? own : grounds
}
