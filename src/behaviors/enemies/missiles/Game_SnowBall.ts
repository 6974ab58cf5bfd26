import { harder } from '../../../combatdata/byDifficulty.ts'
import { makeRegularPolygon } from '../../../core/UtilsGeometry.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { Axis, PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'

const ball: MissilePlan = {
  template: 268,
  flag: PhysicsFlag.ghost,
  shape: makeRegularPolygon(31, 8),
  hit: { frozen: 235, noHitF: true, ...strikesAgain },
}
const snowman = 137

/** Where it lands it rolls on to the next wall, and freezes whom it meets. */
export class Game_SnowBall extends Missile {
  declare _hasLanded: boolean
  declare isLeft: boolean

  override get plan(): MissilePlan {
    return ball
  }

  override initMembers(): void {
    super.initMembers()
    this._hasLanded = false
    this.isLeft = false
  }

  override live(): void {
    this.suspendFriction()
    if (!this._hasLanded && this.isGrounding()) {
      this._hasLanded = true
      this.isLeft = this.vx < 0
    }
    if (this._hasLanded) {
      this.updateMoveSimple(this.isLeft, harder(1, 0.25))
      if (this.hasHitWall() && this._impactDirection === Axis.horizontal) this.requestRemove()
    }
    this.strike()
  }

  override checkSameTeam(other: Game_CharacterBase): boolean {
    const isSnowman = (other as Partial<Game_Event>).statemType?.() === snowman
    return isSnowman || other instanceof Game_SnowBall || super.checkSameTeam(other)
  }
}
