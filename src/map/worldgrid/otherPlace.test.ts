import { expect, it, test } from 'vitest'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $gameMap, $gamePlayer, $gameScreen, $gameVozi } from '../../engine/model/game.ts'
import { Trigger } from '../../engine/model/records.ts'
import { beginMadeUpGame, command, madeUpMap, page } from '../../model/testing/madeUpGame.ts'

it('an event that darkens the screen beside the play leaves no darkness behind', () => {
  const nightFalls = page([command('fadeOut', 20, true), command('fadeIn', 50, true)], {
    trigger: Trigger.Parallel,
  })
  const run = beginMadeUpGame([madeUpMap([{ pages: [nightFalls] }]), madeUpMap()])
  run.steps(12)
  expect($gameScreen.brightness()).toBeLessThan(150)
  $gamePlayer.reserveTransfer(2, 5, 5)
  run.steps(40)
  expect($gameScreen.brightness()).toBe(255)
})

test('she takes a great jump along within a region; nobody goes on to where a script of another map has sent them', () => {
  const [width, height] = [10, 6]
  const regions = new Array(6 * width * height).fill(0)
  const cells = [2, 3, 4].map((map, x) => ({ x, y: 0, note: `<m:${map}>`, pages: [page()] }))
  regions.splice(5 * width * height, 3, 7, 7, 8)
  const run = beginMadeUpGame([madeUpMap(cells, { width, height, data: regions })])
  for (const id of [2, 3, 4]) DataManager.enterMap(id, madeUpMap())
  const goTo = (map: number) => {
    $gamePlayer.reserveTransfer(map, 5, 5)
    run.step()
    expect($gameMap.mapId()).toBe(map)
    return [$gamePlayer._nextHyperJump, $gamePlayer._nextHyperDash]
  }
  goTo(2)
  $gamePlayer.startHyperJump()
  $gamePlayer.startHyperDash()
  $gameVozi.setRemove(false)
  $gameVozi.setSpecMoveCommand(3000, 0, 6)
  expect(goTo(3)).toEqual([true, true])
  expect($gameVozi.isSpecMoveCommandComplete()).toBe(true)
  expect(goTo(4)).toEqual([false, false])
})
