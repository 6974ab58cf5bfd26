import { endless } from '../../../combatdata/BuffedObject.ts'
import { harder } from '../../../combatdata/byDifficulty.ts'
import { octagon } from '../../../combatdata/shapes.ts'
import { between, sign } from '../../../core/UtilsNumbers.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { easings } from '../../../engine/model/tween/easing.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Axis, PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { type BoomPlan, Game_CommonBoom } from '../../../spawned/Game_CommonBoom.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'

const warning = ';warning'
const inFront = 5

const needles: MissilePlan = {
  template: 315,
  flag: PhysicsFlag.ghost,
  isUntouchable: true,
  hit: { staggerTime: 35, damage: 20, terrain: true, ...strikesAgain },
}
const isReadyAfter = 70
const turnsAfter = 15
const spin = 0.1
const laserSkill = 'dizo_doll_laser_summon'

/** A pincushion: rolls round the room along its walls, for as long as the doll that has lost it stands. */
export class Game_MechineNeedlesBall extends Missile {
  declare _directionX: number
  declare _directionY: number
  declare _directionChangeCD: number
  /** Which way it turns as it rolls. */
  declare _rotationOrder: number

  constructor(directionX: number, directionY: number) {
    super(directionX, directionY)
  }

  override get plan(): MissilePlan {
    return needles
  }

  override initialize(directionX: number, directionY: number): void {
    super.initialize()
    this._directionX = directionX
    this._directionY = directionY
    this.battleObject().addBuff('anti_stagger', endless)
    this.setCommonImage(warning)
    this.setScale(2)
  }

  override initMembers(): void {
    super.initMembers()
    this._directionX = this._directionY = 0
    this._directionChangeCD = 0
    this._rotationOrder = 0
  }

  initPosition(bossId: number, x: number, y: number): void {
    this.setOwner(bossId)
    this.placeAt(x, y)
    const isLevel = this._directionY === 0
    const isFirstHalf = isLevel ? y < $gameMap.centerY() : x < $gameMap.centerX()
    this._rotationOrder = (isLevel ? this._directionX : this._directionY) * (isFirstHalf ? 1 : -1)
  }

  override live(): void {
    this.suspendGravity()
    if (this._age <= isReadyAfter) {
      this.hold()
      if (this._age + this.deltaTime() > isReadyAfter) this.begin()
    } else this.roll(harder(1, 0.3))
    if (this.hasLostOwner()) this.requestRemove()
  }

  private begin(): void {
    this.resetCommonImage()
    this.requestStateChange()
    this.setScale(1)
    this.unlockSkillInvincible()
  }

  private roll(rate: number): void {
    this.updateMove(rate)
    this.updateDirectionChange()
    if (this.isStagger()) return
    this.setRotation(this.rotation() - this._rotationOrder * rate * spin)
    this.strike()
  }

  updateMove(rate: number): void {
    this.updateBossSkill()
    const speed = this.isStagger() ? 0 : this.battleObject().maxMoveSpeed * rate
    this.fly(this._directionX * speed, this._directionY * speed)
  }

  /** It stands still while the doll sends her laser lines. */
  updateBossSkill(): void {
    if (this.owner()?.fightState._bodyAttacking === laserSkill) this.requestRealStagger(isReadyAfter)
  }

  updateDirectionChange(): void {
    if (this._directionChangeCD > 0) {
      this._directionChangeCD -= this.deltaTime()
      return
    }
    const ahead = this._directionY === 0 ? Axis.horizontal : Axis.vertical
    if (!this.impactObject() || this._impactDirection !== ahead) return
    this._directionChangeCD = turnsAfter
    this.nextDirection()
  }

  /** Down, left, up, right. */
  nextDirection(): void {
    const { _directionX, _directionY } = this
    this._directionX = -_directionY
    this._directionY = _directionX
  }
}

const laser = (template: number): MissilePlan => ({
  template,
  isUntouchable: true,
  layer: inFront,
  hit: { staggerTime: 35, damage: 25, ...strikesAgain },
})
const lasers = { middle: laser(316), left: laser(317), right: laser(318) } as const

/** A piece of the laser line that comes down to the heroine, and goes up again. */
export class Game_DizoDollLaser extends Missile {
  declare _hasSe: boolean
  /** Steps of each way. */
  declare _cycleTime: number
  declare _targetY: number
  declare _sourceX: number
  declare _sourceY: number
  declare _isSweeping: boolean

  constructor(hasSe = false, cycleTime = 90) {
    super(hasSe, cycleTime)
  }

  override get plan(): MissilePlan {
    return lasers.middle
  }

  override initialize(hasSe = false, cycleTime = 90): void {
    super.initialize()
    this._hasSe = hasSe
    this._cycleTime = cycleTime
    this.setCommonImage(warning)
    this.setScale(3)
  }

  override initMembers(): void {
    super.initMembers()
    this._hasSe = this._isSweeping = false
    this._cycleTime = 0
    this._targetY = this._sourceX = this._sourceY = 0
  }

  initPosition(targetY: number, x: number, y: number): void {
    this._targetY = targetY
    this._sourceX = x
    this._sourceY = y
    this.placeAt(x, y)
  }

  override live(): void {
    this.hold()
    const time = this._age - harder(60, -10)
    if (time < 0) return
    if (!this._isSweeping) this.begin()
    const there = 2 * this._cycleTime
    if (time < there) {
      const share = easings.easeOutExpo(Math.min(time, there - time) / this._cycleTime)
      this.placeAt(this._sourceX, between(this._sourceY, this._targetY, share))
    } else this.requestRemove()
    this.strike()
  }

  private begin(): void {
    this._isSweeping = true
    this.resetCommonImage()
    this.requestStateChange()
    this.setScale(1)
    if (this._hasSe) playNormalSe(randomElement(['Wind_Spell_02', 'Wind_Spell_03'])!)
  }
}

export class Game_DizoDollLaserLeft extends Game_DizoDollLaser {
  override get plan(): MissilePlan {
    return lasers.left
  }
}

export class Game_DizoDollLaserRight extends Game_DizoDollLaser {
  override get plan(): MissilePlan {
    return lasers.right
  }
}

const column = 96

/** From wall to wall, on its way from one height to the other. */
export function sendLasers(fromY: number, toY: number, isHeard: boolean, cycleTime?: number): void {
  const right = $gameMap.pixelWidth() - column / 2
  const made = [new Game_DizoDollLaserLeft(isHeard, cycleTime), new Game_DizoDollLaserRight(false, cycleTime)]
  made[0]!.initPosition(toY, column / 2, fromY)
  made[1]!.initPosition(toY, right, fromY)
  for (let x = column * 1.5; x < right - column / 2; x += column) {
    const piece = new Game_DizoDollLaser(false, cycleTime)
    piece.initPosition(toY, x, fromY)
    made.push(piece)
  }
  $gameMap.createCharacters(...made)
}

const spool: MissilePlan = {
  template: 320,
  shape: octagon(54, 22),
  layer: inFront,
  hit: { staggerTime: 35, damage: 14, ...strikesAgain },
}
const turn = { every: 10, near: 20 } as const

/** A spool that runs after the heroine in straight lines, and turns a few times. */
export class Game_DizoTurningBall extends Missile {
  declare _turnCount: number
  declare _dirX: number
  declare _dirY: number
  declare _directionChangeCD: number

  constructor(turnCount: number, dirX: number, dirY: number) {
    super(turnCount, dirX, dirY)
  }

  override get plan(): MissilePlan {
    return spool
  }

  override initialize(turnCount: number, dirX: number, dirY: number): void {
    super.initialize()
    this._turnCount = turnCount
    this._dirX = dirX
    this._dirY = dirY
    this.setCommonImage(';dizo_doll_spool')
  }

  override initMembers(): void {
    super.initMembers()
    this._turnCount = this._directionChangeCD = 0
    this._dirX = this._dirY = 0
  }

  override live(): void {
    this.updateMove()
    this.updateDirectionChange()
    this.removeOutside()
    this.strike()
  }

  updateMove(): void {
    const speed = this.battleObject().maxMoveSpeed * harder(1, 0.5)
    this.fly(this._dirX * speed, this._dirY * speed)
  }

  /** It turns once it has passed the heroine. */
  updateDirectionChange(): void {
    if (this._directionChangeCD > 0) {
      this._directionChangeCD -= this.deltaTime()
      return
    }
    if (this._turnCount <= 0) return
    const dx = $gamePlayer.physicsCenterX() - this.px
    const dy = $gamePlayer.physicsCenterY() - this.py
    const isLevel = this._dirX !== 0
    const ahead = isLevel ? dx * this._dirX : dy * this._dirY
    if (ahead > 0 || Math.abs(ahead) <= turn.near) return
    this._dirX = isLevel ? 0 : sign($gamePlayer.px - this.px)
    this._dirY = isLevel ? sign($gamePlayer.py - this.py) : 0
    this._turnCount--
    this._directionChangeCD = turn.every
    this.playPlayerRoundSe(randomElement(['dizo_doll_move1', 'dizo_doll_move2', 'dizo_doll_move3'])!)
  }
}

const shield: MissilePlan = { template: 322, effect: 227 }
/** HP that come back in each step. */
const mends = 0.05
const breaks = 20

/** Covers its owner, and takes all blows for her. Each takes 1 of its HP. */
export class Game_DizoShield extends Missile {
  override get plan(): MissilePlan {
    return shield
  }

  override initialize(): void {
    super.initialize()
    this.battleObject().addBuff('hp_resume', endless, mends)
  }

  setupOwner(owner: Game_CharacterBase): void {
    playNormalSe('fortify')
    this.setOwner(owner.eventId())
    this.setHitRect(owner.battleObject()!.hitRect)
    this.standAt(owner)
  }

  private standAt(owner: Game_CharacterBase): void {
    this.placeAt(owner.px, owner.py)
    this._vx = this._vy = 0
  }

  override live(): void {
    this.suspendGravity()
    const owner = this.owner()
    if (!owner || owner.isDeath()) {
      this.requestRemove()
      return
    }
    this.glow()
    if (owner.fightState._skillInvincibleLock) this.lockSkillInvincible()
    else this.unlockSkillInvincible()
    if (owner.vertices && !this.vertices) this.setVertices(owner.vertices)
    else if (!owner.vertices && this.vertices) {
      this.setVertices(null)
      this.setHitRect(owner.battleObject()!.hitRect)
    }
  }

  override detectState(): void {
    super.detectState()
    const owner = this.owner()
    if (owner) this.standAt(owner)
  }

  override overrideBeAttackDamage(damage: number): number {
    return damage > 1 ? 1 : 0
  }

  override performDeath(scale: number): void {
    super.performDeath(scale)
    this.owner()?.requestRealDamage(breaks)
  }
}

export const blueBlast: BoomPlan = {
  template: 321,
  damage: 20,
  staggerTime: 45,
  boomEffectId: 226,
  maxExistTime: 23,
  keepsEffect: true,
  radiusPerScale: 432,
  initScale: 0.25,
  scaleIncreasePerFrame: 0.095,
}

/** Fills most of the room. */
export class Game_DizoBlueBallBoom extends Game_CommonBoom {
  override get plan(): BoomPlan {
    return blueBlast
  }

  override extraScale(): number {
    return harder(0.8, 0.2)
  }
}
