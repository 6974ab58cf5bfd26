import { $gamePlayer } from '../../engine/model/game.ts'
import { hpOfStep } from './hpGrowth.ts'
import { type SkillInfo, skillInfo } from './skillInfo.ts'
import { hpLine } from './upgradeLines.ts'

/** Whether she can grow in a line now, or what is in the way. */
export const Practice = { possible: 0, lacksHpSt: 1, lacksSkillSt: 2, mastered: 3, locked: 4 } as const
export type Practice = (typeof Practice)[keyof typeof Practice]

export function checkPractice(line: number): Practice {
  const info = skillInfo(line)!
  const actor = $gamePlayer.actor()
  if (!isSkillUnlock(info)) return Practice.locked
  if (info.level >= info.max) return Practice.mastered
  if (line === hpLine) return actor.hpStrengthNum() < info.cost ? Practice.lacksHpSt : Practice.possible
  return actor.skillStrengthNum() < info.cost ? Practice.lacksSkillSt : Practice.possible
}

/** Nobody gets better with what she hasn't got. */
function isSkillUnlock({ itemIconType, itemIconIdx }: SkillInfo): boolean {
  const actor = $gamePlayer.actor()
  if (itemIconType === 'stones') return actor.isStoneUnlock(itemIconIdx)
  return itemIconType !== 'weapons' || actor.isWeaponUnlock(itemIconIdx)
}

/** One level more for its strengtheners. Answers whether that was possible. */
export function practise(line: number): boolean {
  if (checkPractice(line) !== Practice.possible) return false
  const { cost } = skillInfo(line)!
  const actor = $gamePlayer.actor()
  if (line === hpLine) {
    const body = $gamePlayer.battleObject()
    actor.deductHpStrength(cost)
    body.step = body.numericalStep() + 1
    body.addHp(hpOfStep)
  } else {
    const levels = $gamePlayer.skillStep()
    actor.deductSkillStrength(cost)
    levels[line] = (levels[line] ?? 0) + 1
  }
  return true
}
