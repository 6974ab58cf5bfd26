import { $gameMap, $gamePlayer, $gameSystem } from '../../engine/model/game.ts'
import type { BattleObjectSettings } from '../BattleObjectSettings.ts'

const growthOfStep = 0.05

/**
 * How much the HP of an object, and what heals it, exceed what its template says. In boss rooms old enemies are as
 * strong as late ones, unless the heroine hasn't grown either.
 */
export function growthRate({ player, step, hasNumericalStep }: BattleObjectSettings): number {
  if (player) return 1
  const own = Math.trunc(step)
  // nobody is on a map yet while the first game is made
  if (!$gameMap?.isInBossRoom()) return 1 + growthOfStep * own
  if ($gamePlayer.isEmptySkillStep()) return 1
  return 1 + growthOfStep * (own > 0 || hasNumericalStep ? $gameSystem.bossRoomStep() : own)
}

export const hpOfStep = 3

/** What difficulty and her growth add to the heroine's greatest HP. */
export function heroineHp(step: number): number {
  // no difficulty yet while the first game is made
  const bonus = bonusOfDifficulty.get($gameSystem?.difficulty())
  return bonus === undefined ? 0 : bonus + hpOfStep * Math.trunc(step)
}

const bonusOfDifficulty = new Map([
  [-1, 200],
  [0, 50],
  [0.5, 0],
  [1, 0],
])
