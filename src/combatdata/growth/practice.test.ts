/*
 * Follows growth from nothing to the cap in one made-up game whose state carries over from one
 * expectation to the next, so their order matters. What practise answers is checked together with
 * the strengtheners left over and with what she gains.
 */
import { expect, it } from 'vitest'
import { $gamePlayer } from '../../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap } from '../../model/testing/madeUpGame.ts'
import type { AttackFrameOnHitData } from '../skills/AttackFrameHitData.ts'
import { checkPractice, Practice, practise } from './practice.ts'

const [hp, strokes, dashAttack, firstWeapon] = [0, 1, 4, 12]

it('costs strengtheners, ends at the cap, and needs what it is about', () => {
  beginMadeUpGame([madeUpMap()]).step()
  const she = $gamePlayer.actor()
  const body = $gamePlayer.battleObject()
  const before = { hp: body.hp, mhp: body.mhp }
  expect([hp, strokes, dashAttack, firstWeapon].map(checkPractice)).toEqual([
    Practice.lacksHpSt,
    Practice.lacksSkillSt,
    Practice.locked,
    Practice.locked,
  ])
  she.addHpStrength(5)
  she.addSkillStrength(4)
  // At this step of the story the cap is 4, so the fifth try fails and costs nothing: 4 levels of
  // 3 HP make 12, and 5 - 4 = 1 strengthener stays.
  expect([hp, hp, hp, hp, hp].map(practise)).toEqual([true, true, true, true, false])
  expect([body.hp - before.hp, body.mhp - before.mhp, she.hpStrengthNum()]).toEqual([12, 12, 1])
  const firstStroke = { nid: 1 } as AttackFrameOnHitData
  expect($gamePlayer.skillAttackUp(firstStroke)).toBe(0)
  // The first level costs 2 of the 4; the second is over the cap of 1, and the dash attack still
  // lacks its stone, so 2 stay.
  expect([strokes, strokes, dashAttack].map(practise)).toEqual([true, false, false])
  expect([$gamePlayer.skillStep(), she.skillStrengthNum()]).toEqual([{ [strokes]: 1 }, 2])
  // and whoever is hit feels it
  expect($gamePlayer.skillAttackUp(firstStroke)).toBe(1)
  she.unlockStones(0)
  expect([practise(dashAttack), she.skillStrengthNum()]).toEqual([true, 1])
  expect([hp, strokes, dashAttack].map(checkPractice)).toEqual(Array(3).fill(Practice.mastered))
})
