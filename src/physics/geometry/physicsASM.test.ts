/*
 * Checks the geometry functions on shapes small enough to work out by hand, above all where they
 * just touch. Polygons go through the shared number buffer as x, y pairs and are named by the
 * index of their first number and the index behind their last. The quick test by slants is held
 * against the full polygon test, place by place.
 */
import { describe, expect, it } from 'vitest'
import {
  isConvexPolygonIntersect,
  isPointInConvexPolygon,
  isRectOutBound,
  isSegmentIntersect,
  physicsASMHeap64,
} from './physicsASM.ts'
import { isBoxBeyondSlant, slantsOf } from './slants.ts'

type Corners = [x: number, y: number][]

/**
 * Puts both polygons one behind the other: a triangle and a square take 0 to 6 and 6 to 14.
 */
function meet(a: Corners, b: Corners): boolean {
  physicsASMHeap64.set([...a, ...b].flat())
  return isConvexPolygonIntersect(0, a.length * 2, a.length * 2, (a.length + b.length) * 2)
}

const square = (x: number, y: number, size: number): Corners => [
  [x, y],
  [x + size, y],
  [x + size, y + size],
  [x, y + size],
]
/**
 * Its slope runs along y = x / 2, with the body below it on the screen.
 */
const triangle: Corners = [
  [0, 0],
  [40, 20],
  [0, 20],
]

describe('convex polygons', () => {
  // At x 25 the slope is at 12.5, so a box whose lower left corner is at (25, 10) stays clear; one
  // with that corner at (20, 10) touches, and touching counts. Polygons of two points have no area
  // and must still be told apart along their own line.
  it.each<[string, Corners, Corners, boolean]>([
    [
      'share one corner',
      triangle,
      [
        [40, 20],
        [60, 20],
        [60, 40],
      ],
      true,
    ],
    ['share part of an edge', triangle, square(10, 20, 5), true],
    ['one within the other', triangle, square(2, 10, 4), true],
    ['boxes overlap, the slope lies between', triangle, square(25, 0, 10), false],
    ['the slope is touched by a corner', triangle, square(20, 0, 10), true],
    [
      'a flat one crosses',
      square(0, 0, 10),
      [
        [-9, 5],
        [99, 5],
        [99, 5],
        [-9, 5],
      ],
      true,
    ],
    [
      'a flat one ends in front',
      square(0, 0, 10),
      [
        [11, 5],
        [99, 5],
        [99, 5],
        [11, 5],
      ],
      false,
    ],
    [
      'two flat ones one behind the other',
      [
        [0, 0],
        [9, 9],
      ],
      [
        [10, 10],
        [20, 20],
      ],
      false,
    ],
    [
      'two flat ones on one line',
      [
        [0, 0],
        [9, 9],
      ],
      [
        [9, 9],
        [20, 20],
      ],
      true,
    ],
  ])('%s', (_, a, b, expected) => {
    // Neither the order of the two polygons nor the sense in which the corners run may change the
    // answer.
    const turned = [...a].reverse()
    expect([meet(a, b), meet(b, a), meet(turned, b)]).toEqual([expected, expected, expected])
  })

  it('answer boxes alike by their slants alone', () => {
    for (const facing of [1, -1]) {
      const mirrored = triangle.map(([x, y]): [number, number] => [x * facing, y])
      const slants = slantsOf(
        triangle.map(([x, y]) => ({ x, y })),
        facing,
      )
      for (let x = -50; x <= 50; x++)
        for (let y = -10; y <= 30; y++) {
          // The slants alone don't bound the triangle, so the boxes are compared first. Mirrored,
          // it reaches from -40 to 0.
          const boxesMeet = facing > 0 ? x <= 40 && x + 7 >= 0 : x <= 0 && x + 7 >= -40
          const answer = boxesMeet && y <= 20 && y + 7 >= 0 && !isBoxBeyondSlant(slants, x, y, x + 7, y + 7)
          expect(answer, `${facing}: ${x}, ${y}`).toBe(meet(mirrored, square(x, y, 7)))
        }
    }
  })
})

it('boxes leave out their right and bottom edges; points and segments own their ends', () => {
  // True means apart: a box of 10 at 0 covers the pixels 0 to 9, so one at 10 is beside it and one
  // at 9 overlaps.
  const box = (x: number, y: number) => isRectOutBound(0, 0, 0, 0, 10, 10, x, y, 0, 0, 10, 10)
  expect([box(10, 0), box(9, 0), box(0, 10), box(0, 9), box(10, 10)]).toEqual([
    true,
    false,
    true,
    false,
    true,
  ])

  physicsASMHeap64.set(triangle.flat())
  const inside = (x: number, y: number) => isPointInConvexPolygon(x, y, 0, 6)
  // (20, 10) lies on the slope and is in; at x 21 the slope is at 10.5, so y 10 is just outside.
  expect([inside(0, 0), inside(20, 10), inside(21, 10), inside(5, 15)]).toEqual([true, true, false, true])

  const cross = (x1: number, y1: number, x2: number, y2: number) =>
    isSegmentIntersect(0, 0, 10, 0, x1, y1, x2, y2)
  // In turn: a crossing, a shared end, a parallel one pixel away, and one on the same line that
  // begins behind the end.
  expect([cross(5, -5, 7, 5), cross(10, 0, 12, 9), cross(0, 1, 10, 1), cross(11, 0, 20, 0)]).toEqual([
    true,
    true,
    false,
    false,
  ])
})
