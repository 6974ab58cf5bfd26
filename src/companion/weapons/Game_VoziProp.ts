import { isEasiest, isHard } from '../../combatdata/byDifficulty.ts'
import type { Game_BodyHit } from '../../combatdata/skills/Game_BodyHit.ts'
import type { Point } from '../../core/UtilsGeometry.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { ACHIEVES } from '../../persist/guideCounts.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { outlines } from '../../spawned/outlines.ts'
import { ownHit } from '../../spawned/ownHit.ts'
import { VoziWeapon } from './VoziWeapon.ts'

/** By how many strokes it can still take. At 0 it has turned round. */
const speeds = [12, 4, 8, 12] as const
const easySlower = 2
const life = 600
const fade = 45
const trailsFrom = 598
const place = { ahead: 60, above: 120 }

/** A wave of air: every stroke slows it down, the last one sends it back. */
export class Game_VoziProp extends VoziWeapon {
  declare _speedLevel: number
  declare _propBodyHit: Game_BodyHit | null
  declare _removeCounter: number
  declare _fadeOutCounter: number

  override battleObjectId(): number {
    return 38
  }

  override initialize(): void {
    super.initialize()
    this._physicsFlag = PhysicsFlag.target
  }

  override initMembers(): void {
    super.initMembers()
    this._speedLevel = this.startLevel()
    this._propBodyHit = null
    this._removeCounter = life
    this._fadeOutCounter = fade
  }

  startLevel(): number {
    return isHard() ? 3 : 2
  }

  override battleTeam(): number {
    return (this._speedLevel === 0 ? $gamePlayer : (this.owner() ?? $gamePlayer)).battleTeam()
  }

  currentPropAttackPower(): number {
    return 15
  }

  currentVertices(): readonly Point[] {
    return outlines.fanWave
  }

  setupOwner(owner: Game_CharacterBase): void {
    this._ownerId = owner.eventId()
    this.resetImage(this.battleObject().standingImage)
    this.setVertices([...this.currentVertices()])
    const ahead = owner.ahead() * place.ahead
    this.placeAt(owner.px + ahead, owner.py + place.above * owner.up)
    this.setDirection(owner.direction())
    const onHit = { staggerTime: 35, damage: this.currentPropAttackPower() }
    this._propBodyHit = ownHit(onHit, this.currentVertices())
  }

  override doPState(): void {
    this.adjustPropSpeed()
    this.determinePropDestroy()
    if (this._propBodyHit) this.bodyAttackHit(this._propBodyHit)
    if (this._removeCounter < trailsFrom) this.setFastMoveEffect(true)
    this.checkShouldDisplayGuide()
  }

  isFlying(): boolean {
    return this._speedLevel === 0 || (!this.noControlTime() && !this.isStagger())
  }

  speed(): number {
    return speeds[this._speedLevel]! - (isEasiest() ? easySlower : 0)
  }

  adjustPropSpeed(): void {
    if (this.isFlying()) this.setVXWithAttackDragFx(this.ahead() * this.speed())
    this._vy = 0
    this.suspendGravity()
  }

  determinePropDestroy(): void {
    if (this._removeCounter > 0) this._removeCounter -= this.deltaTime()
    if (this._removeCounter > 0) return
    this._fadeOutCounter -= this.deltaTime()
    this.setOpacity(Math.trunc((Math.max(0, this._fadeOutCounter) / fade) * 255))
    if (this._fadeOutCounter <= 0) this.requestRemove()
  }

  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    if (this._speedLevel === 0 || --this._speedLevel > 0) return
    this.lockInvincible()
    this.turnBack()
    this.clearFloatingGuide()
  }

  turnBack(): void {
    this.setDirection(this.direction() === Direction.left ? Direction.right : Direction.left)
  }

  checkShouldDisplayGuide(): void {
    const way = this.direction() === Direction.left ? 'left' : 'right'
    this.showGuide(ACHIEVES.GUIDE_VOZI_PROP, 2, 'STATIC_TEXT_GUIDE_VOZI_PROP', way)
  }
}

/** The companion's: nobody strikes it. */
export class Game_VoziPropPartner extends Game_VoziProp {
  override initialize(): void {
    super.initialize()
    this.lockInvincible()
  }

  override startLevel(): number {
    return 3
  }

  override numericalAttackUp(): number {
    return this.partnerAttackUp()
  }
}
