/*
 * Checks how growth lines change costs, damage and stagger. Each row sets one line to its levels
 * in turn and compares the results with a list that begins at level 0, so the length of the list
 * also decides the highest level tried.
 */
import { beforeEach, expect, test } from 'vitest'
import type { AttackFrameOnHitData } from '../../combatdata/skills/AttackFrameHitData.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap } from '../../model/testing/madeUpGame.ts'
import { GrowthLine } from './Growth.ts'

// A new game for each row, since byLevel leaves its line at the highest level.
beforeEach(() => {
  beginMadeUpGame([madeUpMap()]).step()
})

/** What `measure` gives at each level of a line, from 0 on. */
function byLevel(line: number, highest: number, measure: () => unknown): unknown[] {
  // Level 0 counts too: a highest level of 3 gives four results.
  return Array.from({ length: highest + 1 }, (_, level) => {
    $gamePlayer.skillStep()[line] = level
    return measure()
  })
}

const sp = (skill: string, usual: number) => () => $gamePlayer.numericalSpStep(skill, usual)
/**
 * Joins the additions for several blows into one string, so that a level reads as one value, such
 * as '2 1 1'. Only nid is filled in, so the result can't depend on other hit data.
 */
const added =
  (...numbers: number[]) =>
  () =>
    numbers.map(nid => $gamePlayer.skillAttackUp({ nid } as AttackFrameOnHitData)).join(' ')

test.each<[what: string, line: number, measure: () => unknown, levels: unknown[]]>([
  ['a dash costs', GrowthLine.dash, sp('reverse_dash', 40), [40, 33, 25, 20]],
  ['a dash upwards costs', GrowthLine.upDash, sp('up_dash_double', 36), [36, 32, 32, 28, 28, 24, 24]],
  ['a dash attack costs', GrowthLine.dashAttack, sp('quarn_dash_attack', 20), [20, 19, 19, 19, 18]],
  [
    'the second special costs',
    GrowthLine.fish2,
    () => $gamePlayer.numericalZpStep('zxc_fish2', 80),
    [80, 76, 72, 68, 64, 60, 56],
  ],
  [
    'three strokes take more by',
    GrowthLine.threeStrokes,
    added(1, 2, 3),
    ['0 0 0', '1 0 0', '1 1 0', '1 1 1', '2 1 1', '2 2 1', '2 2 2', '3 2 2', '3 3 2', '3 3 3'],
  ],
  [
    'the blows of a dash attack take more by',
    GrowthLine.dashAttack,
    added(6, 7),
    ['0 0', '1 0', '1 1', '1 2', '2 2', '2 3', '2 4', '3 4', '3 5', '3 6'],
  ],
  [
    'the third special holds longer, and no other blow does, by',
    GrowthLine.fish3,
    () => [17, 1].map(nid => $gamePlayer.skillStaggerUp({ nid } as AttackFrameOnHitData)).join(' '),
    ['0 0', '12 0', '24 0'],
  ],
])('level by level, %s', (_, line, measure, levels) => {
  expect(byLevel(line, levels.length - 1, measure)).toEqual(levels)
})
