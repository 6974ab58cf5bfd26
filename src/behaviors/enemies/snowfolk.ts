import { byDifficulty, wholeDifficulty } from '../../combatdata/byDifficulty.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { distanceX, Enemy, giveSign, strike, towardsPlayer } from './Enemy.ts'

/** Ends of the ranges in which it backs off, stands and comes nearer. */
const lion = { level: 400, backsOff: 260, stands: 460, comes: 660 }

/** Keeps a middle distance, and makes ice grow out of the ground. */
export class SnowLion extends Enemy {
  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    this.updateJumpCD(user)
    const dx = Math.abs(user.physicsCenterX() - $gamePlayer.physicsCenterX())
    const dy = Math.abs(user.physicsCenterY() - $gamePlayer.physicsCenterY())
    if (dy >= lion.level || dx >= lion.comes || this.controlAttack(user)) return
    if (dx < lion.backsOff) this.stayAwayFromPlayer(user)
    else if (dx >= lion.stands) this.approachPlayer(user)
  }

  controlAttack(user: Game_Event): boolean {
    return user.isGrounding() && user.requestBodyAttack(user.difficultySkillName('snow_lion_attack'))
  }

  approachPlayer(user: Game_Event): void {
    this.moveDirectToPlayer(user, true)
  }

  stayAwayFromPlayer(user: Game_Event): void {
    this.moveDirectToPlayer(user, false)
  }

  moveDirectToPlayer(user: Game_Event, isTowards: boolean): void {
    user.updateMoveSimple($gamePlayer.px < user.px === isTowards)
    const isBlocked = user.impactAlong(Axis.horizontal) !== null
    if (user.isGrounding() && isBlocked) this.executeJump(user)
  }
}

const gorilla = {
  mass: 5,
  sees: 600,
  turnsEvery: 240,
  jumpsEvery: 45,
  speedRate: { hard: 1.25, usual: 1, easy: 0.75 },
}

/** Hops to and fro, at first away from the heroine, and lets icicles fall on her. */
export class Gorilla extends Enemy {
  moveTime = 0
  /** It has begun to pace since the heroine came near. */
  resetLeft = false

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.m = gorilla.mass
  }

  override doPState(user: Game_Event): void {
    if (user.isGrounding()) this.updateJumpCD(user)
    super.doPState(user)
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    if (user.pixelDistanceToPlayer() >= gorilla.sees) {
      this.resetLeft = false
      return
    }
    this.pace(user)
    if (user.isGrounding()) this.executeJump(user, gorilla.jumpsEvery)
    user.requestBodyAttack('gorilla_cat_attack')
  }

  pace(user: Game_Event): void {
    if (!this.resetLeft) {
      this.resetLeft = true
      this.moveTime = gorilla.turnsEvery
      this.isTriggerLeft = $gamePlayer.px > user.px
    }
    if (this.moveTime <= 0) {
      this.moveTime = gorilla.turnsEvery
      this.isTriggerLeft = !this.isTriggerLeft
    } else this.moveTime -= user.deltaTime()
    user.updateMoveSimple(this.isTriggerLeft, byDifficulty(gorilla.speedRate))
  }
}

const groundhog = { sees: 600, strikes: 240, near: 40, probe: 72, walks: 60, rests: 360 }

/** Shoots up to the ceiling, hangs there head down, and shoots back. */
export class Groundhog extends Enemy {
  moveTime = 0
  /** 1 walks, 0 rests. */
  moveState = 0
  isAntiGravity = false

  override doPState(user: Game_Event): void {
    if (user.fightState._bodyAttacking === user.difficultySkillName('groundhog_attack')) this.leap(user)
    else super.doPState(user)
  }

  leap(user: Game_Event): void {
    const hasArrived = user.impactAlong(Axis.vertical) !== null && !user.isGrounding()
    if (hasArrived) {
      user.endBodyAttack(false)
      this.reverseGravity(user)
    } else if (user.py > 0) {
      const speed = 15 + 3 * wholeDifficulty()
      user._vy = this.isAntiGravity ? speed : -speed
    } else user.endBodyAttack(false)
  }

  reverseGravity(user: Game_Event): void {
    this.isAntiGravity = !this.isAntiGravity
    user.setInvertMode(this.isAntiGravity)
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    if (user.pixelDistanceToPlayer() >= groundhog.sees && !this.isAntiGravity) return
    if (this.moveTime <= 0) {
      this.moveTime = this.moveState === 0 ? groundhog.walks : groundhog.rests
      this.moveState = 1 - this.moveState
    } else this.moveTime -= user.deltaTime()
    const dx = distanceX(user)
    const hasGround = () => user.hitPreview(towardsPlayer(user, groundhog.probe), -user.up) !== null
    if (this.moveState === 1 && dx > groundhog.near && hasGround())
      user.updateMoveSimple(user.px > $gamePlayer.px)
    if (dx < groundhog.strikes && user.requestBodyAttack(user.difficultySkillName('groundhog_attack_ready')))
      giveSign(user)
  }
}

const snowman = { sees: 500, cooldownCut: { hard: 40, usual: 20, easy: 0 } }

/** Stands there and throws. */
export class Snowman extends Enemy {
  override act(user: Game_Event): void {
    if (user.isBodyAttacking() || user.pixelDistanceToPlayer() >= snowman.sees) return
    user.faceToPlayer()
    strike(user, 'snow_cat_attack', snowman.cooldownCut)
  }
}
