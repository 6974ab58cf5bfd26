import type { Point } from '../../core/UtilsGeometry.ts'
import { round } from '../../core/UtilsNumbers.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Axis, PhysicsFlag, TerrainType } from './collisionClasses.ts'
import type { DamageRecord } from './DamageRecord.ts'

/**
 * All that the physics knows of a character. Characters are of many classes, bodies are of one: so a step goes through
 * hundreds of them in no time and without garbage. To everybody else, and in saves, these are members of the character.
 */
export class BodyState {
  /** Where the anchor stands, on whole pixels of the map. */
  _px = 0
  _py = 0
  /** Where it is about to go; `flush` takes it there. */
  _rx = 0
  _ry = 0
  /** The exact speed, in pixels a step. */
  _vx = 0
  _vy = 0
  /** What is left of past speeds: parts of a pixel that wait until they make a whole one. */
  dotX = 0
  dotY = 0
  /** Mass. */
  m = 1
  _physics = false
  _enableHibernate = false
  _shouldHibernate = false

  /** How far the box reaches from the anchor while the body stands upright and faces right. */
  _hitOffsetL = 0
  _hitOffsetT = 0
  _hitOffsetR = 0
  _hitOffsetB = 0
  /** A convex polygon relative to the anchor, in place of the box. */
  vertices: readonly Point[] | null = null
  /** The box tells the whole shape. */
  _isFastRect = true
  _mirrorLR = false
  /** Upside down: gravity pulls up. */
  _invertMode = false
  _phAnchorX = 0
  _phAnchorY = 0
  _preventAutoPhAnchor = false

  /** See `TerrainType`. */
  type: number = TerrainType.solid
  terrain = false
  _fix = false
  _physicsFlag: number = PhysicsFlag.unit
  /** Planks are solid from all sides, or not there at all. */
  _antiVground = false
  _immueVground = false
  /** Fixed bodies that aren't terrain are air to it, and it to them. */
  _immueFixObject = false
  /** What the body overlaps as the step begins: it may leave that. None when it overlaps nothing. */
  _immuePhysicsObject: Game_CharacterBase[] | null = []
  _suspendPhysicsHitTest = false

  /** What it ran into in the last step, along which `Axis`, and how fast both were. */
  _impact: Game_CharacterBase | null = null
  _impactDirection: number = Axis.horizontal
  _impactvx = 0
  _impactvy = 0
  __impactvx = 0
  __impactvy = 0
  _isGrounding = false
  _groundHitObj: Game_CharacterBase | null = null
  /** The slope under the feet, and its height by its width; 0 on flat ground. */
  _groundGradientObj: Game_CharacterBase | null = null
  _groundGradient = 0
  /** Where the body last left the ground. */
  _groundingX = 0
  _groundingY = 0
  /** Where it came from when it last landed on terrain that does no harm: a safe place to return to. */
  _terrainGroundingX = 0
  _terrainGroundingY = 0
  /** The next safe ground counts even for a body that stands on it already. */
  _generateGroundingForNewMap = false
  triggerDamage: DamageRecord | null = null

  /** The sound of bouncing off it; 0 for none. */
  elasticSe = 0
  /** How much of its speed a bounce gives back, 0 to 1. */
  _elastic = 0
  _nextFrameImmueElasticCollision = false
  _g = 0
  _mg = 0
  _extGravity = 0
  _extMGravity = 0
  _suspendGravity = false
  /** A hit keeps the body in the air. */
  _isImapctSuspendGravity = false
  _friction: number | undefined = undefined
  _airfriction: number | undefined = undefined
  _suspendFriction = false
  _shouldUseMiniumFriction = false
  /** It has walked in this step, so its ground doesn't slow it. */
  _moveSuspendFriction = false

  /** Struck: steps in which it is out of control, and whether it is held where it is. */
  _staggerTime = 0
  _isFixStagger = false
  /** Steps that it still is in ice. */
  _frozenTime = 0
  /** Thrown: friction doesn't slow it until it lands, runs into something or has slowed down; or for so many steps. */
  _noControlTimeEx = 0
  _noControlTimeEx2 = 0
  _noControlTimeEx3 = 0
  /** Dead, and that has been shown: from now on it is no body any more. */
  _deathAnimationCompleted = false

  /** Which way its head is: -1 up the screen, 1 down. */
  get up(): number {
    return this._invertMode ? 1 : -1
  }

  makeMomentum(): void {
    this._rx = reach(this._px, this._vx, this.dotX)
    this._ry = reach(this._py, this._vy, this.dotY)
  }

  flush(): void {
    this._px = this._rx
    this._py = this._ry
    this.dotX = rest(this._vx, this.dotX)
    this.dotY = rest(this._vy, this.dotY)
  }

  /** Puts the body somewhere else in the middle of a step; where it is going moves along. */
  shift(dx: number, dy: number): void {
    this._px += dx
    this._py += dy
    this._rx += dx
    this._ry += dy
  }
}

/** What makes up the shape of a body, and which way it is turned. */
export type BodyShape = Pick<
  BodyState,
  | '_hitOffsetL'
  | '_hitOffsetT'
  | '_hitOffsetR'
  | '_hitOffsetB'
  | 'vertices'
  | '_isFastRect'
  | '_mirrorLR'
  | '_invertMode'
>

export function copyShape(of: BodyShape, to = {} as BodyShape): BodyShape {
  to._hitOffsetL = of._hitOffsetL
  to._hitOffsetT = of._hitOffsetT
  to._hitOffsetR = of._hitOffsetR
  to._hitOffsetB = of._hitOffsetB
  to.vertices = of.vertices
  to._isFastRect = of._isFastRect
  to._mirrorLR = of._mirrorLR
  to._invertMode = of._invertMode
  return to
}

export function isSameShape(a: BodyShape, b: BodyShape): boolean {
  return (
    a._hitOffsetL === b._hitOffsetL &&
    a._hitOffsetT === b._hitOffsetT &&
    a._hitOffsetR === b._hitOffsetR &&
    a._hitOffsetB === b._hitOffsetB &&
    a.vertices === b.vertices &&
    a._mirrorLR === b._mirrorLR &&
    a._invertMode === b._invertMode
  )
}

/** The place that a speed leads to, with the whole pixels that have come together since. */
export function reach(from: number, speed: number, carry: number): number {
  const whole = round(speed)
  return from + whole + Math.trunc(carry + speed - whole)
}

function rest(speed: number, carry: number): number {
  const sum = carry + speed - round(speed)
  return sum - Math.trunc(sum)
}
