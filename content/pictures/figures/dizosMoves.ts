/*
 * Builds the table of moves for one figure, each a list of poses to be drawn in turn, with its
 * timing and the room it takes. Base poses are spread into one another, empty into stands into
 * bounces and frets into mopes, and keys written after a spread win, so a change to a base reaches
 * the cells that don't override it. Moves either state their frames with one speed, or with one
 * number per frame, or go through blow, whose counts add up to the frames, as 3 + 2 + 3 for the
 * eight of combs.
 */
import { arms, blow, deep, fading, half, legs, lunge, onHerHeels, stretched, tucked } from './blows.ts'
import type { Move, Pose } from './poses.ts'

/**
 * The moves share this one array, so as const, which makes it three readonly numbers, keeps typed
 * code from changing it for all of them through one. Only combs asks for more: it adds 20 to the
 * first number and gets 152, 96, 80, as its strike cells lunge with reach 8, a comb grown to 1.3
 * and a smear 74 wide.
 */
const room = [132, 96, 80] as const
/**
 * The sweep of the comb in combs, tied to the arm angles there. It starts at 216, where the arm is
 * in the last cell before the strike, and ends at 58, a little past the 74 and 64 of the two
 * strike cells. The first of those shows it whole and the second through fading, so when the arm
 * angles change, from and to have to follow.
 */
const combed = { from: 216, to: 58, wide: 74, tall: 44, up: 28 }

/** With both hands free. */
const empty: Pose = { legs: legs(-6, 2, 10, 4), plait: 20, eyes: 'open' }
/**
 * Adds the arms and the held thing that empty leaves out. The key is missing there, not 0, and
 * cells elsewhere do write held: 0, so the two aren't the same. In has_thought the first two cells
 * spread empty and have no held, the next two set 10 and 4, and the last spreads this pose and is
 * back at 40.
 */
const stands: Pose = { ...empty, arms: arms(30, -14, 70), held: 40 }
/**
 * The plait swings out as she rises: a rise of 0, 1 or 2 gives 20, 26 or 32. As rest is spread
 * last it can replace anything, even rise and the plait worked out from it. In beams the rise runs
 * 0, 1, 2, 1, 0, 1, 1, 0, so the last cell is as low as the first and the loop closes without a
 * jump.
 */
const bounces = (rise: number, rest: Pose = {}): Pose => ({ ...stands, rise, plait: 20 + rise * 6, ...rest })
/**
 * Has neither arms nor held, so whoever spreads it must bring the arms. The first three cells of
 * worries add arms alone, which keeps her hands free to go to her head, while mopes adds both.
 * Lean, head, legs and face come from here, so a change shows in nearly the whole bad mood.
 */
const frets: Pose = { lean: 12, head: 10, legs: legs(-2, 2, 6, 6), plait: 20, eyes: 'half', mouth: 'wavy' }
/**
 * Her rest in a bad mood, and the first cell of the move of the same name. Because combs, sighs,
 * lets_go and worries end on this very pose, going from them into that move shows no jump.
 * flees_up doesn't: it ends in the air, with the legs and lift of drops and a plait of 80, between
 * the 70 and 90 there. The object itself stands in several lists, so spread it for a variant and
 * never change it in place.
 */
const mopes: Pose = { ...frets, arms: arms(2, -6, 6), held: 74 }
/**
 * The shake goes 0, 1, 0, -1 over the four cells of holds_it_in, while the rise goes 0, 1, 2, 1.
 * Math.abs makes the plait swing out equally for both sides, 20, 30, 20, 30; with the bare shake
 * the last cell would give 10 and the plait would jerk inwards.
 */
const holds = (shake: number, rise: number): Pose => ({
  lean: -4,
  legs: half,
  arms: arms(60, 50, 110, 118),
  shake,
  rise,
  eyes: 'tight',
  mouth: 'flat',
  plait: 20 + Math.abs(shake) * 10,
})

/**
 * One full step of each leg, shared by skips and slouches. The last three are the first three with
 * the two pairs of numbers changed over, so 38, 8, -30, 22 comes back as -30, 22, 38, 8; change
 * one and its partner three places on must change too, or she limps. Both moves go by the index:
 * skips looks up lift and plait in lists of six, where a seventh stride would find undefined, and
 * swaps the arms at 3. slouches repeats every three, so its plait runs 24, 32, 40 twice and it
 * dips at 1 and 4.
 */
const strides = [
  legs(38, 8, -30, 22),
  legs(20, 22, -26, 62),
  legs(-6, 8, 26, 78),
  legs(-30, 22, 38, 8),
  legs(-26, 62, 20, 22),
  legs(26, 78, -6, 8),
]

/** Dizo's, in a good mood and in a bad one. */
export const dizosMoves = {
  // ---- in a good mood
  beams: {
    frames: [
      bounces(0),
      bounces(1),
      bounces(2, { eyes: 'happy' }),
      bounces(1, { eyes: 'happy' }),
      bounces(0),
      bounces(1, { arms: arms(120, -14, 60), held: 60 }),
      bounces(1, { arms: arms(128, -14, 50), held: 80, eyes: 'happy', mouth: 'open' }),
      bounces(0, { arms: arms(60, -14, 70), held: 50 }),
    ],
    speed: [8, 7, 8, 7, 10, 8, 12, 8],
    size: room,
  },
  skips: {
    frames: strides.map((step, i) => ({
      lean: 6,
      legs: step,
      lift: [0, 0, 4, 0, 0, 4][i]!,
      plait: [40, 30, 70, 40, 30, 70][i]!,
      arms: arms(i < 3 ? 50 : -20, i < 3 ? -40 : 40, 40, 40),
      held: 30,
      eyes: 'happy',
    })),
    speed: 5,
    size: room,
  },
  springs_up: {
    frames: [90, 104].map(plait => ({
      lean: 4,
      arms: arms(150, 130, 10),
      held: 20,
      legs: legs(60, 85, -10, 10),
      plait: plait - 76,
      lift: 2,
      eyes: 'happy',
      mouth: 'open',
    })),
    speed: 6,
    size: room,
  },
  floats_down: {
    frames: [80, 94].map(plait => ({
      lean: -4,
      arms: arms(110, -104, 8),
      held: 10,
      legs: legs(15, 20, -15, 35),
      plait,
      lift: 2,
      eyes: 'open',
    })),
    speed: 6,
    size: room,
  },
  // a finger up: she has had a thought
  has_thought: {
    frames: [
      { ...empty, lean: 8, head: 12, arms: arms(56, -10, 96), eyes: 'shut', mouth: 'flat' },
      { ...empty, lean: 10, head: 14, arms: arms(56, -10, 100), eyes: 'shut', mouth: 'flat', rise: 1 },
      { legs: stretched, lean: -8, arms: arms(172, -30, 4), held: 10, eyes: 'wide', mouth: 'open', rise: 2 },
      { legs: stretched, lean: -8, arms: arms(176, -30, 2), held: 4, eyes: 'happy', mouth: 'grin', rise: 2 },
      { ...stands, arms: arms(120, -14, 50), eyes: 'happy' },
    ],
    speed: [16, 16, 8, 20, 10],
    once: true,
    size: room,
  },
  holds_it_in: {
    frames: [holds(0, 0), holds(1, 1), holds(0, 2), holds(-1, 1)],
    speed: 3,
    size: room,
  },
  tells_all: {
    frames: [
      {
        legs: stretched,
        lean: -10,
        arms: arms(150, -150, 0, 0),
        lift: 8,
        eyes: 'happy',
        mouth: 'open',
        plait: 110,
      },
      {
        legs: stretched,
        lean: -8,
        arms: arms(140, -140, 0, 0),
        lift: 4,
        eyes: 'happy',
        mouth: 'open',
        plait: 90,
      },
      { legs: half, lean: 12, arms: arms(20, 6, 10), eyes: 'half', mouth: 'open' },
      { legs: half, lean: 18, head: 8, arms: arms(14, 2, 10), eyes: 'shut', mouth: 'open' },
      { legs: half, lean: 14, head: 6, arms: arms(14, 2, 10), eyes: 'half', mouth: 'open', rise: 1 },
    ],
    speed: [8, 14, 14, 28, 26],
    once: true,
    size: room,
  },
  // holds out both arms
  makes_room: {
    frames: [
      { ...empty, lean: 10, arms: arms(70, 60, 90, 96), eyes: 'shut' },
      { legs: half, arms: arms(92, -92, 0, 0), held: 0, eyes: 'open', mouth: 'open' },
      { legs: half, arms: arms(96, -96, 0, 0), held: 0, eyes: 'happy', mouth: 'open', rise: 1 },
      { legs: half, arms: arms(90, -90, 0, 0), held: 0, eyes: 'happy', mouth: 'grin' },
    ],
    speed: [22, 10, 40, 30],
    once: true,
    size: room,
  },
  // cell 0 she ducks; 1 and 2 she rises, 3 and 4 she falls: her skill goes by these numbers
  leaps: {
    frames: [
      { lean: 26, legs: deep, arms: arms(-40, -50, 10), held: 10, eyes: 'happy', mouth: 'grin' },
      { legs: stretched, arms: arms(170, 160, 6), held: 8, lift: 2, plait: 10, eyes: 'happy', mouth: 'open' },
      { legs: tucked, arms: arms(150, 140, 10), held: 10, lift: 6, plait: 30, eyes: 'happy', mouth: 'open' },
      { legs: tucked, lean: 16, arms: arms(120, -110, 10), held: 10, lift: 6, plait: 90, eyes: 'wide' },
      { legs: stretched, lean: 6, arms: arms(130, -126, 6), held: 10, lift: 2, plait: 110, eyes: 'wide' },
    ],
    speed: 6,
    size: room,
  },
  lands: {
    frames: [
      { legs: tucked, squash: 0.8, lean: 10, arms: arms(110, -100, 0), held: 10, plait: 110, eyes: 'tight' },
      { legs: deep, squash: 0.92, lean: 10, arms: arms(96, -90, 0), held: 10, plait: 40, eyes: 'tight' },
      { legs: half, lean: 4, arms: arms(150, 140, 0), held: 10, eyes: 'happy', mouth: 'grin', rise: 1 },
      { ...stands, eyes: 'happy' },
    ],
    speed: [8, 12, 26, 14],
    once: true,
    size: room,
  },
  // head in her hands; when she looks up, her mood has changed
  thinks_again: {
    frames: [
      { lean: 22, head: 18, legs: half, arms: arms(100, 92, 84, 90), eyes: 'shut', mouth: 'flat' },
      { lean: 26, head: 20, legs: half, arms: arms(104, 96, 84, 90), eyes: 'shut', mouth: 'flat', shake: 1 },
      { lean: -8, legs: stretched, arms: arms(120, -116, 0, 0), eyes: 'wide', mouth: 'open', rise: 2 },
    ],
    speed: [14, 14, 40],
    once: true,
    size: room,
  },

  // ---- in a bad one
  mopes: {
    frames: [
      mopes,
      { ...mopes, rise: 1 },
      { ...mopes, rise: 1, head: 14 },
      { ...mopes, head: 13, eyes: 'shut' },
    ],
    speed: [18, 18, 20, 16],
    size: room,
  },
  slouches: {
    frames: strides.map((step, i) => ({
      ...mopes,
      lean: 20,
      legs: step,
      rise: i % 3 === 1 ? -1 : 0,
      plait: 24 + (i % 3) * 8,
      arms: arms(-14 - (i % 3) * 4, 4 + (i % 3) * 4, 6),
      held: -58,
    })),
    speed: 6,
    size: room,
  },
  is_thrown: {
    frames: [20, 32].map(plait => ({
      lean: 14,
      arms: arms(-30, -50, 20),
      legs: legs(52, 80, -14, 14),
      plait,
      lift: 2,
      eyes: 'half',
      mouth: 'wavy',
      held: -40,
    })),
    speed: 6,
    size: room,
  },
  drops: {
    frames: [70, 90].map(plait => ({
      lean: 8,
      head: 10,
      arms: arms(150, -146, 6),
      legs: legs(15, 20, -15, 35),
      plait,
      lift: 2,
      held: 10,
      eyes: 'half',
      mouth: 'wavy',
    })),
    speed: 6,
    size: room,
  },
  is_right: {
    frames: [
      { lean: -25, arms: arms(75, 105), legs: onHerHeels, plait: 40, eyes: 'tight', mouth: 'wavy' },
      { lean: -20, arms: arms(66, 94), legs: onHerHeels, plait: 30, eyes: 'half', mouth: 'wavy' },
    ],
    speed: 6,
    size: room,
  },
  // swings the comb, and backs off
  combs: blow(
    [3, 2, 3],
    [
      { ...mopes, lean: 2, arms: arms(110, 10, 40), held: 30 },
      { lean: -14, legs: onHerHeels, arms: arms(190, 50, 30), held: 30, eyes: 'half', mouth: 'flat' },
      { lean: -18, reach: -3, legs: onHerHeels, arms: arms(216, 66, 26), held: 34, eyes: 'tight' },
      {
        lean: 22,
        reach: 8,
        legs: lunge,
        arms: arms(74, -70, 0),
        held: 0,
        grown: 1.3,
        smear: combed,
        mouth: 'open',
      },
      {
        lean: 22,
        reach: 8,
        legs: lunge,
        arms: arms(64, -60, 0),
        held: 4,
        grown: 1.2,
        mouth: 'open',
        smear: fading(combed),
      },
      {
        lean: -16,
        legs: onHerHeels,
        arms: arms(60, -30, 20),
        held: 10,
        eyes: 'half',
        mouth: 'wavy',
        plait: 60,
      },
      {
        lean: -20,
        legs: onHerHeels,
        arms: arms(40, -20, 20),
        held: 10,
        eyes: 'half',
        mouth: 'wavy',
        plait: 70,
      },
      mopes,
    ],
    [room[0] + 20, room[1], room[2]],
  ),
  sighs: blow(
    [3, 2, 2],
    [
      { ...mopes, lean: 4, rise: 1 },
      { ...mopes, lean: -8, head: -8, rise: 2, arms: arms(-10, -20, 10), eyes: 'shut', mouth: 'open' },
      { ...mopes, lean: -14, head: -12, rise: 3, arms: arms(-16, -26, 10), eyes: 'shut', mouth: 'open' },
      { ...mopes, lean: 30, head: -6, reach: 4, legs: half, arms: arms(10, 0, 0), mouth: 'open', wind: 90 },
      { ...mopes, lean: 34, head: 0, reach: 4, legs: half, arms: arms(6, -4, 0), mouth: 'open', wind: 90 },
      { ...mopes, lean: 28, head: 12, eyes: 'shut' },
      mopes,
    ],
    room,
  ),
  flees_up: blow(
    [2, 2, 2],
    [
      { ...mopes, lean: 20, legs: half, arms: arms(-30, -40, 10), held: -40 },
      { lean: 26, legs: deep, arms: arms(-60, -70, 0), held: 0, eyes: 'tight', mouth: 'flat' },
      {
        lean: 44,
        head: -14,
        legs: legs(-30, 10, -50, 20),
        lift: 6,
        arms: arms(110, 100, 0),
        held: 0,
        wind: -120,
      },
      {
        lean: 48,
        head: -14,
        legs: legs(-34, 10, -54, 20),
        lift: 6,
        arms: arms(112, 102, 0),
        held: 0,
        wind: -120,
      },
      { legs: tucked, lift: 4, arms: arms(40, 20, 30), held: 20, plait: 70, eyes: 'half', mouth: 'wavy' },
      {
        legs: legs(15, 20, -15, 35),
        lift: 2,
        arms: arms(90, -80, 10),
        plait: 80,
        eyes: 'half',
        mouth: 'wavy',
      },
    ],
    room,
  ),
  lets_go: blow(
    [2, 2, 2],
    [
      { legs: tucked, lift: 6, arms: arms(60, 50, 90, 96), eyes: 'shut', mouth: 'flat', plait: 30 },
      {
        legs: tucked,
        lift: 6,
        lean: 20,
        arms: arms(60, 50, 96, 100),
        eyes: 'half',
        mouth: 'flat',
        plait: 30,
      },
      {
        turn: 166,
        lift: 8,
        legs: stretched,
        arms: arms(14, -14, 0, 0),
        eyes: 'shut',
        mouth: 'wavy',
        plait: 20,
      },
      {
        turn: 170,
        lift: 8,
        legs: stretched,
        arms: arms(18, -18, 0, 0),
        eyes: 'shut',
        mouth: 'wavy',
        plait: 30,
      },
      // on the floor
      { ...mopes, legs: deep, squash: 0.9, eyes: 'shut', plait: 60 },
      mopes,
    ],
    room,
  ),
  // frets, then starts up
  worries: {
    frames: [
      { ...frets, arms: arms(100, 92, 84, 90), eyes: 'shut' },
      { ...frets, arms: arms(104, 96, 84, 90), eyes: 'shut', shake: 1 },
      { ...frets, arms: arms(100, 92, 84, 90), eyes: 'shut', shake: -1 },
      {
        lean: 30,
        head: 10,
        legs: deep,
        arms: arms(104, 96, 84, 90),
        eyes: 'tight',
        mouth: 'open',
        plait: 60,
      },
      { lean: -14, legs: half, arms: arms(130, -126, 0, 0), eyes: 'wide', mouth: 'open', plait: 80 },
      mopes,
    ],
    speed: [10, 10, 10, 16, 30, 20],
    once: true,
    size: room,
  },
} satisfies Record<string, Move>
