import { describe, expect, it } from 'vitest'
import { SeededRandom } from '../engine/model/headless/SeededRandom.ts'
import { installPorts } from '../engine/model/ports.ts'
import { makeRegularPolygon, rotationDXDY } from './UtilsGeometry.ts'
import { round, roundWith, roundWith2 } from './UtilsNumbers.ts'
import { randomElement, randomInt, randomRectHalfIntersectPoint, shuffleArray } from './UtilsRandom.ts'
import {
  baseName,
  cssColorRGB2ArrayRGB,
  tryParseBoolean,
  tryParseInt,
  tryParseIntEx,
  tryParseNumber,
} from './UtilsText.ts'
import { createBezierContext, updateBezierContext } from './UtilsWander.ts'

installPorts({ random: new SeededRandom(3) })

it('texts of workbooks and notes are read with patience', () => {
  expect([tryParseNumber('12abc', 5), tryParseNumber('abc', 5), tryParseNumber('', 5)]).toEqual([12, 0, 5])
  expect([tryParseInt('2.5'), tryParseInt('-2.5'), tryParseIntEx('7')]).toEqual([3, -2, 7])
  expect(new Set(Array.from({ length: 50 }, () => tryParseIntEx('3~5')))).toEqual(new Set([3, 4, 5]))
  expect([tryParseBoolean('TRUE'), tryParseBoolean('True'), tryParseBoolean('', true)]).toEqual([
    true,
    false,
    true,
  ])
  expect([cssColorRGB2ArrayRGB('#FF8000 '), cssColorRGB2ArrayRGB('FF8000')]).toEqual([[255, 128, 0], null])
  expect(baseName('img/ui/a.b.png')).toBe('a.b')
})

it('numbers are rounded with their halves upwards', () => {
  expect([round(2.5), round(-2.5), roundWith(4, 0.4), roundWith2(130, 48)]).toEqual([3, -2, 0.5, 144])
})

it('directions begin at the top and turn clockwise', () => {
  const { PI } = Math
  const directions: [number, number, number][] = [
    [0, 0, 0],
    [0, -1, 0],
    [1, -1, PI / 4],
    [3, 0, PI / 2],
    [0, 2, PI],
    [-1, 1, 1.25 * PI],
    [-3, 0, 1.5 * PI],
    [-1, -1, -PI / 4],
  ]
  for (const [x, y, angle] of directions) expect(rotationDXDY(x, y), `${x}, ${y}`).toBeCloseTo(angle)
  expect(makeRegularPolygon(100, 6).map(({ x, y }) => [x, y])).toEqual([
    [50, -87],
    [100, 0],
    [50, 87],
    [-50, 87],
    [-100, 0],
    [-50, -87],
  ])
})

describe('chance', () => {
  it('stays within its bounds and reaches them', () => {
    const drawn = Array.from({ length: 200 }, () => randomInt(-1, 2))
    expect([Math.min(...drawn), Math.max(...drawn), randomInt(3, 3), randomElement([])]).toEqual([
      -1,
      2,
      3,
      undefined,
    ])
    const point = randomRectHalfIntersectPoint(0, 0, 100, 100, 20, 50, 300, 90)
    expect({ ...point }).toEqual({ left: 40, top: 60, right: 80, bottom: 80 })
    const list = [1, 2, 3, 4, 5, 6, 7, 8]
    shuffleArray(list)
    expect([list.toSorted(), list[0] === 1 && list[7] === 8]).toEqual([[1, 2, 3, 4, 5, 6, 7, 8], false])
  })

  it('leads who wanders smoothly from curve to curve', () => {
    const user = { px: 100, py: 100, deltaTime: () => 1 }
    const context = createBezierContext(user.px, user.py, 0, 0, 800, 400)
    const curves = new Set<unknown>()
    for (let step = 0; step < 3000; step++) {
      const { px, py } = user
      updateBezierContext(context, 0, 0, 800, 400, user)
      curves.add(context.bezierList)
      expect(Math.hypot(user.px - px, user.py - py), `step ${step}`).toBeLessThan(12)
    }
    expect(curves.size).toBeGreaterThan(5)
  })
})
