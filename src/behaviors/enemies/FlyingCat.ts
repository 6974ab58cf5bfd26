import { byDifficulty } from '../../combatdata/byDifficulty.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { giveSign } from './Enemy.ts'
import { Flyer } from './Flyer.ts'

const windUp = { hard: 50, usual: 70, easy: 90 }
const diveSpeed = { hard: 14, usual: 12, easy: 10 }
const wakesAt = 1200
/** While it may not dive, it keeps so far from the heroine, and so far above her. */
const away = { distance: 360, height: 240 }
const climb = { strength: 0.5, speed: 8 }
/** It dives from so near, and comes in above the heroine's head. */
const comesIn = { distance: 240, height: 100 }

const doing = { sleeping: 0, flying: 1, windingUp: 2 }

/** Hangs above the heroine, still for a moment, and comes down. */
export class FlyingCat extends Flyer {
  state = doing.sleeping
  attackReadyCounter = 0

  override initStatemMembers(user: Game_Event): void {
    this.commonInit(user)
    user.suspendGravity()
    user.setAirFriction(1)
    user.faceToPlayer()
    user.m = 40
    user.setImmueVground(true)
  }

  override doPState(user: Game_Event): void {
    if (user.isAttackOutControl()) return
    const skill = user.difficultySkillName('cat5_attack')
    if (this.state === doing.sleeping) this.sleep(user)
    else if (this.state === doing.windingUp) this.windUp(user, skill)
    else if (user.isAttackCD(skill)) this.keepAway(user)
    else this.comeIn(user)
  }

  sleep(user: Game_Event): void {
    if (user.pixelDistanceToPlayer() > wakesAt) user._vx = user._vy = 0
    else this.state = doing.flying
  }

  keepAway(user: Game_Event): void {
    user.faceToPlayer()
    const isNear = user.pixelDistanceToPlayer() < away.distance
    if (isNear) user.updateMoveSimple(user.direction() === Direction.right, 1, true)
    const isFree = !user.noControlTime()
    if (isFree && (isNear || user.py > $gamePlayer.py - away.height))
      user._vy = Math.max(user._vy - climb.strength, -climb.speed)
    else if (!isNear) {
      user._vy += user._vy > 0 ? -climb.strength : climb.strength
      if (Math.abs(user._vy) < 1) user._vy = 0
    }
  }

  comeIn(user: Game_Event): void {
    if (!user.noControlTime()) {
      if (user.isBodyAttacking()) this.dive(user)
      else this.aim(user)
    }
    if (user.isBodyAttacking() || user.pixelDistanceToPlayer() >= comesIn.distance) return
    this.state = doing.windingUp
    this.attackReadyCounter = 0
    giveSign(user)
  }

  dive(user: Game_Event): void {
    const speed = byDifficulty(diveSpeed)
    user._vy = speed
    user.setVXWithAttackDragFx(user.ahead() * speed)
  }

  aim(user: Game_Event): void {
    user.faceToPlayer()
    this.flyToPlayer(user, 1, true)
    const limit = byDifficulty(diveSpeed)
    const dx = $gamePlayer.px - user.px
    const dy = $gamePlayer.py - comesIn.height - user.py
    user._vy = dx === 0 ? Math.sign(dy) * 2 : Math.min(Math.max((dy / dx) * user.vx, -limit), limit)
  }

  windUp(user: Game_Event, skill: string): void {
    this.attackReadyCounter += user.deltaTime()
    if (this.attackReadyCounter >= byDifficulty(windUp) && user.requestBodyAttack(skill))
      this.state = doing.flying
    else {
      user.setVXWithAttackDragFx(0)
      user._vy = 0
    }
  }

  override detectState(user: Game_Event): void {
    user.smoothDirection2()
  }
}
