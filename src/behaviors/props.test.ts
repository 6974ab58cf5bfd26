import { expect, it } from 'vitest'
import { behaves } from '../../content/world/events/commands.ts'
import { $gamePlayer } from '../engine/model/game.ts'
import { drive, join } from '../physics/testing/yard.ts'
import { beginWithEvent } from './testing/beginWithEvent.ts'

it('a crate is pushed, and stands still when nobody does', () => {
  const { run, event } = beginWithEvent(behaves(103, 144))
  run.step()
  const start = event.px
  join($gamePlayer, start - 70, 960)
  drive($gamePlayer, 6)
  run.steps(60)
  expect(event.px).toBeGreaterThan(start + 60)
  expect($gamePlayer.px).toBeLessThanOrEqual(event.px - event.hitOffsetL() - $gamePlayer.hitOffsetR())
  drive($gamePlayer, 0)
  run.steps(20)
  const end = event.px
  run.steps(60)
  expect([event.px, event.py]).toEqual([end, 960])
})
