/*
 * Lists the poses of a floating figure frame by frame; nothing is drawn here. Some moves carry
 * their own speed, one number or one per frame, while the others hand blow their phase lengths,
 * frames and frame size. The phase lengths add up to the number of frames and alternate between
 * waiting and striking: in prop_down_attack 2, 1, 1, 1, 1, 1, 1 makes eight frames, with strikes
 * at the third, fifth and seventh. Whoever adds or removes a frame must change the matching phase
 * length or speed list as well.
 */
import { arms, blow, deep, half, legs, onHerHeels, stretched, tucked } from './blows.ts'
import type { Move, Pose } from './poses.ts'

/**
 * Frame size for each move here. Sharing one keeps her place in the frame the same from move to
 * move. The frames test reports drawings that touch the left, right or upper edge, so a pose that
 * reaches further may need more room.
 */
const room = [104, 92, 76] as const
/** She sits on the air as others do on a stool. */
const seated = legs(58, 66, 40, 78)
/**
 * Legs for frames without the sitting posture: struck, the sinking start of stage2 and the last
 * frame of head_attack use them.
 */
const dangling = legs(14, 30, -6, 44)

/**
 * Later properties win, so rest overrides the defaults, including lift if it has one. afloat(7, {
 * eyes: 'shut' }) keeps the lean of -6, the seat and the arms and changes the eyes alone, while a
 * lean of -12 in rest replaces the -6. An arms or legs entry replaces the whole set; single angles
 * are not merged.
 */
const afloat = (lift: number, rest: Pose = {}): Pose => ({
  lean: -6,
  legs: seated,
  arms: arms(46, 34, 104, 96),
  lift,
  eyes: 'half',
  ...rest,
})

/**
 * Base for the striking frames of line_attack and prop_down_attack. It names no arms, so those
 * frames add their own, and they override the lean of 12 with 14 to 30, while the wide eyes and
 * open mouth carry over.
 */
const struck: Pose = { lean: 12, legs: dangling, lift: 4, eyes: 'wide', mouth: 'open' }
/** Arms and legs spread. */
const spread: Pose = { legs: stretched, lift: 5, arms: arms(118, -118, 0, 0), mouth: 'grin' }

/** She has run into a wall. */
const stars: Pose[] = [
  { lean: -22, head: -14, legs: onHerHeels, arms: arms(60, -40, 30, 30), eyes: 'tight', mouth: 'wavy' },
  { lean: -6, head: 14, legs: half, arms: arms(20, -24, 20, 20), eyes: 'shut', mouth: 'wavy' },
  { lean: 10, head: -12, legs: half, arms: arms(-10, 30, 20, 20), eyes: 'shut', mouth: 'wavy' },
  { lean: -4, head: 12, legs: half, arms: arms(24, -20, 20, 20), eyes: 'shut', mouth: 'wavy' },
  { lean: 8, head: -10, legs: half, arms: arms(-8, 24, 20, 20), eyes: 'half', mouth: 'wavy' },
]

/** Volmira's, most of them sitting. */
export const volmirasMoves = {
  air_standing: {
    frames: [afloat(5), afloat(6), afloat(7), afloat(7, { eyes: 'shut' }), afloat(6), afloat(5)],
    speed: [12, 9, 12, 6, 9, 12],
    size: room,
  },
  magnet: {
    frames: [0, 1, 0, -1].map(shake => ({ ...spread, shake, eyes: 'tight' })),
    speed: 3,
    size: room,
  },
  // sinks, and is charged anew
  stage2: blow(
    [4, 2, 1],
    [
      { lean: 24, head: 20, legs: dangling, arms: arms(6, -4), lift: 4, eyes: 'shut', mouth: 'wavy' },
      { lean: 30, head: 24, legs: dangling, arms: arms(0, -8), lift: 3, eyes: 'shut' },
      { lean: 16, head: 8, legs: dangling, arms: arms(20, 10, 40), lift: 4, eyes: 'half' },
      { lean: 4, legs: tucked, arms: arms(60, 50, 110, 110), lift: 6, eyes: 'tight' },
      { ...spread, lift: 8, eyes: 'wide' },
      { ...spread, lift: 9, shake: 1, eyes: 'wide' },
      afloat(7, { eyes: 'happy', mouth: 'grin' }),
    ],
    room,
  ),
  // snaps her fingers at the ceiling
  stone_attack: blow(
    [2, 2, 2],
    [
      afloat(5, { arms: arms(70, 34, 90, 96) }),
      afloat(6, { arms: arms(150, 34, 40, 96), eyes: 'open' }),
      afloat(8, { arms: arms(184, 34, 0, 96), head: -14, eyes: 'wide', mouth: 'open' }),
      afloat(7, { arms: arms(176, 34, 6, 96), head: -12, mouth: 'grin' }),
      afloat(6, { arms: arms(140, 34, 40, 96) }),
      afloat(5),
    ],
    room,
  ),
  // her hairpin for a gun sight
  line_attack: blow(
    [3, 2, 2],
    [
      afloat(5, { lean: -12, arms: arms(130, 34, 60, 96), eyes: 'open' }),
      afloat(5, { lean: -16, arms: arms(110, 60, 20, 60), eyes: 'half' }),
      afloat(5, { lean: -18, arms: arms(106, 70, 8, 40), eyes: 'half' }),
      { ...struck, lean: 18, reach: 4, arms: arms(92, -60, 0, 10) },
      { ...struck, lean: 14, reach: 3, arms: arms(96, -50, 0, 10) },
      afloat(5, { arms: arms(70, 10, 40, 40) }),
      afloat(5),
    ],
    room,
  ),
  lightning_boom: blow(
    [2, 2, 2],
    [
      { lean: 16, legs: tucked, lift: 6, arms: arms(70, 60, 110, 110), eyes: 'tight' },
      { lean: 22, legs: tucked, lift: 5, arms: arms(80, 70, 120, 120), eyes: 'tight', mouth: 'wavy' },
      { ...spread, lift: 7, eyes: 'wide', mouth: 'open' },
      { ...spread, lift: 7, shake: 1, eyes: 'wide', mouth: 'open' },
      afloat(6, { arms: arms(60, -40, 20, 20) }),
      afloat(5),
    ],
    room,
  ),
  // one hand on the wall, a wave from the other
  wall_attack: blow(
    [2, 1, 2],
    [
      { lean: -10, legs: onHerHeels, lift: 2, arms: arms(30, -120, 80, 0), eyes: 'half' },
      { lean: -16, legs: onHerHeels, lift: 2, arms: arms(10, -126, 110, 0), eyes: 'half' },
      { lean: 10, reach: 4, legs: half, lift: 2, arms: arms(98, -110, 0, 0), eyes: 'wide', mouth: 'open' },
      { lean: 4, legs: half, lift: 2, arms: arms(84, -116, 10, 0), eyes: 'open' },
      { lean: -5, legs: half, lift: 2, arms: arms(50, -120, 40, 0), eyes: 'half' },
    ],
    room,
  ),
  // shakes her bath water over whoever is below
  prop_down_attack: blow(
    [2, 1, 1, 1, 1, 1, 1],
    [
      { lean: -14, legs: seated, lift: 6, arms: arms(190, 180, 20, 20), eyes: 'half' },
      { lean: -20, legs: seated, lift: 7, arms: arms(210, 200, 24, 24), eyes: 'tight' },
      { ...struck, lean: 30, arms: arms(50, 40, 0, 0) },
      { lean: 0, legs: seated, lift: 6, arms: arms(150, 40, 20, 0), eyes: 'half' },
      { ...struck, lean: 30, arms: arms(56, 30, 0, 0) },
      { lean: 0, legs: seated, lift: 6, arms: arms(40, 150, 0, 20), eyes: 'half' },
      { ...struck, lean: 30, arms: arms(44, 54, 0, 0) },
      afloat(5),
    ],
    room,
  ),
  // bun first
  head_attack: blow(
    [7, 2, 1],
    [
      ...stars,
      { lean: -16, legs: onHerHeels, arms: arms(-30, 40, 40, 40), eyes: 'half' },
      { lean: -26, legs: deep, arms: arms(-50, 60, 60, 40), reach: -3, eyes: 'tight' },
      {
        turn: 74,
        lift: 6,
        legs: legs(4, 8, -12, 20),
        arms: arms(-14, -20, 0, 0),
        eyes: 'tight',
        mouth: 'open',
      },
      {
        turn: 78,
        lift: 7,
        legs: legs(-8, 14, 6, 10),
        arms: arms(-18, -10, 0, 0),
        eyes: 'tight',
        mouth: 'open',
      },
      { turn: 70, lift: 6, legs: dangling, arms: arms(-20, -20), eyes: 'tight' },
    ],
    room,
  ),
  head_end: {
    frames: stars,
    speed: [20, 24, 24, 24, 28],
    once: true,
    size: room,
  },
} satisfies Record<string, Move>
