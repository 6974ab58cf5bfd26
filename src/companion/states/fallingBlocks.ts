import { BlockGame } from '../../behaviors/blocks/BlockGame.ts'
import { Game_TumbloxObtainItem } from '../../behaviors/blocks/cells.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { Move } from '../../physics/paths/PathFollower.ts'
import type { Game_Vozi } from '../Game_Vozi.ts'
import { backToUsual } from './backToUsual.ts'
import { type DuelBlow, duelBlows } from './blockSkills.ts'
import type { CompanionState } from './CompanionState.ts'

/** The event of the map that runs the game. */
const controller = 1
const opponents = 1

/** Steps in which she runs after items. Then she leaves them alone until one of them is gone. */
const patience = 300
const stepsToJump = 40
/** Pixels from the top of the blocks that are near enough. */
const onTop = { x: 48, y: 72 } as const
const nearHer = 48
const gap = { ahead: 18, below: 1 } as const

/** Plays falling blocks: items first, then the top of the blocks when the piece comes near it, and else the heroine. */
export const playsFallingBlocks: CompanionState = {
  isGame: true,
  // what falls next is shown under them
  buttonsAway: ['map', 'zzz'],

  enter(she) {
    she.tumbloxFollowTime = 0
    she.jumpCd = 0
    she.battleObject().team = opponents
  },

  act(she) {
    if (she.jumpCd > 0) she.jumpCd -= she.deltaTime()
    if (runsForItem(she)) return
    const game = $gameMap.mapEvent(controller)?.statemBehavior()
    const top = game instanceof BlockGame ? game.activeItemHalfYDistanceInfo() : null
    if (top?.half) holdTop(she, BlockGame.cellPosToRealPos(top.x, top.maxY, true))
    else hunt(she)
  },

  beHit(she, damage) {
    she.tumbloxAddHp(-damage)
  },

  leave: backToUsual,
}

function runsForItem(she: Game_Vozi): boolean {
  const item = $gameMap.madeOf(Game_TumbloxObtainItem).find(({ _immuePhysicsObject }) => !_immuePhysicsObject)
  if (!item) she.tumbloxFollowTime = 0
  if (!item || she.tumbloxFollowTime > patience) return false
  const move = she.wayTo(item, 0, 0)
  if (move === Move.none) she.updateMoveSimple(item.px < she.px)
  else she.processFinderResult(move)
  she.tumbloxFollowTime++
  return true
}

function holdTop(she: Game_Vozi, top: { x: number; y: number }): void {
  const isBeside = Math.abs(she.px - top.x) > onTop.x
  const isBelow = she.py - top.y > onTop.y
  if (isBeside) she.updateMoveSimple(she.px > top.x)
  if (isBelow) jump(she)
  if (!isBeside && !isBelow) strikeWith(she, duelBlows.onTop)
}

function hunt(she: Game_Vozi): void {
  if (strikeWith(she, duelBlows.hunting)) return
  const way = $gamePlayer.px > she.px ? 1 : -1
  if (Math.abs($gamePlayer.px - she.px) <= nearHer) return
  she.updateMoveSimple(way < 0)
  const isBlocked = she.impactAlong(Axis.horizontal) !== null
  if (isBlocked || !she.hitPreview(way * gap.ahead, gap.below)) jump(she)
}

function jump(she: Game_Vozi): void {
  if (!she.isGrounding() || she.jumpCd > 0) return
  she.jump()
  she.jumpCd = stepsToJump
}

/** Answers whether one of them fits and is ready. */
function strikeWith(she: Game_Vozi, blows: readonly DuelBlow[]): boolean {
  const sight = she.sightOf($gamePlayer)
  const isOnHead = $gamePlayer._groundHitObj === she || she._groundHitObj === $gamePlayer
  const blow = blows.find(
    ({ skill, fits, needsGround, needsHead }) =>
      (!needsGround || she.isGrounding()) &&
      (!needsHead || isOnHead) &&
      fits(sight) &&
      !she.isAttackCD(she.difficultySkillName(skill)),
  )
  if (!blow) return false
  if (!blow.keepsFacing) she.faceToPlayer()
  she.requestBodyAttack(she.difficultySkillName(blow.skill))
  return true
}
