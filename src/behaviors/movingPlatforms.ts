import type { PathPoint } from '../combatdata/BattleObjectSettings.ts'
import type { Point } from '../core/UtilsGeometry.ts'
import { limit } from '../core/UtilsNumbers.ts'
import type { Game_Event } from '../model/Game_Event.ts'
import { TerrainType } from '../physics/body/collisionClasses.ts'
import { Game_EventBehavior } from './Game_EventBehavior.ts'

/** 40 pixels thick; it hangs above the anchor. */
const plate = (halfWidth: number, top: number): readonly Point[] => [
  { x: -halfWidth, y: top },
  { x: halfWidth, y: top },
  { x: halfWidth, y: top + 40 },
  { x: -halfWidth, y: top + 40 },
]

const liftPlate = plate(80, -114)
const tallLiftPlate = plate(96, -266)

/** Goes from point to point of its path for ever, up and down or sideways, with a step's rest at each. */
export class Lift extends Game_EventBehavior {
  declare targetIndex: number

  plate(): readonly Point[] {
    return liftPlate
  }

  override initStatemMembers(user: Game_Event): void {
    const { standingImage, targets } = user.battleObject()!
    user.resetImage(standingImage)
    user.setVertices(this.plate())
    user.type = TerrainType.plank
    user.m = 999
    user.suspendGravity()
    this.targetIndex = 1
    const start = targets[0]
    if (start) user.placeAt(start.x, start.y)
  }

  override doPState(user: Game_Event): void {
    const { targets, maxMoveSpeed } = user.battleObject()!
    const target: PathPoint | undefined = targets[this.targetIndex] ?? targets[0]
    const dx = (target?.x ?? user.px) - user.px
    const dy = (target?.y ?? user.py) - user.py
    if (dx === 0 && dy === 0) this.targetIndex = (this.targetIndex + 1) % Math.max(targets.length, 1)
    user.vx = limit(dx, maxMoveSpeed)
    user.vy = limit(dy, maxMoveSpeed)
  }

  override detectState(user: Game_Event): void {
    user.setPstate(0)
  }
}

export class TallLift extends Lift {
  override plate(): readonly Point[] {
    return tallLiftPlate
  }
}
