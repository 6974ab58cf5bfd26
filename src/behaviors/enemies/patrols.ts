import { byDifficulty, isHard } from '../../combatdata/byDifficulty.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { State } from '../../statem/machine/states.ts'
import { Enemy, giveSign } from './Enemy.ts'
import { Patroller, type PatrolPlan } from './Patroller.ts'

const bubbleCat: PatrolPlan = {
  skill: 'cat1_normal',
  probe: 15,
  reach: { x: 200, y: 48 },
  seesAheadOnly: true,
  standsToStrike: true,
  looksAhead: true,
  cooldownCut: difficulty => (difficulty < 0 ? 0 : difficulty < 1 ? 50 : 90),
}

export class BubbleCat extends Patroller {
  override get plan(): PatrolPlan {
    return bubbleCat
  }
}

const rollingCat: PatrolPlan = {
  skill: 'cat2_normal',
  skillByDifficulty: true,
  probe: 15,
  reach: { x: 240, y: 200 },
  seesAheadOnly: true,
}
const rollingSpeed = 3

/** Rolls on, and over gaps. */
export class RollingCat extends Patroller {
  override get plan(): PatrolPlan {
    return rollingCat
  }

  override controlMove(user: Game_Event): void {
    const rolls = user.isBodyAttacking()
    const { maxMoveSpeed } = user.battleObject()!
    if (!user.isGrounding() || this.hasGroundAhead(user))
      this.walk(user, rolls ? maxMoveSpeed * rollingSpeed : maxMoveSpeed)
    else if (rolls) this.executeJump(user)
    else this.turnRound()
  }
}

const mushroom: PatrolPlan = { skill: 'mushroom_monster_normal', probe: 48, reach: { x: 0, y: 0 } }
const spits = {
  hard: 'mushroom_monster_normal_difficult',
  usual: 'mushroom_monster_normal',
  easy: 'mushroom_monster_normal_easy',
}
const wakesAt = 320
const hurriesAt = 200
const buried = ';mushroom_monster_in'

/** Waits in the ground until somebody comes near. */
export class MushroomMonster extends Patroller {
  /** It is out. */
  initAttack = false

  override get plan(): PatrolPlan {
    return mushroom
  }

  override doPState(user: Game_Event): void {
    if (user.isAttackOutControl()) this.initAttack ||= user.isStagger()
    else if (this.initAttack) super.doPState(user)
    else if (user.pixelDistanceToPlayer() < wakesAt) {
      user.requestBodyAttack('mushroom_monster_in')
      this.initAttack = true
    } else user.resetImage(buried)
  }

  override controlMove(user: Game_Event): void {
    const { maxMoveSpeed } = user.battleObject()!
    const isOnGround = user.isGrounding()
    if (isOnGround && !this.hasGroundAhead(user)) this.turnRound()
    else if (isOnGround && user.canAttackWithJump() && this.isBlocked(user)) this.executeJump(user)
    else {
      const hurries = isHard() && user.pixelDistanceToPlayer() < hurriesAt
      this.walk(user, hurries ? maxMoveSpeed + 3 : maxMoveSpeed)
    }
  }

  /** It jumps over whatever is in its way. */
  isBlocked(user: Game_Event): boolean {
    return user.hitPreview(this.ahead(10 * user.battleObject()!.maxMoveSpeed), 0) !== null
  }

  /** Spits whenever it can. */
  override controlAttack(user: Game_Event): void {
    user.requestBodyAttack(byDifficulty(spits))
  }
}

const heavyCat = {
  windUp: { hard: 35, usual: 60, easy: 90 },
  strikesAt: { distance: 420, height: 140 },
  leapsAt: 580,
  jumpsUpTo: { distance: 240, height: 100, every: 240 },
  probe: 60,
  rests: 300,
}

/** Paces, rests, and comes down hard on whoever is near. */
export class HeavyCat extends Enemy {
  standing = 0
  isAttackReady = false
  attackReadyCounter = 0

  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
    user.faceToPlayer()
    user.m = 99
    this.isTriggerLeft = user.direction() === Direction.left
  }

  override act(user: Game_Event): void {
    this.updateJumpCD(user)
    if (user.isBodyAttacking()) user.updateMoveSimple(user.direction() === Direction.left, 2, false, 2)
    else if (this.isAttackReady) this.windUp(user)
    else if (!this.controlAttack(user)) this.pace(user)
  }

  windUp(user: Game_Event): void {
    if (this.attackReadyCounter <= byDifficulty(heavyCat.windUp)) this.attackReadyCounter += user.deltaTime()
    else if (user.requestBodyAttack(user.difficultySkillName('cat6_normal'))) {
      user.faceToPlayer()
      this.isAttackReady = false
    }
  }

  /** Whether that is all for this step. */
  controlAttack(user: Game_Event): boolean {
    const { strikesAt, leapsAt, jumpsUpTo } = heavyCat
    const distance = user.pixelDistanceToPlayer()
    const rise = user.py - $gamePlayer.py
    const isNear = distance <= strikesAt.distance && Math.abs(rise) <= strikesAt.height
    if (isNear && !user.isAttackCD(user.difficultySkillName('cat6_normal'))) {
      this.isAttackReady = true
      this.attackReadyCounter = 0
      giveSign(user)
      return true
    }
    const isFree = !user.hitPreviewDynamicObject(0, -1)
    if (distance < leapsAt && user.isGrounding() && isFree && user.requestBodyAttack('cat6_jump')) return true
    if (rise > jumpsUpTo.height && distance < jumpsUpTo.distance && isFree)
      this.executeJump(user, jumpsUpTo.every)
    return false
  }

  pace(user: Game_Event): void {
    const ahead = this.isTriggerLeft ? -heavyCat.probe : heavyCat.probe
    if (this.standing > 0) this.standing -= user.deltaTime()
    else if (user.hitPreviewNoVGround(ahead, 0) || !user.hitPreview(ahead, 2)) {
      this.standing = heavyCat.rests
      this.isTriggerLeft = !this.isTriggerLeft
    } else user.updateMoveSimple(this.isTriggerLeft)
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    super.doPStateChange(user, old, state)
    const { jumpUpImage, jumpDownImage } = user.battleObject()!
    if (state === State.falling) user.resetImage(jumpDownImage)
    else if (state === State.rising) user.resetImage(jumpUpImage)
  }
}

const plumpCat: PatrolPlan = {
  skill: 'cat7_attack',
  skillByDifficulty: true,
  probe: 20,
  reach: { x: 380, y: 380 },
  looksAhead: true,
  cooldownCut: difficulty => (difficulty < 0 ? 0 : difficulty > 0 ? 90 : 50),
}

/** Breathes in, and draws whoever is near to it. */
export class PlumpCat extends Patroller {
  override get plan(): PatrolPlan {
    return plumpCat
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.m = 0.5
  }

  override patrol(user: Game_Event): void {
    this.controlAttack(user)
    this.controlMove(user)
  }

  override controlMove(user: Game_Event): void {
    const isBlocked = user.hitPreviewNoVGround(this.ahead(plumpCat.probe), 0)
    if (isBlocked || !this.hasGroundAhead(user)) this.turnRound()
    else user.updateMoveSimple(this.isTriggerLeft)
  }

  override sees(user: Game_Event): boolean {
    return user.pixelDistanceToPlayer() < plumpCat.reach.x
  }
}
