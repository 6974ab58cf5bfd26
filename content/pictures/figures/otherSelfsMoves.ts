/*
 * Pose tables for a backward leap, a rolling ball and a call, which poses.ts spreads into its
 * table of moves. Leap and ball share one curled posture and differ in the sense of turning: the
 * leap counts from -30 down to -330, the ball from 0 up to 300. The leap's speeds pair with its
 * frames by position, fourteen of each, so a frame added or dropped needs the same change in the
 * list. The call's eight poses are split 3, 2 and 3 by its phases.
 */
import { arms, blow, half, legs, onHerHeels, stretched, tucked } from './blows.ts'
import type { Move, Pose } from './poses.ts'

/**
 * Tucked up and turned by `turn` degrees; `rest` comes last and wins over the defaults. The ball
 * uses it to add a smear whose ends both shift by the turn: 300 to 90 at turn 0, 240 to 30 at turn
 * 60. The arc keeps its 210 degrees and, after 300, the next step of 60 leads back to the first
 * frame.
 */
const curled = (turn: number, rest: Pose = {}): Pose => ({
  turn,
  legs: tucked,
  arms: arms(78, 60, 30),
  held: 40,
  scarf: 100,
  plait: 90,
  lift: 9,
  eyes: 'shut',
  ...rest,
})

/**
 * Width, height and ground line, with 20 pixels left below the ground.
 */
const room = [110, 104, 84] as const

/** Those of her other self that Tobrel doesn't know. */
export const otherSelfsMoves = {
  // up to cell 4 she rises, from 5 on she turns over, from 10 on she comes down: her skill goes by these numbers
  leap_back: {
    frames: [
      { lean: 18, squash: 0.94, legs: half, arms: arms(-30, -50), scarf: 20, plait: 20, eyes: 'half' },
      { lean: 26, squash: 0.86, legs: legs(70, 112, 40, 110), arms: arms(-50, -70), scarf: 10, plait: 10 },
      { lean: 28, squash: 0.84, legs: legs(74, 116, 44, 112), arms: arms(-56, -76), scarf: 8, plait: 8 },
      { lean: 28, squash: 0.83, legs: legs(74, 116, 44, 112), arms: arms(-56, -76), scarf: 8, plait: 8 },
      { lean: -24, legs: stretched, lift: 3, arms: arms(150, 140, 10), scarf: 20, plait: 10, mouth: 'open' },
      ...[-30, -90, -150, -210, -270, -330].map(turn => curled(turn)),
      { lean: -6, legs: legs(15, 20, -15, 35), lift: 2, arms: arms(128, -122, 6), held: 20, scarf: 150 },
      { lean: 4, legs: legs(30, 50, -5, 50), lift: 2, arms: arms(176, 150, 6), held: 16, scarf: 170 },
      { lean: 10, legs: legs(40, 60, 0, 60), lift: 2, arms: arms(190, 170, 6), held: 10, scarf: 176 },
    ],
    speed: [6, 6, 6, 8, 80, 3, 3, 3, 3, 3, 3, 5, 5, 5],
    once: true,
    size: room,
  },
  ball: {
    frames: [0, 60, 120, 180, 240, 300].map(turn =>
      curled(turn, { smear: { from: 300 - turn, to: 90 - turn, wide: 24, tall: 24, up: 23 } }),
    ),
    speed: 3,
    size: room,
  },
  // calls her bullets
  call: blow(
    [3, 2, 3],
    [
      { lean: 8, head: 8, legs: half, arms: arms(30, 20, 70, 80), scarf: 20, plait: 20, eyes: 'shut' },
      { lean: 14, head: 10, legs: half, arms: arms(24, 14, 96, 100), scarf: 12, plait: 12, eyes: 'shut' },
      { lean: 16, head: 10, legs: half, arms: arms(24, 14, 100, 104), scarf: 10, plait: 10, eyes: 'shut' },
      {
        lean: -12,
        legs: onHerHeels,
        lift: 2,
        arms: arms(124, -130, 8, 8),
        scarf: 150,
        plait: 150,
        mouth: 'open',
      },
      {
        lean: -14,
        legs: onHerHeels,
        lift: 3,
        arms: arms(130, -136, 8, 8),
        scarf: 170,
        plait: 170,
        mouth: 'open',
      },
      { lean: -10, legs: half, lift: 1, arms: arms(116, -120, 12, 12), scarf: 120, plait: 120 },
      { lean: -4, legs: half, arms: arms(80, 60, 20, 20), scarf: 60, plait: 60, eyes: 'half' },
      { legs: half, arms: arms(20, -10, 20), scarf: 34, plait: 34 },
    ],
    room,
  ),
} satisfies Record<string, Move>
