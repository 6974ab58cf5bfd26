import { Game_IceMagicBall, Game_IceMagicField } from '../../behaviors/bosses/heart/iceBlock.ts'
import { $gameMap } from '../../engine/model/game.ts'
import { Move } from '../../physics/paths/PathFollower.ts'
import type { Game_Vozi } from '../Game_Vozi.ts'
import { panJump, panStrike } from '../partnerSkills.ts'
import { backToUsual } from './backToUsual.ts'
import type { CompanionState } from './CompanionState.ts'

/** Every skill of hers is ready so much earlier. */
const haste = 120

/** How far beyond the middle of the room a field still belongs to its left half. */
const beyondMiddle = 110
const ride = { near: 40, turnsAfter: 20, ahead: 20, lowerJump: 4 } as const

/** Her pan is for the moment in which the field has just turned at a wall, no farther from it than that. */
const panWaitsFrom = 330
/** What hangs there seems lower to her: so she strikes earlier. */
const seemsLower = 40

/** Against Heart: rides on the field that keeps her cold, or strikes what hangs above it. */
export const ridesIceField: CompanionState = {
  enter(she) {
    she.reduceAttackCD(haste)
    she.clearCd()
  },

  act(she) {
    if (she.isTobrelMode()) {
      she.showUnease()
      return
    }
    const [field] = $gameMap.madeOf(Game_IceMagicField)
    if (!field) return
    const middle = $gameMap.centerX() + (field.isLeft ? beyondMiddle : -beyondMiddle)
    if (field.physicsCenterX() < middle) rideOn(she, field)
    else goForBall(she, field)
  },

  leave: backToUsual,
}

function rideOn(she: Game_Vozi, field: Game_IceMagicField): void {
  const x = field.physicsCenterX()
  const isLeft = she.calmMove(she.px > x ? Move.left : Move.right, ride.turnsAfter) === Move.left
  const fieldsSpeed = field.moveSpeedRate() * field.battleObject().maxMoveSpeed
  const rate = Math.abs(she.px - x) > ride.near ? 1 : fieldsSpeed / she.battleObject().maxMoveSpeed
  she.updateMoveSimple(isLeft, rate)
  if (she.isGrounding() && she.hitPreview(isLeft ? -ride.ahead : ride.ahead, 0))
    she._vy = she.battleObject().jumpStrength + ride.lowerJump
}

function goForBall(she: Game_Vozi, field: Game_IceMagicField): void {
  const [ball] = $gameMap.madeOf(Game_IceMagicBall)
  if (!ball) return
  she.processFinderResult(she.wayTo(ball))
  if (field.activeState) return
  const fromWall = field.isLeft ? $gameMap.pixelWidth() - field.px : field.px
  she._currentFollowTarget = ball.eventId()
  const { py } = ball
  ball.py = py + seemsLower
  she.processTargetAttack(fromWall > panWaitsFrom || she.isAttackCD(panStrike), she.isAttackCD(panJump))
  ball.py = py
}
