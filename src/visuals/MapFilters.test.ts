/*
 * Walks one filter through a transfer, a save and a load. Filters are found by name and namespace
 * together, and the save is compared with what a load brings back.
 */
import { expect, test } from 'vitest'
import { DataManager } from '../engine/model/data/DataManager.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap } from '../model/testing/madeUpGame.ts'

test('filters stay over the next map, and over a load', async () => {
  const run = beginMadeUpGame([madeUpMap(), madeUpMap()])
  run.step()
  $gameMap.addFilter('NoiseFilter', 'renderer')
  $gameMap.modifyFilter('NoiseFilter', 'renderer', false, 'noise', 0.2)
  // No filter has this name under the namespace '', so 0.9 goes nowhere and 0.2 stays.
  $gameMap.modifyFilter('NoiseFilter', '', false, 'noise', 0.9)
  $gamePlayer.reserveTransfer(2, 5, 5)
  run.steps(2)
  await DataManager.saveGame(1)
  // Emptied after the save, so that what is found later can only come from the load.
  $gameMap.removeFilter('NoiseFilter', 'renderer')
  expect($gameMap.filters()).toEqual([])
  await DataManager.loadGame(1)
  expect($gameMap.filters()).toMatchObject([{ constructor: 'NoiseFilter', properties: { noise: 0.2 } }])
})
