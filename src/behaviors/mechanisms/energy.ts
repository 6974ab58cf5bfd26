import { randomElement } from '../../core/UtilsRandom.ts'
import { $gameMap, $gameScreen } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { hang } from '../hang.ts'
import { ShownBehavior } from '../ShownBehavior.ts'
import { Game_FollowZXCEnergy } from './Game_FollowZXCEnergy.ts'
import { Game_PlasmaRay } from './Game_PlasmaRay.ts'

const sparks = 10

/** Bursts at the first blow, and what was in it flies to the heroine. */
export class EnergyField extends ShownBehavior {
  declare beHitNum: number

  override initStatemMembers(user: Game_Event): void {
    this.beHitNum = user.beHitNum()
  }

  override doPState(user: Game_Event): void {
    hang(user)
    if (user.isDeath() || user.beHitNum() === this.beHitNum) return
    user.battleObject()!.hp = 0
    $gameScreen.startShake(4, 20, 30)
    for (let i = 0; i < sparks; i++) {
      const spark = new Game_FollowZXCEnergy()
      spark.setupPos(user.px, user.py)
      $gameMap.createCharacter(spark)
    }
  }
}

const rayEvery = 280
const muzzle = 48

/** Sends out a ray every few seconds. `factorB`: its way, x and y. */
export class RayGenerator extends Game_EventBehavior {
  generateCounter = 0

  override initStatemMembers(user: Game_Event): void {
    user.lockSkillInvincible()
    user._physicsFlag = PhysicsFlag.target
    user.resetImage(user.battleObject()!.standingImage)
  }

  override doPState(user: Game_Event): void {
    hang(user)
    if (this.generateCounter++ < rayEvery) return
    this.generateCounter = 0
    const [x = 1, y = 0] = user.battleObject()!.factorB
    const ray = new Game_PlasmaRay()
    ray.setupDir(x, y)
    ray.placeAt(user.px + muzzle * x, user.py + muzzle * y)
    $gameMap.createCharacter(ray)
    user.playPlayerRoundSe(randomElement(['shoot1', 'shoot2'])!)
  }
}
