import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import { Game_EventBehavior } from './Game_EventBehavior.ts'

/** Steps that a mushroom stays pressed. */
const pressedTime = 32
const sideways = { reach: 22, time: 120, friction: 0.2 }
/** Monsters are thrown so much higher than the heroine. */
const strong = 1.5

const State = { rests: 0, pressed: 1 } as const

/** Throws up who comes down on it. */
export class SpringMushroom extends Game_EventBehavior {
  /** Steps until it has risen again. */
  declare state: number

  override initStatemMembers(user: Game_Event): void {
    this.state = 0
    user.resetImage(user.battleObject()!.standingImage)
  }

  override isFirmGround(): boolean {
    return false
  }

  override doPState(user: Game_Event): void {
    if (this.state > 0) this.state = Math.max(0, this.state - user.deltaTime())
  }

  /** Where it feels for those whom it throws, from its own place. */
  reach(_user: Game_Event): [x: number, y: number] {
    return [0, -$gameMap.mg() - 1]
  }

  throw(user: Game_Event, body: Game_CharacterBase): void {
    body._vy = body.hyperGravityJumpAdd(user.battleObject()!.jumpStrength)
  }

  /** Who stands in it already is passing through. */
  override detectState(user: Game_Event): void {
    const inside = user.hitPreviewDynamicObject(0, 0)
    for (const body of user.hitPreviewDynamicObject(...this.reach(user)) ?? []) {
      if (inside?.includes(body)) continue
      this.throw(user, body)
      body.onMushroomHit()
      if (body.impactObject() === user) body.clearImpact()
      if (this.state > 0) continue
      this.state = pressedTime
      user.playPlayerRoundSe('mushroom', 0.9)
    }
    user.setPstate(this.state === 0 ? State.rests : State.pressed)
  }

  override doPStateChange(user: Game_Event, _old: number, state: number): void {
    const { standingImage, movingImage } = user.battleObject()!
    user.resetImage(state === State.pressed ? movingImage : standingImage)
  }
}

/** Grows on a wall, and throws the way that it faces. `factorA`: for how long nobody can steer then. */
export class WallMushroom extends SpringMushroom {
  override reach(user: Game_Event): [x: number, y: number] {
    return [user.ahead() * sideways.reach, 0]
  }

  override throw(user: Game_Event, body: Game_CharacterBase): void {
    super.throw(user, body)
    const { moveStrength, factorA } = user.battleObject()!
    const time = factorA || sideways.time
    body._vx = user.ahead() * moveStrength
    body.setNoControlTime(time)
    body.enableTempFriction(sideways.friction, time)
  }
}

export class StrongMushroom extends SpringMushroom {
  override reach(): [x: number, y: number] {
    return [0, -1]
  }

  override throw(user: Game_Event, body: Game_CharacterBase): void {
    if (body === $gamePlayer) super.throw(user, body)
    else body._vy = user.battleObject()!.jumpStrength * strong
  }
}
