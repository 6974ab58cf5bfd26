import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { $gameMap } from '../../model/globals.ts'
import { Axis } from './collisionClasses.ts'
import { TouchingBody } from './TouchingBody.ts'

/** Pixels a step, taken off a body whose friction nobody has set. */
const usualFriction = 0.6

/** What speeds a body up and slows it down: bounces, gravity, friction. */
export class DrivenBody extends TouchingBody {
  /** How much of its speed a bounce gives back, 0 to 1. */
  declare _elastic: number
  declare _nextFrameImmueElasticCollision: boolean
  declare _g: number
  declare _mg: number
  declare _extGravity: number
  declare _extMGravity: number
  declare _suspendGravity: boolean
  /** A hit keeps the body in the air. */
  declare _isImapctSuspendGravity: boolean
  declare _friction: number | undefined
  declare _airfriction: number | undefined
  declare _suspendFriction: boolean
  declare _shouldUseMiniumFriction: boolean

  override initPhysicsMembers(): void {
    super.initPhysicsMembers()
    this._elastic = 0
    this._nextFrameImmueElasticCollision = false
    this._g = 0
    this._mg = 0
    this._extGravity = 0
    this._extMGravity = 0
    this._suspendGravity = false
    this._isImapctSuspendGravity = false
    this._friction = undefined
    this._airfriction = undefined
    this._suspendFriction = false
    this._shouldUseMiniumFriction = false
  }

  get elastic(): number {
    return this._elastic
  }

  set elastic(share: number) {
    this._elastic = share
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

  /** Whether one of the extra times without control runs. */
  hasNoControlTimeEx(): boolean {
    return false
  }

  /** Whether the body walked in this step; only the first to ask is told. */
  pollMoveSuspendFriction(): boolean {
    return false
  }

  physicsUpdate(this: Game_CharacterBase): void {
    this.elasticCollision()
    this.doGravity()
    this.doFriction()
  }

  elasticCollision(this: Game_CharacterBase): void {
    const other = this._impact
    if (other) {
      const elastic = Math.max(this._elastic, other._elastic)
      const axis = this._impactDirection
      const own = axis === Axis.horizontal ? this._impactvx : this._impactvy
      const others = axis === Axis.horizontal ? this.__impactvx : this.__impactvy
      this.dotX = 0
      this.dotY = 0
      if (!this._nextFrameImmueElasticCollision)
        this.executeElasticCollision(other, elastic, own, others, axis)
      if (!other._fix && !other._nextFrameImmueElasticCollision)
        other.executeElasticCollision(this, elastic, others, own, axis)
    }
    if (this._nextFrameImmueElasticCollision) this._nextFrameImmueElasticCollision = false
  }

  executeElasticCollision(
    this: Game_CharacterBase,
    other: Game_CharacterBase,
    elastic: number,
    own: number,
    others: number,
    axis: number,
  ): void {
    const speed = other._fix ? others - elastic * own : this.speedAfterHit(other, elastic, own, others)
    if (axis === Axis.horizontal) this._vx = speed
    else this._vy = this.restsAfterHit(other, elastic, speed) ? 0 : speed
  }

  speedAfterHit(other: Game_CharacterBase, elastic: number, own: number, others: number): number {
    const together = this.m + other.m
    const bounced = ((this.m - other.m) * own + 2 * other.m * others) / together
    const stuck = (this.m * own + other.m * others) / together
    return elastic * (bounced - stuck) + stuck
  }

  /**
   * On the ground small hops end; nobody is pressed into who stands there, too, nor thrown up by whom they stand on: a
   * lift pushes anew in each step, and when it turns round they stay on it.
   */
  restsAfterHit(other: Game_CharacterBase, elastic: number, speed: number): boolean {
    if (!this._isGrounding) return false
    if (Math.abs(speed) < 1) return true
    const standsOnIt = elastic === 0 && this._groundHitObj === other
    const isThrownUp = this._invertMode ? speed > 0 : speed < 0
    return other._isGrounding ? standsOnIt || !isThrownUp : standsOnIt && isThrownUp
  }

  /** Extra gravity, on top of the map's. */
  g(): number {
    return this._g + this._extGravity
  }

  /** Extra speed that a fall can reach. */
  mg(): number {
    return this._mg + this._extMGravity
  }

  /** For the next step only. */
  setTempGravity(gravity: number): void {
    this._extGravity = gravity
  }

  setTempMGravity(speed: number): void {
    this._extMGravity = speed
  }

  suspendGravity(): void {
    this._suspendGravity = true
  }

  resumeGravity(): void {
    this._suspendGravity = false
  }

  isSuspendGravity(): boolean {
    return (
      this._suspendGravity ||
      this._isImapctSuspendGravity ||
      this.isFixStaggering() ||
      $gameMap.hasNoGravity()
    )
  }

  doGravity(): void {
    if (!this.restsOnGround() && !this.isSuspendGravity()) this.fall()
    if (this._extGravity !== 0) this._extGravity = 0
    if (this._extMGravity !== 0) this._extMGravity = 0
  }

  /**
   * Whether gravity presses the body onto what it stands on. Who comes up through a plank and just reaches its top still
   * rises a little, and would hover there.
   */
  restsOnGround(): boolean {
    if (!this._isGrounding) return false
    const { _vy } = this.motion
    return (this._invertMode ? _vy <= 0 : _vy >= 0) && $gameMap.mg() + this.mg() > 0
  }

  /** Towards the speed limit, which may also lie above: then the body rises. */
  fall(): void {
    const time = this._invertMode ? -this.deltaTime() : this.deltaTime()
    const limit = ($gameMap.mg() + this.mg()) * time
    const step = ($gameMap.g() + this.g()) * time
    const { motion } = this
    if (limit > 0) {
      if (motion._vy < limit) motion._vy = Math.min(motion._vy + step, limit)
    } else if (motion._vy > limit) motion._vy = Math.max(motion._vy + step, limit)
  }

  friction(): number {
    return this.isFrozen() ? 0 : (this._friction ?? usualFriction)
  }

  airFriction(): number {
    return this.isFrozen() ? 0 : (this._airfriction ?? usualFriction)
  }

  /** Without a value: the usual friction again. */
  setFriction(friction: number | undefined): void {
    this._friction = friction
  }

  setAirFriction(friction: number | undefined): void {
    this._airfriction = friction
  }

  suspendFriction(): void {
    this._suspendFriction = true
  }

  resumeFriction(): void {
    this._suspendFriction = false
  }

  isSuspendFriction(): boolean {
    return this._suspendFriction || this.hasNoControlTimeEx() || this.isFixStaggering()
  }

  /** Of body and ground the smoother one counts, not the rougher. */
  useMiniumFriction(on: boolean): void {
    this._shouldUseMiniumFriction = on
  }

  shouldUseMiniumFriction(): boolean {
    return this._shouldUseMiniumFriction || this.isFrozen()
  }

  /** Brings the speed nearer to that of the ground, or in the air to 0, and never past it. */
  doFriction(this: Game_CharacterBase): void {
    if (this.isSuspendFriction() || this.pollMoveSuspendFriction()) return
    const { motion } = this
    const ground = this._groundHitObj
    let speed = motion._vx
    let groundSpeed = 0
    if (ground) {
      speed *= this.deltaTime()
      groundSpeed = ground.motion._vx
      if (groundSpeed !== 0) groundSpeed *= ground.deltaTime()
    }
    if (speed === groundSpeed) return
    const friction = ground ? frictionBetween(this, ground) : this.airFriction()
    motion._vx =
      speed > groundSpeed
        ? Math.max(motion._vx - friction, groundSpeed)
        : Math.min(motion._vx + friction, groundSpeed)
  }

  /** For bodies that fly. */
  executeFrictionY(): void {
    const friction = this.airFriction()
    this._vy = this._vy > 0 ? Math.max(this._vy - friction, 0) : Math.min(this._vy + friction, 0)
  }
}

function frictionBetween(body: Game_CharacterBase, ground: Game_CharacterBase): number {
  const own = body.friction()
  const grounds = ground.friction()
  if (own === grounds) return own
  const isSmooth = body.shouldUseMiniumFriction() || ground.shouldUseMiniumFriction()
  return own < grounds === isSmooth ? own : grounds
}
