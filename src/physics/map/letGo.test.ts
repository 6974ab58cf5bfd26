import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { expect, test } from 'vitest'
import { behaves } from '../../../content/world/events/commands.ts'
import { $gameMap, $gamePlayer } from '../../engine/model/game.ts'
import { beginMadeUpGame, madeUpMap, page } from '../../model/testing/madeUpGame.ts'
import { block, layGround } from '../testing/yard.ts'

setFlagsFromString('--expose-gc')
const collectGarbage = runInNewContext('gc') as () => void

const crate = { pages: [page([behaves(103, 144)])] }

/** So that no variable holds whom it answers. */
const everybodyThere = () => $gameMap.events().map(event => new WeakRef(event))

test('whoever stood in a place that the heroine has left is gone from memory', async () => {
  // a heap, and she in its middle: later, nobody has as many around
  const crates = [5, 6, 7, 8, 9, 10].flatMap(x => [3, 4, 5].map(y => ({ ...crate, x, y })))
  const run = beginMadeUpGame([madeUpMap(crates), madeUpMap()])
  layGround(block(0, 600, 2000, 640))
  $gamePlayer.placeAt(720, 590)
  run.steps(120)
  const left = everybodyThere()
  $gamePlayer.reserveTransfer(2, 3, 5, 2, 0)
  run.steps(60)
  expect($gameMap.mapId()).toBe(2)
  // on a busy machine, what works beside the program may look at them a little longer
  const areThere = () => left.some(event => event.deref())
  for (let round = 0; round < 50 && areThere(); round++) {
    await new Promise(resolve => setTimeout(resolve, 20))
    collectGarbage()
  }
  expect(areThere()).toBe(false)
})
