import { $gamePlayer, $gameTemp, $gameVozi } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import type { Game_Player } from '../../model/Game_Player.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { hang } from '../hang.ts'
import { ShownBehavior } from '../ShownBehavior.ts'
import { whoIsIn } from './whoIsIn.ts'

const downDash = 'quarn_down_dash_attack'

/** Everybody in it is as heavy as the others. `factorB`: gravity and speed of a fall, on top of the map's; `factorA`: no dash down. */
export class GravityZone extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user._physicsFlag = PhysicsFlag.target
    user.lockInvincible()
  }

  override doPState(user: Game_Event): void {
    hang(user)
    const { factorA, factorB } = user.battleObject()!
    const [gravity = 0, fall = 0] = factorB
    for (const body of whoIsIn(user, PhysicsFlag.target)) {
      const player = body === $gamePlayer || body === $gameVozi ? (body as Game_Player) : undefined
      body.setTempGravity(gravity - (player?.extG() ?? 0))
      body.setTempMGravity(fall - (player?.extMg() ?? 0))
      if (factorA !== 0 && player?._bodyAttacking === downDash) player._vy = 0
      body.endFrameJump()
    }
  }
}

const looks = { upright: ';normal_gravity_staff', upsideDown: ';anti_gravity_staff' }
const shines = { upright: 171, upsideDown: 170 }

/** A blow of the heroine's turns her and her companion upside down, and back. */
export class GravityStaff extends ShownBehavior {
  invert = false

  override initStatemMembers(user: Game_Event): void {
    this.invert = $gamePlayer._invertMode
    this.detectImage(user)
  }

  detectImage(user: Game_Event): void {
    user.setCommonImage(this.invert ? looks.upsideDown : looks.upright)
  }

  override doPState(user: Game_Event): void {
    hang(user)
    if (user.isLatestHitObject('Game_Player')) {
      $gamePlayer.setInvertMode(!$gamePlayer._invertMode)
      $gameVozi.setInvertMode($gamePlayer._invertMode)
    }
    if (this.invert !== $gamePlayer._invertMode) {
      $gameTemp.requestRemoveAnimation([user], this.shine())
      this.invert = $gamePlayer._invertMode
      this.detectImage(user)
    }
    user.requestAnimation(this.shine(), { physicsPosition: true, unique: true, z: user.screenZ() })
  }

  shine(): number {
    return this.invert ? shines.upsideDown : shines.upright
  }
}
