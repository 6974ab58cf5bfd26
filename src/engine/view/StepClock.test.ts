import { expect, test } from 'vitest'
import { StepClock } from './StepClock.ts'

const step = 1000 / 60

test.each([
  ['a display of about 60 Hz runs one step a frame', 1, [15, 18.6, 16.7, 14.7, 18.6, 18.6, 18.6], '1111111'],
  ['a faster display leaves frames without a step', 1, [step / 2, step / 2, step / 2, step / 2], '0101'],
  ['a slow one runs several', 1, [step * 2, step * 3, step * 1.5, step * 1.5], '2312'],
  ['after a stall nothing is made up for', 1, [5000, step, step / 2], '410'],
  ['four times the speed', 4, [step, step / 2], '42'],
  ['a clock that goes back', 1, [-50, step], '01'],
])('%s', (_, speed, frames, expected) => {
  const clock = new StepClock()
  clock.speed = speed
  expect(frames.map(elapsed => clock.steps(elapsed)).join('')).toBe(expected)
})

test('a second on a display of 144 Hz has 60 steps', () => {
  const clock = new StepClock()
  let steps = 0
  for (let i = 0; i < 144; i++) steps += clock.steps(1000 / 144)
  expect(steps).toBe(60)
})
