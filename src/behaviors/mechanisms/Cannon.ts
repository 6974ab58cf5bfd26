import { round } from '../../core/UtilsNumbers.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { isPressedNow } from '../../statem/player/buttons.ts'
import { hang } from '../hang.ts'
import { linkedEvent } from '../linkedEvent.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

/** From its base, the way that it faces. */
const mount = { back: 40, down: 36 }
/** The barrel as it is drawn, above the ground. */
const drawnAngle = 0.38397
const turnsBy = 0.01
const powerGains = 0.01
const muzzle = { length: 130, above: 85 }
const fastest = 50
const shot = 20

/**
 * The heroine aims and fires herself with it. A script of the map lets her in: it sets `isIn`. `factorA`: the event
 * that is its base.
 */
export class Cannon extends ShownBehavior {
  isIn = false
  /** How far the barrel has been turned, against the clock. */
  angle = 0
  strength = 0
  strengthRollDirection = 1

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
  }

  override doPState(user: Game_Event): void {
    const { factorA, standingImage, movingImage } = user.battleObject()!
    const side = user.ahead()
    hang(user)
    const base = linkedEvent(user, factorA, 'base')
    if (base) {
      user.placeAt(base.px - mount.back * side, base.py + mount.down)
      base._mirrorLR = user._mirrorLR
    }
    user.setImage(this.isIn ? movingImage : standingImage)
    if (this.isIn) this.serve(user, side === 1 ? drawnAngle : Math.PI - drawnAngle)
  }

  serve(user: Game_Event, resting: number): void {
    this.rollPower()
    this.aim(resting)
    const angle = this.angle + resting
    user.setRotation(-this.angle)
    this.hold(user, angle)
    if (isPressedNow('attack')) this.fire(user, angle)
    else if (isPressedNow('jump') || isPressedNow('bullet')) this.unload()
  }

  /** Up and down between nothing and all. */
  rollPower(): void {
    this.strength += powerGains * this.strengthRollDirection
    if (this.strength >= 1) this.strengthRollDirection = -1
    else if (this.strength <= 0) this.strengthRollDirection = 1
    this.strength = Math.max(0, Math.min(1, this.strength))
    $gameMap.setMovingCursorProgress(round(this.strength * 1000) + 1)
  }

  aim(resting: number): void {
    const turn = (turns('left') ? 1 : 0) - (turns('right') ? 1 : 0)
    const next = this.angle + turn * turnsBy
    if (next >= -resting && next <= Math.PI - resting) this.angle = next
  }

  /** Keeps the heroine in it, wherever she was. */
  hold(user: Game_Event, angle: number): void {
    $gamePlayer.placeAt(
      round(user.px + muzzle.length * Math.cos(angle)),
      round(user.py - muzzle.above - muzzle.length * Math.sin(angle)),
    )
    $gamePlayer._vx = $gamePlayer._vy = 0
  }

  unload(): void {
    this.isIn = false
    $gamePlayer.endBodyAttack(false)
    $gameMap.setMovingCursorProgress(0)
  }

  fire(user: Game_Event, angle: number): void {
    this.unload()
    const speed = fastest * this.strength
    $gamePlayer._vx = speed * Math.cos(angle)
    $gamePlayer._vy = $gamePlayer.hyperGravityJumpAdd(-speed * Math.sin(angle))
    $gamePlayer.setNoControlTimeEx(1)
    const middle = ($gamePlayer.hitOffsetT() + $gamePlayer.hitOffsetB()) / 2
    $gamePlayer.requestAnimation(shot, {
      staticPosition: true,
      x: $gamePlayer.px,
      y: $gamePlayer.py - middle,
    })
    $gamePlayer.setDirection(user.direction())
  }
}

/** Tapped, or held for a while. */
const turns = (action: 'left' | 'right') =>
  ports.input.isStrictTriggered(action) ||
  ports.input.isLongPressed(action) ||
  ports.input.isScreenButtonPressed(action)
