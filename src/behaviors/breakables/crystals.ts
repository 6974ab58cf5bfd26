import { endless } from '../../combatdata/BuffedObject.ts'
import { points } from '../../combatdata/shapes.ts'
import type { Point } from '../../core/UtilsGeometry.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'

const hardness = 0.9

/** So hard that blows do a tenth of their harm. */
export class LargeCrystal extends Game_EventBehavior {
  declare beHitNum: number

  vertices(): Point[] {
    return points([-61, -6], [-133, -96], [-99, -302], [-35, -394], [117, -286], [131, -178], [59, -2])
  }

  override initStatemMembers(user: Game_Event): void {
    const battleObject = user.battleObject()!
    user.resetImage(battleObject.standingImage)
    user._enableHibernate = true
    user.setVertices(this.vertices())
    battleObject.addBuff('def_up', endless, hardness)
    this.beHitNum = user.beHitNum()
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    if (user.beHitNum() !== this.beHitNum) user.startShake(1, 25, 20)
    this.beHitNum = user.beHitNum()
  }
}

export class MiddleCrystal extends LargeCrystal {
  override vertices(): Point[] {
    return points([-75, -2], [-107, -122], [-17, -286], [109, -64], [55, -2])
  }
}

export class SmallCrystal extends LargeCrystal {
  override vertices(): Point[] {
    return points([-37, -2], [-61, -88], [-7, -192], [63, -96], [63, -26], [41, -2])
  }
}
