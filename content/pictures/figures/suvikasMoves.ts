/*
 * Sets down the poses of one figure as a table of named moves, with size and timing. Shared poses
 * are spread first and the changes written after them, so that the later keys win. Walks map over
 * a list of leg positions, while attacks hand their poses to blow with three counts that add up to
 * the number of poses, such as 3 + 2 + 3 for eight. Elsewhere speed is one number for the whole
 * move or a list as long as frames, so a frame added there needs its own entry. The closing
 * satisfies checks the table against Move and keeps its exact keys.
 */
import { arms, blow, fading, half, legs, lunge, onHerHeels, stretched } from './blows.ts'
import type { Move, Pose } from './poses.ts'

/**
 * One size for all the moves here, so a wider pose has to fit it or it must grow for the whole
 * table. The as const keeps it a tuple of three numbers instead of a list of any length.
 */
const room = [204, 116, 96] as const
/**
 * Used twice in stitches: whole in the fourth pose and through fading in the fifth, so both frames
 * follow one change here. Its end at 96 lies close to the first arm, which stands at 94 and then
 * 92 in those poses.
 */
const through = { from: 60, to: 96, wide: 80, tall: 16, up: 30 }
/**
 * Runs downward, from 214 to 60, as the first arm does in snips: 206 in the pose before the cut,
 * 66 in the cut itself. If those arms change, these two ends have to move with them.
 */
const snip = { from: 214, to: 60, wide: 86, tall: 40, up: 34 }

/** Quite straight. */
const straight: Pose = {
  lean: -2,
  legs: legs(-1, 0, 3, 2),
  arms: arms(26, 20, 74, 78),
  plait: 30,
  eyes: 'half',
}
/**
 * The pose in which the attacks come to rest; stitches ends on it too, but with arms and held of
 * its own. The eyes must come after the spread, or the 'half' of straight would win.
 */
const aside: Pose = { ...straight, eyes: 'shut', head: -6 }

/** With a page before her eyes. */
const reads: Pose = { ...straight, arms: arms(54, 48, 46, 50), held: -80, mouth: 'open' }

/**
 * Holds only legs and rise, so that the same walk can be laid over straight or over reads. The
 * last three steps are the first three with the two legs exchanged: (24, 2, -18, 8) comes back as
 * (-18, 8, 24, 2), and so the sixth leads into the first again. A change to one half needs the
 * same change in the other. In paces_and_reads the mouth goes by the index: i % 3 is 0 for steps 0
 * and 3, which get 'flat', and the other four get 'open'.
 */
const steps: Pose[] = [
  { legs: legs(24, 2, -18, 8), rise: 0 },
  { legs: legs(12, 4, -14, 30), rise: 0 },
  { legs: legs(-2, 2, 12, 36), rise: 1 },
  { legs: legs(-18, 8, 24, 2), rise: 0 },
  { legs: legs(-14, 30, 12, 4), rise: 0 },
  { legs: legs(12, 36, -2, 2), rise: 1 },
]

/** Cross-legged. */
const crossed: Pose = { legs: legs(78, 128, 70, 136), lift: 0, lean: 8, head: 10, eyes: 'half' }

/**
 * For the moves in which she hangs in the air: only lift and the first two numbers of the arms
 * change from frame to frame, while the legs stay as they are. What is given in rest is spread
 * last and so replaces the defaults: floats(5, 116, -116, { eyes: 'half' }) opens the shut eyes
 * halfway, and without rest they stay shut.
 */
const floats = (lift: number, front: number, back: number, rest: Pose = {}): Pose => ({
  lean: -4,
  legs: legs(10, 18, -6, 34),
  arms: arms(front, back, 8, 8),
  held: 10,
  lift,
  eyes: 'shut',
  ...rest,
})

/** Suvika's: straight, and without haste. */
export const suvikasMoves = {
  stands_straight: {
    frames: [
      straight,
      { ...straight, rise: 1 },
      { ...straight, rise: 1 },
      straight,
      { ...straight, eyes: 'shut' },
      straight,
    ],
    speed: [20, 16, 20, 16, 6, 20],
    size: room,
  },
  paces: {
    frames: steps.map(step => ({ ...straight, ...step })),
    speed: 7,
    size: room,
  },
  reads_out: {
    frames: [reads, { ...reads, rise: 1 }, { ...reads, mouth: 'flat' }],
    speed: 16,
    size: room,
  },
  paces_and_reads: {
    frames: steps.map((step, i) => ({ ...reads, ...step, mouth: i % 3 ? 'open' : 'flat' })),
    speed: 9,
    size: room,
  },
  // through the eye, and out on the other side
  stitches: blow(
    [3, 2, 3],
    [
      { lean: -4, legs: half, arms: arms(60, 20, 70), held: 10, eyes: 'half' },
      { lean: -14, legs: onHerHeels, arms: arms(-20, 96, 100, 4), held: 0, eyes: 'open' },
      { lean: -20, reach: -3, legs: onHerHeels, arms: arms(-30, 98, 116, 2), held: 0, eyes: 'open' },
      {
        lean: 34,
        reach: 10,
        legs: lunge,
        arms: arms(94, -80, 0),
        held: 0,
        smear: through,
        wind: -90,
        eyes: 'wide',
      },
      {
        lean: 34,
        reach: 10,
        legs: lunge,
        arms: arms(92, -76, 0),
        held: 0,
        wind: -90,
        eyes: 'wide',
        smear: fading(through),
      },
      { lean: 16, legs: lunge, arms: arms(86, -60, 0), held: 0, eyes: 'half' },
      // and pulls the thread tight
      { lean: -6, legs: half, arms: arms(150, 40, 20, 60), held: 10, eyes: 'half' },
      { ...aside, arms: arms(60, 20, 60, 78), held: 20 },
    ],
    room,
  ),
  snips: blow(
    [3, 2, 3],
    [
      { lean: -2, legs: half, arms: arms(96, 60, 30), held: 20, eyes: 'half' },
      { lean: -10, legs: stretched, arms: arms(170, 150, 10), held: 20, eyes: 'open' },
      { lean: -18, legs: onHerHeels, arms: arms(206, 170, 10), held: 30, eyes: 'open' },
      { lean: 28, reach: 8, legs: lunge, arms: arms(66, -60, 0), held: 0, smear: snip, mouth: 'open' },
      {
        lean: 30,
        reach: 8,
        legs: lunge,
        arms: arms(56, -56, 0),
        held: 0,
        mouth: 'open',
        smear: fading(snip),
      },
      { lean: 26, reach: 6, legs: lunge, arms: arms(48, -40, 0), held: 0, eyes: 'half' },
      { lean: 8, legs: half, arms: arms(40, 10, 20), held: 20, eyes: 'shut' },
      aside,
    ],
    room,
  ),
  // lets pins fall
  drops_pins: blow(
    [3, 2, 3],
    [
      { lean: -4, legs: half, arms: arms(80, 70, 60, 60), held: 30, eyes: 'half' },
      { lean: -8, legs: stretched, arms: arms(150, 146, 10, 10), held: 8, eyes: 'half' },
      { lean: -10, legs: stretched, lift: 1, arms: arms(164, 160, 6, 6), held: 4, eyes: 'shut' },
      { lean: 18, legs: half, arms: arms(20, 16, 0, 0), held: 0, eyes: 'open', mouth: 'open' },
      { lean: 16, legs: half, arms: arms(20, 16, 0, 0), held: 0, eyes: 'open', mouth: 'open' },
      { lean: 12, legs: half, arms: arms(22, 18, 4, 4), held: 0, eyes: 'half' },
      { ...straight, arms: arms(24, 20, 30, 40), held: 10 },
      aside,
    ],
    room,
  ),
  sends_off: blow(
    [3, 2, 2],
    [
      { ...straight, arms: arms(60, 20, 90, 78), held: 40 },
      { lean: -6, legs: half, arms: arms(100, 30, 60, 70), held: 20, eyes: 'half' },
      { lean: -8, legs: half, arms: arms(130, 30, 40, 70), held: 10, eyes: 'half' },
      { lean: 2, legs: stretched, lift: 1, arms: arms(172, -30, 0, 20), held: 0, mouth: 'open' },
      { lean: 2, legs: stretched, arms: arms(168, -26, 0, 20), held: 0, mouth: 'open' },
      { ...straight, arms: arms(110, 10, 10, 40), held: 10 },
      aside,
    ],
    room,
  ),
  // she rises, and then holds on until somebody lets go
  holds_threads: {
    frames: [
      { ...straight, arms: arms(60, -50, 30, 30), held: 10 },
      floats(2, 90, -90),
      floats(4, 112, -112),
      floats(5, 116, -116, { eyes: 'half' }),
      floats(6, 118, -118, { eyes: 'half' }),
    ],
    speed: [8, 10, 12, 40, 2000],
    once: true,
    size: room,
  },
  // thread by thread
  unpicks: {
    frames: [
      floats(4, 40, 34, { eyes: 'half' }),
      floats(5, 70, 40, { eyes: 'half' }),
      floats(6, 120, 46, { eyes: 'half' }),
      floats(7, 166, 40, { eyes: 'open' }),
      floats(7, 172, -60, { eyes: 'open', mouth: 'smile' }),
      floats(6, 150, -90, { eyes: 'wide', mouth: 'smile' }),
    ],
    speed: [14, 12, 12, 16, 20, 100],
    once: true,
    size: room,
  },
  has_come_undone: {
    frames: [
      { lean: 14, head: 14, legs: legs(4, 12, 10, 18), arms: arms(18, 10, 10), eyes: 'half', mouth: 'wavy' },
      { lean: 16, head: 16, legs: legs(4, 14, 10, 20), arms: arms(20, 12, 10), eyes: 'half', mouth: 'wavy' },
      { lean: 18, head: 18, legs: legs(4, 16, 10, 22), arms: arms(20, 12, 10), eyes: 'shut', mouth: 'wavy' },
      { lean: 16, head: 16, legs: legs(4, 14, 10, 20), arms: arms(20, 12, 10), eyes: 'half', mouth: 'wavy' },
    ],
    speed: 16,
    size: room,
  },
  drags_her_hem: {
    frames: [
      legs(18, 14, -16, 20),
      legs(10, 20, -12, 34),
      legs(-2, 14, 10, 34),
      legs(-16, 20, 18, 14),
      legs(-12, 34, 10, 20),
      legs(10, 34, -2, 14),
    ].map((legs, i) => ({
      lean: 20,
      head: 14,
      legs,
      arms: arms(24 + (i % 3) * 3, 12, 10),
      rise: 0,
      eyes: 'half',
      mouth: 'wavy',
    })),
    speed: 12,
    size: room,
  },
  sews: {
    frames: [
      { ...crossed, arms: arms(50, 44, 50, 50), held: 60 },
      { ...crossed, arms: arms(70, 44, 60, 50), held: 60 },
      { ...crossed, arms: arms(110, 44, 40, 50), held: 50, head: 4 },
      { ...crossed, arms: arms(136, 44, 20, 50), held: 40, head: 0 },
      { ...crossed, arms: arms(90, 44, 50, 50), held: 50, head: 6 },
    ],
    speed: [16, 8, 8, 14, 8],
    size: room,
  },
} satisfies Record<string, Move>
