import { points } from '../../combatdata/shapes.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { hang } from '../hang.ts'
import { linkedEvent } from '../linkedEvent.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

const shape = points([20, -94], [82, 26], [46, 92], [-54, 90], [-84, 30], [-58, -46])
const safeFor = 360
const seeThrough = 188

/** The heroine steers it from within. A script of the map calls `start`. It breaks at whatever hurts. */
export class Prism extends ShownBehavior {
  isOn = false

  override initStatemMembers(user: Game_Event): void {
    user.setVertices(shape)
    user.setOpacity(255)
    user.requestStateChange()
  }

  start(): void {
    this.isOn = true
    $gamePlayer.battleObject().addBuff('hp_lock', safeFor, 1)
  }

  override doPState(user: Game_Event): void {
    hang(user)
    if (!this.isOn) return
    this.hold(user)
    this.steer(user, user.battleObject()!.maxMoveSpeed)
    if (user.impactObject()?.triggerDamage && !user.isDeath()) {
      user.battleObject()!.hp = 0
      user.requestHitFragment()
    }
    user.setOpacity(seeThrough)
  }

  hold(user: Game_Event): void {
    const { l, t, r, b } = $gamePlayer.hitOffsets()
    $gamePlayer.requestRealStagger(2)
    $gamePlayer._vx = $gamePlayer._vy = 0
    $gamePlayer.placeAt(
      user.physicsCenterX() - round((r - l) / 2),
      user.physicsCenterY() - round((b - t) / 2),
    )
    for (const harm of ['def_down', 'hp_drop']) $gamePlayer.battleObject().delBuff(harm)
  }

  steer(user: Game_Event, speed: number): void {
    const axis = (back: boolean, on: boolean) => speed * (Number(on) - Number(back))
    user._vx = axis($gamePlayer.isTriggerLeft(), $gamePlayer.isTriggerRight())
    user._vy = axis($gamePlayer.isPressUp(), $gamePlayer.isPressDown())
  }
}

const growsAgain = 120

/** Brings the prism, event `factorA`, back to where it first was. */
export class PrismSource extends Game_EventBehavior {
  respawnReadyTime = 0
  hasRecordInitPosition = false
  initX = 0
  initY = 0

  override initStatemMembers(user: Game_Event): void {
    user.lockSkillInvincible()
    user.resetImage(user.battleObject()!.standingImage)
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    const prism = linkedEvent(user, user.battleObject()!.factorA, 'prism')
    if (!prism) return
    if (!prism.isDeath()) this.remember(prism)
    else if (this.respawnReadyTime < growsAgain) {
      this.respawnReadyTime++
      user.setSpecProgress(this.respawnReadyTime / growsAgain)
    } else {
      user.clearSpecProgress()
      prism.respawn()
      this.respawnReadyTime = 0
      if (this.hasRecordInitPosition) prism.placeAt(this.initX, this.initY)
    }
  }

  remember(prism: Game_Event): void {
    if (this.hasRecordInitPosition) return
    this.hasRecordInitPosition = true
    this.initX = prism.px
    this.initY = prism.py
  }
}
