/*
 * Checks that doors, a stall and a curtain are drawn behind a heroine who stands in front of them.
 */
import { expect, test } from 'vitest'
import { $gameMap, $gamePlayer } from '../../../src/engine/model/game.ts'
import { switches } from '../switches.ts'
import { Witness } from './testing/Witness.ts'

test.each([
  ['sunken door', 3, 4, 9, 19, switches.pondGate],
  ['door back to the pond', 10, 2, 8, 4, switches.courtSettled],
  ['stall', 9, 13, 9, 32, switches.cloudsOpen],
  ['curtain', 225, 5, 8, 10, 0],
])('who jumps in front of a %s is seen', async (_, map, x, y, event, since) => {
  const she = await Witness.at(map, x, y)
  // A row with 0 needs no switch of its own and gets the one of the evening instead.
  she.run(`$gameSwitches.set(${since || switches.eveningBegan}, true)`)
  she.wait(2)
  // Asked first, since an event without a picture would pass the comparison of depths with nothing
  // to be seen.
  expect($gameMap.event(event)!.characterName()).not.toBe('')
  expect($gameMap.event(event)!.screenZ()).toBeLessThan($gamePlayer.screenZ())
})
