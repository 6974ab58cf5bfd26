import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { distanceX } from '../../enemies/Enemy.ts'
import { faceMiddle } from '../roomHalves.ts'
import type { Dovo } from './Dovo.ts'

/** Between this far from the edge of her half, and that. */
const edgeBand = { near: 360, far: 480 } as const
const near = { player: 120, middle: 200, ahead: 48 } as const

/** Over whatever is in her way. */
function checkMoveJump(she: Dovo, user: Game_Event, isLeft: boolean): void {
  user.updateMoveSimple(isLeft)
  if (user.isGrounding() && user.hitPreview(isLeft ? -near.ahead : near.ahead, 0)) she.executeJump(user)
}

function moveToPlayer(she: Dovo, user: Game_Event): void {
  if (distanceX(user) > near.player) checkMoveJump(she, user, $gamePlayer.px < user.px)
}

function moveToMapCenter(she: Dovo, user: Game_Event): void {
  if (Math.abs(user.px - $gameMap.centerX()) > near.middle)
    checkMoveJump(she, user, user.px > $gameMap.centerX())
}

function moveToMapEdge(she: Dovo, user: Game_Event): void {
  if (user.px === $gameMap.centerX()) return
  const isLeftHalf = user.px < $gameMap.centerX()
  const fromEdge = isLeftHalf ? user.px : $gameMap.pixelWidth() - user.px
  if (fromEdge < edgeBand.near) checkMoveJump(she, user, !isLeftHalf)
  else if (fromEdge > edgeBand.far) checkMoveJump(she, user, isLeftHalf)
}

/** What she does next, how long she waits for it, and where she goes meanwhile. */
interface NextSkill {
  wait: number
  moves?(she: Dovo, user: Game_Event): void
  begins(she: Dovo, user: Game_Event): void
}

/** Again and again, in this order; the last only when she is weary. */
export const skillsInTurn: readonly NextSkill[] = [
  { wait: 120, begins: (she, user) => she.verticalBullet(user) },
  { wait: 150, moves: moveToPlayer, begins: (she, user) => she.fakeBody(user) },
  {
    wait: 60,
    moves: moveToPlayer,
    begins: (she, user) => she.ask(user, user.difficultySkillName('dovo2_lightning_summon')),
  },
  {
    wait: 180,
    moves: moveToMapEdge,
    begins(she, user) {
      faceMiddle(user)
      she.ask(user, user.difficultySkillName('dovo2_backflip'))
    },
  },
  { wait: 120, moves: moveToMapCenter, begins: (she, user) => she.downDash(user) },
  { wait: 90, moves: moveToMapCenter, begins: (she, user) => she.ask(user, 'dovo2_magic_bullet_summon') },
]
