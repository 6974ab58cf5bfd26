import type { Game_Event } from '../model/Game_Event.ts'
import { $gameMap } from '../model/globals.ts'
import { Game_EventBehavior } from './Game_EventBehavior.ts'

/** Steps that a mushroom stays pressed. */
const pressedTime = 32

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

  /** Who stands in it already is passing through. */
  override detectState(user: Game_Event): void {
    const inside = user.hitPreviewDynamicObject(0, 0)
    for (const body of user.hitPreviewDynamicObject(0, -$gameMap.mg() - 1) ?? []) {
      if (inside?.includes(body)) continue
      body._vy = body.hyperGravityJumpAdd(user.battleObject()!.jumpStrength)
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
