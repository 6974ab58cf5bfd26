import { endless } from '../../combatdata/BuffedObject.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { hang } from '../hang.ts'
import { Enemy } from './Enemy.ts'

/** Go up and down before a door, as soon as a script of the map wakes them with `isStarted`. */
abstract class DoorEye extends Enemy {
  isStarted = false
  /** 1 down, -1 up. */
  dirY = 1
  readyAttackCounter = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.battleObject()!.addBuff('anti_stagger', endless, 1)
  }

  override doPState(user: Game_Event): void {
    hang(user)
    if (this.isStarted) this.act(user)
  }

  /** Whether it has come to the floor or the ceiling: there it turns. */
  move(user: Game_Event): boolean {
    if (user.impactAlong(Axis.vertical) !== null) {
      this.dirY = -this.dirY
      user.clearImpact()
      return true
    }
    user._vy = user.battleObject()!.maxMoveSpeed * this.dirY
    return false
  }
}

const shots = ['evil_wall_purple_bullet2', 'evil_wall_thick_bullet2'] as const

/** Shoots where it turns, and where it began. */
export class BigEye extends DoorEye {
  declare initX: number
  declare initY: number
  isAttacking = false
  /** Which of its shots comes next. */
  attackType = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.initX = user.px
    this.initY = user.py
  }

  override act(user: Game_Event): void {
    if (user.isBodyAttacking()) return
    if (!this.isAttacking) this.isAttacking = this.move(user) || this.isPassing(user)
    else if (this.readyAttackCounter < 1) this.readyAttackCounter += user.deltaTime()
    else {
      user.requestBodyAttack(shots[this.attackType]!)
      this.attackType = 1 - this.attackType
      this.isAttacking = false
      this.readyAttackCounter = 0
    }
  }

  isPassing(user: Game_Event): boolean {
    const [before, after] = [user.py - this.initY, user.py + user.vy - this.initY]
    return before !== 0 && Math.sign(before) !== Math.sign(after)
  }
}

const laserEvery = 180

/** Sends a ray across the room, and goes on. */
export class SmallEye extends DoorEye {
  override act(user: Game_Event): void {
    if (!user.isBodyAttacking()) {
      if (this.readyAttackCounter < laserEvery) this.readyAttackCounter += user.deltaTime()
      else {
        user.requestBodyAttack('evil_wall_laser2')
        this.readyAttackCounter = 0
      }
    }
    this.move(user)
  }
}
