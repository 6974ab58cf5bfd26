import type { AttackFrameOnHitData } from '../combatdata/skills/AttackFrameHitData.ts'
import type { Game_BodyHit } from '../combatdata/skills/Game_BodyHit.ts'
import type { Point } from '../core/UtilsGeometry.ts'
import { $gameMap, $gameTemp } from '../engine/model/game.ts'
import type { EffectOptions } from '../engine/model/state/EffectQueue.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../model/Game_CharacterDynamicCreate.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { ownHit } from './ownHit.ts'

/** What kinds of missiles differ in. */
export interface MissilePlan {
  template: number
  /** What it is to other bodies; usually only skills touch it. */
  flag?: number
  /** Without corners: the box of its template. */
  shape?: readonly Point[]
  /** How its body strikes. Some run skills instead. */
  hit?: Partial<AttackFrameOnHitData>
  /** Nobody strikes it. */
  isUntouchable?: boolean
  /** Shows on it, and goes with it. */
  effect?: number
  layer?: number
  /** Of the effect, if that lies before or behind the body. */
  effectLayer?: number
}

/** As most of them strike the same body again. */
export const strikesAgain = { noHitOnce: true, hitCDTime: 30 } as const

/** Flies, rolls or stands there by itself, and strikes whom it touches. */
export abstract class Missile extends Game_CharacterDynamicCreate {
  /** Steps since it began. */
  declare _age: number
  declare _ownerId: number
  declare _ownHit: Game_BodyHit | null

  abstract get plan(): MissilePlan

  /** One step of its life. */
  abstract live(): void

  override battleObjectId(): number {
    return this.plan.template
  }

  override initialize(..._args: unknown[]): void {
    super.initialize()
    const { flag = PhysicsFlag.target, shape, hit, isUntouchable } = this.plan
    this._physicsFlag = flag
    if (shape) this.setVertices(shape)
    if (hit) this._ownHit = ownHit(hit)
    if (isUntouchable) this.lockSkillInvincible()
    this.requestStateChange()
  }

  override initMembers(): void {
    super.initMembers()
    this._age = 0
    this._ownerId = 0
    this._ownHit = null
  }

  override doPState(): void {
    if (this.isRemove()) return
    this.live()
    this._age += this.deltaTime()
  }

  owner(): Game_CharacterBase | undefined {
    return $gameMap.event(this._ownerId)
  }

  setOwner(id: number): void {
    this._ownerId = id
  }

  /** Who has sent it is beaten, or not there any more. */
  hasLostOwner(): boolean {
    return this.owner()?.isDeath() ?? true
  }

  /** In its `detectState`: by then everybody has moved. */
  stayOnOwner(): void {
    const owner = this.owner()
    if (owner) this.placeAt(owner.physicsCenterX(), owner.physicsCenterY())
  }

  /** Nothing changes these speeds. */
  flyStraight(vx: number, vy: number): void {
    this.suspendGravity()
    this.suspendFriction()
    this._vx = vx
    this._vy = vy
  }

  /** Neither weight nor air changes these speeds, but belts and pulls do. */
  fly(vx: number, vy: number): void {
    this.flyStraight(vx, vy)
    this.setVXWithAttackDragFx(vx)
  }

  /** By an angle as `rotationDXDY` has them. */
  flyTowards(angle: number, speed: number): void {
    this.fly(Math.sin(angle) * speed, -Math.cos(angle) * speed)
  }

  hold(): void {
    this.suspendGravity()
    this._vx = this._vy = 0
  }

  strike(): void {
    if (this._ownHit && !this.isDeath()) this.bodyAttackHit(this._ownHit)
  }

  hasHitWall(): boolean {
    const wall = this.impactObject()
    return wall !== null && (wall.terrain || wall.fix)
  }

  removeOutside(): void {
    if (this.isOutMapBound()) this.requestRemove()
  }

  /** Asked for in each step, its effect is there again after a load. */
  glow(options: EffectOptions = {}): void {
    const { effect, layer, effectLayer: z = layer } = this.plan
    if (effect) this.requestAnimation(effect, { physicsPosition: true, unique: true, z, ...options })
  }

  stopGlow(): void {
    const { effect } = this.plan
    if (effect) $gameTemp.requestRemoveAnimation([this], effect)
  }

  /** Once, whatever comes together in a step. */
  override requestRemove(): void {
    if (this.isRemove()) return
    super.requestRemove()
    this.stopGlow()
    this.leave()
  }

  /** What it leaves behind. */
  leave(): void {}

  override screenZ(): number {
    return this.plan.layer ?? super.screenZ()
  }
}
