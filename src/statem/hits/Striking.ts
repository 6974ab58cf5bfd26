import type { AttackFrameOnHitData } from '../../combatdata/skills/AttackFrameHitData.ts'
import type { Game_BodyOnHit } from '../../combatdata/skills/Game_BodyOnHit.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { type Game_RangeRandPoint, randomElement } from '../../core/UtilsRandom.ts'
import { $gameMap, $gamePlayer, $gameScreen, $gameSystem } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { damageOfHit } from './damage.ts'

/** How the struck and the striker tremble. */
const tremble = { power: 1, speed: 25 } as const
const screenShakeSpeed = 20
/** Damage and HP that a step of the story adds. */
const storyStepRate = 0.05

/** Where a blow pushes. */
interface Push {
  fx: number
  fy: number
}

/** What a blow does to both sides. */
export class Striking {
  /** Applies a blow of this character to the target. False: it doesn't count. */
  onAttackHit(
    this: Game_CharacterBase,
    onHit: Game_BodyOnHit,
    target: Game_CharacterBase,
    effectPos: Game_RangeRandPoint,
  ): boolean {
    const info = onHit.metaData
    const others = target.battleObject()!
    if (!concerns(info, others.specailHitFlag) || target.beHitCheckSpar()) return false
    const bullet = onHit.bulletOwner ?? null
    const reference = bullet ?? this
    const isImmovable = others.getBuffVal('skill_force_immue') !== 0
    const push = bullet ? bulletPush(info, this, bullet, target) : bodyPush(info, this, target)

    const hpBefore = others.hp
    const damage = target.overrideBeAttackDamage(damageOfHit(info, this, reference, target))
    if (!others.unlimitHp) {
      if (damage > 0) others.hp = others._hp - damage
      else if (damage < 0) others.addHp(-damage)
      target.performTerrainDamageDefenceEffect(info.terrain ? target.terrainDamageRate() : 1)
    }

    if (info.staggerTime !== 0) {
      const time = round(info.staggerTime + this.staggerTimeAdd() + this.skillStaggerUp(info))
      target.requestStagger(time, push.fx, push.fy, info.fix)
      target.startShake(tremble.power, tremble.speed, time)
    } else if (!isImmovable) target.requestAttackForce(push.fx, push.fy, this)
    if (info.noControlTime !== 0 && !isImmovable)
      target.setNoControlTime(info.noControlTime + this.attackNoControlTimeAdd())

    if (info.sfy < 0) this.endFrameJump()
    if (!bullet && !info.noHitF) recoil(this, info, target, push.fy / target.m)
    if (info.shake !== 0) $gameScreen.startShake(info.shake, screenShakeSpeed, info.pauseTime)
    else this.startShake(tremble.power, tremble.speed, info.pauseTime)

    const lost = hpBefore - others.hp
    const isHidden = info.damage === 0
    const showsDigit =
      others.specailHitFlag === 0 && !others.noHotEvent && (!others.unlimitHp || others.alwaysShowDamageDigit)
    if (!isHidden && showsDigit) $gameMap.addDamageDigit(target, damage, effectPos)

    if (info.attackChange.name) {
      this.fightState._changeAttackInfo = info.attackChange
      target.attackChangeHookAction(info.attackChange.name)
    }
    if (info.se.length > 0) this.playPlayerRoundSe(randomElement(info.se)!)
    for (const [name, time, value, effect] of info.buff) others.addBuff(name, time, value, true, '', effect)
    const isStoned = target.requestStoneState(info.stone)
    if (info.frozen !== 0) target.requestFrozen(info.frozen)

    const struck = target.fightState
    struck._latestBeHitPositionX = effectPos.x
    struck._latestBeHitPositionY = effectPos.y
    struck._latestBeHitDamage = damage
    const isFelt = !isHidden || info.noControlTime !== 0 || info.fy !== 0 || info.fx !== 0
    const isHeard = info.se.length === 0 && !isStoned && info.frozen === 0 && isFelt
    if (info.noBeHit) target.slightBeHit(isHeard)
    else target.beHit(isHeard, lost, this, push.fx, push.fy, isHidden, damage)
    return true
  }

  onBulletHit(
    this: Game_CharacterBase,
    onHit: Game_BodyOnHit,
    target: Game_CharacterBase,
    effectPos: Game_RangeRandPoint,
  ): boolean {
    return this.onAttackHit(onHit, target, effectPos)
  }

  /** Nobody pushes away what he stands on, unless it wants to be pushed. */
  bodyAttackForceX(
    this: Game_CharacterBase,
    fx: number,
    target: Game_CharacterBase,
    mirrorReference: Game_CharacterBase,
  ): number {
    if (this._groundHitObj === target && !target.isHitForceInGround()) return 0
    return fx * target.m * mirrorReference.ahead()
  }

  bodyAttackForceY(this: Game_CharacterBase, fy: number, target: Game_CharacterBase): number {
    return this._groundHitObj === target ? 0 : fy * target.m * -this.up
  }

  // ---- what makes its blows stronger ----

  skillAttackUp(_info: AttackFrameOnHitData): number {
    return 0
  }

  skillStaggerUp(_info: AttackFrameOnHitData): number {
    return 0
  }

  staggerTimeAdd(): number {
    return 0
  }

  attackNoControlTimeAdd(): number {
    return 0
  }

  internalAttackUp(): number {
    return 0
  }

  attackIntervalDamageRate(): number {
    return 1
  }

  /** Enemies grow with the story; in boss rooms with the heroine. */
  numericalAttackUp(): number {
    if (!$gameMap.isInBossRoom()) return storyStepRate * $gameSystem.numericalStep()
    return $gamePlayer.isEmptySkillStep() ? 0 : storyStepRate * $gameSystem.bossRoomStep()
  }

  // ---- the pause in the blow ----

  /** The skill stands still for so many steps, and its picture with it. */
  requestAttackPause(this: Game_CharacterBase, steps: number): void {
    if (!(steps > 0) || !this.isBodyAttacking()) return
    this.fightState._attackPauseTime = steps
    this.pauseFrameAnimation()
  }

  isAttackPause(this: Game_CharacterBase): boolean {
    return this.fightState._attackPauseTime > 0
  }

  resumeAttackPause(this: Game_CharacterBase): void {
    this.resumeFrameAnimation()
  }

  /** Carries out what the last step has left: another skill, or the end of the present one. */
  updateAttackChange(this: Game_CharacterBase): void {
    const change = this.fightState._changeAttackInfo
    if (!change) return
    const pause = change.pauseTime ?? 0
    if (!change.name || !this.requestBodyAttack(change.name, undefined, !change.noSyncDirection))
      this.endBodyAttack(false)
    else {
      this.requestAttackPause(pause)
      this.startShake(tremble.power, tremble.speed, pause)
      if (change.screenShake) $gameScreen.startShake(...change.screenShake)
    }
    this.fightState._changeAttackInfo = null
  }

  /** The rise of a jump can't be cut short any more. */
  endFrameJump(): void {}
}

/** Some things are only hit by blows of their own kind. */
function concerns(info: AttackFrameOnHitData, specialClass: number): boolean {
  return info.specailHitFlag === specialClass || (specialClass === 0 && !info.attackForSpecialFlag)
}

function bodyPush(
  info: AttackFrameOnHitData,
  attacker: Game_CharacterBase,
  target: Game_CharacterBase,
): Push {
  return {
    fx: attacker.bodyAttackForceX(info.fx, target, attacker),
    fy: attacker.bodyAttackForceY(info.fy, target),
  }
}

/** Away from the bullet, or along its way. */
function bulletPush(
  info: AttackFrameOnHitData,
  attacker: Game_CharacterBase,
  bullet: Game_CharacterBase,
  target: Game_CharacterBase,
): Push {
  const isToLeft = info.bulletHitForceMode === 0 ? bullet.px > target.px : bullet.direction() !== 1
  const fx = attacker._groundHitObj === target ? 0 : info.fx * target.m * (isToLeft ? -1 : 1)
  return { fx, fy: info.fy * target.m }
}

/** Where nothing falls, the blow itself throws its striker back. */
function recoil(
  attacker: Game_CharacterBase,
  info: AttackFrameOnHitData,
  target: Game_CharacterBase,
  thrown: number,
): void {
  if ($gameMap.hasNoGravity() && thrown < 0) {
    attacker._vy = -thrown
    return
  }
  const rate = target.battleObject()!.sfadd || 1
  const vy = info.sfy * -attacker.up * rate
  attacker._vx = info.sfx * attacker.ahead() * rate
  attacker._vy = info.sfy < 0 ? attacker.hyperGravityJumpAdd(vy) : vy
}
