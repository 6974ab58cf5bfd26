import { $gamePlayer } from '../../../../src/engine/model/game.ts'

/** Where the middle of something round will be, step by step. */
export interface Course {
  places: readonly (readonly [x: number, y: number])[]
  radius: number
}

/** What she can do about it: to which side she walks, and after how many steps she jumps. */
export interface Way {
  side: number
  jumpsAfter: number
  isHigh: boolean
}

export const stays: Way = { side: 0, jumpsAfter: Infinity, isHigh: false }
export const lookAhead = 48

const [speed, jump, weight] = [6, 15, 0.5]
/** Steps for which she holds the key of a short jump, and what is left of her speed then. */
export const shortJump = { held: 6, rest: 0.4 } as const
const half = { width: 24, height: 44 } as const
/** Pixels that she has to spare. */
const margin = 8

const ways: readonly Way[] = [0, -1, 1].flatMap(side => [
  { side, jumpsAfter: Infinity, isHigh: false },
  ...[0, 5, 10, 15, 20, 28].flatMap(jumpsAfter =>
    [false, true].map(isHigh => ({ side, jumpsAfter, isHigh })),
  ),
])

/** In how many of the next steps something touches her if she goes that way; those that come first count more. */
export function touches(courses: readonly Course[], way: Way, floor: number, width: number): number {
  let { px, py, vy } = $gamePlayer
  let held = py < floor ? Infinity : 0
  let sum = 0
  for (let step = 0; step < lookAhead; step++) {
    if (held > 0) held++
    if (held === 0 && step >= way.jumpsAfter) {
      vy = -jump
      held = 1
    } else if (held === shortJump.held && !way.isHigh) vy *= shortJump.rest
    px = Math.min(Math.max(px + way.side * speed, half.width * 2), width - half.width * 2)
    py = Math.min(py + vy, floor)
    vy = py >= floor ? 0 : vy + weight
    for (const { places, radius } of courses) {
      const [x, y] = places[step] ?? places.at(-1)!
      const near = radius + margin
      if (Math.abs(x - px) < near + half.width && Math.abs(y - py + half.height) < near + half.height)
        sum += 2 - step / lookAhead
    }
  }
  return sum
}

/**
 * The way on which least happens to her. She keeps to the one she is on unless another is clearly better. `goal`: where she
 * would like to be.
 */
export function safestWay(
  courses: readonly Course[],
  now: Way,
  floor: number,
  width: number,
  goal = width / 2,
): Way {
  const astray = ({ side }: Way) => (side * ($gamePlayer.px - goal)) / width
  let best = now
  let least = touches(courses, now, floor, width) + astray(now) - 4
  for (const way of ways) {
    const harm = touches(courses, way, floor, width) + astray(way)
    if (harm < least) [best, least] = [way, harm]
  }
  return best
}
