import { expect, it } from 'vitest'
import { behaves, lamp, numbers, path } from '../../content/world/events/commands.ts'
import type { Command } from '../engine/model/records.ts'
import { $gamePlayer } from '../model/globals.ts'
import { join } from '../physics/testing/yard.ts'
import { beginWithEvent } from './testing/beginWithEvent.ts'

it('a neighbour goes from errand to errand, and has a rest at each', () => {
  const { run, event } = beginWithEvent(behaves(4, 4), path([300, 960, 24], [900, 960, 24]))
  join($gamePlayer, 2000, 960)
  const reached = new Set<number>()
  let rests = 0
  for (let step = 0; step < 12000; step++) {
    run.step()
    for (const x of [300, 900]) if (Math.abs(event.px - x) <= 24) reached.add(x)
    if (event._vx === 0) rests++
  }
  expect([...reached].sort()).toEqual([300, 900])
  expect(rests).toBeGreaterThan(3000)
})

it('a crow sits still until she comes near, and is gone for good then', () => {
  const { run, event } = beginWithEvent(behaves(129, 629, { skipSmoothfloor: true }))
  const start = [event.px, event.py]
  join($gamePlayer, event.px + 900, 960)
  run.steps(60)
  expect([event.px, event.py]).toEqual(start)
  join($gamePlayer, event.px + 300, 960)
  run.steps(400)
  expect(event.isOutMapBound()).toBe(true)
})

it('a firefly stays about its box and goes out now and then', () => {
  const { run, event } = beginWithEvent(
    behaves(34, 62, { skipSmoothfloor: true }),
    numbers('factorB', [-100, -50, 100, 50]),
    ...(lamp({ radius: 70, upper: true }) as Command[]),
  )
  const [x, y] = [event.px, event.py]
  const glow: number[] = []
  for (let step = 0; step < 2000; step++) {
    run.step()
    glow.push(event.lighting(true, true)!.r)
    expect(Math.abs(event.px - x)).toBeLessThan(130)
    expect(Math.abs(event.py - y)).toBeLessThan(80)
  }
  expect(Math.min(...glow)).toBeLessThan(0.05)
  expect(Math.max(...glow)).toBeGreaterThan(0.3)
})
