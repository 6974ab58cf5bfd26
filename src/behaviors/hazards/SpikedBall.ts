import { points } from '../../combatdata/shapes.ts'
import { sign } from '../../core/UtilsNumbers.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { linkedEvent } from '../linkedEvent.ts'
import { Hazard } from './Hazard.ts'

const shape = points(
  ...([
    [0, -76],
    [42, -60],
    [60, -44],
    [74, -6],
    [74, 16],
    [60, 48],
    [44, 64],
    [14, 76],
    [-20, 78],
    [-48, 64],
    [-66, 42],
    [-78, 14],
    [-78, -10],
    [-68, -36],
    [-40, -66],
  ] as const),
)

/**
 * Swings on a rope, which is an event of its own. `factorA`: 1 or -1, which way it begins; `factorB`: the rope, its greatest
 * speed and what that grows by in each step, both in radians.
 */
export class SpikedBall extends Hazard {
  /** 1 turns against the clock. */
  declare d: number

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setVertices(shape)
    user.m = 99
    user.suspendGravity()
    user.suspendFriction()
    user.lockInvincible()
    this.d = user.battleObject()!.factorA
  }

  override doPState(user: Game_Event): void {
    const [ropeId = 0, fastest = 0, gain = 0] = user.battleObject()!.factorB
    const rope = linkedEvent(user, ropeId, 'rope')
    user._vx = user._vy = 0
    if (rope && gain > 0) this.swing(user, rope, (fastest * fastest) / gain / 2, gain)
    user.requestBodyAttack('iron_ball_attack')
  }

  /** Its place follows from how many steps ago it turned back: so no error ever adds up. */
  swing(user: Game_Event, rope: Game_Event, bound: number, gain: number): void {
    const radius = rope.patternHeight() / 2
    const x = user.px + user.dotX - rope.px
    const y = user.py + user.dotY - (rope.py - radius)
    if (y === 0) return
    const angle = Math.abs(Math.atan(x / y))
    const side = sign(x)
    const steps = Math.round(Math.sqrt((Math.max(0, bound - angle) / gain) * 2))
    const next = side * (bound - (gain * steps * steps) / 2) + this.d * gain * (steps + 1)
    user._vx = radius * Math.sin(next) - x
    user._vy = radius * Math.cos(next) - y
    if (steps === 0 && this.d === side) this.d = -this.d
    rope.setRotation(sign(-x) * angle)
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChange(old, state)
  }
}
