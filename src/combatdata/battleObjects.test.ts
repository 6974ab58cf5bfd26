import { beforeEach, expect, it } from 'vitest'
import { $gamePlayer, $gameSwitches } from '../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap } from '../model/testing/madeUpGame.ts'
import { battleObjects, templateTables } from './battleObjects.ts'
import { Game_BattleObject } from './Game_BattleObject.ts'

beforeEach(() => {
  beginMadeUpGame([madeUpMap()]).step()
})

it('every id has one template, in one table', () => {
  const ids = templateTables.flatMap(Object.keys)
  expect(ids.filter((id, index) => ids.indexOf(id) !== index)).toEqual([])
  expect([...battleObjects.keys()]).toEqual(ids.map(Number).sort((a, b) => a - b))
})

it('enemies and bosses have the HP that their place in the story gives them, and more where they are fought again', () => {
  const hpOf = (...ids: number[]) => ids.map(id => new Game_BattleObject(id).mhp)
  expect(hpOf(2, 41, 110, 117, 158, 615)).toEqual([29, 84, 1, 48, 70, 26])
  expect(hpOf(35, 58, 87, 109, 127, 604)).toEqual([475, 499, 523, 330, 1656, 300])
  $gameSwitches.set(173, true)
  $gamePlayer.skillStep()[1] = 1
  expect(hpOf(2, 41, 58, 35, 604)).toEqual([29, 108, 641, 641, 405])
})
