import { endless } from '../../../combatdata/BuffedObject.ts'
import { isEasiest, isHardest } from '../../../combatdata/byDifficulty.ts'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import { $gameMap, $gameSwitches } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { DurodsAttacks, elements } from './DurodsAttacks.ts'
import {
  Game_DurodFairyFire,
  Game_DurodFairyGold,
  Game_DurodFairySoil,
  Game_DurodFairyWater,
  Game_DurodFairyWood,
} from './fairies.ts'

const Skill = { dizzy: 'durod_dizzy', summon: 'durod_summon_stone', stun: 'durod_stun' } as const
const fairies = [
  Game_DurodFairyGold,
  Game_DurodFairyWood,
  Game_DurodFairyWater,
  Game_DurodFairyFire,
  Game_DurodFairySoil,
] as const
/** How many steps before the end of her call the fairy is there, and how far above her. */
const arrival = { before: 36, above: 140 } as const

const hpBuffRate = 0.07
/** While a fairy fights for her, she takes a tenth of the damage. */
const guarded = 0.9
const anyMoment = 20
const stunAgainAfter = 60
const friction = { usual: 1, stunned: 0.2 } as const
const half = 128

const signs = { above: 130, turn: 0.075 } as const
/** Switches: the story lets her guide be shown; it is shown; it has been. */
const Guide = { may: 141, shown: 142, over: 143 } as const

/**
 * Calls one of five fairies after the other, each when her gem breaks. After the fifth she attacks with their elements
 * herself.
 */
export class Durod extends DurodsAttacks {
  /** She is stunned: on the hardest difficulty the gem can be struck only then. */
  isStun = false
  beHitNum = 0
  /** 0 before her first fairy, 1 to 5 the fairy that fights for her, from 6 on her second phase. */
  stoneStep = 0
  stoneSummonWaiting = false
  stunCdTime = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.beHitNum = user.beHitNum()
    user.setFriction(friction.usual)
    user.setAirFriction(friction.usual)
    this.heal(user, hpBuffRate)
    if (isHardest()) user.lockSkillInvincible()
  }

  isP2(): boolean {
    return this.stoneStep > elements.length
  }

  /** By how many of her fairies have come, as her HP come back. */
  override stillToCome(): number {
    return 1 - this.stoneStep / (elements.length + 1)
  }

  override doPState(user: Game_Event): void {
    if (!this.isStarted || user.isDeath()) return
    this.updateGuideEventPosition(user)
    if (isHardest()) {
      this.updateStun(user)
      this.updateShieldEvent(user)
    }
    this.updateJumpCD(user)
    this.updateStoneStep(user)
    if (this.isP2()) {
      this.fadeSigns(this.signEvents(user))
      this.updateSkillIndexP2(user)
    }
    if (user.isAttackOutControl() || user.isBodyAttacking()) return
    if (this.isP2()) this.updateAttack2(user)
    else this.updateAttack1(user)
  }

  // ---- the gem, and who comes after it ----

  updateStoneStep(user: Game_Event): void {
    const gem = this.linked(user, 0, 'gem')
    if (gem?.isDeath() && !this.stoneSummonWaiting && !this.isP2()) this.loseStone(user)
    if (!this.stoneSummonWaiting) return
    const skill = user.fightState._bodyAttacking
    if (skill === '') {
      this.stunCdTime = anyMoment
      user.requestBodyAttack(Skill.summon)
      $gameMap.clearSpecProgress()
    } else if (skill === Skill.summon) {
      this.endAttackGuide()
      if (user.fightState._attackingCounter < arrival.before) this.summon(user, gem)
    } else {
      const info = AttackFrame.info(skill)!
      $gameMap.setSpecProgress(
        Math.min(1, (user.attackLaunchFrame(info) + 1) / user.getAttackingCounter(info)),
      )
    }
  }

  /** It is broken; that makes her dizzy, but for the first time and the last. */
  loseStone(user: Game_Event): void {
    if (this.stoneStep === 0) {
      this.stoneSummonWaiting = true
      this.stoneStep = 1
      return
    }
    const isLast = this.stoneStep === elements.length
    if (!isLast && !user.requestBodyAttack(Skill.dizzy)) return
    const ball = this.linked(user, 1, 'ball', this.stoneStep - 1)
    if (ball) ball.battleObject()!.hp = 0
    this.stoneStep++
    const battleObject = user.battleObject()!
    if (isLast || !isHardest()) battleObject.delBuff('hp_resume')
    if (!isHardest()) battleObject.delBuff('def_up')
    if (isLast) {
      // with her shield it ends in the next step
      if (!isHardest()) this.beginSecondPhase(user)
      return
    }
    battleObject.addBuff('anti_stagger', (AttackFrame.info(Skill.dizzy)?.time ?? 0) + 60)
    this.stoneSummonWaiting = true
    this.attackGuide()
  }

  summon(user: Game_Event, gem: Game_Event | undefined): void {
    this.stoneSummonWaiting = false
    gem?.respawn()
    if (!isHardest()) {
      this.heal(user, hpBuffRate + (isEasiest() ? 0.02 : 0.03))
      user.battleObject()!.addBuff('def_up', endless, guarded)
    }
    const fairy = new fairies[this.stoneStep - 1]!()
    fairy.placeAt(user.px, user.py - arrival.above)
    fairy.setBossEventId(user.eventId())
    $gameMap.createCharacter(fairy)
  }

  beginSecondPhase(user: Game_Event): void {
    this.beginLessons()
    this.initAttackModeEvents(user)
  }

  private heal(user: Game_Event, share: number): void {
    user.battleObject()!.addBuff('hp_resume', endless, share)
  }

  // ---- her shield, on the hardest difficulty ----

  updateStun(user: Game_Event): void {
    if (this.stoneSummonWaiting || this.isP2() || this.stunCdTime > 0) {
      this.beHitNum = user.beHitNum()
      if (this.stunCdTime > 0) this.stunCdTime -= user.deltaTime()
    }
    if (user.beHitNum() !== this.beHitNum && user.requestBodyAttack(Skill.stun)) {
      this.stunCdTime = stunAgainAfter
      this.beHitNum = user.beHitNum()
      this.shield(user)?.battleObject()?.addBuff('unvisible_invincible', 10)
    }
    const isStunned = user.fightState._bodyAttacking === Skill.stun
    user.setFriction(isStunned ? friction.stunned : friction.usual)
    user.setAirFriction(isStunned ? friction.stunned : friction.usual)
    const isStun = !this.isP2() && (isStunned || user.isStagger())
    if (isStun !== this.isStun) this.changeStun(user, isStun)
  }

  private changeStun(user: Game_Event, isStun: boolean): void {
    this.isStun = isStun
    const battleObject = user.battleObject()!
    if (isStun) {
      battleObject.addBuff('anti_stagger', endless)
      battleObject.delBuff('hp_resume')
      return
    }
    if (!this.isP2()) this.heal(user, hpBuffRate)
    if (!this.stoneSummonWaiting) battleObject.delBuff('anti_stagger')
  }

  updateShieldEvent(user: Game_Event): void {
    const shield = this.shield(user)
    if (!shield) return
    if (this.isP2() && !shield.isDeath()) {
      shield.battleObject()!.hp = 0
      this.beginSecondPhase(user)
    }
    if (shield.opacity() < half) {
      user.unlockSkillInvincible()
      shield.lockSkillInvincible()
    } else {
      user.lockSkillInvincible()
      shield.unlockSkillInvincible()
    }
  }

  // ---- events that belong to her ----

  shield(user: Game_Event): Game_Event | undefined {
    return linkedEvent(user, user.battleObject()!.factorA, 'shield')
  }

  /** `factorB`: the gem, the first ball, the first sign and, if there is one, the guide. */
  private linked(user: Game_Event, which: number, what: string, next = 0): Game_Event | undefined {
    return linkedEvent(user, (user.battleObject()!.factorB[which] ?? 0) + next, what)
  }

  signEvents(user: Game_Event): Game_Event[] {
    return elements.flatMap((_, i) => this.linked(user, 2, 'sign', i) ?? [])
  }

  initAttackModeEvents(user: Game_Event): void {
    this.signEvents(user).forEach((sign, i) => {
      sign.setOpacity(0)
      sign.setImage(`;durod_attack_mode_${elements[i]}`, 0)
    })
  }

  override detectState(user: Game_Event): void {
    this.syncModeEvents(user)
  }

  syncModeEvents(user: Game_Event): void {
    for (const sign of this.signEvents(user)) {
      sign.placeAt(user.px, user.py - signs.above)
      sign.setRotation(sign.rotation() + signs.turn)
    }
  }

  updateGuideEventPosition(user: Game_Event): void {
    if (user.battleObject()!.factorB.length > 3)
      this.linked(user, 3, 'guide')?.placeAt(user.px, user.py - signs.above)
  }

  /** Shows, once in the game, that now is the time to strike. */
  attackGuide(): void {
    if (!$gameSwitches.value(Guide.may) || $gameSwitches.value(Guide.over)) return
    $gameSwitches.set(Guide.shown, true)
    $gameSwitches.set(Guide.over, true)
  }

  endAttackGuide(): void {
    if ($gameSwitches.value(Guide.shown)) $gameSwitches.set(Guide.shown, false)
  }

  override cleanUp(user: Game_Event): void {
    super.cleanUp(user)
    this.endAttackGuide()
    for (const sign of this.signEvents(user)) sign.setOpacity(0)
  }
}
