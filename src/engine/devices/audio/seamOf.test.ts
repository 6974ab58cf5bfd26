import { expect, test } from 'vitest'
import { seamOf } from './seamOf.ts'

test('a loop turns back where both sides of the sound are alike, as near as its file allows', () => {
  const sampleRate = 100
  const length = 200
  const side = (alike: number) =>
    Float32Array.from({ length: 250 }, (_, at) => {
      const isCopy = at >= length && Math.abs(at - length - alike) > 1
      return Math.sin((at % length) / 3) + (isCopy ? 0.1 : 0)
    })
  const turn = (...alike: number[]) => {
    const sides = alike.map(side)
    return seamOf(
      {
        sampleRate,
        length: 250,
        numberOfChannels: sides.length,
        getChannelData: (i: number) => sides[i]!,
      } as AudioBuffer,
      { start: 0.25, length: 2 },
    )
  }
  expect(turn(35).length).toBe(2)
  expect([0.34, 0.35]).toContain(turn(35).start)
  // the left side alone would turn back at 0.12 already
  expect([0.34, 0.35]).toContain(turn(35, 35).start)
})
