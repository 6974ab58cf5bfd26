import { atDifficulty } from '../../combatdata/byDifficulty.ts'
import type { Game_BodyHit } from '../../combatdata/skills/Game_BodyHit.ts'
import type { Point } from '../../core/UtilsGeometry.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { ImageFrame } from '../../engine/model/data/ImageFrame.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { ACHIEVES } from '../../persist/guideCounts.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { ownHit } from '../../spawned/ownHit.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { scaled, VoziWeapon } from './VoziWeapon.ts'

const shape: readonly Point[] = [
  { x: -12, y: -44 },
  { x: 20, y: -30 },
  { x: 20, y: -20 },
  { x: 2, y: -2 },
  { x: -10, y: -2 },
  { x: -22, y: -14 },
  { x: -22, y: -26 },
]
const blastShape: readonly Point[] = [
  { x: 2, y: -54 },
  { x: -102, y: -112 },
  { x: -128, y: -184 },
  { x: -114, y: -246 },
  { x: -54, y: -300 },
  { x: -4, y: -308 },
  { x: 96, y: -256 },
  { x: 120, y: -184 },
  { x: 88, y: -100 },
]
/** From the bomb to the feet of its blast, per level: so the blast's middle is where the bomb was. */
const blastOffset = { x: 8, y: 184 }
/** What is seen of it, at any size. Its picture only says how long it lasts. */
const blastEffect = 402
const levels = new Map([
  [-1, 2],
  [0, 5],
  [0.5, 7],
  [1, 10],
])
const throwing = { ahead: 40, above: 120, vx: 3, vy: -12 }
const power = 8
const stagger = 15
/** The last steps of a blast are smoke. */
const smoke = 20

/** A bomb that shrinks with every stroke, and its blast with it. */
export class Game_VoziBomb extends VoziWeapon {
  declare _bombLevel: number
  declare _hasBoom: boolean
  declare _boomBodyHit: Game_BodyHit | null
  declare _removeCounter: number

  override battleObjectId(): number {
    return 37
  }

  override initialize(): void {
    super.initialize()
    this.m = 9999
    this.setAirFriction(0.5)
    this.elastic = 1
    this._g = -$gameMap.g() / 2
    this._physicsFlag = PhysicsFlag.ghost
  }

  override initMembers(): void {
    super.initMembers()
    this._bombLevel = this.startLevel()
    this._hasBoom = false
    this._boomBodyHit = null
    this._removeCounter = 0
  }

  /** At level 1. */
  shape(): readonly Point[] {
    return shape
  }

  startLevel(): number {
    return atDifficulty(levels)
  }

  bombLevel(): number {
    return Math.max(1, this._bombLevel)
  }

  override scale(): number {
    return super.scale() * this.bombLevel()
  }

  override battleTeam(): number {
    return -1
  }

  /** No floor that kills takes it away. */
  override updateFallDown(): void {}

  override shouldUseImmuePhysicsObject(): boolean {
    return false
  }

  // ---- thrown ----

  initBomb(owner: Game_CharacterBase): void {
    const ahead = owner.ahead() * throwing.ahead
    this._ownerId = owner.eventId()
    this.resetImage(this.battleObject().standingImage)
    this.setVertices(scaled(this.shape(), this.bombLevel()))
    this.placeAt(owner.px + ahead, owner.py + throwing.above * owner.up)
    this.adjustInitPosition(owner)
    this._vy = throwing.vy
    this._vx = owner.px > $gamePlayer.px ? -throwing.vx : throwing.vx
  }

  adjustInitPosition(owner: Game_CharacterBase): void {
    this.leaveWalls(owner)
  }

  /** Towards the middle of the map, and no further than its edge: there it begins at its thrower's place. */
  leaveWalls(owner: Game_CharacterBase): void {
    const width = $gameMap.pixelWidth()
    const step = this.px > width / 2 ? -1 : 1
    while (this.hitPreviewNoVGround()) {
      if (this.px < 0 || this.px > width) {
        this.placeAt(owner.px, owner.py)
        return
      }
      this.placeAt(this.px + step, this.py)
    }
  }

  // ---- each step ----

  override doPState(): void {
    this.adjustBombSpeed()
    this.determineBombDestroy()
    this.updateBoom()
    this.checkShouldDisplayGuide()
  }

  adjustBombSpeed(): void {
    if (this._hasBoom || this.isStagger()) return
    if (round(this._vy) < throwing.vy) this._vy = throwing.vy
    if (Math.abs(round(this._vx)) < throwing.vx) this.setVXWithAttackDragFx(Math.sign(this._vx) * throwing.vx)
  }

  determineBombDestroy(): void {
    if (!this._hasBoom) return
    if (this._removeCounter > 0) this._removeCounter -= this.deltaTime()
    if (this._removeCounter <= 0) this.requestRemove()
  }

  updateBoom(): void {
    if (!this._hasBoom && this.isBoom()) this.startBoom()
    if (!this._hasBoom) return
    this._vx = this._vy = 0
    this.updateBoomAttack()
  }

  isBoom(): boolean {
    if (this._bombLevel === 0) return true
    this.setImmueVground(true)
    this._physicsFlag = PhysicsFlag.spirit
    const meetsTerrain = this.hitPreview(0, this._vy) !== null
    this._physicsFlag = PhysicsFlag.ghost
    return meetsTerrain || this.isGrounding()
  }

  startBoom(): void {
    this._vy = 0
    this.makeUntouchable()
    this.placeAt(this.px + this._vx, this.py)
    this.showBlast()
  }

  makeUntouchable(): void {
    this._physicsFlag = PhysicsFlag.spirit
  }

  showBlast(offsetX: number = blastOffset.x): void {
    const level = this.bombLevel()
    const image = this.battleObject().movingImage
    this._hasBoom = true
    this.requestAnimation(blastEffect, { staticPosition: true, x: this.px, y: this.py, scale: level })
    this.placeAt(this.px + offsetX * level, this.py + blastOffset.y * level)
    this.resetImage(image)
    playNormalSe('vozi_bomb_boom')
    this._removeCounter = this.getAllFrameTime(ImageFrame.info(image)) - 1
    this._boomBodyHit = ownHit(
      { staggerTime: this.currentBoomStaggerTime(), damage: this.currentBoomAttackPower() },
      scaled(blastShape, level),
    )
  }

  currentBoomAttackPower(): number {
    return round(this.bombLevel() * power)
  }

  currentBoomStaggerTime(): number {
    return round(this.bombLevel() * power + stagger)
  }

  updateBoomAttack(): void {
    if (this._boomBodyHit && this._removeCounter > smoke && !this.isOwnerDead())
      this.bodyAttackHit(this._boomBodyHit)
  }

  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    if (!this._hasBoom) this.shrink()
  }

  shrink(): void {
    this._bombLevel--
    this.setVertices(scaled(this.shape(), this.bombLevel()))
  }

  checkShouldDisplayGuide(): void {
    this.showGuide(ACHIEVES.GUIDE_VOZI_BOMB, 3, 'STATIC_TEXT_GUIDE_VOZI_BOMB', 'up')
  }
}
