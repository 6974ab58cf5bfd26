import { endless } from '../../combatdata/BuffedObject.ts'
import { $gameMap, $gamePlayer, $gameTemp } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Vozi } from '../Game_Vozi.ts'
import { Game_VolleyBall } from '../games/Game_VolleyBall.ts'
import { backToUsual } from './backToUsual.ts'
import { type BallBlow, ballBlows, strokesOnTheSpot } from './ballSkills.ts'
import type { CompanionState } from './CompanionState.ts'
import { dashBack, needsNoRest } from './fairMoves.ts'

const opponents = 1
const sturdy = 0.75
const falls = 'vozi_zxc_next'
/** Pixels from her to the ball, between which she waits for it. */
const waits = { from: -120, to: -60 } as const
const nearHer = 200

/** Plays volleyball against the heroine, on the right half. */
export const playsVolleyball: CompanionState = {
  isGame: true,

  enter(she) {
    needsNoRest(she)
    she.battleObject().team = opponents
    she.battleObject().addBuff('anti_stagger', endless, sturdy)
  },

  always(she) {
    const skill = she.fightState._bodyAttacking
    if (strokesOnTheSpot.includes(skill)) she._vx = she._vy = 0
    if (skill === falls) she.battleObject().addBuff('skill_force_immue', 2, 1)
  },

  act(she) {
    const [ball] = $gameMap.madeOf(Game_VolleyBall)
    if (ball?.winner() !== 0) return
    const way = Math.round(ball.vx)
    if (way > 0) getBehind(she, ball)
    else goNear(she, $gamePlayer)
    const isHers = ball.px > $gameMap.centerX() && way >= 0
    if (isHers) strikeAt(she, ball, ballBlows.ball)
    else strikeAt(she, $gamePlayer, ballBlows.heroine, way < 0)
  },

  leave: backToUsual,
}

function getBehind(she: Game_Vozi, ball: Game_VolleyBall): void {
  const apart = ball.px - she.px
  if (apart > waits.to) dashBack(she)
  else if (apart < waits.from) she.updateMoveSimple(true)
}

function goNear(she: Game_Vozi, { px, py }: Game_CharacterBase): void {
  if (Math.abs(px - she.px) <= nearHer) return
  she.updateMoveSimple(px < she.px)
  if (she.isGrounding() && she.py - py > nearHer) she._vy = she.jumpStrength() / 2
}

function strikeAt(
  she: Game_Vozi,
  target: Game_CharacterBase,
  blows: readonly BallBlow[],
  ballLeaves = false,
): void {
  const probe = $gameTemp.tempCharacter()
  probe.setVertices(null)
  probe.placeAt(she.physicsCenterX(), she.physicsCenterY())
  const reaches = ({ box: [left, top, right, bottom] }: BallBlow) => {
    probe.setHitRect({ l: -left, t: -top, r: right, b: bottom })
    return probe.baseHitTest(target)
  }
  const blow = blows.find(
    blow => (!blow.needsGround || she.isGrounding()) && (!blow.whileItLeaves || ballLeaves) && reaches(blow),
  )
  if (!blow) return
  if (!blow.keepsFacing) she.faceToCharacter(target)
  she.requestBodyAttack(blow.skill)
}
