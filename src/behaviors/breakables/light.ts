import { randomInt } from '../../core/UtilsRandom.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { ports } from '../../engine/model/ports.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { hang } from '../hang.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

/** Goes to pieces as its template says, and looks as that says. */
abstract class Breakable extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
  }
}

export class Haystack extends Breakable {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user._enableHibernate = true
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
  }
}

/** Lies over a chest, event `factorA`, until that is open. */
export class Glow extends Breakable {
  override doPState(user: Game_Event): void {
    if ($gameMap.event(user.battleObject()!.factorA)?.isDeath()) user.initToDeath()
  }
}

export class Balloon extends Breakable {
  override doPState(user: Game_Event): void {
    hang(user)
  }
}

const cloudSounds = 1

/** Throws up who lands on it. */
export class BouncyCloud extends Breakable {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.elasticSe = cloudSounds
  }
}

/** Bobs in the air. `factorB`: how far up and down, and how fast. */
export class BobbingBreakable extends ShownBehavior {
  declare initY: number
  declare dirDown: boolean

  override initStatemMembers(user: Game_Event): void {
    const [reach = 0] = user.battleObject()!.factorB
    this.initY = user.py
    this.dirDown = ports.random.next() < 0.5
    user.placeAt(user.px, randomInt(this.initY - reach, this.initY + reach))
    user._physicsFlag = PhysicsFlag.target
    user._enableHibernate = true
  }

  override doPState(user: Game_Event): void {
    const [reach = 0, speed = 0] = user.battleObject()!.factorB
    hang(user, 0, this.dirDown ? speed : -speed)
    if (user.py >= this.initY + reach) this.dirDown = false
    else if (user.py <= this.initY - reach) this.dirDown = true
  }
}
