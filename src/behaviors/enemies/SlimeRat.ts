import { harder } from '../../combatdata/byDifficulty.ts'
import { randomElement } from '../../core/UtilsRandom.ts'
import { create } from '../../engine/model/classes.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { State } from '../../statem/machine/states.ts'
import { Enemy } from './Enemy.ts'
import type { Game_Mucus } from './missiles/Game_Mucus.ts'

const rebirthAfter = () => harder(300, -60)
const throwsEvery = () => harder(120, -30)
/** It keeps so far from the heroine. */
const band = { near: 240, far: 340 }
const probe = 24
/** So far outside the screen it still acts. */
const margin = 50
const getsUpFor = 45
/** Its speed when it throws as far as it can, and the nearest and the farthest that it can reach. */
const throwing = { speed: 7, rise: -17, nearest: 300, farthest: 500 }

/** Throws slime from afar. At its last HP it only lies down for a while; slime that goes off then is its end. */
export class SlimeRat extends Enemy {
  _mucusCounter = 0
  /** It lies there. */
  isDeathing = false
  rebirthCounter = 0

  override doPState(user: Game_Event): void {
    if (user.battleObject()!.hp === 1 && !this.isDeathing) this.lieDown(user)
    if (this.isDeathing) this.lie(user)
    else if (!user.isAttackOutControl() && user.isVisibleInScreen(margin)) {
      this.keepDistance(user)
      this.throwMucus(user)
    }
  }

  lieDown(user: Game_Event): void {
    this.isDeathing = true
    this.rebirthCounter = 0
    user.setCommonImage(';mucus_rat_death')
    user.battleObject()!.addBuff('unvisible_invincible', 30)
    user._physicsFlag = PhysicsFlag.ghost
  }

  lie(user: Game_Event): void {
    const length = rebirthAfter()
    if (this.rebirthCounter > length) this.getUp(user)
    else if (user.isLatestHitObject('Game_Mucus')) this.dissolve(user)
    else {
      const before = this.rebirthCounter
      this.rebirthCounter += user.deltaTime()
      user.setSpecProgress(this.rebirthCounter / length)
      const turn = length - getsUpFor
      if (before < turn && this.rebirthCounter >= turn) user.setCommonImage(';mucus_rat_rebirth')
    }
    if (user.isGrounding()) user._vx = user._vy = 0
  }

  getUp(user: Game_Event): void {
    const battleObject = user.battleObject()!
    battleObject.hp = battleObject.mhp
    this.isDeathing = false
    user.resetCommonImage()
    user.clearSpecProgress()
    user.requestStateChange()
    user.playPlayerRoundSe('mucus_rebirth')
    user._physicsFlag = PhysicsFlag.unit
  }

  dissolve(user: Game_Event): void {
    const battleObject = user.battleObject()!
    battleObject.immueDeath = false
    battleObject.hp = 0
    this.isDeathing = false
    user.clearSpecProgress()
  }

  keepDistance(user: Game_Event): void {
    const distance = Math.abs(user.px - $gamePlayer.px)
    if (distance >= band.near && distance <= band.far) return
    const isLeft = user.px > $gamePlayer.px === distance > band.far
    if (user.hitPreview(isLeft ? -probe : probe, 1)) user.updateMoveSimple(isLeft)
  }

  throwMucus(user: Game_Event): void {
    if (this._mucusCounter < throwsEvery()) {
      this._mucusCounter += user.deltaTime()
      return
    }
    this._mucusCounter = 0
    const { speed, rise, nearest, farthest } = throwing
    const way = $gamePlayer.px - user.px
    const reach = Math.min(Math.max(Math.abs(way), nearest), farthest)
    const mucus = create<Game_Mucus>('Game_Mucus')
    mucus.placeAt(user.physicsCenterX(), user.physicsCenterY())
    mucus._vx = (reach / farthest) * speed * Math.sign(way) + 1
    mucus._vy = rise
    $gameMap.createCharacter(mucus)
    user.playPlayerRoundSe(randomElement(['mucus_bomb1', 'mucus_bomb2'])!)
  }

  override detectState(user: Game_Event): void {
    const state = user.pstate()
    if (this.isDeathing || (state >= State.moving && state <= State.doubleJumping))
      user.setPstate(State.standing)
  }
}
