import { endless } from '../../../combatdata/BuffedObject.ts'
import { atDifficulty, wholeDifficulty } from '../../../combatdata/byDifficulty.ts'
import { outline } from '../../../combatdata/shapes.ts'
import { makeRegularPolygon } from '../../../core/UtilsGeometry.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { $gameMap, $gamePlayer, $gameTemp, $gameVozi } from '../../../engine/model/game.ts'
import { Axis, PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan } from '../../../spawned/Missile.ts'
import { outlines } from '../../../spawned/outlines.ts'

const opaque = 255
const fadesIn = 20

const block: MissilePlan = {
  template: 279,
  flag: PhysicsFlag.unit,
  shape: outlines.parlourBlock,
  layer: 5,
}

/** Heart's block of ice. One can stand on it. */
export class Game_HeartIceFrozen extends Missile {
  override get plan(): MissilePlan {
    return block
  }

  override initialize(): void {
    super.initialize()
    this.setOpacity(0)
  }

  override live(): void {
    this.hold()
    if (!this.isDeath()) this.setOpacity(Math.min(opaque, this.opacity() + fadesIn))
  }
}

const frost: MissilePlan = { ...block, flag: PhysicsFlag.target, layer: 6, isUntouchable: true }

/** What shines on the front of the ice. */
export class Game_HeartIceFrozenUpper extends Game_HeartIceFrozen {
  override get plan(): MissilePlan {
    return frost
  }

  override initialize(): void {
    super.initialize()
    this.setCommonImage(';heart_frozen_ice_upper')
  }
}

const circle: MissilePlan = { template: 280, flag: PhysicsFlag.ghost, isUntouchable: true }
const FieldEffect = { awake: 176, asleep: 177 } as const
const turnsAgainAfter = 20
/** Steps for which both effects show when one follows the other. */
const overlap = 3
const charging = { usual: 120, harder: 30 } as const

/** Roams the floor, and sends up ice as long as nobody stands on it. */
export class Game_IceMagicField extends Missile {
  declare isLeft: boolean
  /** Steps until it may turn again. */
  declare directionChangeCD: number
  /** Neither the heroine nor her companion stands on it. */
  declare activeState: boolean
  /** An effect that is about to end, and after how many steps. */
  declare _delayRemovingEffectId: number
  declare _delayRemovingEffectTime: number
  declare _generateBulletCounter: number

  override get plan(): MissilePlan {
    return circle
  }

  override initMembers(): void {
    super.initMembers()
    this.isLeft = true
    this.directionChangeCD = 0
    this.activeState = true
    this._delayRemovingEffectId = this._delayRemovingEffectTime = 0
    this._generateBulletCounter = 0
  }

  setupOwner(id: number): void {
    this.setOwner(id)
  }

  moveSpeedRate(): number {
    return 1.5
  }

  animationId(isActive: boolean): number {
    return isActive ? FieldEffect.awake : FieldEffect.asleep
  }

  override live(): void {
    this.roam()
    const wasActive = this.activeState
    this.activeState = ![$gamePlayer, $gameVozi].some(body => !body.isRemove() && this.baseHitTest(body))
    this.updateDelayRemoveEffect()
    if (wasActive !== this.activeState) this.requestDelayRemoveEffect(this.animationId(wasActive))
    this.requestAnimation(this.animationId(this.activeState), {
      physicsPosition: true,
      unique: true,
      z: this.screenZ(),
    })
    if (!this.isDeath()) this.charge()
  }

  private roam(): void {
    if (this.directionChangeCD > 0) this.directionChangeCD -= this.deltaTime()
    else if (this.impactObject()?.terrain && this._impactDirection === Axis.horizontal) {
      this.isLeft = !this.isLeft
      this.directionChangeCD = turnsAgainAfter
    }
    this.updateMoveSimple(this.isLeft, this.moveSpeedRate())
  }

  private charge(): void {
    if (!this.activeState) {
      this._generateBulletCounter = 0
      $gameMap.clearSpecProgress()
      return
    }
    const time = charging.usual - charging.harder * wholeDifficulty()
    if (this._generateBulletCounter < time) {
      this._generateBulletCounter += this.deltaTime()
      $gameMap.setSpecProgress(Math.min(1, this._generateBulletCounter / time))
      return
    }
    this._generateBulletCounter = 0
    const bullet = new Game_IceMagicBullet()
    bullet.setOwner(this._ownerId)
    bullet.placeAt(this.px, this.py)
    $gameMap.createCharacter(bullet)
    this.playPlayerRoundSe(randomElement(['Cast_06', 'Cast_07'])!)
  }

  requestDelayRemoveEffect(id: number): void {
    this._delayRemovingEffectId = id
    this._delayRemovingEffectTime = overlap
  }

  updateDelayRemoveEffect(): void {
    if (this._delayRemovingEffectTime <= 0) return
    if (--this._delayRemovingEffectTime > 0) return
    $gameTemp.requestRemoveAnimation([this], this._delayRemovingEffectId)
    this.clearDelayRemoveEffect()
  }

  clearDelayRemoveEffect(): void {
    this._delayRemovingEffectId = this._delayRemovingEffectTime = 0
  }

  override leave(): void {
    for (const id of Object.values(FieldEffect)) $gameTemp.requestRemoveAnimation([this], id)
    this.clearDelayRemoveEffect()
  }
}

const ball: MissilePlan = {
  template: 281,
  shape: makeRegularPolygon(35, 12),
  layer: 7,
  isUntouchable: true,
}
const hiddenFor = 60
const cold = { heals: 0.4, hit: 'glass_mon_onhit', sparks: 18 } as const

/** Keeps Heart frozen. It can be hurt only while somebody stands on a magic field. */
export class Game_IceMagicBall extends Missile {
  /** It can be hurt. */
  declare bufferState: boolean
  declare _delayResumeOpacityTime: number

  override get plan(): MissilePlan {
    return ball
  }

  override initialize(): void {
    super.initialize()
    this.setOpacity(0)
  }

  override initMembers(): void {
    super.initMembers()
    this.bufferState = false
    this._delayResumeOpacityTime = 0
  }

  override live(): void {
    this.hold()
    // the cold would give it HP again
    if (this.isDeath()) return
    if (this._delayResumeOpacityTime < hiddenFor) this._delayResumeOpacityTime += this.deltaTime()
    else this.setOpacity(Math.min(opaque, this.opacity() + fadesIn))
    const isNew = this._age === 0
    if (isNew) this.unlockSkillInvincible()
    if (this.detectInvincibleState() || isNew) this.syncInvincibleState()
  }

  /** Answers whether that has changed. */
  detectInvincibleState(): boolean {
    const was = this.bufferState
    this.bufferState = $gameMap.madeOf(Game_IceMagicField).some(field => !field.activeState)
    return was !== this.bufferState
  }

  syncInvincibleState(): void {
    const battleObject = this.battleObject()
    if (this.bufferState) {
      const template = battleObject.templateData()
      this.setCommonImage(';heart_ice_ball_weak')
      battleObject.onHitSe = template?.onHitSe ?? []
      battleObject.beAttackSlashAnimations = template?.beAttackSlashAnimations ?? []
      battleObject.delBuff('def_up')
      battleObject.delBuff('hp_resume')
    } else {
      this.setCommonImage(';heart_ice_ball')
      battleObject.onHitSe = [cold.hit]
      battleObject.beAttackSlashAnimations = [cold.sparks]
      battleObject.addBuff('def_up', endless, 1)
      battleObject.addBuff('hp_resume', endless, cold.heals)
    }
  }
}

const scoop: MissilePlan = {
  template: 282,
  shape: outline([15, -35, 35, -15, 35, 15, 15, 35, -15, 35, -35, 15, -35, -15, -15, -35]),
}
const rises = 4
const splitsAbove = 580
const sprinkles: ReadonlyMap<number, number> = new Map([
  [-1, 6],
  [0, 8],
  [0.5, 10],
  [1, 12],
])

/** Rises, and comes down in pieces. */
export class Game_IceMagicBullet extends Missile {
  override get plan(): MissilePlan {
    return scoop
  }

  override live(): void {
    this.fly(0, -rises)
    if (this.py >= splitsAbove) return
    this.requestRemove()
    const owner = this.owner()
    if (!owner) return
    this.playPlayerRoundSe(randomElement(['Cast_01', 'Cast_02', 'Cast_03'])!)
    const count = atDifficulty(sprinkles)
    for (let i = 0; i < count; i++)
      owner.createBulletDirectly(this.px, this.py, 'ice_magic_bullet_small', i, count)
  }
}
