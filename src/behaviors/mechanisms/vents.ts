import { points } from '../../combatdata/shapes.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { $gameMap, $gameTemp } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { whoIsIn } from './whoIsIn.ts'

/** A coin in it counts so many throws at once. */
const throws = 5
const burst = { effect: 25, width: 60, ends: 25 }
/** Steps after its beginning, and how far it reaches then. */
const reaches = new Map([
  [4, 90],
  [11, 180],
  [18, 270],
  [25, 270],
])

/** Blows along its axis, every so often. `factorA`: the axis, clockwise from up; `factorB`: the pause, the speed, lost control. */
export class GasVent extends Game_EventBehavior {
  state = 0

  override initStatemMembers(user: Game_Event): void {
    const { standingImage, factorA } = user.battleObject()!
    user.resetImage(standingImage)
    user.setRotation(factorA)
  }

  override doPState(user: Game_Event): void {
    const { factorA: rotation, factorB } = user.battleObject()!
    const step = this.state - (factorB[0] ?? 0)
    if (step > burst.ends) {
      this.state = 0
      return
    }
    this.state++
    if (step === 0) {
      user.requestAnimation(burst.effect, { physicsPosition: true, rotation })
      user.playPlayerRoundSe('jet_port')
    }
    const reach = reaches.get(step)
    if (reach) this.controlAttack(user, reach)
  }

  controlAttack(user: Game_Event, height: number, width = burst.width): void {
    const { factorA, factorB } = user.battleObject()!
    const [, speed = 0, noControl = 0] = factorB
    const [sin, cos] = [Math.sin(factorA), Math.cos(factorA)]
    const turned = (x: number, y: number) => [round(x * cos - y * sin), round(y * cos + x * sin)] as const
    const half = width / 2
    const length = Math.min(height, $gameMap.pixelWidth() + $gameMap.pixelHeight())
    user.setVertices(points(turned(-half, -length), turned(-half, 0), turned(half, 0), turned(half, -length)))
    for (const body of whoIsIn(user, PhysicsFlag.ghost)) {
      if (round(speed * sin) !== 0) body._vx = speed * sin
      if (round(-speed * cos) !== 0) body._vy = body.hyperGravityJumpAdd(-speed * cos)
      body.onMushroomHit(throws)
      body.setNoControlTimeEx(noControl)
    }
  }
}

const usualStream = 39

/** Streams without end. `factorB`: its length, its speed, lost control, its width, its effect. */
export class WaterVent extends GasVent {
  /** Its effect plays. */
  needRemove = false

  override initStatemMembers(): void {}

  override doPState(user: Game_Event): void {
    const { factorA: rotation, factorB } = user.battleObject()!
    const [length = 0, , , width, effect = usualStream] = factorB
    this.controlAttack(user, length, width)
    const isSeen = user.isVisibleInScreen(0)
    if (isSeen) user.requestAnimation(effect, { physicsPosition: true, rotation, unique: true, z: 3 })
    else if (this.needRemove) $gameTemp.requestRemoveAnimation([user], effect)
    this.needRemove = isSeen
  }
}
