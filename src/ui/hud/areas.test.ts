/*
 * Checks `wayClear` by where the tip's lower edge, 710 at first, ends up.
 */
import { expect, test } from 'vitest'
import { wayClear } from './areas.ts'

const box = (left: number, top: number, right: number, bottom: number) => ({ left, top, right, bottom })

test('whatever is told at an edge keeps clear of the bars that it would cover, and of no others', () => {
  const tip = box(300, 640, 900, 710)
  const [enemy, mechanism, cannon] = [
    box(860, 667, 1140, 685),
    box(430, 650, 730, 674),
    box(430, 598, 730, 622),
  ]
  const cases = [[], [cannon], [enemy], [box(900, 667, 1140, 685)], [cannon, mechanism]]
  // In the last case the mechanism lifts it to 646, into the cannon, so it goes on to 594.
  expect(cases.map(bars => 710 + wayClear('up', bars, tip))).toEqual([710, 710, 663, 710, 594])
  expect(wayClear('down', [enemy, mechanism], tip)).toBe(49)
})
