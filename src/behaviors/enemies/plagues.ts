import { endless } from '../../combatdata/BuffedObject.ts'
import { harder } from '../../combatdata/byDifficulty.ts'
import { points } from '../../combatdata/shapes.ts'
import { Hit } from '../../combatdata/templates/template.ts'
import { makeRegularPolygon } from '../../core/UtilsGeometry.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gamePlayer, $gameTemp } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis, PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_BlackFogRay } from '../../spawned/plagues.ts'
import { sendFromMiddle } from '../../spawned/sending.ts'
import { distanceX, Enemy, towardsPlayer } from './Enemy.ts'
import { Flyer } from './Flyer.ts'

const fog = {
  shape: makeRegularPolygon(95, 16),
  /** Steps that it is calm, and that it takes aim. */
  calm: () => harder(320, 30),
  aims: () => harder(90, -10),
  /** Of the first calm these are over. */
  waited: 300,
  near: 40,
  inSight: -100,
  gathers: 258,
  glints: 58,
} as const

/** Drifts after the heroine. Blows go through it, until it gathers itself for a ray. */
export class BlackFog extends Enemy {
  isAttacking = false
  attackWait: number = fog.waited
  attackDelay = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    const battleObject = user.battleObject()!
    battleObject.addBuff('anti_stagger', endless, 1)
    battleObject.addBuff('def_up', endless, 1)
    battleObject.immueStaggerAttack = true
    user.setVertices(fog.shape)
  }

  /** It always looks the same. */
  override doPStateChange(): void {}

  override doPState(user: Game_Event): void {
    user._vy = 0
    super.doPState(user)
  }

  override act(user: Game_Event): void {
    const isSeen = user.isVisibleInScreen(fog.inSight)
    if (isSeen) this.updateMove(user)
    if (this.isAttacking) {
      if (this.attackDelay < fog.aims()) this.attackDelay += user.deltaTime()
      else this.shine(user)
    }
    if (this.isAttacking || !isSeen) return
    if (this.attackWait >= fog.calm()) this.takeAim(user)
    else {
      this.attackWait += user.deltaTime()
      user.requestAnimation(fog.gathers, { physicsPosition: true, unique: true, fadeOut: 8 })
    }
  }

  updateMove(user: Game_Event): void {
    if (!this.isAttacking && distanceX(user) > fog.near) user.updateMoveSimple(user.px > $gamePlayer.px)
  }

  takeAim(user: Game_Event): void {
    this.isAttacking = true
    this.attackWait = this.attackDelay = 0
    user.requestAnimation(fog.glints, { physicsPosition: true, z: 99 })
    $gameTemp.requestRemoveAnimation([user], fog.gathers)
    const battleObject = user.battleObject()!
    battleObject.delBuff('def_up')
    Object.assign(battleObject, {
      onHitSe: Hit.flesh,
      beAttackSlashAnimations: [],
      immueStaggerAttack: false,
    })
    user._physicsFlag = PhysicsFlag.ghost
  }

  shine(user: Game_Event): void {
    this.isAttacking = false
    sendFromMiddle(new Game_BlackFogRay(), $gamePlayer)
    const battleObject = user.battleObject()!
    const { onHitSe = [], beAttackSlashAnimations = [] } = battleObject.templateData()!
    battleObject.addBuff('def_up', endless, 1)
    Object.assign(battleObject, { onHitSe, beAttackSlashAnimations, immueStaggerAttack: true })
    user._physicsFlag = PhysicsFlag.unit
  }
}

/** The harder it is, the sooner they strike again. */
function strikeAgain(user: Game_Event, skill: string): void {
  if (user.requestBodyAttack(skill)) user.reduceAttackCD(harder(30, 30))
}

const cell = { shape: makeRegularPolygon(48, 16), turnsAfter: 360, inSight: -50 }

/** Runs along the walls, clockwise. */
export class Cell extends Flyer {
  moveDirX = 0
  moveDirY = 0
  directionChangeCounter = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setVertices(cell.shape)
    this.moveDirX = user.direction() === Direction.right ? 1 : -1
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) user._vx = user._vy = 0
    else this.crawl(user)
    if (user.isVisibleInScreen(cell.inSight)) strikeAgain(user, 'black_cell_attack')
  }

  crawl(user: Game_Event): void {
    this.directionChangeCounter += user.deltaTime()
    const axis = this.moveDirX === 0 ? Axis.vertical : Axis.horizontal
    const isAtWall = user.impactAlong(axis) !== null
    if (isAtWall || this.directionChangeCounter > cell.turnsAfter) {
      ;[this.moveDirX, this.moveDirY] = [-this.moveDirY || 0, this.moveDirX]
      this.directionChangeCounter = 0
      user._vx = user._vy = 0
      user.clearImpact()
      return
    }
    const speed = user.battleObject()!.maxMoveSpeed
    user._vx = this.moveDirX * speed
    user._vy = this.moveDirY * speed
  }
}

const contaminant = {
  shape: points([-56, 0], [56, 0], [0, 54]),
  overHer: 24,
  inSight: -30,
}

/** Crawls along the ceiling until it is over the heroine's head. */
export class Contaminant extends Enemy {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.suspendGravity()
    user.setVertices(contaminant.shape)
    user._physicsFlag = PhysicsFlag.ghost
    user.battleObject()!.addBuff('skill_force_immue', endless, 1)
  }

  override doPState(user: Game_Event): void {
    user._vy = 0
    super.doPState(user)
  }

  override act(user: Game_Event): void {
    if (distanceX(user) > contaminant.overHer) this.crawl(user)
    else if ($gamePlayer.py > user.py && user.isVisibleInScreen(contaminant.inSight))
      strikeAgain(user, 'contaminants_attack')
  }

  /** As far as the ceiling goes. */
  crawl(user: Game_Event): void {
    const ahead = towardsPlayer(user, user.hitOffsetL() + user.hitOffsetR())
    if (user.hitPreview(ahead, 0) || !user.hitPreview(ahead, -1)) return
    user.fightState._isTriggeredLeft = ahead < 0
    user.fightState._isTriggeredRight = ahead > 0
    user._vx = Math.sign(ahead) * user.battleObject()!.maxMoveSpeed
  }
}

const pathogen = { shape: makeRegularPolygon(40, 12), walks: 240, turns: 360, strikes: 300 }

/** Paces, and stands to think. */
export class Pathogen extends Enemy {
  moveDir = 0
  moveCounter = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setVertices(pathogen.shape)
    this.moveDir = user.direction() === Direction.right ? 1 : -1
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    if (this.moveCounter < pathogen.turns) {
      if (this.moveCounter < pathogen.walks) user.updateMoveSimple(this.moveDir < 0)
      this.moveCounter += user.deltaTime()
    } else {
      this.moveCounter = 0
      this.moveDir = -this.moveDir
    }
    if (user.pixelDistanceToPlayer() < pathogen.strikes) strikeAgain(user, 'pathogens_attack')
  }
}
