/*
 * Pose tables for a figure that floats, which poses.ts spreads into its table of moves. Most poses
 * start from one hanging posture and name just what differs; the overrides are spread last, so an
 * `arms` or `plait` given there replaces the default. Blows go through `blow` with their frame
 * counts, such as 2, 1 and 2 for five poses. Types alone come from poses.ts, since a value import
 * would make the two modules wait for each other while loading.
 */
import { arms, blow, fading, legs } from './blows.ts'
import type { Move, Pose } from './poses.ts'

/**
 * Width, height and ground line: 16 pixels stay free below the ground at 116. The usual 64 pixels
 * could not hold smears that reach 62 to either side.
 */
const room = [156, 132, 116] as const
const hanging = legs(6, 14, -6, 22)
const trailing = legs(-16, 22, -30, 18)
/** The pan is neither in her hand nor on her back. */
const without = { held: 0, grown: 0 } as const
/**
 * Sweeps 352 degrees, from 20 to 372, which is 12 again: almost a full ring, with a gap of 8
 * degrees between its bright end and its thin start.
 */
const ring = { from: 20, to: 372, wide: 56, tall: 20, up: 30 }

/** Above the floor, her legs hanging. */
const hangs = (lift: number, rest: Pose = {}): Pose => ({
  head: 10,
  legs: hanging,
  arms: arms(26, -20, 10, 14),
  lift,
  plait: 20,
  ...rest,
})

/**
 * `windUp` is the number of steps before the smear first shows, split over two frames: 34 gives 8
 * and 26, 27 gives 8 and 19. It has to stay above 8, or the second frame has no time left. The
 * remaining 8, 5 and 20 steps are the same for each variant, so a harder spin shortens the warning
 * and not the strike.
 */
const spins = (windUp: number): Move => ({
  frames: [
    hangs(5, { lean: 12, arms: arms(-40, 60, -20), held: 0, tool: 'fan' }),
    hangs(4, { lean: 18, arms: arms(-70, 84, -30), held: 0, tool: 'fan', plait: 0 }),
    hangs(7, { arms: arms(92, -92, 0, 0), held: 0, tool: 'fan', smear: ring, plait: 100 }),
    hangs(7, { arms: arms(92, -92, 0, 0), held: 0, tool: 'fan', smear: fading(ring), plait: 80 }),
    hangs(5, { lean: -6, arms: arms(60, -50), held: 10, tool: 'fan', plait: 40 }),
  ],
  speed: [8, windUp - 8, 8, 5, 20],
  once: true,
  size: room,
})

/** Of a Zozuz who only exists in her sleep. */
export const nightmaresMoves = {
  dream_hover: {
    frames: [hangs(3), hangs(4), hangs(5, { plait: 26 }), hangs(5, { plait: 30 }), hangs(4), hangs(3)],
    speed: [12, 10, 12, 10, 10, 12],
    size: room,
  },
  dream_reel: {
    frames: [-1, 1].map(side =>
      hangs(3, { lean: -16 + side * 4, head: side * 16, arms: arms(70, 100), plait: 60, shake: side }),
    ),
    speed: 5,
    size: room,
  },
  dream_dash: {
    frames: [0, 1].map(i => ({
      lean: 48,
      head: 8,
      legs: trailing,
      arms: arms(80 + i * 6, 64),
      held: 0,
      lift: 6,
      wind: -90,
      plait: 90 - i * 10,
    })),
    speed: 4,
    size: room,
  },
  dream_fan: blow(
    [2, 1, 2],
    [
      hangs(4, { lean: -8, arms: arms(190, 40, 20), held: 0, tool: 'fan' }),
      hangs(5, { lean: -20, arms: arms(230, 60, 24), held: 10, grown: 1.4, tool: 'fan', plait: 0 }),
      hangs(6, {
        lean: 22,
        arms: arms(86, -70),
        held: 0,
        grown: 1.8,
        tool: 'fan',
        plait: 110,
        smear: { from: 232, to: 62, wide: 62, tall: 36, up: 30 },
      }),
      hangs(5, { lean: 16, arms: arms(70, -50), held: 0, grown: 1.4, tool: 'fan', plait: 70 }),
      hangs(4, { arms: arms(50, -10), held: 10, tool: 'fan' }),
    ],
    room,
  ),
  dream_bomb: blow(
    [2, 1, 2],
    [
      hangs(3, { arms: arms(50, 40, 50), held: 0, grown: 1.2, tool: 'bomb' }),
      hangs(5, { lean: -8, arms: arms(84, 70, 20, 20), held: 0, grown: 2, tool: 'bomb' }),
      hangs(6, { arms: arms(176, 184, 0, 0), plait: 0 }),
      hangs(5, { arms: arms(150, 210, 10), plait: 30 }),
      hangs(4, { arms: arms(60, -60, 10) }),
    ],
    room,
  ),
  dream_throw: blow(
    [2, 1, 1],
    [
      hangs(4, { lean: -10, arms: arms(200, 150, 20), held: 20, plait: 10 }),
      hangs(4, { lean: -24, arms: arms(244, 170, 30), held: 50, grown: 1.3, plait: 0 }),
      hangs(5, {
        lean: 26,
        arms: arms(86, -40, 0, 0),
        plait: 110,
        ...without,
        smear: { from: 232, to: 70, wide: 60, tall: 30, up: 28 },
      }),
      hangs(5, { lean: 22, arms: arms(80, -30, 0, 0), plait: 70, ...without }),
    ],
    room,
  ),
  // a hand held out for it
  dream_wait: {
    frames: [hangs(4), hangs(5), hangs(5), hangs(4)].map(pose => ({
      ...pose,
      arms: arms(92, -14, 4, 60),
      ...without,
    })),
    speed: 9,
    size: room,
  },
  dream_spin: spins(34),
  dream_spin_easy: spins(44),
  dream_spin_hard: spins(27),
} satisfies Record<string, Move>
