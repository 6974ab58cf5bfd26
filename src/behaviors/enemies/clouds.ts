import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { distanceX, Enemy } from './Enemy.ts'

const bobs = { slack: 10, speed: 2 }

/** Hangs over the heroine wherever she goes, and strikes down. */
export class DarkCloud extends Enemy {
  declare initY: number

  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
    user.m = 1
    this.initY = user.py
  }

  override doPState(user: Game_Event): void {
    user.suspendGravity()
    super.doPState(user)
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    const away = user.py - this.initY
    user._vy = Math.abs(away) > bobs.slack ? -Math.sign(away) * bobs.speed : 0
    if (distanceX(user) > bobs.slack) user.updateMoveSimple(user.px > $gamePlayer.px)
    user.requestBodyAttack(user.difficultySkillName('dark_cloud_attack'))
  }
}

const rests = { first: 90, corner: 150 }

/** Crawls along the walls of its room, the way that it first faced, and strikes to all sides where it turns. */
export class CrawlingCloud extends Enemy {
  declare dirX: number
  declare dirY: number
  declare pauseMoveTime: number

  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
    user.m = 1
    this.dirX = this.isTriggerLeft ? -1 : 1
    this.dirY = 0
    this.pauseMoveTime = rests.first
  }

  override doPState(user: Game_Event): void {
    user.suspendGravity()
    super.doPState(user)
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    if (this.pauseMoveTime > 0) {
      this.pauseMoveTime -= user.deltaTime()
      user._vx = user._vy = 0
      return
    }
    user._vy = user.battleObject()!.maxMoveSpeed * this.dirY
    if (this.dirX === 0) user._vx = 0
    else user.updateMoveSimple(this.dirX < 0, 1, true)
    const isAtBound = this.isAtBound(user)
    if (!user.impactObject() && !isAtBound) return
    user.requestBodyAttack(user.difficultySkillName('dark_cloud2_attack'))
    this.pauseMoveTime = rests.corner
    this.turn(user, user.impactAlong(Axis.horizontal) !== null, isAtBound)
  }

  isAtBound(user: Game_Event): boolean {
    if (this.dirY < 0) return user.py - user.hitOffsetT() < 0
    return this.dirY > 0 && user.py + user.hitOffsetB() > $gameMap.pixelHeight()
  }

  /** Only a wall ahead ends a leg; a bump from the side doesn't. */
  turn(user: Game_Event, isWallAside: boolean, isAtBound: boolean): void {
    const facesLeft = user.direction() === Direction.left
    if (this.dirX !== 0) {
      if (!isWallAside || isAtBound) return
      this.dirY = this.dirX > 0 !== facesLeft ? 1 : -1
      this.dirX = 0
    } else if (!isWallAside || isAtBound) {
      this.dirX = this.dirY > 0 === facesLeft ? 1 : -1
      this.dirY = 0
    }
  }
}
