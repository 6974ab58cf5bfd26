import { limit } from '../../core/UtilsNumbers.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { TerrainType } from '../../physics/body/collisionClasses.ts'
import { ShownBehavior } from '../ShownBehavior.ts'

/** What others wait for. */
export interface Starting {
  isStarted: boolean
}

export const hasStarted = (id: number) =>
  ($gameMap.mapEvent(id)?.statemBehavior() as Partial<Starting> | undefined)?.isStarted === true

/**
 * Follows its path once the heroine rides it, or another has set off. `factorA` not 0: solid from all sides; `factorB`:
 * the other.
 */
export class TrackBoard extends ShownBehavior implements Starting {
  isStarted = false
  currentIndex = 0
  initX = 0
  initY = 0

  override initStatemMembers(user: Game_Event): void {
    this.initX = user.px
    this.initY = user.py
    if (user.battleObject()!.factorA === 0) user.type = TerrainType.plank
    else user.lockSkillInvincible()
    user.requestStateChange()
  }

  override doPState(user: Game_Event): void {
    const { factorB, targets, maxMoveSpeed } = user.battleObject()!
    const [leader] = factorB
    this.isStarted ||= $gamePlayer._groundHitObj === user || (leader !== undefined && hasStarted(leader))
    user._vx = user._vy = 0
    const target = targets[this.currentIndex]
    if (!this.isStarted || !target) return
    const dx = this.initX + target.x - user.px
    const dy = this.initY + target.y - user.py
    if (dx === 0 && dy === 0) this.currentIndex++
    user._vx = limit(dx, maxMoveSpeed)
    user._vy = limit(dy, maxMoveSpeed)
  }
}
