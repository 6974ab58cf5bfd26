import { type ByDifficulty, byDifficulty } from '../../combatdata/byDifficulty.ts'
import { $gamePlayer, $gameSystem } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { Enemy, giveSign } from './Enemy.ts'

/** Steps between the sign and the blow. */
export const standardWindUp: ByDifficulty<number> = { hard: 40, usual: 60, easy: 80 }

/** What kinds of patrols differ in. Lengths in pixels. */
export interface PatrolPlan {
  skill: string
  /** The skill has versions for hard and easy. */
  skillByDifficulty?: boolean
  /** So far ahead it wants ground. */
  probe: number
  /** How near the heroine must be, to the side and above or below. */
  reach: { x: number; y: number }
  /** It strikes only at what is before it. */
  seesAheadOnly?: boolean
  standsToStrike?: boolean
  /** While it winds up, it looks the way that it goes. */
  looksAhead?: boolean
  /** Steps that its next blow comes earlier, by difficulty. */
  cooldownCut?: (difficulty: number) => number
}

/** Walks to and fro on its ledge; sees the heroine, gives a sign, and strikes. */
export abstract class Patroller extends Enemy {
  readyAttack = false
  readyAttackCounter = 0

  abstract get plan(): PatrolPlan

  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
  }

  override act(user: Game_Event): void {
    this.updateJumpCD(user)
    this.patrol(user)
  }

  patrol(user: Game_Event): void {
    if (!this.readyAttack || !this.plan.standsToStrike) this.controlMove(user)
    if (this.startAttackCD > 0) this.startAttackCD -= user.deltaTime()
    else this.controlAttack(user)
  }

  /** Pixels to the side that it walks to. */
  ahead(pixels: number): number {
    return this.isTriggerLeft ? -pixels : pixels
  }

  hasGroundAhead(user: Game_Event): boolean {
    return user.hitPreview(this.ahead(this.plan.probe), 1) !== null
  }

  controlMove(user: Game_Event): void {
    if (this.hasGroundAhead(user)) this.walk(user)
    else this.turnRound()
  }

  turnRound(): void {
    this.isTriggerLeft = !this.isTriggerLeft
  }

  /** Turns round where something is in the way. */
  walk(user: Game_Event, maxMoveSpeed = user.battleObject()!.maxMoveSpeed): void {
    if (user.impactAlong(Axis.horizontal)) {
      this.turnRound()
      user._vx = 0
    } else {
      const { moveStrength } = user.battleObject()!
      user.performMove(moveStrength, maxMoveSpeed, this.isTriggerLeft, !this.isTriggerLeft)
    }
  }

  skillName(user: Game_Event): string {
    const { skill, skillByDifficulty } = this.plan
    return skillByDifficulty ? user.difficultySkillName(skill) : skill
  }

  controlAttack(user: Game_Event): void {
    const { looksAhead, cooldownCut } = this.plan
    const skill = this.skillName(user)
    if (!this.readyAttack && !user.isBodyAttacking() && !user.isAttackCD(skill) && this.sees(user)) {
      this.readyAttack = true
      this.readyAttackCounter = byDifficulty(standardWindUp)
      giveSign(user)
    }
    if (!this.readyAttack) return
    if (this.readyAttackCounter > 0) {
      this.readyAttackCounter -= user.deltaTime()
      if (looksAhead) user.turnTo(this.isTriggerLeft, !this.isTriggerLeft)
    }
    if (this.readyAttackCounter > 0) return
    this.readyAttack = false
    if (user.requestBodyAttack(skill) && cooldownCut)
      user.reduceAttackCD(cooldownCut($gameSystem.difficulty()))
  }

  sees(user: Game_Event): boolean {
    const { reach, seesAheadOnly } = this.plan
    const dx = $gamePlayer.px - user.px
    const isNear = Math.abs(dx) < reach.x && Math.abs($gamePlayer.py - user.py) < reach.y
    return isNear && (!seesAheadOnly || (this.isTriggerLeft ? dx < 0 : dx > 0))
  }
}
