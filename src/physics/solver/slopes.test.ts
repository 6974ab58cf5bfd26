/*
 * Throws small boxes from ever lower starting heights at the left side of a heavy sloping hull and
 * checks that the hull stays exactly in place.
 */
import { expect, it } from 'vitest'
import { beginYard, box, drive } from '../testing/yard.ts'

it('who leaps up the side of a sloping body does not take it along', () => {
  const run = beginYard({ note: '<noGravity>' })
  const heap = box(1008, 192, { m: 99 })
  heap.setVertices([
    { x: -76, y: 0 },
    { x: 10, y: -138 },
    { x: 78, y: 0 },
  ])
  for (let y = 60; y < 190; y += 3) {
    const leaper = drive(box(920, y), 6, -6.4)
    run.steps(6)
    expect([heap.px, heap.py]).toEqual([1008, 192])
    leaper.requestRemove()
    run.step()
  }
})
