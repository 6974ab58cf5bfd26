/*
 * Checks that a headless run clears each requested card by leaving the map for a moment and then
 * enters the map again.
 */
import { expect, it, vi } from 'vitest'
import { beginMadeUpGame, madeUpMap } from '../../../model/testing/madeUpGame.ts'
import { $gameSystem } from '../game.ts'

it('shows nobody a card that the game asks for until it was shown, once each, and plays on', () => {
  const run = beginMadeUpGame([madeUpMap()])
  const cards = ['jumping', 'swimming']
  const shown: string[] = []
  vi.spyOn($gameSystem, 'hardGuide').mockImplementation(() => cards[0] ?? '')
  vi.spyOn($gameSystem, 'clearHardGuide').mockImplementation(() => {
    shown.push(cards.shift()!)
  })
  // Spied on only now, so earlier starts do not count: two cards, two returns to the map.
  const begins = vi.spyOn(run.session, 'start')
  run.steps(5)
  expect(shown).toEqual(['jumping', 'swimming'])
  expect(begins).toHaveBeenCalledTimes(2)
})
