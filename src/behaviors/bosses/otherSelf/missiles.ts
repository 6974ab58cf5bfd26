import { atDifficulty, isHardest } from '../../../combatdata/byDifficulty.ts'
import { makeRegularPolygon, type Point } from '../../../core/UtilsGeometry.ts'
import { between } from '../../../core/UtilsNumbers.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { $gameMap, $gameSwitches, $gameSystem, $gameTemp } from '../../../engine/model/game.ts'
import { easings } from '../../../engine/model/tween/easing.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { type BoomPlan, Game_CommonBoom } from '../../../spawned/Game_CommonBoom.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'
import { outlines } from '../../../spawned/outlines.ts'
import { ownHit } from '../../../spawned/ownHit.ts'
import type { OtherSelf } from './OtherSelf.ts'

const inFront = 5

const wave: MissilePlan = {
  template: 150,
  shape: outlines.backRollWave,
  hit: { damage: 19, staggerTime: 35 },
  effect: 107,
  layer: inFront,
  effectLayer: inFront + 1,
}
const wake = 108
const runsFor = 480
const waveSpeeds: ReadonlyMap<number, number> = new Map([
  [-1, 12],
  [0, 13],
  [0.5, 14],
  [1, 15],
])

/**
 * Runs along the floor, away from where the other self has landed. A blow breaks it; on the hardest difficulty it takes
 * two.
 */
export class Game_TobrelProp extends Missile {
  override get plan(): MissilePlan {
    return wave
  }

  /** It also strikes the dolls' eyes, though they are of the same team. */
  override checkSameTeam(other: Game_CharacterBase): boolean {
    return !(other instanceof Game_BearEye) && super.checkSameTeam(other)
  }

  override setNoControlTime(steps: number): void {
    super.setNoControlTime(2 * steps)
  }

  /** Its time stands still while it can't go on. */
  override doPState(): void {
    this.suspendGravity()
    this.suspendFriction()
    this._vy = 0
    this.glow({ syncMirror: true })
    this.requestAnimation(wake, { physicsPosition: true, unique: true, z: inFront - 1, syncMirror: true })
    this.strike()
    if (this.beHitNum() >= (isHardest() ? 2 : 1)) this.battleObject().hp = 0
    if (!this.isStagger() && !this.noControlTime()) super.doPState()
  }

  override live(): void {
    if (this._age >= runsFor) this.requestRemove()
    else this.fly(this.ahead() * atDifficulty(waveSpeeds), 0)
  }

  override leave(): void {
    $gameTemp.requestRemoveAnimation([this], wake)
  }
}

const blast: BoomPlan = {
  template: 151,
  damage: 0,
  staggerTime: 35,
  boomEffectId: 110,
  layer: inFront,
  maxExistTime: 25,
  radiusPerScale: 1,
  keepsEffect: true,
}
const corners = 16
/** Of the circle, in each step in which it strikes. */
const radii = [
  58, 61, 65, 73, 81, 89, 96, 107, 115, 122, 128, 135, 139, 143, 146, 149, 151, 153, 154, 155,
] as const

/** A blast of any size. */
export class Game_TobrelBoom extends Game_CommonBoom {
  declare _scaleRate: number

  constructor(damage = 0) {
    super(damage)
  }

  override get plan(): BoomPlan {
    return blast
  }

  override initialize(damage = 0): void {
    super.initialize()
    this._ownHit = ownHit({ damage, staggerTime: blast.staggerTime!, noHitF: true })
  }

  override initMembers(): void {
    super.initMembers()
    this._scaleRate = 1
  }

  setScaleRate(scale: number): void {
    this._scaleRate = scale
  }

  override extraScale(): number {
    return this._scaleRate
  }

  currentRadius(frame: number): number {
    return radii[Math.min(frame, radii.length - 1)]!
  }

  override attackVertice(frame: number): Point[] {
    return makeRegularPolygon(this.currentRadius(frame) * this._scaleRate, corners)
  }

  override doPState(): void {
    if (this._startCounter === 0) this.playPlayerRoundSe(randomElement(['tobrel_boom1', 'tobrel_boom2'])!)
    super.doPState()
  }
}

const orb: MissilePlan = {
  template: 152,
  shape: makeRegularPolygon(25, 8),
  isUntouchable: true,
  effect: 109,
  layer: inFront,
  effectLayer: inFront + 1,
}
const Magic = { glides: 0, charges: 1, over: 2 } as const
const orbDamage = 30
const charging: ReadonlyMap<number, number> = new Map([
  [-1, 550],
  [0, 450],
  [0.5, 420],
  [1, 240],
])

/** Glides to its place. Whoever strikes it down before its bar is full is spared the blast. */
export class Game_TobrelMagicBullet extends Missile {
  declare _sourceX: number
  declare _sourceY: number
  declare _targetX: number
  declare _targetY: number
  /** One of `Magic`. */
  declare _magicState: number
  /** Steps since this state began, and how many of them it glides. */
  declare _currentTime: number
  declare _maxTime: number

  override get plan(): MissilePlan {
    return orb
  }

  override initMembers(): void {
    super.initMembers()
    this._sourceX = this._sourceY = this._targetX = this._targetY = 0
    this._magicState = Magic.glides
    this._currentTime = this._maxTime = 0
  }

  /** From where it is now. */
  setTarget(x: number, y: number, time: number): void {
    Object.assign(this, { _sourceX: this.px, _sourceY: this.py, _targetX: x, _targetY: y })
    this._maxTime = time
    this._currentTime = 0
  }

  maxExistTime(difficulty: number): number {
    return charging.get(difficulty) ?? charging.get(-1)!
  }

  boomScaleRate(): number {
    return 3
  }

  override live(): void {
    this.glow()
    const boss = $gameMap.bossEvent()
    if (!boss || boss.isDeath()) {
      this.requestRemove()
      return
    }
    this.hold()
    if (this._magicState === Magic.glides) this.glide()
    else if (this._magicState === Magic.charges && !this.isDeath()) this.charge()
  }

  private glide(): void {
    const rate = easings.easeOutQuad(Math.min(1, this._currentTime / Math.max(1, this._maxTime)))
    this.placeAt(between(this._sourceX, this._targetX, rate), between(this._sourceY, this._targetY, rate))
    this._currentTime += this.deltaTime()
    if (this._currentTime <= this._maxTime) return
    this._magicState = Magic.charges
    this._currentTime = 0
    this.unlockSkillInvincible()
  }

  private charge(): void {
    this._currentTime += this.deltaTime()
    const time = this.maxExistTime($gameSystem.difficulty())
    this.setSpecProgress(Math.min(1, this._currentTime / time))
    if (this._currentTime < time) return
    this._magicState = Magic.over
    const boom = new Game_TobrelBoom(orbDamage)
    boom.setScaleRate(this.boomScaleRate())
    boom.placeAt(this.px, this.py)
    $gameMap.createCharacter(boom)
    this.requestRemove()
  }
}

const dollsEye: MissilePlan = { template: 154, flag: PhysicsFlag.ghost, isUntouchable: true, layer: 2 }
const heroines = 0
const fades = 5
const nearSocket = 12
/** A switch: the story is told, and no eye is left lying about. */
const eyesGone = 101

/** One of the bear's eyes, and soon one of the rabbit's: struck off, and pushed along to where it is missing. */
export class Game_BearEye extends Missile {
  /** The rabbit is there. */
  declare _isActive: boolean
  /** Struck off. */
  declare _isMove: boolean
  declare _isInTarget: boolean
  /** 1 fades in, -1 fades out. */
  declare _opacityAnimation: number
  /** The bear's left one. */
  declare isLeft: boolean
  /** It has become the rabbit's left one. */
  declare _isTargetLeft: boolean
  declare _targetLeftX: number
  declare _targetLeftY: number
  declare _targetRightX: number
  declare _targetRightY: number

  override get plan(): MissilePlan {
    return dollsEye
  }

  override initialize(): void {
    super.initialize()
    this.setOpacity(0)
  }

  override initMembers(): void {
    super.initMembers()
    this._isActive = this._isMove = this._isInTarget = false
    this._opacityAnimation = 0
    this.isLeft = this._isTargetLeft = false
    this._targetLeftX = this._targetLeftY = this._targetRightX = this._targetRightY = 0
  }

  setTarget(leftX: number, leftY: number, rightX: number, rightY: number): void {
    Object.assign(this, { _targetLeftX: leftX, _targetLeftY: leftY })
    Object.assign(this, { _targetRightX: rightX, _targetRightY: rightY })
  }

  isInTarget(): boolean {
    return this._isInTarget
  }

  override live(): void {
    this.updateUnlock()
    this.updateActiveOpacity()
    this.updateInTarget()
    if ($gameSwitches.value(eyesGone)) this.requestRemove()
  }

  updateUnlock(): void {
    if (!this._isActive && hasRabbit()) {
      this._isActive = true
      this._opacityAnimation = 1
      this.unlockSkillInvincible()
    }
    if (!this._isMove) this.hold()
  }

  updateActiveOpacity(): void {
    if (this._opacityAnimation === 0) return
    const opacity = Math.min(Math.max(this.opacity() + fades * this._opacityAnimation, 0), 255)
    this.setOpacity(opacity)
    if (opacity === 0 || opacity === 255) this._opacityAnimation = 0
  }

  updateInTarget(): void {
    const isNear = (x: number) => Math.abs(this.px - x) < nearSocket
    if (!this._isInTarget && (isNear(this._targetLeftX) || isNear(this._targetRightX))) {
      this._isTargetLeft = !$gameMap.madeOf(Game_BearEye).some(eye => eye._isInTarget && eye._isTargetLeft)
      this._isInTarget = true
      this._opacityAnimation = -1
      this.lockSkillInvincible()
    }
    if (!this._isInTarget) return
    this.hold()
    if (this.opacity() > 0 || this._opacityAnimation !== 0) return
    if (this._isTargetLeft) this.placeAt(this._targetLeftX, this._targetLeftY)
    else this.placeAt(this._targetRightX, this._targetRightY)
    this._opacityAnimation = 1
    this.setCommonImage(this._isTargetLeft ? ';rabbit_doll_eye_l' : ';rabbit_doll_eye_r')
  }

  /** The left one comes off first: until then the right one takes no blow. */
  override beHit(...blow: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...blow)
    const source = blow[2]
    if (this._isMove) {
      if (source instanceof Game_TobrelProp) this.battleObject().hp = 0
      return
    }
    if (source?.battleTeam() !== heroines) return
    const others = $gameMap.madeOf(Game_BearEye)
    this._isMove = this.isLeft || others.length < 2 || others.some(eye => eye.isLeft && eye._isInTarget)
    if (this._isMove) this.resumeGravity()
  }
}

/** The fight of the story has lasted long enough for the rabbit to appear. */
export function hasRabbit(): boolean {
  const boss = $gameMap.bossEvent() as Game_Event | null
  const behavior = boss?.statemBehavior() as OtherSelf | undefined
  return behavior?.rabbitAppear === true
}
