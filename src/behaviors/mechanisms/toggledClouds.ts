import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'

const hides = { for: 330, goneFrom: 282, returnsFrom: 48 }

/** Vanishes for a while when a stroke from above meets it. */
export class StrokeCloud extends Game_EventBehavior {
  declare beHitNum: number
  declare resumeCounter: number

  override initStatemMembers(user: Game_Event): void {
    user.resetImage(user.battleObject()!.standingImage)
    this.beHitNum = user.beHitNum()
    this.resumeCounter = 0
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    if (user.beHitNum() !== this.beHitNum) {
      this.beHitNum = user.beHitNum()
      this.resumeCounter = hides.for
      user.lockInvincible()
      show(user, ';down_attack_cloud_fadeout')
    }
    if (this.resumeCounter <= 0) return
    const before = this.resumeCounter
    this.resumeCounter -= user.deltaTime()
    const hasCome = (time: number) => before >= time && this.resumeCounter < time
    if (hasCome(hides.goneFrom)) show(user, ';empty_character')
    else if (hasCome(hides.returnsFrom)) show(user, ';down_attack_cloud_fadein')
    else if (this.resumeCounter <= 0) {
      user.unlockInvincible()
      show(user, ';down_attack_cloud')
    }
  }

  override detectState(user: Game_Event): void {
    user.setPstate(0)
  }
}

function show(user: Game_Event, image: string): void {
  user.battleObject()!.standingImage = image
  user.resetImage(image)
}

const cloudSounds = 1
const thin = 128

/**
 * Solid, then air, then solid again: each bounce of the heroine's, wherever it was, changes it. `factorA` not 0: air at
 * first.
 */
export class ToggleCloud extends Game_EventBehavior {
  /** 1: the last bounce is not over yet. */
  declare state: number

  override initStatemMembers(user: Game_Event): void {
    const { standingImage, factorA } = user.battleObject()!
    user.resetImage(standingImage)
    this.state = $gamePlayer.fightState.elasticSeCd > 0 ? 1 : 0
    user.elasticSe = cloudSounds
    this.setSolid(user, factorA === 0)
  }

  setSolid(user: Game_Event, isSolid: boolean): void {
    user.setOpacity(isSolid ? 255 : thin)
    user._physicsFlag = isSolid ? PhysicsFlag.unit : PhysicsFlag.ghost
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    if (this.state === 1) {
      if ($gamePlayer.fightState.elasticSeCd <= 0) this.state = 0
    } else if ($gamePlayer.groundingUpElastic() !== 0) {
      this.state = 1
      this.setSolid(user, user.opacity() < 255)
    }
  }

  override detectState(user: Game_Event): void {
    user.setPstate(0)
  }
}
