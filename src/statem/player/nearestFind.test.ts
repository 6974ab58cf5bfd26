import { expect, test } from 'vitest'
import { Ornament } from '../../combatdata/items/ornaments.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $gameMap, $gamePlayer, $gameSelfSwitches } from '../../engine/model/game.ts'
import { beginMadeUpGame, type MadeUpEvent, madeUpMap, page } from '../../model/testing/madeUpGame.ts'

const coins = { effect: 142, range: 568 }
const bell = { effect: 144, range: 1200 }

/** Map 2 lies on one cell of the world. */
function beginAmongFinds() {
  const cell: MadeUpEvent = { x: 1, y: 1, note: '<m:2>', pages: [page()] }
  const run = beginMadeUpGame([madeUpMap([cell], { width: 10, height: 6, data: new Array(360).fill(0) })])
  const find = (x: number, hiddenType: number) => ({ x, y: 5, hiddenType, pages: [page()] })
  const finds = [find(4, 0), find(12, 1)] as MadeUpEvent[]
  DataManager.enterMap(2, { ...madeUpMap(finds, { width: 20, height: 12 }), itempoint: [1, 2] })
  $gamePlayer.reserveTransfer(2, 5, 5)
  for (let i = 0; i < 200 && $gameMap.mapId() !== 2; i++) run.step()
  const { _ornaments } = $gamePlayer.actor()
  _ornaments.unlock(Ornament.detector)
  _ornaments.equip(Ornament.detector)
  return run
}

test('the nearest find that nobody has taken shows over her head, the clearer the nearer', () => {
  const run = beginAmongFinds()
  const asked: [id: number, alpha: number][] = []
  $gamePlayer.requestAnimation = (id, { alpha = 1 } = {}) => asked.push([id, alpha])
  const tellsAt = (x: number) => {
    $gamePlayer.placeAt(x, $gameMap.mapEvent(1)!.py)
    asked.length = 0
    run.step()
    return asked[0] ?? null
  }
  const [first, second] = [$gameMap.mapEvent(1)!.px, $gameMap.mapEvent(2)!.px]
  expect(tellsAt(first + 100)).toEqual([coins.effect, 1 - 100 / coins.range])
  expect(tellsAt(second - 300)).toEqual([bell.effect, 1 - 300 / bell.range])
  $gameSelfSwitches.set([2, 2, 'A'], true)
  expect(tellsAt(second - 300)).toEqual([coins.effect, expect.any(Number)])
  expect(tellsAt(first + coins.range)).toBeNull()
})
