/*
 * Calls the jump methods for 100 steps on a bare behaviour, without a page or a map event.
 */
import { expect, test } from 'vitest'
import type { Game_Event } from '../model/Game_Event.ts'
import { beginArena, fighter } from '../statem/testing/arena.ts'
import { Game_EventBehavior } from './Game_EventBehavior.ts'

test('who wants to leap in every step leaps once in a while', () => {
  beginArena()
  const body = fighter(500, 1, { jumpStrength: 8 }) as unknown as Game_Event
  const behavior = new Game_EventBehavior()
  const leaps: number[] = []
  for (let step = 0; step < 100; step++) {
    behavior.updateJumpCD(body)
    // Cleared each step, so any speed left afterwards comes from a new leap.
    body._vy = 0
    behavior.executeJump(body, 40)
    if (body._vy !== 0) leaps.push(step)
  }
  expect(leaps).toEqual([0, 40, 80])
})
