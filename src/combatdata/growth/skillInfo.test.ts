/*
 * Checks the caps, texts and refunds of the upgrade lines through $gameSystem and $gamePlayer.
 * Each test starts from a fresh game with made-up texts that spell out their own key and values,
 * so an expectation shows which text was chosen and what was put into it.
 */
import { beforeEach, expect, it } from 'vitest'
import { TextManager } from '../../engine/model/data/TextManager.ts'
import { $gamePlayer, $gameSwitches, $gameSystem } from '../../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap } from '../../model/testing/madeUpGame.ts'

const keys = `MAX ATTACK ATTACK12 ATTACK345 STUN SP_CONSUME SP_CONSUME2 DOWN_DASH1 DOWN_DASH2 TRIPLE_ATTACK1
  TRIPLE_ATTACK2 TRIPLE_ATTACK3 WEAPON2 WEAPON31 WEAPON32`

beforeEach(() => {
  beginMadeUpGame([madeUpMap()]).step()
  // Two places suffice for the longest part, and told strips those that a part leaves unfilled.
  for (const key of keys.split(/\s+/)) TextManager.set(`STATIC_TEXT_UPGRADE_${key}`, `${key}(%1,%2)`)
  TextManager.set('STATIC_TEXT_HP_NAME', 'HP(%1)')
})

/** What the line's present level tells, without empty places. */
function told(line: number, level: number): string {
  // Sets the level directly, past the costs and caps that practise minds.
  $gamePlayer.skillStep()[line] = level
  // With one value, "ATTACK(6,%2)" becomes "ATTACK(6)"; with none, the empty brackets go too.
  return $gameSystem.currentSkillInfo(line)!.currentEffectText.replace(/,?%\d/g, '').replaceAll('()', '')
}

it('grows with the story, and tells what the next level brings, if there is one', () => {
  const caps = (lines: number[]) => lines.map(line => $gameSystem.currentSkillInfo(line)!.max)
  expect(caps([0, 1, 2, 8])).toEqual([4, 1, 1, 1])
  expect(told(1, 0)).toBe('')
  expect(told(1, 1)).toBe('TRIPLE_ATTACK1(1)')
  expect($gameSystem.currentSkillInfo(1)!.nextEffectText).toMatch(/^MAX/)
  $gameSwitches.set(212, true)
  // These are the caps for step 8: (8 + 1) * 4 = 36, 8 + 1 = 9, trunc(8 / 3) + 1 = 3 and trunc(8 /
  // 1.5) + 1 = 6.
  expect(caps([0, 1, 2, 8])).toEqual([36, 9, 3, 6])
  expect($gameSystem.currentSkillInfo(15)).toBeUndefined()
})

it.each([
  [1, 5, 'TRIPLE_ATTACK1(2) TRIPLE_ATTACK2(2) TRIPLE_ATTACK3(1)'],
  [4, 1, 'TRIPLE_ATTACK1(1) SP_CONSUME(5)'],
  [5, 8, 'DOWN_DASH1(3) DOWN_DASH2(5) SP_CONSUME(15)'],
  [8, 2, 'ATTACK(6)'],
  [9, 1, 'SP_CONSUME(11)'],
  [9, 3, 'SP_CONSUME(22) ATTACK(2)'],
  [10, 2, 'SP_CONSUME2(25)'],
  [11, 3, 'ATTACK12(2) ATTACK345(1)'],
  [12, 2, 'STUN(0.4)'],
  [13, 2, 'WEAPON2(6,10)'],
  [14, 1, 'WEAPON31'],
  [14, 3, 'WEAPON31 WEAPON32(10)'],
])('line %i, level %i: %s', (line, level, expected) => {
  // Without the later story most of these levels would lie above the cap and read as MAX.
  $gameSwitches.set(212, true)
  expect(told(line, level)).toBe(expected)
})

it('can be taken back for what it cost', () => {
  const body = $gamePlayer.battleObject()
  body.step = 2
  body._hp = 156
  // Three levels at 2 and one at 4 give back 10 strengtheners; the two HP levels give back 2 and
  // take 2 * 3 = 6 of the 156 HP.
  Object.assign($gamePlayer.skillStep(), { 1: 3, 7: 1 })
  expect($gameSystem.currentSkillInfo(0)).toMatchObject({ level: 2, currentEffectText: 'HP(6)' })
  $gamePlayer.revertSkillStep()
  const actor = $gamePlayer.actor()
  expect([actor.skillStrengthNum(), actor.hpStrengthNum()]).toEqual([10, 2])
  expect([body.hp, $gamePlayer.isEmptySkillStep()]).toEqual([150, true])
})
