import { expect, it } from 'vitest'
import { behaves, path } from '../../content/world/events/commands.ts'
import { $gamePlayer } from '../engine/model/game.ts'
import { join } from '../physics/testing/yard.ts'
import { beginWithEvent } from './testing/beginWithEvent.ts'

it.each([
  ['up and down', [500, 500] as const, [500, 800] as const],
  ['to and fro', [500, 800] as const, [900, 800] as const],
])('a lift goes %s for ever, and takes along who stands on it', (_, from, to) => {
  const { run, event } = beginWithEvent(
    behaves(11, 16, { fix: true, skipSmoothfloor: true }),
    path([...from], [...to]),
  )
  join($gamePlayer, from[0], from[1] - 114)
  run.steps(30)
  const seen = new Set<string>()
  for (let step = 0; step < 500; step++) {
    run.step()
    expect($gamePlayer.isGrounding()).toBe(true)
    expect($gamePlayer.py).toBe(event.py - 114)
    expect(Math.abs($gamePlayer.px - event.px)).toBeLessThan(10)
    seen.add(`${event.px},${event.py}`)
  }
  expect([...seen]).toEqual(expect.arrayContaining([`${from}`, `${to}`]))
})
