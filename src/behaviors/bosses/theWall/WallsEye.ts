import { endless } from '../../../combatdata/BuffedObject.ts'
import { atDifficulty } from '../../../combatdata/byDifficulty.ts'
import { randomInt } from '../../../core/UtilsRandom.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { Boss } from '../Boss.ts'
import { Eye } from './eyeStates.ts'
import { Game_WallRat } from './missiles.ts'

const laser = 'evil_wall_laser'
const thick = 'evil_wall_thick_bullet'
const purple = 'evil_wall_purple_bullet'
const skills = [thick, purple, purple, thick, thick, purple, laser] as const

/** Hits until it is dazed, how fast it goes up and down, its HP a step while it is shut, and how many of its skills it has. */
const byLevel = new Map([
  [-1, { hits: 10, speed: 1, heals: 0.1, skills: 6 }],
  [0, { hits: 12, speed: 1.5, heals: 0.5, skills: 6 }],
  [0.5, { hits: 13, speed: 2, heals: 1, skills: 6 }],
  [1, { hits: 15, speed: 2, heals: 1, skills: 7 }],
])
const level = () => atDifficulty(byLevel)

const hurry = 1.5
const dazedFor = 480
const wideAwake = 60
const healsUnseen = 0.8
const closing = 8
/** At so many heights on its way it fires the laser. */
const laserMarks = 8
const rats = { every: 300, first: 200, x: -220, y: -700, spread: 20 } as const

const Effect = { heals: 22, healsEvery: 90, sparks: 18, dazed: 90, halfHp: 91 } as const
const looks = {
  open: ';evil_eye',
  closing: ';evil_eye_closing',
  shut: ';evil_eye_closed',
  dazed: ';evil_eye_dizzy',
} as const
const hitsGlass = ['glass_mon_onhit']
const dazedBar = 1

/**
 * Goes up and down on the wall `factorA`, between the heights `factorB[2]` and `factorB[1]`. It watches a pillar of light,
 * `factorB[0]`: while that is out it is shut, and nothing hurts it.
 */
export class WallsEye extends Boss {
  override state: number = Eye.waits
  /** 1 down, -1 up. */
  moveSign = 0
  defenceBreakTime = 0
  defenceBreakCoolTime = 0
  closeTime = 0
  currentSkillIndex = 0
  ratSummonReadyTime: number = rats.first
  hasPlayHalfHpEffect = false
  laserEndCounter = 0
  /** Hits that count until it is dazed. */
  breakAfterThisHit = 0
  beHitNum = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.battleObject()!.addBuff('anti_stagger', endless)
    user.lockSkillInvincible()
    user._immueFixObject = true
  }

  override doPState(user: Game_Event): void {
    if (user.isDeath()) return
    const wall = linkedEvent(user, user.battleObject()!.factorA, 'wall')
    if (wall) {
      user.placeAt(wall.px, user.py)
      user._vx = wall._vx
    }
    if (this.state !== Eye.dazed) {
      user._vy = 0
      user.suspendGravity()
    }
    if (this.state === Eye.open) this.healUnseen(user)
    this.detect(user)
    if (isBusy(user)) {
      user._vy = 0
      return
    }
    if (this.state === Eye.open) this.patrol(user)
    else if (this.state === Eye.shut) this.close(user)
    else if (this.state === Eye.dazed) this.comeRound(user)
  }

  /** While the heroine is behind the wall, its HP come back. */
  private healUnseen(user: Game_Event): void {
    const battleObject = user.battleObject()!
    if ($gamePlayer.px > user.px) battleObject.addBuff('hp_resume', endless, healsUnseen)
    else battleObject.delBuff('hp_resume')
  }

  // ---- its states ----

  private detect(user: Game_Event): void {
    const next = this.nextState(user)
    if (next === this.state) return
    const old = this.state
    this.state = next
    this.enter(user)
    this.exit(user, old)
  }

  private nextState(user: Game_Event): number {
    const difficulty = $gameSystem.difficulty()
    if (this.state === Eye.waits) return this.isStarted ? Eye.open : Eye.waits
    if (this.state === Eye.dazed) return this.defenceBreakTime >= dazedFor ? Eye.open : Eye.dazed
    if (this.state === Eye.shut) {
      if (this.hasBreak(difficulty, user)) return Eye.dazed
      return isLightOut(user) ? Eye.shut : Eye.open
    }
    if (this.defenceBreakCoolTime > 0) {
      this.defenceBreakCoolTime -= user.deltaTime()
      return Eye.open
    }
    const isDazed = this.hasBreak(difficulty, user)
    this.updateBeHitBreak(user, difficulty)
    if (isLightOut(user)) return Eye.shut
    return isDazed ? Eye.dazed : Eye.open
  }

  maxBreakHitNum(difficulty: number): number {
    return (byLevel.get(difficulty) ?? byLevel.get(-1)!).hits
  }

  /** Enough hits, or one of Zozuz's bombs. */
  hasBreak(difficulty: number, user: Game_Event): boolean {
    const isBlownUp = user.isLatestHitObject('Game_VoziBombPartner')
    return isBlownUp || this.breakAfterThisHit >= this.maxBreakHitNum(difficulty)
  }

  /** Hits of one step count once, and less while time is slow. */
  updateBeHitBreak(user: Game_Event, difficulty: number): void {
    if (user.beHitNum() === this.beHitNum) return
    this.beHitNum = user.beHitNum()
    this.breakAfterThisHit += 1 + $gamePlayer.internalAttackUp()
    user.setSpecProgress(Math.min(1, this.breakAfterThisHit / this.maxBreakHitNum(difficulty)))
  }

  private enter(user: Game_Event): void {
    const battleObject = user.battleObject()!
    if (this.state === Eye.shut) {
      this.closeTime = 0
      user.setCommonImage(looks.closing)
      const shown = { effectId: Effect.heals, effectInterval: Effect.healsEvery }
      battleObject.addBuff('hp_resume', endless, level().heals, true, '', shown)
      battleObject.addBuff('def_up', endless)
      battleObject.addBuff('useless_invincible', endless)
      battleObject.beAttackSlashAnimations = [Effect.sparks]
      battleObject.onHitSe = hitsGlass
      return
    }
    battleObject.beAttackSlashAnimations = []
    battleObject.onHitSe = battleObject.templateData()!.onHitSe!
    if (this.state === Eye.open) {
      user.setCommonImage(looks.open)
      this.beHitNum = user.beHitNum()
      return
    }
    this.defenceBreakTime = 0
    this.breakAfterThisHit = 0
    user.clearSpecProgress()
    user.setCommonImage(looks.dazed)
    user.requestAnimation(Effect.dazed, { physicsPosition: true })
    user.resumeGravity()
  }

  private exit(user: Game_Event, old: number): void {
    const battleObject = user.battleObject()!
    if (old === Eye.open) user.endBodyAttack(false)
    else if (old === Eye.shut)
      for (const buff of ['hp_resume', 'useless_invincible', 'def_up']) battleObject.delBuff(buff)
    else if (old === Eye.dazed) {
      this.currentSkillIndex = 0
      this.breakAfterThisHit = 0
      this.defenceBreakCoolTime = wideAwake
      $gameMap.clearSpecProgress()
    } else {
      this.moveSign = -1
      user.unlockSkillInvincible()
    }
  }

  // ---- open ----

  private patrol(user: Game_Event): void {
    const { hp, mhp, factorB, maxMoveSpeed } = user.battleObject()!
    const [, bottom = 0, top = 0] = factorB
    const isWeak = hp <= mhp / 2
    if (user.py <= top) this.turn(user, 1, top)
    else if (user.py >= bottom) this.turn(user, -1, bottom)
    user._vy = this.moveSign * maxMoveSpeed * level().speed * (isWeak ? hurry : 1) * user.deltaTime()
    const next = Math.trunc(user.py + user._vy + user.dotY)
    const marks = [top, top + (bottom - top) / 2, bottom]
    if (marks.some(mark => next === mark || (mark - user.py) * (mark - next) < 0)) this.passMark(user)
    this.summonRats(user)
    if (!isWeak || this.hasPlayHalfHpEffect) return
    this.hasPlayHalfHpEffect = true
    user.requestAnimation(Effect.halfHp, { physicsPosition: true })
  }

  private turn(user: Game_Event, sign: number, y: number): void {
    this.moveSign = sign
    user.placeAt(user.px, y)
    user.dotY = 0
  }

  private passMark(user: Game_Event): void {
    if (user.fightState._bodyAttacking === laser && --this.laserEndCounter <= 0) user.endBodyAttack(false)
    if (user.isBodyAttacking()) return
    this.doPStateCurrentSkill(user)
    this.currentSkillIndex = (this.currentSkillIndex + 1) % level().skills
  }

  doPStateCurrentSkill(user: Game_Event): void {
    const skill = skills[this.currentSkillIndex]!
    user.requestBodyAttack(skill)
    if (skill === laser) this.laserEndCounter = laserMarks
  }

  private summonRats(user: Game_Event): void {
    this.ratSummonReadyTime += user.deltaTime()
    if (this.ratSummonReadyTime < rats.every) return
    this.ratSummonReadyTime = 0
    const wall = linkedEvent(user, user.battleObject()!.factorA, 'wall')
    if (!wall) return
    const aside = () => randomInt(-rats.spread, rats.spread)
    const rat = new Game_WallRat()
    rat.placeAt(wall.px + rats.x + aside(), wall.py + rats.y + aside())
    rat.setBossEventId(user.eventId())
    $gameMap.createCharacter(rat)
  }

  // ---- shut, and dazed ----

  private close(user: Game_Event): void {
    const before = this.closeTime
    this.closeTime += user.deltaTime()
    if (before < closing && this.closeTime >= closing) user.setCommonImage(looks.shut)
  }

  private comeRound(user: Game_Event): void {
    this.defenceBreakTime += user.deltaTime()
    $gameMap.setSpecProgress(Math.min(1, this.defenceBreakTime / dazedFor), dazedBar)
    const [, bottom = 0] = user.battleObject()!.factorB
    if (user.py < bottom) return
    user.placeAt(user.px, bottom)
    user._vy = 0
    user.suspendGravity()
  }

  override cleanUp(user: Game_Event): void {
    super.cleanUp(user)
    user.clearSpecProgress()
  }
}

const isBusy = (user: Game_Event) => user.isBodyAttacking() && user.fightState._bodyAttacking !== laser

const isLightOut = (user: Game_Event) =>
  linkedEvent(user, user.battleObject()!.factorB[0]!, 'pillar')?.isDeath() ?? false
