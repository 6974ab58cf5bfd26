/*
 * Tabulates one figure's moves as plain data: poses to be shown in turn, their timing and the size
 * of the picture. Some entries spell out their frames with a `speed`, either one number for the
 * whole sequence or a list with one entry per frame. The others go through blow, whose three
 * counts add up to the number of poses that follow. Poses are mostly spread from a few shared
 * bases, so a change to a base reaches each move built on it. `satisfies` checks the entries
 * against Move yet keeps the exact key names for importers.
 */
import { arms, blow, deep, fading, half, legs, onHerHeels, stretched, tucked } from './blows.ts'
import type { Move, Pose } from './poses.ts'

/**
 * Size of every move here, given directly or as blow's last argument, so a change resizes the
 * whole set at once. `as const` keeps it a readonly tuple of three; without it the type would
 * widen to number[] and lose its fixed length.
 */
const room = [176, 156, 118] as const
/**
 * Default legs of afloat, used wherever a pose gives none of its own, as in the whole of tosses.
 * Editing these numbers shifts all those frames together, while the floating frames with tucked or
 * stretched legs stay as they are.
 */
const dangling = legs(14, 30, -6, 44)
/**
 * Smear of the stroke in hits_with_pillow and plumps_up. Pose 4 takes it as it is and pose 5 takes
 * fading(swung), which is where the 2 in [3, 2, 2] falls: 3 poses before, 2 for the stroke, 2
 * after, 7 in all. When a pose is added or dropped, the counts have to follow.
 */
const swung = { from: 230, to: 70, wide: 62, tall: 28, up: 26 }
/**
 * Smear for hits_ceiling, again whole on pose 4 and faded on pose 5. Its numbers climb from -80 to
 * 170 while those of swung fall from 230 to 70, so the two sweeps run opposite ways.
 */
const over = { from: -80, to: 170, wide: 52, tall: 66, up: 40 }

/**
 * Base for the poses on her feet. Later keys win in a spread, so { ...sleepless, rise: 1, head: 6,
 * plait: 15 } keeps lean 2 and these legs and arms and changes just the three it names. No `eyes`
 * is set, which leaves them to the figure's own face; drawFace, for one, falls back to look.eyes
 * and then to 'open'.
 */
const sleepless: Pose = { lean: 2, head: 4, legs: legs(-4, 2, 8, 4), arms: arms(24, 10, 30), plait: 14 }
/**
 * Pose in the air at height `lift`. `rest` is spread last and so beats each default, even `lift`.
 * The merge is shallow: `arms` or `legs` in `rest` replace the default whole. afloat(10, { head:
 * 10 }) gives lean -2, dangling legs, lift 10, plait 18 and head 10. In tosses the lifts run 8, 9,
 * 10, 10, 9, 8, so the last frame meets the first when the move repeats. Because of the second
 * parameter it can't be handed straight to map, which would pass the index as `rest`.
 */
const afloat = (lift: number, rest: Pose = {}): Pose => ({
  lean: -2,
  legs: dangling,
  arms: arms(40, 30, 70, 70),
  lift,
  plait: 18,
  ...rest,
})
/**
 * Sleepless with the head at -10 instead of 4, other arms and an open mouth. Several blows end on
 * it, and lies_awake spreads it once more for a deeper yawn, so it has to stay a pose that can
 * follow a standing one.
 */
const yawns: Pose = { ...sleepless, head: -10, arms: arms(130, 10, 60), mouth: 'open' }
/**
 * One step of the spin in turns_over. The turns go -40, -110, -180, -250, -320 in steps of 70,
 * then -360 closes the circle and is held longest, at speed 60. Two poses before the spin, five
 * mapped and one last make 8 frames for the 8 speeds, so another angle needs another speed. It is
 * passed to map by name, which works because it takes a single parameter; a second one would
 * receive the index.
 */
const turning = (turn: number): Pose => ({ turn, legs: tucked, arms: arms(70, 60, 60), plait: 70, lift: 12 })

/** Dovo's. She keeps her eyes shut until a blow hits her. */
export const dovosMoves = {
  lies_awake: {
    frames: [
      sleepless,
      { ...sleepless, rise: 1, head: 6, plait: 15 },
      { ...sleepless, rise: 1, head: 9, plait: 17 },
      { ...sleepless, head: 6, plait: 16 },
      yawns,
      { ...yawns, head: -14, rise: 1 },
    ],
    speed: [16, 14, 16, 18, 12, 20],
    size: room,
  },
  walks_in_sleep: {
    frames: [
      { legs: legs(24, 6, -20, 14), rise: 0 },
      { legs: legs(12, 12, -18, 36), rise: -1 },
      { legs: legs(-4, 6, 16, 42), rise: 1 },
      { legs: legs(-20, 14, 24, 6), rise: 0 },
      { legs: legs(-18, 36, 12, 12), rise: -1 },
      { legs: legs(16, 42, -4, 6), rise: 1 },
    ].map((step, i) => ({
      ...step,
      lean: 8,
      arms: arms(84 + (i % 3) * 3, 78 - (i % 3) * 3, 0, 0),
      plait: 34 + (i % 3) * 4,
    })),
    speed: 6,
    size: room,
  },
  looks_up: {
    frames: [
      { lean: -24, legs: onHerHeels, arms: arms(80, 104), plait: 70, eyes: 'wide', mouth: 'open' },
      { lean: -20, legs: onHerHeels, arms: arms(70, 94), plait: 60, eyes: 'wide', mouth: 'wavy' },
    ],
    speed: 6,
    size: room,
  },
  tosses: {
    frames: [afloat(8), afloat(9), afloat(10), afloat(10, { head: 10 }), afloat(9, { head: 6 }), afloat(8)],
    speed: [14, 12, 14, 12, 12, 14],
    size: room,
  },
  // all the bedclothes at once
  shakes_out: blow(
    [3, 2, 3],
    [
      afloat(8, { arms: arms(70, 60, 100, 100) }),
      afloat(7, { lean: 14, legs: tucked, arms: arms(60, 50, 110, 110), plait: 8 }),
      afloat(6, { lean: 18, legs: tucked, arms: arms(56, 46, 116, 116), plait: 4 }),
      afloat(10, { lean: -8, legs: stretched, arms: arms(120, -120, 0, 0), plait: 90, mouth: 'open' }),
      afloat(10, { lean: -8, legs: stretched, arms: arms(126, -126, 0, 0), plait: 96, mouth: 'open' }),
      afloat(9, { arms: arms(100, -100, 10, 10), plait: 70 }),
      afloat(9, { arms: arms(60, -40, 30, 30), plait: 40 }),
      afloat(8),
    ],
    room,
  ),
  counts: blow(
    [3, 2, 2],
    [
      { ...sleepless, arms: arms(60, 10, 60) },
      { ...sleepless, lean: -8, arms: arms(140, 10, 40) },
      { ...sleepless, lean: -12, head: -12, arms: arms(176, 10, 10) },
      { ...sleepless, lean: 10, arms: arms(88, -20, 0), mouth: 'open', plait: 40 },
      { ...sleepless, lean: 8, arms: arms(92, -20, 0), mouth: 'open', plait: 36 },
      { ...sleepless, arms: arms(80, 0, 20) },
      yawns,
    ],
    room,
  ),
  turns_over: {
    frames: [
      { ...sleepless, lean: 14, legs: half, arms: arms(-20, -30) },
      { ...sleepless, lean: 20, legs: deep, arms: arms(-50, -60) },
      ...[-40, -110, -180, -250, -320].map(turning),
      turning(-360),
    ],
    speed: [12, 18, 6, 6, 6, 6, 6, 60],
    once: true,
    size: room,
  },
  clings: {
    frames: [
      afloat(4, { legs: legs(60, 90, 30, 70), arms: arms(-120, 60, 20), plait: 6, mirrored: true }),
      afloat(4, { legs: legs(64, 94, 34, 74), arms: arms(-120, 56, 20), plait: 4, mirrored: true }),
    ],
    speed: 8,
    size: room,
  },
  lands_softly: {
    frames: [
      { lean: 28, legs: deep, arms: arms(50, 40), plait: 120 },
      { lean: 24, legs: deep, arms: arms(40, 30), plait: 60, mouth: 'wavy' },
      { lean: 16, legs: half, arms: arms(30, 20), plait: 30, head: 14 },
      { lean: 18, legs: half, arms: arms(28, 18), plait: 26, head: 22 },
      { lean: 16, legs: half, arms: arms(28, 18), plait: 26, head: 16 },
      yawns,
      sleepless,
    ],
    speed: [6, 14, 22, 34, 22, 14, 12],
    once: true,
    size: room,
  },
  // head first, as into a pillow
  flings_herself: blow(
    [3, 2, 3],
    [
      afloat(8, { lean: -14, legs: tucked, arms: arms(40, 30, 60, 60), plait: 10 }),
      afloat(8, { lean: -22, legs: tucked, arms: arms(-40, -50, 20, 20), plait: 4 }),
      afloat(8, { lean: -26, legs: tucked, arms: arms(-60, -70, 10, 10), plait: 0 }),
      afloat(16, {
        lean: 66,
        head: -24,
        legs: legs(-40, 10, -56, 8),
        arms: arms(150, 140),
        plait: 40,
        wind: -90,
      }),
      afloat(16, {
        lean: 68,
        head: -24,
        legs: legs(-44, 10, -60, 8),
        arms: arms(154, 144),
        plait: 30,
        wind: -90,
      }),
      { lean: 26, legs: deep, arms: arms(50, 40), plait: 100 },
      { lean: 18, legs: half, arms: arms(30, 20), plait: 40, head: 16 },
      yawns,
    ],
    room,
  ),
  drops_off: blow(
    [2, 2, 2],
    [
      afloat(12, { legs: tucked, arms: arms(150, 140, 30, 30), plait: 10 }),
      afloat(14, { legs: tucked, arms: arms(170, 160, 10, 10), plait: 4 }),
      afloat(6, { lean: 6, legs: tucked, arms: arms(30, -30, 30, 30), plait: 168, wind: 180 }),
      afloat(6, { lean: 6, legs: tucked, arms: arms(34, -34, 30, 30), plait: 174, wind: 180 }),
      { lean: 20, legs: deep, arms: arms(40, 30), plait: 90 },
      { lean: 16, legs: half, arms: arms(30, 20), plait: 40 },
    ],
    room,
  ),
  stares: blow(
    [2, 2, 2],
    [
      afloat(9, { arms: arms(90, 80, 90, 90) }),
      afloat(10, { head: -8, arms: arms(110, 100, 60, 60) }),
      afloat(11, { head: -12, arms: arms(92, 86, 0, 0), eyes: 'wide', plait: 70 }),
      afloat(11, { head: -12, arms: arms(92, 86, 0, 0), eyes: 'wide', plait: 76, shake: 1 }),
      afloat(9, { arms: arms(60, 50, 40, 40), plait: 40 }),
      afloat(8),
    ],
    room,
  ),
  hugs_pillow: {
    frames: [
      { ...sleepless, lean: 8, legs: half, arms: arms(64, 54, 80), held: 60 },
      { ...sleepless, lean: 10, legs: half, arms: arms(66, 56, 84), held: 60 },
    ],
    speed: 8,
    size: room,
  },
  hits_with_pillow: blow(
    [3, 2, 2],
    [
      { lean: 6, legs: half, arms: arms(0, -10), held: 0, plait: 30 },
      { lean: -14, legs: onHerHeels, arms: arms(-70, 20), held: -10, plait: 20 },
      { lean: -20, legs: onHerHeels, arms: arms(-110, 30), held: -20, plait: 14 },
      {
        lean: 20,
        reach: 4,
        legs: half,
        arms: arms(84, -50, 0),
        held: 0,
        smear: swung,
        mouth: 'open',
        plait: 70,
      },
      {
        lean: 22,
        reach: 4,
        legs: half,
        arms: arms(74, -46, 0),
        held: 0,
        mouth: 'open',
        plait: 60,
        smear: fading(swung),
      },
      { lean: 16, legs: half, arms: arms(50, -20), held: 20, plait: 40 },
      yawns,
    ],
    room,
  ),
  hits_ceiling: blow(
    [3, 2, 2],
    [
      { lean: 12, legs: half, arms: arms(10, 0), held: 0 },
      { lean: 24, legs: deep, arms: arms(-44, -20), held: -30, head: -16 },
      { lean: 28, legs: deep, arms: arms(-50, -20), held: -34, head: -20 },
      { lean: -8, legs: stretched, arms: arms(150, -40, 0), held: 0, smear: over, mouth: 'open' },
      { lean: -10, legs: stretched, arms: arms(166, -40, 0), held: 0, mouth: 'open', smear: fading(over) },
      { lean: -6, legs: half, arms: arms(160, -20), held: 0 },
      yawns,
    ],
    room,
  ),
  plumps_up: blow(
    [3, 2, 2],
    [
      afloat(6, { arms: arms(120, 110, 30, 30), held: 0 }),
      afloat(8, { lean: -10, legs: tucked, arms: arms(170, 160, 6, 6), held: 0 }),
      afloat(9, { lean: -14, legs: tucked, arms: arms(186, 176, 0, 0), held: 0 }),
      afloat(7, { lean: 30, legs: tucked, arms: arms(30, 20, 0, 0), held: 0, smear: swung, mouth: 'open' }),
      afloat(6, {
        lean: 32,
        legs: tucked,
        arms: arms(24, 14, 0, 0),
        held: 0,
        mouth: 'open',
        smear: fading(swung),
      }),
      { lean: 20, legs: deep, arms: arms(40, 30), plait: 80 },
      yawns,
    ],
    room,
  ),
  // somebody has said something that she didn't know
  hears: {
    frames: [
      { lean: -20, legs: onHerHeels, arms: arms(90, 110), eyes: 'wide', mouth: 'open', plait: 80 },
      { lean: -8, legs: half, arms: arms(60, 70, 60), eyes: 'wide', mouth: 'open', plait: 40 },
      { lean: 4, head: 10, legs: half, arms: arms(50, 40, 90), eyes: 'open', plait: 24 },
      { lean: 10, head: 16, legs: half, arms: arms(40, 30, 90), eyes: 'half', plait: 20 },
      { lean: 12, head: 20, legs: half, arms: arms(36, 26, 90), plait: 20 },
    ],
    speed: [14, 24, 30, 40, 60],
    once: true,
    size: room,
  },
  almost: {
    frames: [0, 1, 1, 0].map((rise, i) => ({
      rise,
      lean: 8 + i,
      head: 12 + i * 3,
      legs: legs(84, 8, 78, 2),
      arms: arms(40, 30, 60),
      lift: 11,
      plait: 16,
      ...(i === 2 && { mouth: 'open' }),
    })),
    speed: [20, 22, 24, 26],
    size: room,
  },
  sleeps_at_last: {
    frames: [0, 1].map(rise => ({
      rise,
      turn: -86,
      lift: -9,
      legs: legs(10, 12, 0, 18),
      arms: arms(20, 10, 60),
      plait: 3,
      mouth: 'smile',
    })),
    speed: 40,
    size: room,
  },
} satisfies Record<string, Move>
