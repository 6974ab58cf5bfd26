import { endless } from '../../../combatdata/BuffedObject.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { Blink } from '../../../visuals/SeenCharacter.ts'
import { distanceX, distanceY } from '../../enemies/Enemy.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { appear } from '../blink.ts'
import { DizosMoods, Mood } from './DizosMoods.ts'

/** How she moves in this step. */
const Move = { stands: 0, walks: 1, hops: 3 } as const

const friction = 0.5
const Skill = {
  kiss: 'dizo_follow_bullet_summon',
  thought: 'dizo_head_bullet_summon',
  news: 'dizo_huge_boom_summon',
  push: 'dizo_double_long_bullet_attack',
  leap: 'dizo_positive_jump_attack',
  lash: 'dizo_n_reback_attack',
  sigh: 'dizo_n_prop_attack',
  dash: 'dizo_n_dash_up_attack',
  dive: 'dizo_n_down_attack',
  shadows: 'dizo_shadow_summon',
} as const
const reach = { thought: 300, news: 180, lash: 270, sigh: 360, shadows: 40 } as const
/** How high above her floor the heroine may be. */
const height = { push: 200, pushAtAll: 240, leap: 160, sigh: 140 } as const
const noPushAfterNews = 150
const inSight = -120

/** From where she comes back, and what for. */
const Blinks = { beside: 0, above: 1 } as const
const blinking = {
  [Blinks.beside]: { steps: 90, effect: 223 },
  [Blinks.above]: { steps: 90, effect: 222 },
} as const
const blinks = { beside: 180, above: 360, highest: 190, fromWall: 10 } as const
const near = 12

/** Has two moods, and HP for each of them, which stand beside her as pillars. She is beaten when both are empty. */
export class Dizo extends DizosMoods {
  /** Her HP when it was last looked at. */
  hpLockBuffChecker = 0
  moveType: number = Move.stands
  /** Steps in which she pushes nobody away. */
  playerLongDistanceCd = 0
  /** She has come back, and the blow for which she did is still to come. */
  afterBlink = false
  blinkAttack: number = Blinks.beside

  override arena(): { left: number; right: number } {
    return { left: 0, right: $gameMap.pixelWidth() }
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.hpLockBuffChecker = user.battleObject()!.hp
    user.requestStateChange()
    user.lockSkillInvincible()
    user.setFriction(friction)
    user.setAirFriction(friction)
  }

  override start(user: Game_Event): void {
    super.start(user)
    user.unlockSkillInvincible()
  }

  /** Both of her moods count. */
  override stillToCome(user: Game_Event): number {
    const { mhp } = user.battleObject()!
    const left = this.pillars(user).map(pillar => pillar?.battleObject()?.hp ?? 0)
    return (left[0]! + left[1]!) / (2 * mhp)
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChangeWithJumpMiddle(old, state)
  }

  override doPState(user: Game_Event): void {
    if (!this.isStarted || user.isDeath()) return
    const [good, bad] = this.pillars(user)
    if (!good || !bad) return
    if (this.checkDeath(good, bad)) {
      this.fallAsleep(user)
      return
    }
    this.checkHpSync(user, good, bad)
    this.checkHpLockBuff(user)
    this.checkHeadEffect(user)
    if (this.isBlinking) {
      this.updateBlink(user)
      return
    }
    this.checkModeChange(user, good, bad)
    this.updateJumpCD(user)
    if (user.isBodyAttacking() || user.isStagger() || this.modeChanging) return
    if (this.playerLongDistanceCd > 0) this.playerLongDistanceCd -= user.deltaTime()
    this.moveType = this.checkAttack(user)
    this.checkMove(user)
  }

  // ---- she has as much left as her pillars have ----

  private pillars(user: Game_Event): [good: Game_Event | undefined, bad: Game_Event | undefined] {
    const [good = 0, bad = 0] = user.battleObject()!.factorB
    return [linkedEvent(user, good, 'pillar'), linkedEvent(user, bad, 'pillar')]
  }

  checkDeath(good: Game_Event, bad: Game_Event): boolean {
    return good.battleObject()!.hp === 1 && bad.battleObject()!.hp === 1
  }

  private fallAsleep(user: Game_Event): void {
    const battleObject = user.battleObject()!
    battleObject.immueDeath = false
    // the lock would keep her at 1 HP
    battleObject.delBuff('hp_lock')
    battleObject.hp = 0
    this.hideMarks(user)
  }

  /** While the pillar of her mood is guarded, blows meet her; once it stands open, its HP are hers. */
  checkHpSync(user: Game_Event, good: Game_Event, bad: Game_Event): void {
    const pillar = this.mode === Mood.good ? good : bad
    if (pillar.isInvincible()) {
      user.unlockInvincible()
      return
    }
    user.lockInvincible()
    user.battleObject()!.hp = pillar.battleObject()!.hp
  }

  checkHpLockBuff(user: Game_Event): void {
    const battleObject = user.battleObject()!
    if (battleObject.hp === this.hpLockBuffChecker) return
    this.hpLockBuffChecker = battleObject.hp
    if (battleObject.hp === 1) battleObject.addBuff('hp_lock', endless, 1, true)
    else battleObject.delBuff('hp_lock')
  }

  // ---- what she does about it ----

  attackAndDirection(user: Game_Event, skill: string): boolean {
    user.faceToPlayer()
    return user.requestBodyAttack(skill)
  }

  /** Also how she moves if no attack begins. */
  checkAttack(user: Game_Event): number {
    return this.mode === Mood.good ? this.attackInGoodMood(user) : this.attackInBadMood(user)
  }

  private attackInGoodMood(user: Game_Event): number {
    const aside = distanceX(user)
    const above = user.py - $gamePlayer.py
    const isReady = (skill: string) => !user.isAttackCD(skill)
    const attacks = (skill: string) => this.attackAndDirection(user, skill)
    if (isReady(Skill.kiss) && attacks(Skill.kiss)) return Move.stands
    if (isReady(Skill.thought)) {
      if (aside >= reach.thought) return Move.walks
      if (attacks(Skill.thought)) return Move.stands
    }
    if (isReady(Skill.news)) {
      if (aside >= reach.news || !attacks(Skill.news)) return Move.walks
      this.playerLongDistanceCd = noPushAfterNews
      return Move.stands
    }
    const push = user.difficultySkillName(Skill.push)
    if (isReady(push)) {
      const isFree = this.playerLongDistanceCd <= 0
      const mayPush = above < height.push && user.isVisibleInScreen(inSight) && isFree && user.isGrounding()
      if (mayPush && attacks(push)) return Move.stands
      if (isFree && above < height.pushAtAll) return Move.walks
    }
    const leap = user.difficultySkillName(Skill.leap)
    const isLow = $gamePlayer._terrainGroundingY - $gamePlayer.py < height.leap
    if (isReady(leap) && isLow && user.isGrounding() && attacks(leap)) return Move.stands
    return Move.hops
  }

  private attackInBadMood(user: Game_Event): number {
    const aside = distanceX(user)
    const name = (skill: string) => user.difficultySkillName(skill)
    const isReady = (skill: string) => !user.isAttackCD(name(skill))
    const attacks = (skill: string) => this.attackAndDirection(user, name(skill))
    if (!this.afterBlink) {
      if (isReady(Skill.lash)) {
        if (aside >= reach.lash) return Move.walks
        if (user.isGrounding() && attacks(Skill.lash)) return Move.stands
      }
      if (isReady(Skill.sigh)) {
        if (aside >= reach.sigh) return Move.walks
        if (distanceY(user) < height.sigh && user.isGrounding() && attacks(Skill.sigh)) return Move.stands
      }
    }
    if (isReady(Skill.dash)) {
      if (!this.afterBlink || this.blinkAttack !== Blinks.beside) this.startBlink(user, Blinks.beside)
      else if (attacks(Skill.dash)) this.afterBlink = false
      return Move.stands
    }
    if (isReady(Skill.dive)) {
      if (!this.afterBlink || this.blinkAttack !== Blinks.above) this.startBlink(user, Blinks.above)
      else if (user.requestBodyAttack(name(Skill.dive))) this.afterBlink = false
      return Move.stands
    }
    if (isReady(Skill.shadows)) {
      const isLevel = aside < reach.shadows || distanceY(user) < reach.shadows
      const scatters = isLevel && user.isGrounding() && user.requestBodyAttack(name(Skill.shadows))
      return scatters ? Move.stands : Move.walks
    }
    return Move.hops
  }

  override get blinking() {
    return blinking[this.blinkAttack as 0 | 1]
  }

  override startBlink(user: Game_Event, attack = this.blinkAttack): void {
    this.blinkAttack = attack
    super.startBlink(user)
  }

  override comeBack(user: Game_Event): void {
    this.afterBlink = true
    appear(user, ...this.placeAfterBlink(user))
  }

  private placeAfterBlink(user: Game_Event): [x: number, y: number] {
    const { px, py } = $gamePlayer
    if (this.blinkAttack === Blinks.beside)
      return [px + (px > $gameMap.centerX() ? -blinks.beside : blinks.beside), py]
    const tile = $gameMap.tileWidth()
    const left = tile + user.hitOffsetL() + blinks.fromWall
    const right = $gameMap.pixelWidth() - tile - user.hitOffsetR() - blinks.fromWall
    return [Math.min(Math.max(px, left), right), Math.max(blinks.highest, py - blinks.above)]
  }

  checkMove(user: Game_Event): void {
    if (this.moveType === Move.walks) {
      if (distanceX(user) > near) user.updateMoveSimple($gamePlayer.px < user.px)
    } else if (this.moveType === Move.hops) this.hop(user)
  }

  private hop(user: Game_Event): void {
    if (user.isGrounding()) this.executeJump(user)
    user.updateMoveSimple(user.ahead() < 0)
    if (!user.impactObject()?.terrain) return
    user.setDirection(user.ahead() < 0 ? Direction.right : Direction.left)
    user._vx = 0
    user.clearImpact()
  }

  override leave(user: Game_Event): void {
    super.leave(user)
    user.unlockInvincible()
    user._physicsFlag = PhysicsFlag.unit
    if (this.isBlinking) user.makeBlinkEffect(Blink.appearing, 0)
  }
}
