import { isEasiest, isHard } from '../combatdata/byDifficulty.ts'
import { round } from '../core/UtilsNumbers.ts'
import { ImageFrame } from '../engine/model/data/ImageFrame.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { Game_EventBehavior } from './Game_EventBehavior.ts'

const cloudSounds = 1

/** Sets off when the heroine steps on it, once. `factorB`: its speeds along x and y, and where it ends. */
export class SetOffCloud extends Game_EventBehavior {
  started = false
  /** Steps left on each axis. */
  tx = 0
  ty = 0

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    user.elasticSe = cloudSounds
  }

  override doPState(user: Game_Event): void {
    const [vx = 0, vy = 0, x = 0, y = 0] = user.battleObject()!.factorB
    user.suspendGravity()
    if (!this.started && $gamePlayer._groundHitObj === user) {
      this.started = true
      this.tx = vx === 0 ? 0 : round((x - user.px) / vx)
      this.ty = vy === 0 ? 0 : round((y - user.py) / vy)
    }
    user._vx = this.tx > 0 ? vx : 0
    user._vy = this.ty > 0 ? vy : 0
    if (this.tx > 0) this.tx -= user.deltaTime()
    if (this.ty > 0) this.ty -= user.deltaTime()
    this.makeWay(user)
  }

  /** It never presses the heroine into something. */
  makeWay(user: Game_Event): void {
    const isCaught = ($gamePlayer._immuePhysicsObject?.length ?? 0) > 0
    if (isCaught === !user._fix) return
    user.fix = !isCaught
    user._physicsFlag = isCaught ? PhysicsFlag.ghost : PhysicsFlag.unit
    if (isCaught) $gamePlayer._vy = 0
  }
}

const Phase = { drifts: 0, struck: 1, off: 2, returns: 3 } as const
const looks = [';volmira_cloud', ';volmira_cloud_hitting', ';volmira_cloud_off', ';volmira_cloud_reverse']
const offTime = 180
const orbit = { above: 48, width: 1.4 }

/** Goes round the middle of the map with its sisters. `factorB`: which of them, how many, the turn in each step, how far out. */
export class CirclingCloud extends Game_EventBehavior {
  declare beHitNum: number
  declare counter: number
  declare state: number
  declare rotation: number

  override initStatemMembers(user: Game_Event): void {
    const { factorB, standingImage } = user.battleObject()!
    const [slot = 0, slots = 1] = factorB
    this.beHitNum = user.beHitNum()
    this.counter = 0
    this.state = Phase.drifts
    this.rotation = (Math.PI * 2 * slot) / (slots || 1)
    user.resetImage(standingImage)
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    this.lightUp(user)
    this.goRound(user)
  }

  /** A blow takes its lightning for a while; not on the easy levels. */
  lightUp(user: Game_Event): void {
    if (this.state !== Phase.drifts) {
      this.counter += user.deltaTime()
      if (this.counter <= this.timeOf(user)) return
    } else if (user.beHitNum() === this.beHitNum || !isHard()) return
    this.beHitNum = user.beHitNum()
    this.state = (this.state + 1) % looks.length
    this.counter = 0
    const image = looks[this.state]!
    user.battleObject()!.standingImage = image
    user.resetImage(image)
    if (this.state === Phase.struck) user.lockInvincible()
    if (this.state === Phase.drifts) user.unlockInvincible()
  }

  timeOf(user: Game_Event): number {
    return this.state === Phase.off ? offTime : user.getAllFrameTime(ImageFrame.info(looks[this.state]!)) - 4
  }

  goRound(user: Game_Event): void {
    const [, , turn = 0, radius = 0] = user.battleObject()!.factorB
    if (!isEasiest()) this.rotation = (this.rotation + turn * user.deltaTime()) % (Math.PI * 2)
    user.placeAt(
      round($gameMap.centerX() + orbit.width * radius * Math.sin(this.rotation)),
      round($gameMap.centerY() - orbit.above - radius * Math.cos(this.rotation)),
    )
  }

  override detectState(user: Game_Event): void {
    user.setPstate(0)
  }
}
