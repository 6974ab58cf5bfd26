/*
 * Adds up the steps of each picture's frames and compares the sums with the delay and length of
 * the skill's first box, and with its whole time.
 */
import { expect, test } from 'vitest'
import { frames, skills } from './skills.ts'

test('the trace of every blow is seen while its box is open, at any difficulty', () => {
  const rows = new Map(frames.map(row => [row.key, row]))
  let blows = 0
  for (const [name, { image, jumpimage, hit = [], time = 0 }] of Object.entries(skills)) {
    const row = rows.get(image || jumpimage || '')
    const box = hit[0]
    if (!row?.phases || !box) continue
    blows++
    const [before, striking] = row.phases as [number, number]
    const steps = row.frameSpeedDetail!
    // Frames left out at the start have no entry in `steps`, so the count is lowered by
    // `startOffset`.
    const until = (frames: number) => steps.slice(0, frames - row.startOffset).reduce((sum, n) => sum + n, 0)
    expect([until(before), steps.every(step => step > 0)], name).toEqual([box.delay, true])
    if (hit.length === 1)
      expect(until(before + striking), name).toBe(box.time! < 0 ? time : box.delay! + box.time!)
    expect(until(Number.POSITIVE_INFINITY), name).toBe(time)
  }
  // Without this the test would also pass if no row matched and the loop skipped everything.
  expect(blows).toBeGreaterThan(10)
})
