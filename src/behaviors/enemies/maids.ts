import { byDifficulty, harder } from '../../combatdata/byDifficulty.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Enemy, strikeAtPlayer } from './Enemy.ts'
import { Game_CycleRotationBullet } from './missiles/labMaids.ts'

const isLeft = (user: Game_Event) => user.direction() === Direction.left

const juggler = { plates: { hard: 3, usual: 2, easy: 1 }, rests: 300, walks: 180, probe: 48 }

/** Juggles: plates go round her. Walks a little, rests, and walks back. */
export class JugglingMaid extends Enemy {
  isMoving = false
  stateCounter = 0
  hasGenerateBullet = false

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.isTriggerLeft = isLeft(user)
  }

  override doPState(user: Game_Event): void {
    if (!this.hasGenerateBullet) this.throwPlates(user)
    super.doPState(user)
  }

  throwPlates(user: Game_Event): void {
    this.hasGenerateBullet = true
    const count = byDifficulty(juggler.plates)
    for (let i = 0; i < count; i++) {
      const plate = new Game_CycleRotationBullet((i * 2 * Math.PI) / count)
      plate.setupOwner(user.eventId(), harder(0.02, 0.01))
      $gameMap.createCharacter(plate)
    }
  }

  override act(user: Game_Event): void {
    this.updateJumpCD(user)
    if (this.stateCounter < (this.isMoving ? juggler.walks : juggler.rests)) {
      this.stateCounter += user.deltaTime()
      if (this.isMoving) this.updateMove(user)
      return
    }
    if (this.isMoving) this.isTriggerLeft = !this.isTriggerLeft
    this.isMoving = !this.isMoving
    this.stateCounter = 0
  }

  /** Up steps, but never down. */
  updateMove(user: Game_Event): void {
    const ahead = this.isTriggerLeft ? -juggler.probe : juggler.probe
    if (!this.hasTerrainResult(user.hitPreview(ahead, 1))) return
    user.updateMoveSimple(this.isTriggerLeft)
    if (user.isGrounding() && this.hasTerrainResult(user.hitPreview(ahead, 0))) this.executeJump(user)
  }

  hasTerrainResult(result: readonly Game_CharacterBase[] | null): boolean {
    return result?.some(body => body.terrain || body.fix) ?? false
  }
}

const shuttle = { way: 320, near: 14, rests: 240, level: 48 }

/** Goes to and fro between two places, and calls a shadow of Dizo. */
export class CallingMaid extends Enemy {
  position1X = 0
  position1Y = 0
  position2X = 0
  currentMoveTarget = 0
  idleTime = 0
  isIdle = false

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.position1X = user.px
    this.position1Y = user.py
    this.position2X = user.px + (isLeft(user) ? -shuttle.way : shuttle.way)
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    if (Math.abs(user.py - this.position1Y) < shuttle.level) this.updateMove(user)
    if (user.isVisibleInScreen(-120) && strikeAtPlayer(user, 'lab_maid2_attack'))
      user.reduceAttackCD(harder(30, 30))
  }

  updateMove(user: Game_Event): void {
    const goal = this.currentMoveTarget === 0 ? this.position1X : this.position2X
    // pushed off the second place, she goes back there before she rests on
    const isOnWay = !this.isIdle || this.currentMoveTarget === 1
    if (isOnWay && Math.abs(user.px - goal) > shuttle.near) user.updateMoveSimple(user.px > goal)
    else if (!this.isIdle) {
      this.isIdle = true
      this.idleTime = 0
    } else if (this.idleTime < shuttle.rests) this.idleTime += user.deltaTime()
    else {
      this.currentMoveTarget = 1 - this.currentMoveTarget
      this.isIdle = false
    }
  }
}

const hopper = { turnsEvery: 210, hopsEvery: 60, waitsToLand: 120 }

/** Hops about until she has got her breath back, and sends out a wall of light. */
export class SweepingMaid extends Enemy {
  floatWaitingTime = 0
  moveTime = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.isTriggerLeft = isLeft(user)
  }

  override act(user: Game_Event): void {
    this.updateJumpCD(user)
    if (user.isAttackCD('lab_maid3_attack')) this.hop(user)
    else if (!user.isGrounding() && this.floatWaitingTime < hopper.waitsToLand) this.floatWaitingTime++
    else if (user.isVisibleInScreen(-150)) this.sweep(user)
  }

  /** She keeps looking at the heroine, also while she does it. */
  sweep(user: Game_Event): void {
    user.faceToPlayer()
    if (!user.requestBodyAttack('lab_maid3_attack')) return
    this.floatWaitingTime = 0
    user.reduceAttackCD(harder(0, 20))
  }

  hop(user: Game_Event): void {
    user.updateMoveSimple(this.isTriggerLeft, harder(1, 0.2))
    if (this.moveTime % hopper.hopsEvery < 1 && user.isGrounding()) this.executeJump(user)
    if (this.moveTime < hopper.turnsEvery) this.moveTime += user.deltaTime()
    else {
      this.isTriggerLeft = !this.isTriggerLeft
      this.moveTime = 0
    }
  }
}

const startled = { near: 240, walks: 120 }

/** Stands there and shoots to all sides. A push sends her off that way. */
export class BurstingMaid extends Enemy {
  isMoving = false
  moveTime = 0

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    if (this.isMoving) this.walkOff(user)
    else if (user.vx !== 0 && user.pixelDistanceToPlayer() < startled.near) {
      user.turnTo(user.vx < 0, user.vx > 0)
      this.isMoving = true
    }
    if (user.isVisibleInScreen(0)) user.requestBodyAttack('lab_maid4_attack')
  }

  walkOff(user: Game_Event): void {
    user.updateMoveSimple(isLeft(user))
    if (this.moveTime < startled.walks) this.moveTime += user.deltaTime()
    else {
      this.isMoving = false
      this.moveTime = 0
    }
  }
}
