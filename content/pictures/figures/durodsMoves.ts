/*
 * Holds the moves of a figure with a pointer, as lists of poses with timing and picture size. The
 * blows share one closing pose and take their smears from the constants at the top, while the
 * repeating moves are made by small functions that vary one base pose. The three counts given to
 * blow add up to the number of poses after them, and both have to be changed together.
 */
import { arms, blow, deep, fading, half, legs, lunge, onHerHeels, stretched, tucked } from './blows.ts'
import type { Move, Pose } from './poses.ts'

/**
 * Shared by all the moves below, so they come out in one size; `as const` keeps it a tuple of
 * exactly three numbers.
 */
const room = [152, 104, 84] as const
/**
 * Smear of the thrust in lecture: whole on pose 4, then through fading on pose 5, the two poses
 * that the middle count of [3, 2, 3] stands for.
 */
const pointed = { from: 20, to: 96, wide: 68, tall: 24, up: 27 }
/**
 * Smear of the landing in pounce. That move counts [4, 2, 3], so the stroke falls on poses 5 and
 * 6, where `grown` also goes from 1.2 to 1.1 and is then left out.
 */
const landed = { from: 232, to: 60, wide: 64, tall: 34, up: 26 }

/**
 * Last pose of every blow here, so that they all finish alike and whatever follows can start from
 * one known stance.
 */
const ready: Pose = { legs: half, arms: arms(30, -10, 40), held: 30, plait: 30 }

/** Both hands before her, as on a lectern. */
const aloft = (lift: number, rest: Pose = {}): Pose => ({
  lean: -4,
  legs: legs(10, 26, -8, 40),
  arms: arms(126, -126, 6, 6),
  held: 8,
  plait: 120,
  lift,
  eyes: 'half',
  ...rest,
})

/**
 * Swaying pose worked out from `lean` alone. The head gets the opposite angle and so cancels the
 * lean, and both arms shift by twice as much. reeling(16) gives head -16, arms(52, 2, 20) and
 * plait 24; reeling(-16) gives head 16, arms(-12, -62, 20) and plait 56. dizzy goes -16, 0, 16, 0,
 * which repeats as an even swing. dazed replaces legs and mouth afterwards, but its head, arms and
 * plait still follow the lean.
 */
const reeling = (lean: number, eyes: Pose['eyes'] = 'shut'): Pose => ({
  lean,
  head: -lean,
  legs: half,
  arms: arms(20 + lean * 2, -30 + lean * 2, 20),
  held: 30,
  plait: 40 - lean,
  eyes,
  mouth: 'wavy',
})

/** Durod's, with a pointer in her hand. */
export const durodsMoves = {
  // a thrust with the pointer
  lecture: blow(
    [3, 2, 3],
    [
      { lean: -4, legs: half, arms: arms(100, -14, 70), held: 40, plait: 30 },
      { lean: -14, legs: onHerHeels, arms: arms(-30, 50, 60), held: 60, plait: 16, eyes: 'half' },
      { lean: -22, reach: -3, legs: onHerHeels, arms: arms(-54, 70, 70), held: 70, plait: 6, eyes: 'half' },
      {
        lean: 24,
        reach: 9,
        legs: lunge,
        arms: arms(92, -70, 0),
        held: 0,
        smear: pointed,
        plait: 110,
        mouth: 'open',
      },
      {
        lean: 24,
        reach: 9,
        legs: lunge,
        arms: arms(90, -66, 0),
        held: 0,
        smear: fading(pointed),
        plait: 96,
        mouth: 'open',
      },
      { lean: 20, reach: 8, legs: lunge, arms: arms(84, -40, 0), held: 4, plait: 60 },
      // and waits for an answer
      { lean: 4, reach: 3, legs: half, arms: arms(60, 26, 60, 100), held: 20, plait: 36, eyes: 'shut' },
      ready,
    ],
    room,
  ),
  pounce: blow(
    [4, 2, 3],
    [
      { lean: 16, legs: deep, arms: arms(-30, -20), held: -10, plait: 30, eyes: 'half' },
      { lean: 4, legs: stretched, lift: 3, arms: arms(196, 30, 14), held: 16, plait: 0, mouth: 'open' },
      { lean: -10, legs: tucked, lift: 4, arms: arms(226, 60, 24), held: 30, plait: 40, mouth: 'open' },
      { lean: 4, legs: tucked, lift: 4, arms: arms(236, 70, 24), held: 36, plait: 130, eyes: 'wide' },
      {
        lean: 30,
        reach: 6,
        legs: deep,
        arms: arms(62, 60, 0, 0),
        held: 0,
        grown: 1.2,
        smear: landed,
        plait: 150,
        mouth: 'open',
      },
      {
        lean: 32,
        reach: 6,
        legs: deep,
        arms: arms(58, 50, 0, 0),
        held: 0,
        grown: 1.1,
        smear: fading(landed),
        plait: 120,
      },
      { lean: 30, reach: 6, legs: deep, arms: arms(56, 30), held: 0, plait: 70, eyes: 'tight' },
      { lean: 20, reach: 3, legs: half, arms: arms(50, 10), held: 10, plait: 40, eyes: 'shut' },
      ready,
    ],
    room,
  ),
  dizzy: {
    frames: [reeling(-16), reeling(0, 'half'), reeling(16), reeling(0, 'half')],
    speed: 12,
    size: room,
  },
  dazed: {
    frames: [
      { ...reeling(-26, 'wide'), legs: onHerHeels, mouth: 'open' },
      { ...reeling(-22, 'tight'), legs: onHerHeels, mouth: 'open' },
    ],
    speed: 5,
    size: room,
  },
  // calls her fairies
  roll_call: blow(
    [3, 2, 3],
    [
      { legs: half, arms: arms(30, 40, 60, 100), held: 30, plait: 30, eyes: 'half' },
      { lean: 6, head: 8, legs: half, arms: arms(20, 50, 60, 100), held: 30, plait: 26, eyes: 'shut' },
      { lean: -8, legs: half, arms: arms(150, 50, 30, 90), held: 20, plait: 20 },
      { lean: -10, legs: stretched, lift: 1, arms: arms(182, -40, 4), held: 4, plait: 0, mouth: 'open' },
      { lean: -8, legs: stretched, arms: arms(178, -36, 4), held: 4, plait: 30, mouth: 'open', rise: 1 },
      { legs: half, arms: arms(176, 20, 4, 60), held: 4, plait: 40, mouth: 'grin' },
      { legs: half, arms: arms(120, 10, 30, 60), held: 20, plait: 34 },
      ready,
    ],
    room,
  ),
  // the pointer down, and the lesson comes out of the floor
  teach: blow(
    [3, 2, 3],
    [
      { lean: -6, legs: half, arms: arms(150, 130, 20, 30), held: 16, plait: 30, eyes: 'half' },
      { lean: -14, legs: stretched, lift: 2, arms: arms(190, 176, 10, 10), held: 8, plait: 10, eyes: 'shut' },
      { lean: -16, legs: stretched, lift: 3, arms: arms(196, 182, 10, 10), held: 8, plait: 20, eyes: 'shut' },
      { lean: 20, legs: lunge, arms: arms(40, -100, 0), held: -30, plait: 130, eyes: 'wide', mouth: 'open' },
      { lean: 18, legs: lunge, arms: arms(40, -96, 0), held: -30, plait: 110, eyes: 'wide', mouth: 'open' },
      { lean: 14, legs: lunge, arms: arms(42, -60, 0), held: -30, plait: 70, mouth: 'grin' },
      { lean: 8, legs: half, arms: arms(40, -20), held: 0, plait: 40, eyes: 'shut' },
      ready,
    ],
    room,
  ),
  levitate: {
    frames: [aloft(5), aloft(6), aloft(7, { plait: 136 }), aloft(6, { plait: 130 })],
    speed: 8,
    size: room,
  },
} satisfies Record<string, Move>
