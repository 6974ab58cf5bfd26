import { expect, it } from 'vitest'
import { behaves } from '../../content/world/events/commands.ts'
import { $gamePlayer } from '../engine/model/game.ts'
import { join } from '../physics/testing/yard.ts'
import { beginWithEvent } from './testing/beginWithEvent.ts'

it('a spring throws up who comes down on it, whoever is in it passes', () => {
  const { run, event } = beginWithEvent(behaves(7, 13, { fix: true }))
  join($gamePlayer, event.px, 700)
  let highest = 960
  for (let step = 0; step < 60; step++) {
    run.step()
    if (step > 20) highest = Math.min(highest, $gamePlayer.py)
  }
  // a jump alone lifts the heroine by two tiles
  expect(highest).toBeLessThan(880 - 250)
})
