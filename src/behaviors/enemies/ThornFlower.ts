import { harder } from '../../combatdata/byDifficulty.ts'
import { points } from '../../combatdata/shapes.ts'
import type { Point } from '../../core/UtilsGeometry.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Enemy } from './Enemy.ts'

const closed = points([-41, -14], [17, -14], [25, -102], [-11, -102], [-45, -60])
const open = points([95, -222], [89, -30], [-85, -18], [-121, -120], [-21, -222])

/** Steps from a touch to the blow; fewer the harder it is. */
const temper = { usual: 180, harder: 30 }

/** Some time after a touch it opens, and strikes all around. */
export class ThornFlower extends Enemy {
  attackReadyCounter = 0
  attackReady = false
  waitAttackResetHitOffset = false

  vertices(): readonly Point[] {
    return closed
  }

  attackVertices(): readonly Point[] {
    return open
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setVertices(this.vertices())
  }

  /** Once touched, it opens, whatever befalls it. */
  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    if (user.isBodyAttacking()) return
    if (this.waitAttackResetHitOffset) {
      this.waitAttackResetHitOffset = false
      user.setVertices(this.vertices())
    } else if (this.attackReady) this.charge(user)
    else if (user.baseHitTest($gamePlayer)) {
      this.attackReady = true
      this.attackReadyCounter = 0
    }
  }

  charge(user: Game_Event): void {
    const time = harder(temper.usual, -temper.harder)
    if (this.attackReadyCounter < time) {
      this.attackReadyCounter += user.deltaTime()
      user.setSpecProgress(this.attackReadyCounter / time)
      return
    }
    user.clearSpecProgress()
    user.setVertices(this.attackVertices())
    user.requestBodyAttack('flower_attack')
    this.attackReady = false
    this.waitAttackResetHitOffset = true
  }
}
