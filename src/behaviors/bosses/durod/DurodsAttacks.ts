import { endless } from '../../../combatdata/BuffedObject.ts'
import { type ByDifficulty, byDifficulty, isHard } from '../../../combatdata/byDifficulty.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { Axis } from '../../../physics/body/collisionClasses.ts'
import { strikeAtPlayer } from '../../enemies/Enemy.ts'
import { Boss } from '../Boss.ts'
import { isPlayerRight } from '../roomHalves.ts'

/** The five elements, in the order in which she uses them. */
export const elements = ['gold', 'wood', 'water', 'fire', 'soil'] as const
const Lesson = { gold: 0, wood: 1, water: 2, fire: 3, soil: 4 } as const

const strokes = ['durod_normal_attack', 'durod_jump_attack'] as const
const rests = { first: 150, afterStroke: 180 } as const
const arrived = 48
const close = 12
const beside = 90
const leap = 260
const aside = 300
const jumpsEvery = 40

/** Where she goes in her second phase, from the middle of the room. */
const places = [0, 276, -276] as const
/** In which step of a jump her gold attack begins: between these heights. */
const inAir = { from: 600, to: 650 } as const
const lessonLasts = 530
const firstIn = { lesson: 60, round: 300 } as const
/** Steps from the end of one attack to the next. */
const breakTime: ByDifficulty<number> = { hard: 70, usual: 145, easy: 175 }
const guard = 0.6
const signFades = 8

/** How she gets about, and with what she strikes: by hand at first, with one element after the other in the end. */
export abstract class DurodsAttacks extends Boss {
  /** In the first phase which of `strokes`, in the second which of `elements`. */
  skillIndex = 0
  idleTime: number = rests.first
  idleTargetIndex = -1
  moveTargetX = 0
  skillIndexChangeTimeP2 = 0
  commonSkillCdP2 = 0
  /** An element's attack runs, and her pause begins when it is over. */
  waitForEnterP2CD = false

  override arena(): { left: number; right: number } {
    return { left: 0, right: $gameMap.pixelWidth() }
  }

  // ---- by hand ----

  updateAttack1(user: Game_Event): void {
    if (this.idleTime > 0) {
      this.idleTime -= user.deltaTime()
      if (hasReached(user, this.moveTargetX)) this.generateNextIdleTarget()
      else this.walkTo(user, this.moveTargetX)
      if (this.idleTime <= 0) this.toAttack1Skill()
      return
    }
    if (this.isInRange(user) && strikeAtPlayer(user, strokes[this.skillIndex]!)) this.toAttack1Idle()
    else this.walkTo(user, this.skillTarget(user))
  }

  toAttack1Skill(): void {
    this.skillIndex = 1 - this.skillIndex
    // with room for a leap
    if (this.skillIndex === 1) this.moveTargetX = $gamePlayer.px + (isPlayerRight() ? -leap : leap)
  }

  toAttack1Idle(): void {
    this.idleTime = rests.afterStroke
    this.generateNextIdleTarget()
  }

  generateNextIdleTarget(): void {
    this.idleTargetIndex = (this.idleTargetIndex + 1) % 3
    const quarter = $gameMap.pixelWidth() / 4
    if (this.idleTargetIndex === 0) this.moveTargetX = isPlayerRight() ? quarter : 3 * quarter
    else this.moveTargetX = $gamePlayer.px + (this.idleTargetIndex === 1 ? aside : -aside)
  }

  skillTarget(user: Game_Event): number {
    if (this.skillIndex === 1) return this.moveTargetX
    return $gamePlayer.px + (user.px > $gamePlayer.px ? beside : -beside)
  }

  isInRange(user: Game_Event): boolean {
    const isStoodOn = this.skillIndex === 0 && $gamePlayer._groundHitObj === user
    return isStoodOn || hasReached(user, this.skillTarget(user))
  }

  /** Over whatever stands in her way. */
  walkTo(user: Game_Event, x: number): void {
    if (Math.abs(user.px - x) > close) user.updateMoveSimple(x < user.px)
    const hurdle = user.impactAlong(Axis.horizontal)
    if (hurdle && !hurdle.terrain && user.isGrounding()) this.executeJump(user, jumpsEvery)
  }

  // ---- with the elements ----

  beginLessons(): void {
    this.skillIndex = 0
    this.idleTime = 75
    this.idleTargetIndex = 0
    this.commonSkillCdP2 = firstIn.lesson
  }

  updateAttack2(user: Game_Event): void {
    const place = $gameMap.centerX() + places[this.idleTargetIndex]!
    if (hasReached(user, place)) this.idleTargetIndex = (this.idleTargetIndex + 1) % places.length
    else this.walkTo(user, place)
    if (this.waitForEnterP2CD) {
      this.waitForEnterP2CD = false
      this.commonSkillCdP2 = Math.max(this.commonSkillCdP2, byDifficulty(breakTime))
      if (isHard()) user.battleObject()!.delBuff('def_up')
    }
    if (this.commonSkillCdP2 > 0) this.commonSkillCdP2 -= user.deltaTime()
    else this.waitForEnterP2CD = this.teach(user)
  }

  /** Whether the element's attack has begun. */
  teach(user: Game_Event): boolean {
    switch (this.skillIndex) {
      case Lesson.gold:
        return this.jumpForGold(user)
      case Lesson.water:
        return this.callWater(user)
      case Lesson.fire:
        return user.requestBodyAttack('durod_fire_attack')
      case Lesson.wood:
        return user.requestBodyAttack('durod_attack_wood')
      default:
        return user.requestBodyAttack('durod_attack_stone')
    }
  }

  private jumpForGold(user: Game_Event): boolean {
    if (user.isGrounding()) {
      this.jumpcd = 0
      this.executeJump(user, jumpsEvery)
      return false
    }
    return user.py > inAir.from && user.py < inAir.to && user.requestBodyAttack('durod_attack_gold')
  }

  private callWater(user: Game_Event): boolean {
    const begins = user.requestBodyAttack('durod_attack_water')
    if (begins && isHard()) user.battleObject()!.addBuff('def_up', endless, guard)
    return begins
  }

  updateSkillIndexP2(user: Game_Event): void {
    this.skillIndexChangeTimeP2 += user.deltaTime()
    if (this.skillIndexChangeTimeP2 < lessonLasts) return
    this.skillIndexChangeTimeP2 = 0
    this.skillIndex = (this.skillIndex + 1) % elements.length
    this.commonSkillCdP2 = this.skillIndex === 0 ? firstIn.round : firstIn.lesson
  }

  /** Of the signs over her head only that of her element is seen. */
  fadeSigns(signs: readonly Game_Event[]): void {
    signs.forEach((sign, i) => {
      const change = i === this.skillIndex ? signFades : -signFades
      sign.setOpacity(Math.min(255, Math.max(0, sign.opacity() + change)))
    })
  }
}

/** As good as there, or a wall is in the way. */
const hasReached = (user: Game_Event, x: number) =>
  Math.abs(user.px - x) < arrived || user.impactAlong(Axis.horizontal)?.terrain === true
