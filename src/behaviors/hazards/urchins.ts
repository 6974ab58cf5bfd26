import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { hang } from '../hang.ts'
import { Hazard } from './Hazard.ts'

/** Lies there. */
export class Urchin extends Hazard {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.lockInvincible()
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
  }
}

/** Goes to and fro: along x, or along y when `factorA` isn't 0. `factorB`: how far, below 0 to the left or up; how fast. */
export class ShuttlingUrchin extends Urchin {
  declare initX: number
  declare initY: number
  /** 1 on the way back. */
  declare state: number

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.initX = user.px
    this.initY = user.py
    this.state = 0
  }

  override doPState(user: Game_Event): void {
    const { factorA, factorB } = user.battleObject()!
    const [distance = 0, speed = 0] = factorB
    const isUpright = factorA !== 0
    const gone = isUpright ? user.py - this.initY : user.px - this.initX
    const onward = Math.sign(distance) * (this.state === 0 ? 1 : -1)
    const left = (this.state === 0 ? distance : 0) - gone
    if (left * onward < 0) this.state = 1 - this.state
    user._vx = isUpright ? 0 : onward * speed
    user._vy = isUpright ? onward * speed : 0
  }
}

const Phase = { waits: 0, rushes: 1, rests: 2, returns: 3 } as const
const rush = { sees: 180, speed: 14, back: 3, rest: 120 }

/** Lies in wait, rushes at the heroine, rests where it ends, and goes slowly back. */
abstract class RushingUrchin extends Hazard {
  declare state: number
  declare waiting: number

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.lockSkillInvincible()
    this.state = Phase.waits
    this.waiting = 0
  }

  /** How far the heroine is from where it would rush. */
  abstract distance(user: Game_Event): number
  abstract isAtEnd(user: Game_Event): boolean
  abstract isBack(user: Game_Event): boolean
  abstract go(user: Game_Event, speed: number): void

  override doPState(user: Game_Event): void {
    hang(user)
    switch (this.state) {
      case Phase.waits:
        if (Math.abs(this.distance(user)) < rush.sees) this.state = Phase.rushes
        break
      case Phase.rushes:
        this.go(user, rush.speed)
        if (!this.isAtEnd(user)) break
        this.state = Phase.rests
        this.waiting = rush.rest
        break
      case Phase.rests:
        this.waiting -= user.deltaTime()
        if (this.waiting <= 0) this.state = Phase.returns
        break
      default:
        this.go(user, -rush.back)
        if (this.isBack(user)) this.state = Phase.waits
    }
  }
}

const hasRunInto = (user: Game_Event, axis: number) => user.impactAlong(axis) !== null

/** On whoever passes below. */
export class DroppingUrchin extends RushingUrchin {
  override distance(user: Game_Event): number {
    return $gamePlayer.px - user.px
  }

  override isAtEnd(user: Game_Event): boolean {
    return user.hitPreview(0, 1) !== null
  }

  override isBack(user: Game_Event): boolean {
    return hasRunInto(user, Axis.vertical)
  }

  override go(user: Game_Event, speed: number): void {
    user._vy = speed
  }
}

/** Always the way that it faces. */
export class DashingUrchin extends RushingUrchin {
  override distance(user: Game_Event): number {
    return $gamePlayer.py - user.py
  }

  override isAtEnd(user: Game_Event): boolean {
    return hasRunInto(user, Axis.horizontal)
  }

  override isBack(user: Game_Event): boolean {
    return hasRunInto(user, Axis.horizontal)
  }

  override go(user: Game_Event, speed: number): void {
    user._vx = user.direction() === Direction.right ? speed : -speed
  }
}
