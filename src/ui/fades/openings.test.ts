import { afterEach, expect, test } from 'vitest'
import { pictureSizes, view } from '../../engine/model/ports.ts'
import type { TransferFade } from '../../map/TransferFading.ts'
import { breakPoints, edgeLengthToPoint, shatter } from './cracks.ts'
import { catPicture, planFade } from './openings.ts'

afterEach(() => {
  view.width = 1280
})

const fade = (type: number, rest: Partial<TransferFade> = {}): TransferFade => ({
  type,
  speed: 0,
  delay: 0,
  circles: [],
  ...rest,
})
const hole = { centerX: 0.5, centerY: 0.5, fadeSpeed: 40, fadeDelay: 0 }

function steps(asked: TransferFade, focus?: { x: number; y: number }): number {
  const plan = planFade(asked, focus)
  if (plan?.cover === 'black') return plan.time
  return plan?.cover === 'lastPlace' ? Math.max(...plan.holes.map(({ delay, time }) => delay + time)) : 0
}

test('every fade takes its time', () => {
  pictureSizes.set(`pictures/${catPicture}`, { width: 1280, height: 720 })
  expect([1, 2, 3, 4, 5, 6, 7].map(type => steps(fade(type)))).toEqual([31, 27, 27, 27, 27, 24, 19])
  expect(steps(fade(3, { speed: 30 }))).toBe(24)
  expect(steps(fade(7, { delay: 30 }))).toBe(49)
  const corner = { x: 0, y: 0 }
  expect([7, 9, 10].map(type => steps(fade(type), corner))).toEqual([37, 37, 37])
  const late = { ...hole, centerX: 1, centerY: 0, fadeDelay: 10 }
  expect(steps(fade(11, { circles: [hole, late], delay: 5 }))).toBe(37 + 10 + 5)
  view.width = 1760
  expect([1, 2, 6].map(type => steps(fade(type)))).toEqual([40, 37, 33])
})

test('what would never open is the plain fade', () => {
  const stuck = { ...hole, fadeSpeed: 0 }
  for (const asked of [fade(0), fade(12), fade(-1), fade(11), fade(11, { circles: [stuck] })])
    expect(planFade(asked)).toBeNull()
})

test('a walk along the border turns at the corners, which belong to the edge before', () => {
  const at = (length: number) => Object.values(edgeLengthToPoint(300, 100, length))
  expect([0, 300, 301, 400, 450, 750].map(at)).toEqual([
    [0, 0, 0],
    [300, 0, 0],
    [300, 1, 1],
    [300, 100, 1],
    [250, 100, 2],
    [0, 50, 3],
  ])
})

test('the pieces of a broken picture are the whole picture', () => {
  const area = (corners: { x: number; y: number }[]) =>
    corners.reduce((sum, { x, y }, i) => {
      const next = corners[(i + 1) % corners.length]!
      return sum + (x * next.y - next.x * y) / 2
    }, 0)
  for (const width of [1152, 1280, 1760]) {
    const pieces = shatter(breakPoints(width, 720, 17), { x: width * 0.4, y: 400 })
    expect(pieces).toHaveLength(40)
    const areas = pieces.map(area)
    expect(Math.min(...areas)).toBeGreaterThan(0)
    expect(areas.reduce((sum, one) => sum + one)).toBeCloseTo(width * 720, 3)
  }
})
