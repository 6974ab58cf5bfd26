import { randomElement } from '../../core/UtilsRandom.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { hang } from '../hang.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

const holds = 6
const growsBack = 180
const smoke = 163

/** Holds while the heroine stands on it, breaks once she has left it, and grows back. */
export class SmokingBoard extends ShownBehavior {
  /** The heroine has been standing on it. */
  state = false
  /** Steps since the heroine left it. */
  _stateThreshold = 0
  respawnTime = 0
  firstFrame = false

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
    user.lockSkillInvincible()
    user.suspendGravity()
  }

  override doPState(user: Game_Event): void {
    if (!this.firstFrame) this.resetCommonImage(user)
    this.firstFrame = true
    hang(user)
    if (user._fix) this.wait(user)
    else this.growBack(user)
  }

  wait(user: Game_Event): void {
    if ($gamePlayer._groundHitObj === user) {
      this.state = true
      this._stateThreshold = 0
    } else if (this.state && this._stateThreshold < holds) this._stateThreshold++
    else if (this.state) this.break(user)
  }

  break(user: Game_Event): void {
    this.state = false
    user.fix = false
    user._physicsFlag = PhysicsFlag.target
    user.requestHitFragment()
    playNormalSe(randomElement(['black_board_jump1', 'black_board_jump2'])!)
    playNormalSe('black_board_break')
    this.resetCommonImage(user)
  }

  growBack(user: Game_Event): void {
    this.respawnTime += user.deltaTime()
    user.setSpecProgress(Math.min(1, this.respawnTime / growsBack))
    if (this.respawnTime <= growsBack) return
    this.respawnTime = 0
    user.fix = true
    user._physicsFlag = PhysicsFlag.unit
    user.clearSpecProgress()
    this.resetCommonImage(user)
  }

  resetCommonImage(user: Game_Event): void {
    user.setCommonImage(user._fix ? ';black_board3' : '')
    if (user._fix) user.setEffectSync(smoke)
    else user.clearEffectSync()
  }
}
