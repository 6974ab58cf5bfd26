import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { BodyState } from './BodyState.ts'
import { bounce } from './bounce.ts'
import { isFrozen, isHeldByHit, isThrown } from './hindrances.ts'

/** Pixels a step, taken off a body whose friction nobody has set. */
const usualFriction = 0.6

/**
 * What a step does to the speed of every body: bounces, gravity, friction. Hundreds of many classes come here, so their
 * records are asked, and they themselves only for what a class answers in its own way.
 */
export function applyForces(body: Game_CharacterBase, state: BodyState): void {
  if (state._impact || state._nextFrameImmueElasticCollision) body.elasticCollision()
  applyGravity(body, state)
  applyFriction(body, state)
}

/** What speeds a body up and slows it down. */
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

  elasticCollision(): void {
    const state = this.bodyState
    if (state._impact) bounce(state, state._impact.bodyState)
    state._nextFrameImmueElasticCollision = false
  }

  /** Extra gravity, on top of the map's. */
  g(): number {
    const { _g, _extGravity } = this.bodyState
    return _g + _extGravity
  }

  /** Extra speed that a fall can reach. */
  mg(): number {
    const { _mg, _extMGravity } = this.bodyState
    return _mg + _extMGravity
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
    return isWeightless(this.bodyState)
  }

  /** Towards the speed limit, which may also lie above: then the body rises. */
  fall(this: Game_CharacterBase): void {
    const state = this.bodyState
    const time = -state.up * timeOf(this)
    const limit = ($gameMap.mg() + this.mg()) * time
    const step = ($gameMap.g() + this.g()) * time
    if (limit > 0) {
      if (state._vy < limit) state._vy = Math.min(state._vy + step, limit)
    } else if (state._vy > limit) state._vy = Math.max(state._vy + step, limit)
  }

  friction(): number {
    return frictionOf(this.bodyState)
  }

  airFriction(): number {
    return airFrictionOf(this.bodyState)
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
    return slidesFreely(this.bodyState)
  }

  /** Of body and ground the smoother one counts, not the rougher. */
  useMiniumFriction(this: Game_CharacterBase, on: boolean): void {
    this._shouldUseMiniumFriction = on
  }

  doFriction(this: Game_CharacterBase): void {
    applyFriction(this, this.bodyState)
  }

  /** For bodies that fly. */
  executeFrictionY(this: Game_CharacterBase): void {
    const friction = this.airFriction()
    this._vy = this._vy > 0 ? Math.max(this._vy - friction, 0) : Math.min(this._vy + friction, 0)
  }
}

/** Most of the time it is the same for everybody. */
const timeOf = (body: Game_CharacterBase) => ($gameMap.deltaTime() === 1 ? 1 : body.deltaTime())

function applyGravity(body: Game_CharacterBase, state: BodyState): void {
  const isHeld = state._isGrounding && $gameMap.mg() + body.mg() > 0
  if (!isHeld && !isWeightless(state)) body.fall()
  state._extGravity = 0
  state._extMGravity = 0
}

const isWeightless = (state: BodyState) =>
  state._suspendGravity || state._isImapctSuspendGravity || isHeldByHit(state) || $gameMap.hasNoGravity()

/** Brings the speed nearer to that of the ground, or in the air to 0, and never past it. */
function applyFriction(body: Game_CharacterBase, state: BodyState): void {
  if (slidesFreely(state)) return
  const hasWalked = state._moveSuspendFriction
  state._moveSuspendFriction = false
  if (hasWalked) return
  const ground = state._groundHitObj
  const groundState = ground?.bodyState
  let speed = state._vx
  let groundSpeed = groundState ? groundState._vx : 0
  if (ground && $gameMap.deltaTime() !== 1) {
    speed *= body.deltaTime()
    groundSpeed *= ground.deltaTime()
  }
  if (speed === groundSpeed) return
  const friction = groundState ? frictionBetween(state, groundState) : airFrictionOf(state)
  state._vx =
    speed > groundSpeed
      ? Math.max(state._vx - friction, groundSpeed)
      : Math.min(state._vx + friction, groundSpeed)
}

const slidesFreely = (state: BodyState) => state._suspendFriction || isThrown(state) || isHeldByHit(state)

const frictionOf = (state: BodyState) => (isFrozen(state) ? 0 : (state._friction ?? usualFriction))

const airFrictionOf = (state: BodyState) => (isFrozen(state) ? 0 : (state._airfriction ?? usualFriction))

function frictionBetween(body: BodyState, ground: BodyState): number {
  const own = frictionOf(body)
  const grounds = frictionOf(ground)
  if (own === grounds) return own
  return own < grounds === (isSmooth(body) || isSmooth(ground)) ? own : grounds
}

const isSmooth = (state: BodyState) => state._shouldUseMiniumFriction || isFrozen(state)
