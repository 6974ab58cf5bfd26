import type { Game_BodyHit } from '../combatdata/skills/Game_BodyHit.ts'
import { makeRegularPolygon, type Point } from '../core/UtilsGeometry.ts'
import { $gameMap, $gameTemp } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../model/Game_CharacterDynamicCreate.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { ownHit } from './ownHit.ts'

const corners = 16
/** Steps before it strikes. */
const fuse = 3

/** What kinds of blasts differ in. */
export interface BoomPlan {
  template: number
  damage: number
  staggerTime?: number
  /** Sounds of its hits; without them those whom it strikes sound as they do. */
  onHitSe?: string[]
  /** Its radius: so many pixels for each whole of a size that grows in each step. */
  radiusPerScale: number
  initScale?: number
  scaleIncreasePerFrame?: number
  boomEffectId: number
  /** Depth of the effect, if not that of all effects. */
  layer?: number
  /** Steps from its beginning to its end. */
  maxExistTime: number
  followsOwner?: boolean
  /** The effect plays on when the blast is gone. */
  keepsEffect?: boolean
}

/** A circle that grows and strikes everybody in it once. */
export abstract class Game_CommonBoom extends Game_CharacterDynamicCreate {
  declare _startCounter: number
  declare _ownerId: number
  declare _ownHit: Game_BodyHit

  abstract get plan(): BoomPlan

  override battleObjectId(): number {
    return this.plan.template
  }

  override initialize(): void {
    super.initialize()
    const { damage, staggerTime = 0, onHitSe = [] } = this.plan
    this._physicsFlag = PhysicsFlag.target
    this.lockSkillInvincible()
    this._ownHit = ownHit({ damage, staggerTime, se: onHitSe, noHitF: true })
  }

  override initMembers(): void {
    super.initMembers()
    this._startCounter = 0
    this._ownerId = 0
  }

  /** Factor on radius and effect. */
  extraScale(): number {
    return 1
  }

  setupOwner(owner: Game_CharacterBase): void {
    this._ownerId = owner.eventId()
    this.standAt(owner)
  }

  private standAt(owner: Game_CharacterBase): void {
    this.placeAt(owner.physicsCenterX(), owner.physicsCenterY())
  }

  override doPState(): void {
    const { maxExistTime, boomEffectId, layer, followsOwner } = this.plan
    this._vx = this._vy = 0
    this.suspendGravity()
    const owner = followsOwner ? $gameMap.event(this._ownerId) : undefined
    if (owner) this.standAt(owner)
    if (this._startCounter >= maxExistTime) {
      this.requestRemove()
      return
    }
    if (this._startCounter === 0)
      this.requestAnimation(
        boomEffectId,
        followsOwner
          ? { physicsPosition: true }
          : { staticPosition: true, x: this.px, y: this.py, z: layer, scale: this.extraScale() },
      )
    if (this._startCounter >= fuse) this.updateBoomAttack(Math.trunc(this._startCounter - fuse))
    this._startCounter += this.deltaTime()
  }

  updateBoomAttack(frame: number): void {
    this.setVertices(this.attackVertice(frame))
    this.bodyAttackHit(this._ownHit)
  }

  attackVertice(frame: number): Point[] {
    const { radiusPerScale, initScale = 0, scaleIncreasePerFrame = 0 } = this.plan
    const scale = frame * scaleIncreasePerFrame + initScale
    return makeRegularPolygon(radiusPerScale * scale * this.extraScale(), corners)
  }

  override requestRemove(): void {
    super.requestRemove()
    if (!this.plan.keepsEffect) $gameTemp.requestRemoveAnimation([this], this.plan.boomEffectId)
  }
}
