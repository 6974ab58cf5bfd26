import { $gameMap, $gameSwitches } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { hang } from '../../hang.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { ShownBehavior } from '../../ShownBehavior.ts'
import { Game_BearEye, hasRabbit } from './missiles.ts'

const fades = 5
/** A switch: the bear sits there from the start. */
const bearSits = 97

/** Sits at the edge of the room, and appears when the fight has lasted long enough. */
export class RabbitDoll extends ShownBehavior {
  isActive = false

  override initStatemMembers(user: Game_Event): void {
    user.requestStateChange()
    user.lockSkillInvincible()
    user.setOpacity(0)
  }

  override doPState(user: Game_Event): void {
    hang(user)
    this.isActive ||= hasRabbit()
    if (this.isActive && user.opacity() < 255) user.setOpacity(Math.min(255, user.opacity() + fades))
  }
}

const sewing = 220
/** From the feet of the dolls. */
const bearsEyes = { left: [-56, -294], right: [62, -294] } as const
const sockets = { left: [-18, -214], right: [36, -220] } as const

/** Lends his eyes to the rabbit, `factorA`. When one is lost, he sews on another. */
export class BearDoll extends RabbitDoll {
  createTime = sewing

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    if ($gameSwitches.value(bearSits)) user.setOpacity(255)
  }

  override doPState(user: Game_Event): void {
    super.doPState(user)
    const eyes = $gameMap.madeOf(Game_BearEye)
    const hasLeft = eyes.some(eye => eye.isLeft)
    if (hasLeft && eyes.some(eye => !eye.isLeft)) {
      user.clearSpecProgress()
      return
    }
    if (this.createTime < sewing) {
      this.createTime += user.deltaTime()
      user.setSpecProgress(Math.min(1, this.createTime / sewing))
      return
    }
    this.createTime = 0
    if (hasLeft) this.createRightEye(user)
    else this.createLeftEye(user)
  }

  createLeftEye(user: Game_Event): void {
    this.createEye(user, true, bearsEyes.left)
  }

  createRightEye(user: Game_Event): void {
    this.createEye(user, false, bearsEyes.right)
  }

  private createEye(user: Game_Event, isLeft: boolean, [x, y]: readonly [number, number]): void {
    const rabbit = linkedEvent(user, user.battleObject()!.factorA, 'rabbit')
    if (!rabbit) return
    const eye = new Game_BearEye()
    eye.isLeft = isLeft
    eye.placeAt(user.px + x, user.py + y)
    const socket = ([x, y]: readonly [number, number]) => [rabbit.px + x, rabbit.py + y] as const
    eye.setTarget(...socket(sockets.left), ...socket(sockets.right))
    $gameMap.createCharacter(eye)
  }
}
