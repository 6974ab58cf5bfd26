import type { PathPoint } from '../combatdata/BattleObjectSettings.ts'
import { randomInt } from '../core/UtilsRandom.ts'
import { Direction } from '../engine/model/character/PlacedCharacter.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { Game_EventBehavior } from './Game_EventBehavior.ts'
import { ShownBehavior } from './ShownBehavior.ts'

const Doing = { walks: 0, waits: 1 } as const
const longestFirstWait = 300

/** Somebody who lives in the town. */
abstract class Townsperson extends ShownBehavior {
  declare targetIndex: number
  declare waiting: number
  declare state: number

  override initStatemMembers(user: Game_Event): void {
    const { factorA, standingImage } = user.battleObject()!
    user.m = 1
    user.fightState._shoundUseSpeedCompareForMovingState = factorA === 0
    this.targetIndex = 0
    this.waiting = randomInt(1, longestFirstWait)
    this.state = Doing.waits
    user.resetImage(standingImage)
  }
}

export class StandingTownsperson extends Townsperson {}

/**
 * Walks from one point of its path to another, and waits there. `factorA` not 0: each step begins from rest; `factorB`: 1
 * for who floats, then 1 for who walks through others.
 */
export class WalkingTownsperson extends Townsperson {
  override doPState(user: Game_Event): void {
    if (user.isOutControl()) return
    const { factorA, factorB, targets } = user.battleObject()!
    const [floats = 0, isGhost = 0] = factorB
    if (factorA !== 0) user._vx = user._vy = 0
    if (floats !== 0) {
      user.suspendGravity()
      user._vy = 0
    }
    if (isGhost !== 0) user._physicsFlag = PhysicsFlag.ghost
    if (targets.length === 0) return
    this.npcDeterminedTargetMove(user, this.npcFindTarget(user))
  }

  npcFindTarget(user: Game_Event): PathPoint {
    const { targets } = user.battleObject()!
    if (this.targetIndex >= targets.length) this.targetIndex = 0
    return targets[this.targetIndex]!
  }

  npcDeterminedTargetMove(user: Game_Event, { x, y, smooth }: PathPoint): void {
    const { targets, minWaiting, maxWaiting, jumpStrength } = user.battleObject()!
    if (this.state === Doing.waits) {
      if (this.waiting > 0) {
        this.waiting -= user.deltaTime()
        return
      }
      this.targetIndex = randomInt(0, targets.length - 1)
      this.state = Doing.walks
    } else if (user.px < x - smooth) user.commonDirectionMove(Direction.right)
    else if (user.px > x + smooth) user.commonDirectionMove(Direction.left)
    else if (user.py > y && user.isGrounding()) {
      user.playPlayerRoundSe('Jump1', 0.6)
      user._vy = jumpStrength
    } else {
      this.state = Doing.waits
      this.waiting = randomInt(Math.min(minWaiting, maxWaiting), Math.max(minWaiting, maxWaiting))
    }
  }

  override detectState(user: Game_Event): void {
    user.smoothDirection()
  }
}

const resident = 5

/** Nobody pushes them aside. */
export class FirmTownsperson extends Game_EventBehavior {
  override ownTemplate(): number {
    return resident
  }

  override initStatemMembers(user: Game_Event): void {
    user.m = 99999
  }
}
