import { expect, it, vi } from 'vitest'
import { behaves, path, script, wait } from '../../content/world/events/commands.ts'
import { $gamePlayer } from '../engine/model/game.ts'
import { drive, join } from '../physics/testing/yard.ts'
import { beginWithEvent } from './testing/beginWithEvent.ts'
import type { WalkingTownsperson } from './townspeople.ts'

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

it('in slow time a townsperson waits for as much longer', () => {
  const { run, event } = beginWithEvent(behaves(4, 5), path([900, 960, 24]))
  vi.spyOn(event, 'deltaTime').mockReturnValue(0.5)
  const behavior = event.statemBehavior() as WalkingTownsperson
  behavior.waiting = 20
  run.steps(30)
  expect(behavior.waiting).toBe(5)
})

it('a townsperson stays for as long as a script wants them to', () => {
  const { run, event } = beginWithEvent(
    behaves(4, 5),
    path([900, 960, 24]),
    script('this.findEventById(0).pauseStatem()'),
    wait(60),
    script('this.findEventById(0).resumeStatem()'),
  )
  const behavior = event.statemBehavior() as WalkingTownsperson
  behavior.waiting = 0
  const start = event.px
  event.start()
  run.steps(50)
  expect(event.px).toBe(start)
  run.steps(50)
  expect(event.px).toBeGreaterThan(start)
})
