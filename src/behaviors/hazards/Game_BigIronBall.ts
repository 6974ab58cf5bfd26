import { endless } from '../../combatdata/BuffedObject.ts'
import { outline } from '../../combatdata/shapes.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Axis, PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Squash } from '../../physics/body/ShapedBody.ts'
import { Missile, type MissilePlan } from '../../spawned/Missile.ts'

const ball: MissilePlan = {
  template: 167,
  shape: outline([55, -277, 133, -199, 133, -89, 55, -11, -55, -11, -133, -89, -133, -199, -55, -277]),
  layer: 1,
}
const appears = 50
const rolls = 3600
/** So near to its target it breaks. */
const arrives = 120
const spin = 0.02

/** Whoever can lose HP. */
const isSoft = (body: Game_CharacterBase) => body.battleObject()?.unlimitHp === false
const isWall = (body: Game_CharacterBase) => body.terrain || body instanceof Game_BigIronBall

/** Rolls from wall to wall, over whoever is in its way, until it comes to the end of its track. */
export class Game_BigIronBall extends Missile {
  declare _isLeft: boolean
  declare _targetId: number

  constructor(isLeft = false) {
    super(isLeft)
  }

  override get plan(): MissilePlan {
    return ball
  }

  override initialize(isLeft = false): void {
    super.initialize()
    this._isLeft = isLeft
    this.setOpacity(0)
    this.battleObject().addBuff('skill_force_immue', endless, 1)
  }

  override initMembers(): void {
    super.initMembers()
    this._isLeft = false
    this._targetId = 0
  }

  setupTarget(id: number): void {
    this._targetId = id
  }

  override shouldUseImmuePhysicsObject(): boolean {
    return true
  }

  override live(): void {
    this.setOpacity(round(255 * Math.min(1, this._age / appears)))
    const age = this._age + this.deltaTime()
    if (age <= appears) {
      this.hold()
      return
    }
    this._physicsFlag = PhysicsFlag.unit
    this.resumeGravity()
    this.suspendFriction()
    if (age > rolls || this.hasArrived()) this.battleObject().hp = 0
    const met = this.impactObject()
    if (met && this._impactDirection === Axis.horizontal) this.runInto(met)
    const ground = this._groundHitObj
    if (this.isGrounding()) this.roll()
    if (ground && isSoft(ground) && ground.battleObject()!.mhp > 1) ground.requestSquashEffect(Squash.flat)
    this._vy = Math.max(0, this._vy)
  }

  hasArrived(): boolean {
    const target = $gameMap.event(this._targetId)
    if (!target) return false
    const y = target.py - $gameMap.tileHeight() / 2
    return Math.hypot(this.physicsCenterX() - target.px, this.physicsCenterY() - y) < arrives
  }

  roll(): void {
    const speed = this.battleObject().maxMoveSpeed
    this._vx = this._isLeft ? -speed : speed
    this.setRotation(this.rotation() + (this._isLeft ? -spin : spin))
  }

  /** Whoever can't get away between it and a wall is pressed flat; others it pushes before it. */
  runInto(met: Game_CharacterBase): void {
    if (isWall(met)) this._isLeft = !this._isLeft
    if (isWall(met) || !isSoft(met)) return
    const pressed: Game_CharacterBase[] = []
    if (this.checkAllSquashObj(met, pressed, met.px > this.px ? 1 : -1)) {
      for (const body of pressed) body.requestSquashEffect(Squash.narrow)
      this._isLeft = !this._isLeft
    }
    const top = this.battleObject().maxMoveSpeed
    for (const body of pressed) {
      const isSlower = body.px > this.px ? body._vx <= this._vx : body._vx >= this._vx
      if (!isSlower) continue
      body.bodyState._moveSuspendFriction = true
      body._vx = Math.max(-top, Math.min(top, this._vx))
    }
  }

  /** Collects who stands behind whom. True: a wall is at their end. */
  checkAllSquashObj(body: Game_CharacterBase, found: Game_CharacterBase[], side: number): boolean {
    found.push(body)
    for (const next of body.hitPreview(side, 0) ?? []) {
      if (found.includes(next)) continue
      if (isWall(next)) return true
      if (isSoft(next) && next.battleObject()!.mhp > 1) return this.checkAllSquashObj(next, found, side)
    }
    return false
  }
}
