import { endless } from '../../../combatdata/BuffedObject.ts'
import { harder, isEasiest, isHardest, wholeDifficulty } from '../../../combatdata/byDifficulty.ts'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import type { Game_BodyAttackExtensions } from '../../../combatdata/skills/Game_BodyAttackExtensions.ts'
import { $gameMap, $gameTemp } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { State } from '../../../statem/machine/states.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import type { BossState } from '../BossOfStates.ts'
import { BossOfStates } from '../BossOfStates.ts'
import { Game_DraculaMagicField } from './magicField.ts'
import { Game_DraculaBeHitLaser } from './missiles.ts'
import { Control, isOnThrone, states } from './moves.ts'

const sits = ';dracula_sit_down'
const aura = 128
const opaque = 255

const moon = {
  skill: 'dracula_fullmoon',
  /** A common event. */
  rises: 59,
  /** Opens first; once it is as good as gone, the cloud leaves the moon. */
  curtain: { fades: 4, almostOpen: 32 },
  cloud: { layer: 'dracula_moon_mask', drifts: 1.3, away: 80 },
} as const
/** What the field gives him: a share of his HP in each step, and speed. */
const strength = { hp: 0.03, speed: 0.4 } as const
const field = { every: 660, first: 520 } as const
const later = 60
const anywhere = 99
const stops = 20

/**
 * Sits on his throne until his butler is beaten. Below 60 % of his HP the moon rises, and a magic field makes him
 * stronger.
 */
export class Count extends BossOfStates {
  /** He is stronger, and on the hardest difficulty answers each blow; the other tells whether that has begun. */
  beHitLaser = false
  beHitLaserState = false
  beHitNum = 0
  fullMoon = false
  directionChangeCD = 0
  moveCD = 0
  downDashCD = 0
  /** Magic fields come from now on. */
  isMagicFieldStarted = false
  magicFieldGenerateCounter = 0
  /** There was one, and nobody has noticed yet that it is gone. */
  hasGenerateField = false
  isFullMoonBGMPlayed = false
  hasGenerateHpResumeBuff = false
  /** Somebody has broken the field in this very step. */
  isStunned = false

  override get states(): Readonly<Record<number, BossState<this>>> {
    return states
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.beHitNum = user.beHitNum()
    user.setCommonImage(sits)
    user.lockSkillInvincible()
    user.suspendGravity()
    user._physicsFlag = PhysicsFlag.ghost
  }

  override doPState(user: Game_Event): void {
    if (user.isDeath()) return
    this.updateBeHitLaser(user)
    this.updateFullMoon(user)
    this.updateJumpCD(user)
    const time = user.deltaTime()
    this.moveCD = Math.max(0, this.moveCD - time)
    this.directionChangeCD = Math.max(0, this.directionChangeCD - time)
    this.downDashCD = Math.max(0, this.downDashCD - time)
    this.isStunned = this.updateMagicField(user)
    if (this.isStunned) user.endBodyAttack(false)
    this.updateState(user)
  }

  override doState(user: Game_Event): void {
    if (this.isStunned) this.state = Control.stunned
    else super.doState(user)
  }

  override detectState(user: Game_Event): void {
    if (isOnThrone(this.state) && !user.isDeath()) user.setPstate(State.standing)
  }

  butler(user: Game_Event): Game_Event | undefined {
    return linkedEvent(user, user.battleObject()!.factorA, 'butler')
  }

  /** By this his skills differ while the moon is full. */
  skillFullMoon(extensions: Game_BodyAttackExtensions): void {
    extensions.fullMoon = this.fullMoon
  }

  strike(user: Game_Event, skill: string): boolean {
    return user.requestBodyAttack(skill, extensions => this.skillFullMoon(extensions))
  }

  /** `distance`: how far it still is, when he goes to a certain place. */
  walk(user: Game_Event, isLeft: boolean, distance = anywhere): void {
    const rate = 0.9 + 0.1 * wholeDifficulty()
    if (distance < user.battleObject()!.maxMoveSpeed * rate) this.moveCD = stops
    if (this.moveCD <= 0) user.updateMoveSimple(isLeft, rate)
  }

  // ---- the moon ----

  requestFullMoon(): void {
    if (!this.isFullMoonBGMPlayed) $gameTemp.queueCommonEvent(moon.rises)
    this.isFullMoonBGMPlayed = true
    this.fullMoon = true
  }

  updateFullMoon(user: Game_Event): void {
    if (user.fightState._bodyAttacking === moon.skill) this.requestFullMoon()
    const curtain = linkedEvent(user, user.battleObject()!.factorB[0] ?? 0, 'curtain')
    if (!curtain) return
    const { fades, almostOpen } = moon.curtain
    const opacity = curtain.opacity() + (this.fullMoon ? -fades : fades)
    curtain.setOpacity(Math.min(opaque, Math.max(0, opacity)))
    const { layer, drifts, away } = moon.cloud
    const cloud = $gameMap.layerInfo()[layer]
    if (!this.fullMoon || curtain.opacity() >= almostOpen || !cloud || cloud.offsetX <= away) return
    cloud.offsetX -= drifts
    cloud.offsetY -= drifts
  }

  // ---- his magic field, and what it does for him ----

  updateBeHitLaser(user: Game_Event): void {
    if (this.beHitLaser !== this.beHitLaserState) {
      this.beHitLaserState = this.beHitLaser
      if (this.beHitLaser) this.growStronger(user)
      else this.growWeaker(user)
    }
    if (user.beHitNum() === this.beHitNum) return
    this.beHitNum = user.beHitNum()
    this.slightBeHit(user)
  }

  private growStronger(user: Game_Event): void {
    user.requestAnimation(aura, { physicsPosition: true, unique: true })
    const battleObject = user.battleObject()!
    if (!isEasiest() && !this.hasGenerateHpResumeBuff) {
      this.hasGenerateHpResumeBuff = true
      battleObject.addBuff('hp_resume', endless, harder(strength.hp, strength.hp))
    }
    battleObject.addBuff('mov_up', endless, strength.speed)
    battleObject.addBuff('anti_stagger', endless)
  }

  private growWeaker(user: Game_Event): void {
    $gameTemp.requestRemoveAnimation([user], aura)
    user.battleObject()!.delBuff('hp_resume')
    user.battleObject()!.delBuff('mov_up')
  }

  override slightBeHit(user: Game_Event): void {
    if (!isHardest() || !this.beHitLaser) return
    const mark = new Game_DraculaBeHitLaser()
    mark.setupBossEventId(user.eventId())
    $gameMap.createCharacter(mark)
  }

  /** True in the step in which somebody has broken it: that stuns him. */
  updateMagicField(user: Game_Event): boolean {
    if (!this.isMagicFieldStarted) return false
    if (this.state === Control.stunned) {
      showSkill(user)
      return false
    }
    if ($gameMap.madeOf(Game_DraculaMagicField).length > 0) return false
    if (this.hasGenerateField) {
      this.hasGenerateField = false
      this.magicFieldGenerateCounter = 0
      this.beHitLaser = false
      return true
    }
    this.magicFieldGenerateCounter += user.deltaTime()
    if (this.magicFieldGenerateCounter >= field.every) this.makeField(user)
    return false
  }

  private makeField(user: Game_Event): void {
    const made = new Game_DraculaMagicField()
    made.placeAt($gameMap.centerX(), $gameMap.centerY())
    made.setBossEventId(user.eventId())
    $gameMap.createCharacter(made)
    this.hasGenerateField = true
    this.beHitLaser = true
  }

  beginSecondStage(user: Game_Event): void {
    if (isHardest()) this.beHitLaser = true
    user.reduceAttackCD(later)
    this.isMagicFieldStarted = true
    this.magicFieldGenerateCounter = field.first
  }

  override cleanUp(user: Game_Event): void {
    super.cleanUp(user)
    this.beHitLaser = this.beHitLaserState = false
    this.growWeaker(user)
  }

  override leave(user: Game_Event): void {
    super.leave(user)
    user.reduceAttackCD(0)
    user._physicsFlag = PhysicsFlag.unit
  }
}

/** His bar shows how far the skill is that holds him. */
function showSkill(user: Game_Event): void {
  const info = AttackFrame.info(user.fightState._bodyAttacking)
  if (info)
    $gameMap.setSpecProgress(Math.min(1, user.attackLaunchFrame(info) / user.getAttackingCounter(info)))
  else $gameMap.clearSpecProgress()
}
