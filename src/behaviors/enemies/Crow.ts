import { harder, wholeDifficulty } from '../../combatdata/byDifficulty.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { giveSign } from './Enemy.ts'
import { Flyer, showStanding } from './Flyer.ts'

const windUp = 45
const runsFor = () => harder(100, -20)
const approach = () => 0.25 * wholeDifficulty() + 1.25
/** It keeps so far above or below the heroine. */
const height = 200
const nearEnough = 20
/** It begins only when it is so far inside the screen. */
const inside = -100
const glint = { effect: 58, x: 34, y: -20 }
const run = { towards: 0, away: 1 }

/** Flies away from the heroine, then after her; after each flight a beam falls from where it is. */
export class Crow extends Flyer {
  attackReady = false
  attackReadyCounter = 0
  isMoving = false
  moveTime = 0
  moveType = run.towards

  override doPState(user: Game_Event): void {
    this.hover(user)
    if (user.isAttackOutControl() || user.noControlTime()) return
    if (this.isMoving) this.fly(user)
    else {
      if (!user.isBodyAttacking()) user.faceToPlayer()
      if (this.attackReady) this.windUp(user)
      else if (user.isVisibleInScreen(inside)) this.start(user)
    }
  }

  start(user: Game_Event): void {
    this.isMoving = true
    this.isTriggerLeft = $gamePlayer.px > user.px
    this.moveTime = 0
    this.moveType = this.moveType === run.towards ? run.away : run.towards
  }

  fly(user: Game_Event): void {
    if (this.moveType === run.towards) this.approach(user)
    else user.updateMoveSimple(this.isTriggerLeft)
    this.moveTime += user.deltaTime()
    if (this.moveTime < runsFor()) return
    this.isMoving = false
    this.attackReady = true
    this.attackReadyCounter = 0
    giveSign(user)
    const ahead = user.ahead() * glint.x
    user.requestAnimation(glint.effect, { physicsPosition: true, x: ahead, y: glint.y, syncMirror: true })
  }

  approach(user: Game_Event): void {
    const rate = approach()
    if (Math.abs(user.px - $gamePlayer.px) > nearEnough) this.flyToPlayer(user, rate)
    const above = $gamePlayer.physicsCenterY() - user.physicsCenterY()
    if (Math.abs(above) < height) user._vy = above < 0 ? 2 * rate : -2 * rate
  }

  windUp(user: Game_Event): void {
    if (this.attackReadyCounter < windUp) this.attackReadyCounter += user.deltaTime()
    else if (user.requestBodyAttack('crow_attack')) this.attackReady = false
  }

  override detectState(user: Game_Event): void {
    showStanding(user)
  }
}
