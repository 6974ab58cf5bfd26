/*
 * Checks, in a made-up game with two maps, how long a request can still be read: by each reader
 * separately, by a reader built a step later, and not beyond that.
 */
import { expect, it } from 'vitest'
import { beginMadeUpGame, madeUpMap } from '../../../model/testing/madeUpGame.ts'
import { $gamePlayer } from '../game.ts'
import { DisplayRequest } from './DisplayRequest.ts'

it('is shown once by every display that stands, by one that is built right after it, and never late', () => {
  const run = beginMadeUpGame([madeUpMap(), madeUpMap()])
  const [burst, other] = [new DisplayRequest<string>(), new DisplayRequest()]
  const [first, second] = [burst.reader(), burst.reader()]
  burst.ask('owl')
  other.ask()
  burst.ask('cat')
  run.step()
  expect([first.take(), second.take(), first.take()]).toEqual([['owl', 'cat'], ['owl', 'cat'], []])
  // a menu was opened in that very step
  const afterMenu = burst.reader()
  expect(afterMenu.take()).toEqual(['owl', 'cat'])
  run.step()
  expect([first.take(), burst.reader().take()]).toEqual([[], []])

  // A request survives the first step after it was asked, so the empty result here rests on the
  // transfer.
  burst.ask('rat')
  $gamePlayer.reserveTransfer(2, 5, 5)
  run.step()
  expect(first.take()).toEqual([])
})
