/*
 * Turns the heroine's growth levels into changes of cost, damage and stagger. Costs are looked up
 * by the name of a skill and blows by their nid; the rule found there is then applied to the level
 * that growthLevel reads from skillStep(). Nothing is stored, so a new level counts from the next
 * call. What has no entry keeps its cost or gains 0. Two further rates depend on slowed time and
 * on the boss room.
 */
import type { AttackFrameOnHitData } from '../../combatdata/skills/AttackFrameHitData.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { $gameMap, $gameSystem } from '../../engine/model/game.ts'
import type { Game_Player } from '../../model/Game_Player.ts'

/** The lines in which the heroine grows; 0 is her HP. */
export const GrowthLine = {
  threeStrokes: 1,
  upStroke: 2,
  downStroke: 3,
  dashAttack: 4,
  downSmash: 5,
  crouchStroke: 6,
  roll: 7,
  charge: 8,
  upDash: 9,
  dash: 10,
  fish1: 11,
  fish3: 12,
  fish2: 13,
  slowTime: 14,
} as const

/**
 * Rounds up, so the gain comes with the first level of each three: levels 1 to 3 give 1, level 4
 * gives 2.
 */
const third = (level: number) => Math.ceil(level / 3)
const half = (level: number) => Math.ceil(level / 2)

/** The second of two hits grows in the levels in which the first doesn't. */
function secondHit(level: number): number {
  // Together with third this adds up to the level itself. At level 4 the first hit has 2 and this
  // one (2 - 1) * 2 = 2; at level 5 it is 2 and 2 * 2 - 1 = 3.
  const rest = level % 3
  if (rest === 0) return (level / 3) * 2
  return rest === 1 ? (third(level) - 1) * 2 : third(level) * 2 - 1
}

/**
 * Each rule gives 0 at level 0. Strokes of one line may share its level: at 4 the three strokes
 * gain 2, 1 and 1.
 */
type Bonus = [line: number, damage: (level: number) => number]

/** By the `nid` of a blow, the line that makes it stronger, and by how much. */
const damageBonus: ReadonlyMap<number, Bonus> = new Map<number, Bonus>([
  [1, [GrowthLine.threeStrokes, third]],
  [2, [GrowthLine.threeStrokes, level => third(Math.max(0, level - 1))]],
  [3, [GrowthLine.threeStrokes, level => third(Math.max(0, level - 2))]],
  [4, [GrowthLine.upStroke, level => level]],
  [5, [GrowthLine.downStroke, level => level]],
  [6, [GrowthLine.dashAttack, third]],
  [7, [GrowthLine.dashAttack, secondHit]],
  [8, [GrowthLine.downSmash, third]],
  [9, [GrowthLine.downSmash, secondHit]],
  [10, [GrowthLine.crouchStroke, level => level]],
  [12, [GrowthLine.roll, level => level]],
  [13, [GrowthLine.charge, level => level * 3]],
  [14, [GrowthLine.upDash, level => Math.floor(level / 2) * 2]],
  [15, [GrowthLine.fish1, half]],
  [16, [GrowthLine.fish1, level => Math.floor(level / 2)]],
  [18, [GrowthLine.fish2, level => level * 3]],
])

/**
 * Has no entry among the damage bonuses, so its line adds stagger alone: 24 at level 2.
 */
const staggerNid = 17
const staggerPerLevel = 12

/** What dashes cost at each level, whatever their skills say. */
const dashCosts: ReadonlyMap<number, number> = new Map([
  [1, 33],
  [2, 25],
  [3, 20],
])

/**
 * Takes the level as a function, so that the table can be built without a player.
 */
type Cost = (sp: number, level: (line: number) => number) => number

/**
 * Level 0, or one beyond the table, leaves the skill's own cost.
 */
const dashCost: Cost = (sp, level) => dashCosts.get(level(GrowthLine.dash)) ?? sp
/**
 * Falls by 11% at each odd level, while the blow's damage rises at the even ones. At level 3 a
 * cost of 50 becomes 50 * 0.78 = 39.
 */
const upDashCost: Cost = (sp, level) => round(sp * (1 - 0.11 * half(level(GrowthLine.upDash))))
const smashCost: Cost = (sp, level) => round(sp * (1 - 0.05 * third(level(GrowthLine.downSmash))))
const dashAttackCost: Cost = (sp, level) => round(sp * (1 - 0.05 * third(level(GrowthLine.dashAttack))))

const costs: ReadonlyMap<string, Cost> = new Map([
  ['up_dash', upDashCost],
  ['up_dash_fast', upDashCost],
  ['up_dash_double', upDashCost],
  ['up_dash_double_fast', upDashCost],
  ['up_dash_boom', upDashCost],
  ['dash', dashCost],
  ['reverse_dash', dashCost],
  ['get_down_dash', dashCost],
  ['get_down_hyper_dash', dashCost],
  ['hyper_dash', dashCost],
  ['reverse_hyper_dash', dashCost],
  ['quarn_down_dash_attack_boom', smashCost],
  ['quarn_dash_attack', dashAttackCost],
  ['quarn_reverse_dash_attack', dashAttackCost],
  ['get_down_dash_attack', dashAttackCost],
])

const stageDamage = 0.05

/** How the heroine's growth changes her skills. */
export class Growth {
  growthLevel(this: Game_Player, line: number): number {
    return this.skillStep()[line] ?? 0
  }

  numericalSpStep(this: Game_Player, name: string, sp: number): number {
    // Only a missing rule falls back to sp; a cost of 0 worked out by a rule stays 0.
    return costs.get(name)?.(sp, line => this.growthLevel(line)) ?? sp
  }

  numericalZpStep(this: Game_Player, name: string, zp: number): number {
    return name === 'zxc_fish2' ? round(zp * (1 - 0.05 * this.growthLevel(GrowthLine.fish2))) : zp
  }

  skillAttackUp(this: Game_Player, { nid }: AttackFrameOnHitData): number {
    const bonus = damageBonus.get(nid)
    return bonus ? bonus[1](this.growthLevel(bonus[0])) : 0
  }

  skillStaggerUp(this: Game_Player, { nid }: AttackFrameOnHitData): number {
    return nid === staggerNid ? staggerPerLevel * this.growthLevel(GrowthLine.fish3) : 0
  }

  /** She strikes fast while time is slow for others, but not as hard. */
  internalAttackUp(this: Game_Player): number {
    if ($gameMap.deltaTime() === 1) return 0
    // Any level above 0 does the same here; higher ones add nothing to this rate.
    return this.growthLevel(GrowthLine.slowTime) > 0 ? -0.4 : -0.5
  }

  numericalAttackUp(this: Game_Player): number {
    // All three must hold, or the boss room's step counts for nothing. With them, step 4 gives
    // 0.2.
    const grows = this.isVoziMode() && $gameMap.isInBossRoom() && !this.isEmptySkillStep()
    return grows ? stageDamage * $gameSystem.bossRoomStep() : 0
  }
}
