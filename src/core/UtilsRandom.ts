import { ports } from '../engine/model/ports.ts'

/** A whole number between the two; both may come. */
export function randomInt(min: number, max: number): number {
  return min + Math.floor(ports.random.next() * (max + 1 - min))
}

export function randomFloat(min: number, max: number): number {
  return min + (max - min) * ports.random.next()
}

export function randomElement<T>(list: readonly T[]): T | undefined {
  return list[randomInt(0, list.length - 1)]
}

export function shuffleArray<T>(list: T[]): void {
  for (let i = list.length - 1; i >= 0; i--) {
    const j = Math.floor(ports.random.next() * (i + 1))
    ;[list[i], list[j]] = [list[j]!, list[i]!]
  }
}

/** Somewhere in a rectangle, and somewhere else whenever it is asked. */
export class Game_RangeRandPoint {
  left: number
  top: number
  right: number
  bottom: number

  constructor(left: number, top: number, right: number, bottom: number) {
    this.left = left
    this.top = top
    this.right = right
    this.bottom = bottom
  }

  get x(): number {
    return randomInt(this.left, this.right)
  }

  get y(): number {
    return randomInt(this.top, this.bottom)
  }
}

/** Points in the middle half of what two rectangles have in common. */
export function randomRectHalfIntersectPoint(
  l1: number,
  t1: number,
  r1: number,
  b1: number,
  l2: number,
  t2: number,
  r2: number,
  b2: number,
): Game_RangeRandPoint {
  const [left, top, right, bottom] = [Math.max(l1, l2), Math.max(t1, t2), Math.min(r1, r2), Math.min(b1, b2)]
  const x = Math.trunc((right - left) / 4)
  const y = Math.trunc((bottom - top) / 4)
  return new Game_RangeRandPoint(left + x, top + y, right - x, bottom - y)
}
