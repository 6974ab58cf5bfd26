import { byDifficulty } from '../../combatdata/byDifficulty.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { emptyPhysicsGrid } from '../../physics/solver/PhysicsGrid.ts'
import {
  distanceX,
  distanceY,
  Enemy,
  giveSign,
  strikeAtPlayer,
  towardsPlayer,
  walkToPlayer,
} from './Enemy.ts'

const blackRat = {
  wakesAt: 600,
  runsFor: { hard: 300, usual: 240, easy: 180 },
  restsFor: { hard: 60, usual: 90, easy: 120 },
  speedRate: { hard: 1.6, usual: 1.3, easy: 1 },
  near: 52,
  reach: 400,
  floor: { ahead: 48, below: 100 },
  jumpsUpTo: 60,
  bites: 96,
}

/** Runs at the heroine, rests, and bites whenever it can. */
export class BlackRat extends Enemy {
  awake = false
  moveTime = 0
  waitTime = 0
  maxMoveTime = 0
  maxWaitTime = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setFriction(12)
    user.setAirFriction(12)
    this.maxMoveTime = byDifficulty(blackRat.runsFor)
    this.maxWaitTime = byDifficulty(blackRat.restsFor)
  }

  override act(user: Game_Event): void {
    this.awake ||= user.pixelDistanceToPlayer() < blackRat.wakesAt
    if (!this.awake) return
    this.updateJumpCD(user)
    const isOnItsWay = distanceY(user) < blackRat.reach && distanceX(user) > blackRat.near
    if (this.moveTime < this.maxMoveTime && isOnItsWay) this.run(user)
    else this.rest(user)
    if (user.pixelDistanceToPlayer() >= blackRat.bites) return
    user.faceToPlayer()
    user.requestBodyAttack('black_rat_attack')
  }

  run(user: Game_Event): void {
    const { floor, speedRate, jumpsUpTo } = blackRat
    if (!user.hitPreview(towardsPlayer(user, floor.ahead), floor.below, emptyPhysicsGrid)) return
    this.moveTime += user.deltaTime()
    user.updateMoveSimple(user.px > $gamePlayer.px, byDifficulty(speedRate))
    if (user.isGrounding() && user.py - $gamePlayer.py > jumpsUpTo) this.executeJump(user)
  }

  rest(user: Game_Event): void {
    if (this.waitTime < this.maxWaitTime) this.waitTime += user.deltaTime()
    else this.waitTime = this.moveTime = 0
  }
}

/** One step the way that it goes, if the floor goes on there. */
function walkOnFloor(user: Game_Event, isLeft: boolean, speedRate = 1): void {
  const ahead = 5 * user.battleObject()!.maxMoveSpeed
  if (user.hitPreview(isLeft ? -ahead : ahead, 1)) user.updateMoveSimple(isLeft, speedRate)
}

const purpleRat = {
  chases: 240,
  near: 70,
  bursts: 170,
  wanders: 180,
  speedRate: { hard: 2, usual: 1.5, easy: 1 },
}
const doing = { chasing: 0, wandering: 1 }

/** Comes up to the heroine, bursts, and then keeps away from her. */
export class PurpleRat extends Enemy {
  state = doing.chasing
  wonderTime = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setFriction(3)
    user.setAirFriction(3)
  }

  override act(user: Game_Event): void {
    const skill = user.difficultySkillName('purple_rat_attack')
    if (user.pixelDistanceToPlayer() < purpleRat.chases && !user.isAttackCD(skill)) this.chase(user, skill)
    else this.wander(user)
  }

  chase(user: Game_Event, skill: string): void {
    const distance = user.pixelDistanceToPlayer()
    if (distance > purpleRat.near) {
      this.isTriggerLeft = user.px > $gamePlayer.px
      this.groundDetectMove(user)
    }
    this.state = doing.chasing
    this.wonderTime = 0
    if (distance < purpleRat.bursts && user.requestBodyAttack(skill)) giveSign(user)
  }

  wander(user: Game_Event): void {
    if (this.state !== doing.wandering) this.isTriggerLeft = !this.isTriggerLeft
    this.state = doing.wandering
    if (this.wonderTime >= purpleRat.wanders) return
    this.wonderTime += user.deltaTime()
    this.groundDetectMove(user)
  }

  groundDetectMove(user: Game_Event): void {
    walkOnFloor(user, this.isTriggerLeft, byDifficulty(purpleRat.speedRate))
  }
}

const redRat = {
  /** How far to the side, below and above it the heroine may be. */
  reach: { side: 400, below: 600, above: 90 },
  jumps: 140,
  near: 20,
  bites: 58,
  speedRate: { hard: 2, usual: 1.5, easy: 1 },
}

/** Leaps at the heroine, and bites from the top of its leap. */
export class RedRat extends Enemy {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setFriction(3)
    user.setAirFriction(3)
  }

  override act(user: Game_Event): void {
    this.updateJumpCD(user)
    const { reach, jumps, near, bites, speedRate } = redRat
    const side = distanceX(user)
    const rise = user.py - $gamePlayer.py
    if (side >= reach.side || rise <= -reach.below || rise >= reach.above) return
    if (side < jumps && user.isGrounding()) this.executeJump(user)
    if (side > near) walkToPlayer(user, byDifficulty(speedRate))
    if (side < bites && !user.isGrounding() && user.vy === 0) user.requestBodyAttack('red_rat_attack_down')
  }
}

const scimitarRat = { reach: { x: 260, y: 120 }, waits: 160 }

/** Slashes at whoever comes near, and then walks on to the next wall. */
export class ScimitarRat extends Enemy {
  readyTime = 0
  isSleep = true

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setFriction(0.5)
    user.setAirFriction(0.5)
  }

  override act(user: Game_Event): void {
    const { reach, waits } = scimitarRat
    const skill = user.difficultySkillName('sword_rat_attack')
    if (distanceY(user) < reach.y && distanceX(user) < reach.x && !user.isAttackCD(skill)) {
      if (strikeAtPlayer(user, skill)) this.beginSlash(user)
      this.readyTime = waits
      this.isSleep = false
    } else if (this.readyTime > 0) this.readyTime -= user.deltaTime()
    else if (!this.isSleep) this.walkAway(user)
  }

  beginSlash(user: Game_Event): void {
    this.isTriggerLeft = user.direction() === Direction.right
    giveSign(user)
  }

  walkAway(user: Game_Event): void {
    if (user.impactAlong(Axis.horizontal)?.terrain) this.isSleep = true
    else this.groundDetectMove(user)
  }

  groundDetectMove(user: Game_Event): void {
    walkOnFloor(user, this.isTriggerLeft)
  }
}

const bladeRat = {
  comes: { from: 600, to: 100, height: 400 },
  slashes: { side: 200, below: 160, above: 260 },
  probe: 48,
  rests: 180,
}
const series = { hard: 3, usual: 2, easy: 2 }
/** 60, 45, 30 and 30 steps. */
const bladeWindUp = { hard: 30, usual: 45, easy: 60 }

/** Comes close and slashes, two or three times in a row. */
export class LongBladeRat extends Enemy {
  attackNum = 0
  attackReady = false
  attackReadyCounter = 0
  attackNumResetCounter = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.m = 1
  }

  override act(user: Game_Event): void {
    if (user.noControlTime() || user.isBodyAttacking()) return
    this.approach(user)
    if (!this.attackReady && this.attackNum < byDifficulty(series) && this.reaches(user)) {
      this.attackReady = true
      giveSign(user)
      user.faceToPlayer()
    }
    if (this.attackReady) this.windUp(user)
    if (this.attackNum >= byDifficulty(series)) this.rest(user)
  }

  approach(user: Game_Event): void {
    const { comes, probe } = bladeRat
    const side = distanceX(user)
    if (side <= comes.to || side >= comes.from || distanceY(user) >= comes.height) return
    const ahead = towardsPlayer(user, probe)
    if (user.hitPreview(ahead, 1) && !user.hitPreview(ahead, 0))
      user.updateMoveSimple(user.px > $gamePlayer.px)
  }

  reaches(user: Game_Event): boolean {
    const { side, below, above } = bladeRat.slashes
    const rise = user.py - $gamePlayer.py
    return distanceX(user) <= side && rise > -below && rise < above
  }

  windUp(user: Game_Event): void {
    if (this.attackReadyCounter < byDifficulty(bladeWindUp)) {
      this.attackReadyCounter += user.deltaTime()
      return
    }
    this.attackReadyCounter = 0
    if (!user.requestBodyAttack(user.difficultySkillName('blade_rat_attack'))) return
    this.attackNum++
    this.attackReady = false
  }

  rest(user: Game_Event): void {
    this.attackNumResetCounter += user.deltaTime()
    if (this.attackNumResetCounter < bladeRat.rests) return
    this.attackNumResetCounter = this.attackNum = 0
  }
}
