/*
 * Joins the fixed row of an upgrade line with her present level and the step of the story into
 * what a list can show. Everything is worked out anew at each call, so a result held across a
 * level-up is out of date.
 */
import { TextManager } from '../../engine/model/data/TextManager.ts'
import { $gamePlayer, $gameSystem } from '../../engine/model/game.ts'
import { hpLine, type UpgradeLine, upgradeLines } from './upgradeLines.ts'

const endOfStory = 8

/** What the trainer's list shows of a line. */
export interface SkillInfo extends Pick<UpgradeLine, 'itemIconType' | 'itemIconIdx' | 'name' | 'cost'> {
  level: number
  /** The highest level now, and at the end of the story. */
  max: number
  tmax: number
  currentEffectText: string
  nextEffectText: string
}

export function skillInfo(id: number): SkillInfo | undefined {
  const line = upgradeLines[id]
  if (!line) return undefined
  const { itemIconType, itemIconIdx, cost, name, cap, effectText } = line
  // The HP level is the step of her battle object, not an entry among the skill steps; a line
  // without an entry there counts as level 0.
  const level =
    id === hpLine ? $gamePlayer.battleObject().numericalStep() : Math.trunc($gamePlayer.skillStep()[id] ?? 0)
  const max = cap($gameSystem.numericalStep())
  return {
    itemIconType,
    itemIconIdx,
    name: TextManager.get(name) ?? '',
    cost,
    level,
    max,
    tmax: cap(endOfStory),
    currentEffectText: effectText(level, max),
    nextEffectText: effectText(level + 1, max),
  }
}
