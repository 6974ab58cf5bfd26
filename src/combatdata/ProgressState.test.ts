import { expect, test } from 'vitest'
import { $gamePlayer, $gameSelfSwitches, $gameSwitches, $gameSystem } from '../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap } from '../model/testing/madeUpGame.ts'

test('the heroine keeps her share of HP, and pages of events learn of the difficulty', () => {
  beginMadeUpGame([madeUpMap()])
  const object = $gamePlayer.battleObject()
  const change = (difficulty: number) => {
    $gameSystem.setDifficulty(difficulty)
    return [object.hp, object.mhp, $gameSwitches.value(22), $gameSwitches.value(43)]
  }
  object.hp = 101
  expect(change(1)).toEqual([67, 100, true, false])
  expect(change(0.5)).toEqual([67, 100, false, false])

  $gameSystem.setDifficultySettings(-1)
  expect(object.hp).toBe(201)
  change(1)
  $gameSystem.resetDifficultySettings()
  expect([$gameSystem.difficulty(), $gameSwitches.value(43)]).toEqual([-1, true])

  object.hp = 1
  expect(change(1).slice(0, 2)).toEqual([1, 100])
})

test('the story is as far as its latest switch', () => {
  beginMadeUpGame([madeUpMap()])
  expect($gameSystem.numericalStep()).toBe(0)
  $gameSwitches.set(40, true)
  expect($gameSystem.numericalStep()).toBe(1)
  $gameSelfSwitches.set([304, 3, 'A'], true)
  expect($gameSystem.numericalStep()).toBe(6)
  $gameSwitches.set(212, true)
  expect($gameSystem.numericalStep()).toBe(8)
})
