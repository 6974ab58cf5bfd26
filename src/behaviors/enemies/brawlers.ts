import { byDifficulty } from '../../combatdata/byDifficulty.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { distanceX, distanceY, Enemy, strikeAtPlayer, walkToPlayer } from './Enemy.ts'

const hornedCat = {
  seesHerAt: 560,
  rams: { x: 160, y: 100 },
  speedRate: { hard: 2, usual: 1.5, easy: 1 },
}

/** Closes in, and rams. */
export class HornedCat extends Enemy {
  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
    user.setAirFriction(0.3)
  }

  override act(user: Game_Event): void {
    const { seesHerAt, rams, speedRate } = hornedCat
    if (user.pixelDistanceToPlayer() > seesHerAt) return
    if (distanceX(user) >= rams.x) {
      walkToPlayer(user, byDifficulty(speedRate))
      return
    }
    if (!user.isBodyAttacking()) user.faceToPlayer()
    if (distanceY(user) < rams.y) user.requestBodyAttack(user.difficultySkillName('horn_cat_attack'))
  }
}

const muscleCat = { seesHerAt: 700, punches: 360, jumpsAfterPunch: 96, leaps: 440, comesTo: 300, near: 24 }

/** Punches who is near, and comes down on who isn't. */
export class MuscleCat extends Enemy {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setFriction(0.3)
    user.setAirFriction(0.3)
    user.m = 16
  }

  override act(user: Game_Event): void {
    this.updateJumpCD(user)
    const punch = user.difficultySkillName('muscle_cat_attack')
    const distance = user.pixelDistanceToPlayer()
    if (distance > muscleCat.seesHerAt) return
    if (distance < muscleCat.punches && strikeAtPlayer(user, punch)) {
      if (distanceY(user) >= muscleCat.jumpsAfterPunch) this.executeJump(user)
      return
    }
    const leap = user.difficultySkillName('muscle_cat_jump_attack')
    if (distance < muscleCat.leaps) strikeAtPlayer(user, leap)
    const comes = user.isBodyAttacking() || (distanceX(user) > muscleCat.comesTo && !user.isAttackCD(punch))
    if (comes && distanceX(user) > muscleCat.near) walkToPlayer(user)
  }
}

const orangeCat = {
  mass: { hard: 10, usual: 7, easy: 4 },
  /** Speed and strength. */
  rate: { hard: 1.3, usual: 1, easy: 0.7 },
  seesHerAt: { x: 1000, y: 400 },
  near: 20,
  probe: 24,
}

/** Runs at the heroine, and shoves her. */
export class OrangeCat extends Enemy {
  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
    user.m = byDifficulty(orangeCat.mass)
  }

  override act(user: Game_Event): void {
    const { seesHerAt, near, probe } = orangeCat
    if (user.isBodyAttacking() || !user.isInPlayerRectRange(seesHerAt.x, seesHerAt.y)) return
    this.updateJumpCD(user)
    const rate = byDifficulty(orangeCat.rate)
    if (distanceX(user) > near) user.updateMoveSimple(user.px > $gamePlayer.px, rate, false, rate)
    const met = user.impactAlong(Axis.horizontal)
    if (met === $gamePlayer) user.requestBodyAttack('small_orange_cat_attack')
    if (!user.isGrounding()) return
    const isAtGap = !user.hitPreview(user.ahead() * probe, 1)
    if (isAtGap || (met && met !== $gamePlayer)) this.executeJump(user)
  }
}
