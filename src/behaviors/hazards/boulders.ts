import { points } from '../../combatdata/shapes.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Hazard } from './Hazard.ts'

const rolls = { speed: 6, spin: 0.03, probe: 6, mass: 8 }
const keepsColumn = { speed: 2, slack: 2, mass: 99999, friction: 1 }

/** Flattens whoever it comes down on, and sinks into pits. */
abstract class Boulder extends Hazard {
  abstract move(user: Game_Event): void

  override doPState(user: Game_Event): void {
    const below = user._groundHitObj
    if (below?.battleObject()) below.requestSquashEffect()
    this.move(user)
    if (!below?.triggerDamage?.moveBack) return
    user.shift(0, 1)
    user._vx = 0
  }

  override detectState(user: Game_Event): void {
    user.setPstate(0)
  }
}

/** Rolls the way that it faces, until something is in its way. */
export class RollingBoulder extends Boulder {
  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setVertices(points([48, -83], [96, 0], [48, 83], [-48, 83], [-96, 0], [-48, -83]))
    user.m = rolls.mass
  }

  override move(user: Game_Event): void {
    if (!user.isGrounding()) return
    const side = user.ahead()
    user.setImmueVground(true)
    if (!user.hitPreviewFixObject(side * rolls.probe, 0)) {
      user.setRotation(user.rotation() + side * rolls.spin)
      user.setVXWithAttackDragFx(side * rolls.speed)
    }
    user.setImmueVground(false)
  }
}

/** Falls, and goes back to its column when something pushes it aside. */
export class FallingBoulder extends Boulder {
  /** The x of its column. */
  declare state: number

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setVertices(points([40, -69], [80, 0], [40, 69], [-40, 69], [-80, 0], [-40, -69]))
    user.m = keepsColumn.mass
    user.setFriction(keepsColumn.friction)
    user.setAirFriction(keepsColumn.friction)
    this.state = user.px
  }

  override move(user: Game_Event): void {
    const away = user.px - this.state
    user._vx = Math.abs(away) > keepsColumn.slack ? -Math.sign(away) * keepsColumn.speed : 0
  }
}
