import { atDifficulty } from '../../combatdata/byDifficulty.ts'
import { $gameMap, $gamePlayer, $gameTemp } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Axis, PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_VoziBomb } from './Game_VoziBomb.ts'

const fuse = { steps: 120, scale: 2.5 }
const margin = 170
const speeds = new Map([
  [-1, 6],
  [0, 8],
  [0.5, 9],
  [1, 10],
])
const levels = new Map([
  [-1, 3],
  [0, 4],
  [0.5, 4],
  [1, 5],
])

/** Waits on its thrower's head, then bounces through the water; strokes only turn it. */
export class Game_VoziSeaBomb extends Game_VoziBomb {
  declare _startCounter: number
  declare _dirX: number
  declare _dirY: number

  override battleObjectId(): number {
    return 86
  }

  override initialize(): void {
    super.initialize()
    this.setAirFriction(undefined)
    this.suspendFriction()
    this.lockInvincible()
  }

  override initMembers(): void {
    super.initMembers()
    this._startCounter = 0
    this._dirX = 0
    this._dirY = 0
  }

  override startLevel(): number {
    return atDifficulty(levels)
  }

  baseSpeed(): number {
    return atDifficulty(speeds)
  }

  isStarted(): boolean {
    return this._startCounter >= fuse.steps
  }

  override initBomb(owner: Game_CharacterBase): void {
    super.initBomb(owner)
    this._dirX = $gamePlayer.px > owner.px ? 1 : -1
    this._dirY = -1
    this.adjustBombSpeed()
  }

  override adjustInitPosition(owner: Game_CharacterBase): void {
    const right = $gameMap.pixelWidth() - margin
    const onHead = owner.py - owner.hitOffsetT() - this.hitOffsetB() - 1
    this.placeAt(Math.max(margin, Math.min(owner.px, right)), onHead)
  }

  override doPState(): void {
    super.doPState()
    if (!this.isStarted()) this.updateFuse()
    if (this.isOwnerDead() && !this._hasBoom) this.requestRemove()
  }

  fuseEffect(): number {
    return 43
  }

  private updateFuse(): void {
    this._startCounter += this.deltaTime()
    if (!this.isStarted())
      this.requestAnimation(this.fuseEffect(), {
        physicsPosition: true,
        unique: true,
        scale: this._bombLevel / fuse.scale,
      })
    else {
      this.unlockInvincible()
      $gameTemp.requestRemoveAnimation([this], this.fuseEffect())
    }
  }

  override adjustBombSpeed(): void {
    this.suspendGravity()
    if (!this.isStarted()) this._vx = this._vy = 0
    else if (!this._hasBoom && !this.isStagger()) {
      if (this.impactObject()?.terrain) {
        if (this._impactDirection === Axis.horizontal) this._dirX *= -1
        else this._dirY *= -1
      }
      this.setVXWithAttackDragFx(this.baseSpeed() * this._dirX)
      this._vy = this.baseSpeed() * this._dirY
    }
  }

  override isBoom(): boolean {
    return (
      this.isStarted() &&
      !$gamePlayer.isVisibleInvincible() &&
      this.asUnit(() => this.baseHitTest($gamePlayer))
    )
  }

  /** Meets ordinary bodies for once. */
  protected asUnit(test: () => boolean): boolean {
    this._physicsFlag = PhysicsFlag.unit
    const result = test()
    this._physicsFlag = PhysicsFlag.ghost
    return result
  }

  override startBoom(): void {
    this.showBlast(0)
  }

  override shrink(): void {}

  override requestAttackForce(fx: number, fy: number): void {
    if (fx !== 0) this._dirX = Math.sign(fx)
    if (fy !== 0) this._dirY = Math.sign(fy)
  }

  override checkShouldDisplayGuide(): void {}
}

/** The companion's: it goes off at whatever it touches, or after a while. */
export class Game_VoziSeaBombPartner extends Game_VoziSeaBomb {
  declare _boomLeftTime: number

  override initMembers(): void {
    super.initMembers()
    this._boomLeftTime = 1200
  }

  override startLevel(): number {
    return 5
  }

  override baseSpeed(): number {
    return 10
  }

  override battleTeam(): number {
    return this._hasBoom ? 0 : -1
  }

  override numericalAttackUp(): number {
    return this.partnerAttackUp()
  }

  override doPState(): void {
    super.doPState()
    this._boomLeftTime = Math.max(0, this._boomLeftTime - this.deltaTime())
  }

  override isBoom(): boolean {
    if (!this.isStarted()) return false
    return this._boomLeftTime === 0 || this.asUnit(() => this.hitPreview() !== null)
  }
}
