import { byDifficulty } from '../../combatdata/byDifficulty.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { giveSign } from './Enemy.ts'
import { Flyer } from './Flyer.ts'

const windUp = { hard: 30, usual: 45, easy: 60 }
const seesHerAt = 820
/** It strikes from a place beside the heroine, and may be so far from that. */
const station = { beside: 240, within: 20, near: 64 }
/** From this distance on it flies at full speed. */
const fullSpeedAt = 400

/** Comes to the heroine's side, gives a sign, charges, and flees. */
export class CatBird extends Flyer {
  isAttackReady = false
  attackReadyCounter = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.m = 86
  }

  override doPState(user: Game_Event): void {
    this.hover(user)
    if (user.isAttackOutControl() || user.isBodyAttacking()) return
    user.faceToPlayer()
    const skill = user.difficultySkillName('cat_bird_attack')
    if (this.isAttackReady) this.windUp(user, skill)
    else if (user.pixelDistanceToPlayer() >= seesHerAt) return
    else if (!user.isAttackCD(skill)) this.comeBeside(user)
    else this.makeOff(user)
  }

  /** Gives its sign, then begins the blow. Once that is under way it may flee. */
  windUp(user: Game_Event, skill: string): void {
    if (this.attackReadyCounter === 0) giveSign(user)
    this.attackReadyCounter++
    if (this.attackReadyCounter > byDifficulty(windUp)) this.isAttackReady = user.requestBodyAttack(skill)
  }

  comeBeside(user: Game_Event): void {
    const { px, py } = user
    const x = $gamePlayer.px + (px > $gamePlayer.px ? station.beside : -station.beside)
    const y = $gamePlayer.physicsCenterY()
    const speed = (distance: number) => speedFor(user, Math.min(1, Math.abs(distance) / fullSpeedAt))
    if (Math.abs(x - px) > station.within)
      user.setVXWithAttackDragFx(Math.sign(x - px) * speed(px - $gamePlayer.px))
    if (Math.abs(y - py) > station.within) user._vy = Math.sign(y - py) * speed(py - $gamePlayer.py)
    if (Math.hypot(user.physicsCenterX() - x, user.physicsCenterY() - y) >= station.near) return
    this.isAttackReady = true
    this.attackReadyCounter = 0
  }

  /** Away and up, the faster the farther. */
  makeOff(user: Game_Event): void {
    const dx = user.px - $gamePlayer.px
    const speed = speedFor(user, Math.min(1, Math.abs(dx) / fullSpeedAt))
    user.setVXWithAttackDragFx(dx > 0 ? speed : -speed)
    user._vy = -speedFor(user, Math.abs(user.py - $gamePlayer.py) / fullSpeedAt)
  }
}

const speedFor = (user: Game_Event, share: number) => Math.ceil(user.battleObject()!.maxMoveSpeed * share)
