import { endless } from '../../combatdata/BuffedObject.ts'
import { atDifficulty, harder, wholeDifficulty } from '../../combatdata/byDifficulty.ts'
import { outline } from '../../combatdata/shapes.ts'
import type { Game_BodyOnHit } from '../../combatdata/skills/Game_BodyOnHit.ts'
import type { Point } from '../../core/UtilsGeometry.ts'
import { round } from '../../core/UtilsNumbers.ts'
import type { Game_RangeRandPoint } from '../../core/UtilsRandom.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer, $gameTemp } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan } from '../../spawned/Missile.ts'
import { outlines } from '../../spawned/outlines.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { Game_VoziProp } from './Game_VoziProp.ts'
import { Game_VoziSeaBomb } from './Game_VoziSeaBomb.ts'

/** Weapons of a bad dream of Zozuz. */

const panShape: readonly Point[] = outline([
  11, -44, 27, -28, 27, -6, 11, 10, -11, 10, -27, -6, -27, -28, -11, -44,
])
const pan: MissilePlan = {
  template: 256,
  shape: panShape,
  hit: { damage: 19, staggerTime: 150, se: ['vozi_pan_attack_in'] },
  layer: 5,
}
const slowing = 0.8
const spin = 0.25

/** Comes back to who threw it. Whoever is struck stands still, and so does the pan. */
export class Game_NightMareVoziPan extends Missile {
  declare _currentV: number

  override get plan(): MissilePlan {
    return pan
  }

  override initialize(): void {
    super.initialize()
    this._currentV = this.maxSpeed()
    playNormalSe('vozi_pan_attack')
  }

  override initMembers(): void {
    super.initMembers()
    this._currentV = 0
  }

  maxSpeed(): number {
    return harder(this.battleObject().maxMoveSpeed, 3)
  }

  override live(): void {
    this.hold()
    if (!this.isStagger()) {
      this.fly(this._currentV * this.ahead(), 0)
      // also in slow time: it turns back as soon as ever
      this._currentV -= slowing
      this.setRotation(this.rotation() + spin)
      this.setVertices(panShape)
      this.applyVerticesRotation(this.ahead() < 0)
    }
    if (this._currentV < -this.maxSpeed()) this.requestRemove()
    else this.strike()
  }

  override onAttackHit(onHit: Game_BodyOnHit, target: Game_CharacterBase, at: Game_RangeRandPoint): boolean {
    const hasHit = super.onAttackHit(onHit, target, at)
    if (hasHit) {
      const time = target._staggerTime
      this.requestStagger(time)
      this.startShake(1, 25, time)
    }
    return hasHit
  }
}

const bombTemplate = 257
const bombShape: readonly Point[] = outline([-12, -40, 20, -30, 20, -20, 2, -2, -10, -2, -22, -14, -22, -26])
const bombLayer = 0.5
const bombPlace = { aboveHead: 34, belowTop: 100 }
const blastLevels = new Map([
  [-1, 4],
  [0, 8],
  [0.5, 14],
  [1, 16],
])
const blastPower = 5
const blastStagger = 15

/** Drifts about and can only be steered. What stands firm sets it off, from above or below. */
export class Game_NightMareVoziBomb extends Game_VoziSeaBomb {
  declare _hasStruck: boolean

  override battleObjectId(): number {
    return bombTemplate
  }

  override initMembers(): void {
    super.initMembers()
    this._hasStruck = false
  }

  override shape(): readonly Point[] {
    return bombShape
  }

  override startLevel(): number {
    return 3
  }

  override screenZ(): number {
    return bombLayer
  }

  override baseSpeed(): number {
    return Math.abs(this.mg() + $gameMap.mg()) / 8 - 0.75 + 0.25 * wholeDifficulty()
  }

  override fuseEffect(): number {
    return 168
  }

  override initBomb(owner: Game_CharacterBase): void {
    super.initBomb(owner)
    this._dirX = $gameMap.centerX() > this.px ? 1 : -1
    this.battleObject().addBuff('def_up', endless, 1)
  }

  override adjustInitPosition(owner: Game_CharacterBase): void {
    const { t, b } = this.hitOffsets()
    const onHead = owner.py - owner.hitOffsetT() - bombPlace.aboveHead - b
    this.placeAt(owner.physicsCenterX(), Math.max(t + bombPlace.belowTop, onHead))
    this.leaveWalls(owner)
  }

  override doPState(): void {
    super.doPState()
    const { standingImage, staggerImage } = this.battleObject()
    if (this.isStarted() && !this._hasBoom) this.resetImage(this.isStagger() ? staggerImage : standingImage)
    if (this.isStagger()) this.battleObject().hp--
  }

  override isBoom(): boolean {
    const met = this.impactObject()
    return !!met?.fix && !met.terrain && this._impactDirection === Axis.vertical
  }

  override startBoom(): void {
    this._bombLevel = atDifficulty(blastLevels)
    this.makeUntouchable()
    this.placeAt(this.px + this._vx, this.py)
    this.showBlast()
  }

  override currentBoomAttackPower(): number {
    return round(this.bombLevel() * blastPower)
  }

  override currentBoomStaggerTime(): number {
    return round(this.bombLevel() * blastPower + blastStagger)
  }

  /** As it goes off, nothing protects her. */
  override updateBoomAttack(): void {
    const fight = $gamePlayer.fightState
    const safeFor = fight._invincibleTime
    if (!this._hasStruck) fight._invincibleTime = 0
    this._hasStruck = true
    try {
      super.updateBoomAttack()
    } finally {
      fight._invincibleTime = Math.max(safeFor, fight._invincibleTime)
    }
  }

  override battleTeam(): number {
    return this._hasBoom ? -1 : 1
  }

  override requestRemove(): void {
    super.requestRemove()
    $gameTemp.requestRemoveAnimation([this], this.fuseEffect())
  }
}

const waveAbove = 50
const knockedAside = 7

/** Goes to the side, up or down. */
export class Game_NightMareVoziProp extends Game_VoziProp {
  declare _isUpper: boolean
  declare _isUpperDown: boolean

  constructor(isUpright = false, goesDown = false) {
    super(isUpright, goesDown)
  }

  override initialize(isUpright = false, goesDown = false): void {
    super.initialize()
    this._isUpper = isUpright
    this._isUpperDown = goesDown
  }

  override initMembers(): void {
    super.initMembers()
    this._isUpper = false
    this._isUpperDown = false
  }

  override battleObjectId(): number {
    return 258
  }

  override currentVertices(): readonly Point[] {
    return outlines.dreamWave
  }

  override setupOwner(owner: Game_CharacterBase): void {
    super.setupOwner(owner)
    if (!this._isUpper) {
      this.placeAt(this.px, owner.py + waveAbove * owner.up)
      return
    }
    this.setDirection(Direction.right)
    this.placeAt(owner.px, owner.py + (this._isUpperDown ? owner.hitOffsetB() : -owner.hitOffsetT()))
    this.turnTip()
  }

  /** 1 downwards; sent back, it goes the other way. */
  way(): number {
    return this._isUpperDown === this._speedLevel > 0 ? 1 : -1
  }

  turnTip(): void {
    this.setRotation((this.way() * Math.PI) / 2)
    this.setVertices([...outlines.dreamWave])
    this.applyVerticesRotation()
  }

  override turnBack(): void {
    if (this._isUpper) this.turnTip()
    else super.turnBack()
  }

  override adjustPropSpeed(): void {
    if (!this._isUpper) {
      super.adjustPropSpeed()
      return
    }
    this.suspendGravity()
    this.setVXWithAttackDragFx(0)
    if (this.isFlying()) this._vy = this.speed() * this.way()
  }

  override requestAttackForce(fx: number, fy: number, attacker: Game_CharacterBase): void {
    super.requestAttackForce(fx, fy, attacker)
    const isKnocked = this._isUpper && attacker === $gamePlayer && fx === 0 && fy !== 0
    if (isKnocked) this.setNoControlTime(knockedAside + attacker.attackNoControlTimeAdd())
  }
}
