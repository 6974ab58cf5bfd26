import { endless } from '../../../combatdata/BuffedObject.ts'
import { isEasiest, isHardest } from '../../../combatdata/byDifficulty.ts'
import { $gameMap, $gamePlayer, $gameScreen, $gameSwitches } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { sendFromMiddle } from '../../../spawned/sending.ts'
import { playNormalBgm, playNormalSe } from '../../../visuals/soundCues.ts'
import { distanceX } from '../../enemies/Enemy.ts'
import { BlinkingBoss } from '../BlinkingBoss.ts'
import { appear, stayAway } from '../blink.ts'
import { hideAims } from './actions.ts'
import { Game_DodeShield } from './missiles.ts'
import { countMoves, movesOfSecondStep, skillsOfFirstStep } from './moves.ts'

/** Switches of the story. */
const Story = { firstStepOver: 231, sits: 232, hasBegun: 237, leavesHerAlone: 239 } as const

const seat = 1132
const wakesWithin = 280
const pause = 120
const change = { dark: 180, sits: 181, fade: 90 } as const
const blinking = { steps: 60, effect: 60 } as const
const shield = { every: 720, begins: 900, eachHit: 180 } as const
const healed = { effect: 22, sound: 'Recovery2' } as const
const rises = 1
const burst = 34

/**
 * Sits in her chair until somebody comes near. The first half of the fight ends with her in it again, the second is
 * faster.
 */
export class Dode extends BlinkingBoss {
  /** 1 in the second half of the fight. */
  step = 0
  /** Her next skill of the first half, and how long she has waited for it. */
  skillIndex = 0
  attackReadyCounter = 60
  /** She has leapt for it. */
  step0Skill1HasJump = false
  stepChangeCounter = 0
  /** In the second half: how often each kind of move was used, and how long ago that was too often. */
  step1Skill1Counter = 0
  step1Skill1Cd = 0
  step1Skill234Counter = 0
  step1Skill234Cd = 0
  step1Skill5Counter = 0
  step1Skill5Cd = 0
  step1Skill6Counter = 0
  step1Skill6Cd = 0
  shieldGenerateCounter: number = shield.begins
  /** How often the heroine had been struck a step ago. */
  playerBeHitNum = -1
  /** She has a second half in boss rooms, too. */
  isStatueMode = false
  initY = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.initY = user.py
    const battleObject = user.battleObject()!
    if ($gameMap.isInBossRoom()) {
      battleObject.immueDeath = false
      battleObject.deathAnimation = burst
      battleObject.deathFadeoutDuration = 0
    } else if ($gameSwitches.value(Story.sits)) {
      this.sitDown(user, 'dode_sitdown2')
      user.lockSkillInvincible()
    } else {
      battleObject.hp = 1
      this.stepChangeCounter = change.dark
      this.isStarted = true
      this.updateStepChange(user)
      user.setPlayerZXCOnce()
    }
  }

  private sitDown(user: Game_Event, skill: string): void {
    user.requestBodyAttack(skill)
    user.placeAt($gameMap.centerX(), seat)
  }

  override doPState(user: Game_Event): void {
    if (!this.isStarted) {
      this.updateStarted(user)
      return
    }
    this.updateJumpCD(user)
    this.updateShield(user)
    if (this.isBlinking) this.updateBlink(user)
    else if (!this.updateStepChange(user)) {
      if (this.step === 0) this.doPState0(user)
      else this.doPState1(user)
    }
  }

  updateStarted(user: Game_Event): void {
    if ($gameMap.isInBossRoom()) {
      this.isStarted = true
      return
    }
    stayAway(user)
    if ($gameSwitches.value(Story.leavesHerAlone) || distanceX(user) >= wakesWithin) return
    if (!user.requestBodyAttack('dode_chair_off')) return
    this.isStarted = true
    user.placeAt(user.px, this.initY)
    $gameSwitches.set(Story.hasBegun, true)
    $gamePlayer.startRecordBossScore()
    playNormalBgm('boss_dode_p1')
  }

  private isBusy(user: Game_Event): boolean {
    return user.isBodyAttacking() || user.isAttackOutControl()
  }

  // ---- the first half: always the same five skills ----

  doPState0(user: Game_Event): void {
    if (this.isBusy(user)) return
    const next = skillsOfFirstStep[this.skillIndex]!
    if (this.attackReadyCounter < pause) {
      this.attackReadyCounter += user.deltaTime()
      next.waits(this, user)
      return
    }
    if (next.leaps && !this.isAtTop(user)) return
    next.turns?.(user)
    user.requestBodyAttack(next.varies ? user.difficultySkillName(next.skill) : next.skill)
    this.attackReadyCounter = 0
    this.skillIndex = (this.skillIndex + 1) % skillsOfFirstStep.length
  }

  private isAtTop(user: Game_Event): boolean {
    if (!this.step0Skill1HasJump) {
      this.step0Skill1HasJump = true
      this.executeJump(user)
      return false
    }
    if (user.vy < 0) return false
    this.step0Skill1HasJump = false
    return true
  }

  /** Over whoever is in her way. */
  checkHitPreview(user: Game_Event, side: number): void {
    if (!user.isGrounding()) return
    if (user.hitPreview(48 * side, 0)?.some(({ terrain }) => !terrain)) this.executeJump(user)
  }

  // ---- she sits down, and gets up ----

  /** True as long as it takes. */
  updateStepChange(user: Game_Event): boolean {
    const battleObject = user.battleObject()!
    if (this.step !== 0 || ($gameMap.isInBossRoom() && !this.isStatueMode)) return false
    if (battleObject.hp > 1 || user.isBodyAttacking() || user.isOutControl()) return false
    if (battleObject.getBuffVal('hp_lock') === 0) {
      battleObject.addBuff('hp_lock', endless, 1, true)
      $gameScreen.startFadeOut(change.fade)
    } else if (this.stepChangeCounter < change.dark) this.stepChangeCounter++
    else if (this.stepChangeCounter === change.dark) this.rest(user)
    else this.wakeUp(user)
    return true
  }

  private rest(user: Game_Event): void {
    this.stepChangeCounter = change.sits
    $gameSwitches.set(Story.firstStepOver, true)
    $gameSwitches.set(Story.sits, false)
    $gameScreen.startFadeIn(change.fade)
    this.sitDown(user, 'dode_sitdown')
    $gameMap.clearBossEvent()
    const battleObject = user.battleObject()!
    battleObject.noHotEvent = true
    if ($gamePlayer.isBossScoreRecording()) $gamePlayer.endRecordBossScore(battleObject.templateId()!)
  }

  private wakeUp(user: Game_Event): void {
    const battleObject = user.battleObject()!
    battleObject.delBuff('hp_lock')
    this.statueEnterStep1(user)
    battleObject.hp = battleObject.mhp
    $gameMap.setBossEvent(user.eventId())
    $gameSwitches.set(Story.sits, true)
  }

  /** As if she had been beaten once. */
  statueEnterStep1(user: Game_Event): void {
    this.isStarted = true
    this.step = 1
    const battleObject = user.battleObject()!
    battleObject.addBuff('anti_stagger', endless)
    battleObject.addBuff('mov_up', endless, isEasiest() ? 0.5 : 1)
    battleObject.addBuff('skill_force_immue', endless, 1, true)
    battleObject.noHotEvent = false
    battleObject.immueDeath = false
  }

  // ---- the second half ----

  doPState1(user: Game_Event): void {
    countMoves(this, user)
    if (this.isBusy(user)) return
    movesOfSecondStep.some(move => move.isLeft(this) && move.act(this, user))
  }

  override get blinking() {
    return blinking
  }

  override comeBack(user: Game_Event): void {
    appear(user, $gamePlayer.px, $gamePlayer.py)
  }

  // ---- on the hardest difficulty blows heal her while her shield holds ----

  updateShield(user: Game_Event): void {
    if (this.step !== 1 || !isHardest() || user.isDeath()) return
    const hits = $gamePlayer.beHitNum()
    if ($gameMap.isAnyConstructorExist(Game_DodeShield)) {
      this.shieldGenerateCounter = 0
      this.playerBeHitNum = hits
      return
    }
    this.shieldGenerateCounter += user.deltaTime()
    if (hits !== this.playerBeHitNum) this.shieldGenerateCounter += shield.eachHit
    this.playerBeHitNum = hits
    if (this.shieldGenerateCounter <= shield.every) {
      $gameMap.setSpecProgress(this.shieldGenerateCounter / shield.every)
      return
    }
    $gameMap.clearSpecProgress()
    sendFromMiddle(new Game_DodeShield(user.eventId()), user)
  }

  override overrideBeAttackDamage(user: Game_Event, damage: number): number {
    const [shield] = $gameMap.madeOf(Game_DodeShield)
    if (!shield || shield.isDeath()) return damage
    user.requestAnimation(healed.effect, { physicsPosition: true })
    playNormalSe(healed.sound)
    return -damage
  }

  override cleanUp(user: Game_Event): void {
    super.cleanUp(user)
    hideAims(user)
    if (!user.isDeath() || this.step === 0) return
    user.setDirection(6)
    $gameMap.setCharacterShattered(0, ';dode_stagger', user.px, user.py, rises)
  }
}
