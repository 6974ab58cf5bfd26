/*
 * Poses and timings for the butler's moves, as plain data. Some entries spell out frames, speed
 * and size, while the bows and the ring hand their poses to blow together with three numbers that
 * add up to the number of poses, such as 2 + 1 + 1 for the four of a bow. Most poses start from
 * the hovers or bowing base, and what the caller passes is spread last, so a given field replaces
 * the base's field whole. satisfies checks the table against Move and still keeps its literal
 * keys.
 */
import { arms, blow, half, legs } from './blows.ts'
import type { Move, Pose } from './poses.ts'

/**
 * Shared by all the moves below, so a change here resizes each of them. Without as const the type
 * would widen to number[] and lose its fixed length of three.
 */
const room = [112, 108, 92] as const
/**
 * One value built at load and shared by many poses: changing it in place would alter them all.
 */
const together = legs(4, 6, -4, 10)
const dangling = legs(12, 26, -2, 34)

/** Above the floor, his tray held level. */
const hovers = (lift: number, rest: Pose = {}): Pose => ({
  lean: 3,
  legs: together,
  arms: arms(58, -12, 32, 40),
  held: -90,
  lift,
  eyes: 'half',
  ...rest,
})

/** A bow in flight, head first. */
const bowing = (turn: number, rest: Pose = {}): Pose => ({
  turn,
  legs: legs(4, 6, -2, 8),
  arms: arms(-10, -16),
  lift: 12,
  eyes: 'shut',
  ...rest,
})

/** The butler's. */
export const butlersMoves = {
  hover: {
    frames: [hovers(3), hovers(4), hovers(5), hovers(5, { eyes: 'shut' }), hovers(4), hovers(3)],
    speed: [12, 10, 12, 6, 10, 12],
    size: room,
  },
  glide_by: {
    frames: [
      hovers(4, { lean: 14, legs: dangling }),
      hovers(5, { lean: 15, legs: legs(8, 22, -6, 30) }),
      hovers(4, { lean: 14, legs: dangling }),
    ],
    speed: 8,
    size: room,
  },
  bow_up: blow(
    [2, 1, 1],
    [
      { lean: 20, head: 10, legs: together, arms: arms(60, -30, 90), lift: 2, eyes: 'shut' },
      { lean: 44, head: 14, legs: half, arms: arms(70, -40, 90), lift: 1, eyes: 'shut' },
      bowing(34, { mouth: 'open' }),
      bowing(34),
    ],
    room,
  ),
  bow_down: blow(
    [2, 1, 1],
    [
      { lean: 10, legs: together, arms: arms(60, -30, 90), lift: 8, eyes: 'half' },
      { lean: 50, head: 14, legs: dangling, arms: arms(70, -40, 90), lift: 8, eyes: 'shut' },
      bowing(124, { mouth: 'open' }),
      bowing(124),
    ],
    room,
  ),
  // strikes his tray like a gong
  ring: blow(
    [2, 2, 2],
    [
      hovers(4, { arms: arms(110, -12, 30, 40), held: -140 }),
      hovers(5, { lean: -8, arms: arms(168, -12, 8, 40), held: -176, eyes: 'shut' }),
      hovers(6, { lean: 8, arms: arms(100, -30, 0, 40), held: -60, eyes: 'open', mouth: 'open' }),
      hovers(6, { lean: 4, arms: arms(120, -30, 0, 40), held: -150, eyes: 'open', mouth: 'open' }),
      hovers(5, { arms: arms(80, -12, 30, 40), held: -110 }),
      hovers(4),
    ],
    room,
  ),
  // dizzy after a flight
  reels: {
    frames: [
      { lean: 26, head: 20, legs: half, arms: arms(20, 6, 10), eyes: 'shut', mouth: 'wavy' },
      { lean: 14, head: -10, legs: half, arms: arms(30, -8, 10), eyes: 'half', mouth: 'wavy' },
      { lean: 20, head: 14, legs: half, arms: arms(24, 0, 10), eyes: 'shut', mouth: 'open' },
      { lean: 10, head: -14, legs: half, arms: arms(34, -12, 10), eyes: 'half', mouth: 'wavy' },
    ],
    speed: 14,
    size: room,
  },
} satisfies Record<string, Move>
