/*
 * Holds the moves of a figure with a scoop, as lists of poses with timing and picture size. Blows
 * run from a wind-up through a stroke to the shared pose `ready`; the other moves set their own
 * `speed`, as one number or one per frame. The three counts given to blow add up to the number of
 * its poses.
 */
import { arms, blow, deep, fading, half, legs, lunge, onHerHeels, stretched, tucked } from './blows.ts'
import type { Move, Pose } from './poses.ts'

/**
 * One size for all the moves below, kept as a readonly tuple by `as const`.
 */
const room = [132, 96, 80] as const
/**
 * Smear of the stroke in serve, whole on pose 4 and passed through fading on pose 5. Those are the
 * two poses in the middle count of [3, 2, 3].
 */
const swing = { from: 196, to: 58, wide: 60, tall: 34, up: 26 }

/**
 * Closing pose of each blow in the table, so a change here alters how all of them end.
 */
const ready: Pose = { legs: half, arms: arms(30, -10, 40), held: 24 }

/** Frozen in, sitting. */
const waiting: Pose = {
  lean: 4,
  legs: legs(92, 104, 84, 104),
  arms: arms(56, 40, 80, 90),
  lift: 4,
  held: 60,
  eyes: 'shut',
  mouth: 'wavy',
}

/**
 * Arms up and straining. The first argument is the `shake`, not a lift; order_all alternates 0, 1,
 * 0, -1 so that she trembles to both sides of her place. `rest` wins over the defaults: hand_over
 * swaps in another lean and other legs for its wind-up but keeps the raised arms, tight eyes and
 * open mouth.
 */
const aloft = (shake: number, rest: Pose = {}): Pose => ({
  lean: -8,
  legs: half,
  arms: arms(186, -130, 4, 10),
  held: 4,
  shake,
  eyes: 'tight',
  mouth: 'open',
  ...rest,
})

/** Heart's, with an ice scoop in her hand. */
export const heartsMoves = {
  in_ice: { frames: [waiting, { ...waiting, rise: 1 }], speed: [50, 50], size: room },
  // one scoop, flat on the head
  serve: blow(
    [3, 2, 3],
    [
      { lean: -4, legs: half, arms: arms(120, 20, 60), held: 20, eyes: 'half' },
      { lean: -14, legs: onHerHeels, arms: arms(184, 50, 40), held: 40, eyes: 'half' },
      { lean: -20, reach: -3, legs: onHerHeels, arms: arms(214, 66, 30), held: 50, eyes: 'half' },
      { lean: 20, reach: 7, legs: lunge, arms: arms(72, -70, 0), held: 0, smear: swing, mouth: 'open' },
      {
        lean: 20,
        reach: 7,
        legs: lunge,
        arms: arms(66, -66, 0),
        held: 4,
        mouth: 'open',
        smear: fading(swing),
      },
      { lean: 18, reach: 6, legs: lunge, arms: arms(60, -40, 0), held: 10, mouth: 'grin' },
      { lean: 8, reach: 2, legs: half, arms: arms(54, 10, 30), held: 20, eyes: 'shut' },
      ready,
    ],
    room,
  ),
  // up to the ceiling, hat first; the first cell is on the ground
  whisk: {
    frames: [
      { lean: 20, legs: deep, arms: arms(-40, -50), held: 0, eyes: 'half' },
      { lean: 0, legs: stretched, lift: 2, arms: arms(184, 176, 4, 4), held: 0, eyes: 'wide', mouth: 'open' },
      { lean: 0, legs: stretched, lift: 2, arms: arms(180, 180, 4, 4), held: 0, eyes: 'wide', mouth: 'open' },
    ],
    speed: [18, 6, 6],
    once: true,
    size: room,
  },
  // curled up: her skill turns her
  tumble: {
    frames: [
      {
        lean: 30,
        head: 30,
        tuck: 5,
        legs: tucked,
        arms: arms(70, 60, 70, 80),
        held: 90,
        eyes: 'tight',
        lift: 4,
      },
    ],
    speed: 60,
    size: room,
  },
  order_all: {
    frames: [aloft(0), aloft(1), aloft(0, { rise: 1 }), aloft(-1)],
    speed: 6,
    size: room,
  },
  hand_over: blow(
    [2, 2, 2],
    [
      aloft(0, { lean: -16, legs: onHerHeels }),
      aloft(1, { lean: -20, legs: onHerHeels }),
      { lean: 20, reach: 5, legs: lunge, arms: arms(92, -80, 0), held: 0, eyes: 'wide', mouth: 'open' },
      {
        lean: 20,
        reach: 5,
        legs: lunge,
        arms: arms(90, -76, 0),
        held: 0,
        eyes: 'wide',
        mouth: 'open',
        shake: 1,
      },
      { lean: 12, reach: 3, legs: half, arms: arms(76, -40, 0), held: 6, mouth: 'grin' },
      ready,
    ],
    room,
  ),
  // down with it, and a push
  bowl: blow(
    [3, 2, 2],
    [
      { lean: 10, legs: half, arms: arms(20, -10, 30), held: 10, eyes: 'half' },
      { lean: 34, head: 10, legs: deep, arms: arms(10, -30, 20), held: -20, eyes: 'half' },
      { lean: 26, reach: -3, legs: deep, arms: arms(-40, -60, 10), held: -20, eyes: 'half' },
      { lean: 30, reach: 7, legs: lunge, arms: arms(80, 70, 0, 0), held: 0, mouth: 'open' },
      { lean: 28, reach: 8, legs: lunge, arms: arms(84, 74, 0, 0), held: 0, mouth: 'grin' },
      { lean: 10, reach: 3, legs: half, arms: arms(50, 30, 20), held: 10, eyes: 'happy' },
      ready,
    ],
    room,
  ),
} satisfies Record<string, Move>
