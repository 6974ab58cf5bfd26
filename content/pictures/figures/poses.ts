import { blows } from './blows.ts'
import { butlersMoves } from './butlersMoves.ts'
import { dizosMoves } from './dizosMoves.ts'
import { dodesMoves } from './dodesMoves.ts'
import { dovosMoves } from './dovosMoves.ts'
import { durodsMoves } from './durodsMoves.ts'
import { heartsMoves } from './heartsMoves.ts'
import { kitchenBlows } from './kitchenBlows.ts'
import { nightmaresMoves } from './nightmaresMoves.ts'
import { otherSelfsMoves } from './otherSelfsMoves.ts'
import type { Smear } from './smear.ts'
import { suvikasMoves } from './suvikasMoves.ts'
import { volmirasMoves } from './volmirasMoves.ts'

/**
 * How bodies move: joint angles by frame. Limbs hang at 0 degrees, forward is plus; a second number bends the elbow
 * forward or the knee back.
 */
export type Limb = readonly [upper: number, bend: number]
export type Eyes = 'open' | 'half' | 'shut' | 'tight' | 'wide' | 'happy'
export type Mouth = 'smile' | 'open' | 'flat' | 'wavy' | 'grin'

export interface Pose {
  lean?: number
  /** The head's own tilt; it keeps upright by itself. */
  head?: number
  /** Front arm, back arm. */
  arms?: readonly [Limb, Limb]
  legs?: readonly [Limb, Limb]
  /** The head drawn down between the shoulders, in pixels. */
  tuck?: number
  /** Chest up, in pixels: breathing, or the bob of a step. */
  rise?: number
  /** Height of the whole figure, 1 is upright. */
  squash?: number
  /** Seen from the other side. */
  mirrored?: boolean
  /** Turns the whole figure about its middle. */
  turn?: number
  /** The lowest foot's distance from the ground. */
  lift?: number
  /** Scarf and plait: 0 hangs down the back, 90 streams straight behind, 180 stands up. */
  scarf?: number
  plait?: number
  eyes?: Eyes
  mouth?: Mouth
  /** Angle of what the front hand holds, as seen from the arm; it stays on the back without. */
  held?: number
  /** Something else than usual. */
  tool?: 'fan' | 'bomb'
  /** How much larger than usual that is. */
  grown?: number
  ridden?: boolean
  /** In a chair. */
  inChair?: boolean
  smear?: Smear
  /** Wind that stays behind, seen from the figure: 0 below, -90 at its back, 180 above. */
  wind?: number
  /** Something is spread over the head to glide by, so far filled with air: 0 to 1. */
  canopy?: number
  /** Sideways shiver, in pixels. */
  shake?: number
  /** Forward, in pixels. */
  reach?: number
}

export interface Move {
  frames: readonly Pose[]
  /** Steps that a frame lasts, or a list of them. */
  speed: number | readonly number[]
  /** Stays on its last frame. */
  once?: boolean
  /** Of a blow: frames before it, in it and after it, then those of the next blow; its skill gives them their steps. */
  phases?: readonly number[]
  /** Frame size and the height of the ground in it, when the usual one is too small. */
  size?: readonly [width: number, height: number, ground: number]
}

const usualSize = [64, 64, 60] as const
/** For whoever lies down, or whose clothes fly up. */
const long = [84, 68, 64] as const

/** Tall hats need more room above. */
export const frameSize = (move: Move, headroom = 0): [width: number, height: number, ground: number] => {
  const [width, height, ground] = move.size ?? usualSize
  return [width, height + headroom, ground + headroom]
}

const limb = (upper: number, bend = 0): Limb => [upper, bend]
const arms = (front: number, back: number, bend = 12) => [limb(front, bend), limb(back, bend)] as const
const legs = (a: number, b: number, c: number, d: number) => [limb(a, b), limb(c, d)] as const

const still: Pose = { arms: arms(10, -10), legs: legs(-6, 2, 10, 4), scarf: 30, plait: 30 }

const sitting: Pose = {
  lean: -4,
  arms: arms(24, 6, 20),
  legs: legs(94, 2, 88, 0),
  scarf: 30,
  plait: 26,
  lift: 1,
}
/** On her back, feet to the right. */
const lying: Pose = {
  turn: -86,
  lift: -13,
  legs: legs(8, 10, 0, 16),
  arms: arms(30, 10, 40),
  eyes: 'shut',
  scarf: 20,
  plait: 10,
}

/** Six phases of a step: contact, down, passing, and the same with the other leg. */
const stride = (lean: number, swing: number, lift: number): Pose[] =>
  [
    { legs: legs(38, 8, -30, 22), arms: swing, rise: 0 },
    { legs: legs(20, 22, -26, 62), arms: swing * 0.6, rise: -1 },
    { legs: legs(-6, 8, 26, 78), arms: -swing * 0.2, rise: 1 },
    { legs: legs(-30, 22, 38, 8), arms: -swing, rise: 0 },
    { legs: legs(-26, 62, 20, 22), arms: -swing * 0.6, rise: -1 },
    { legs: legs(26, 78, -6, 8), arms: swing * 0.2, rise: 1 },
  ].map((phase, i) => ({
    lean,
    legs: phase.legs,
    arms: [limb(-phase.arms, 40), limb(phase.arms, 40)] as const,
    rise: phase.rise,
    lift: phase.rise > 0 ? lift : 0,
    scarf: 66 + (i % 3) * 9,
    plait: 48 + ((i + 1) % 3) * 10,
  }))

const shiver = (pose: Pose): Pose[] => [0, 1, 0, -1].map(shake => ({ ...pose, shake }))

export const moves = {
  ...blows,
  ...kitchenBlows,
  ...volmirasMoves,
  ...dizosMoves,
  ...dodesMoves,
  ...suvikasMoves,
  ...dovosMoves,
  ...durodsMoves,
  ...heartsMoves,
  ...otherSelfsMoves,
  ...nightmaresMoves,
  ...butlersMoves,
  standing: {
    frames: [
      { ...still },
      { ...still, rise: 1, scarf: 34 },
      { ...still, rise: 1, scarf: 37, plait: 34 },
      { ...still, scarf: 33, plait: 35 },
      { ...still },
      { ...still, rise: 1, scarf: 34 },
      { ...still, rise: 1, scarf: 14, eyes: 'shut' },
      { ...still, scarf: 33, plait: 35 },
    ],
    speed: [14, 12, 14, 12, 14, 12, 6, 14],
  },
  move: { frames: stride(8, 42, 1), speed: 5 },
  jump_up: {
    frames: [
      { lean: 5, arms: arms(-30, -55, 20), legs: legs(60, 85, -10, 10), scarf: 20, plait: 6, lift: 2 },
      { lean: 4, arms: arms(-36, -62, 20), legs: legs(52, 80, -14, 14), scarf: 8, plait: 0, lift: 2 },
    ],
    speed: 6,
  },
  jump_middle: {
    frames: [
      { arms: arms(60, -60, 20), legs: legs(35, 60, 10, 40), scarf: 80, plait: 60, lift: 2, eyes: 'wide' },
      { arms: arms(66, -66, 20), legs: legs(32, 56, 8, 44), scarf: 94, plait: 80, lift: 2, eyes: 'wide' },
    ],
    speed: 6,
  },
  double_jump_up: {
    frames: [0, 60, 120, 180, 240, 300].map(turn => ({
      turn,
      arms: arms(70, 60, 70),
      legs: legs(80, 110, 74, 112),
      scarf: 100,
      plait: 90,
      lift: 10,
      eyes: 'shut',
    })),
    speed: 3,
  },
  jump_down: {
    frames: [
      { lean: -6, arms: arms(128, -122, 6), legs: legs(15, 20, -15, 35), scarf: 150, plait: 130, lift: 2 },
      { lean: -6, arms: arms(120, -114, 10), legs: legs(19, 24, -12, 38), scarf: 165, plait: 146, lift: 2 },
    ],
    speed: 5,
    size: long,
  },
  jump_ground: {
    frames: [
      { lean: 12, arms: arms(40, 40), legs: legs(55, 100, 50, 104), squash: 0.85, scarf: 120, plait: 100 },
      { lean: 8, arms: arms(24, 16), legs: legs(36, 66, 30, 70), squash: 0.94, scarf: 50, plait: 40 },
    ],
    speed: 4,
    once: true,
  },
  glide: {
    frames: [
      { lean: -10, arms: arms(126, -128, 0), legs: legs(10, 15, -5, 25), plait: 120, lift: 2, canopy: 1 },
      { lean: -7, arms: arms(123, -125, 0), legs: legs(14, 22, -2, 32), plait: 108, lift: 2, canopy: 0.8 },
    ],
    speed: 10,
    size: [80, 88, 84],
  },
  stagger: {
    frames: [
      {
        lean: -25,
        arms: arms(75, 105),
        legs: legs(30, 10, -20, 10),
        scarf: 30,
        plait: 20,
        eyes: 'tight',
        mouth: 'open',
      },
      {
        lean: -20,
        arms: arms(66, 94),
        legs: legs(26, 12, -18, 12),
        scarf: 20,
        plait: 10,
        eyes: 'tight',
        mouth: 'wavy',
      },
    ],
    speed: 6,
  },
  walldown: {
    frames: [
      { lean: -5, arms: arms(116, -20), legs: legs(45, 90, -5, 20), scarf: 140, plait: 120, lift: 2 },
      { lean: -5, arms: arms(113, -24), legs: legs(48, 92, -2, 24), scarf: 154, plait: 134, lift: 2 },
    ],
    speed: 7,
  },
  get_down: {
    frames: [
      {
        lean: 84,
        head: -26,
        tuck: 7,
        squash: 0.88,
        arms: arms(74, 60, 10),
        legs: legs(95, 134, 80, 134),
        scarf: 96,
        plait: 60,
      },
    ],
    speed: 1,
  },
  get_down_move: {
    frames: [
      { arms: arms(84, 56, 10), legs: legs(92, 128, 60, 120) },
      { arms: arms(62, 60, 20), legs: legs(80, 130, 74, 126) },
      { arms: arms(56, 84, 10), legs: legs(60, 120, 92, 128) },
      { arms: arms(60, 62, 20), legs: legs(74, 126, 80, 130) },
    ].map((pose, i) => ({
      ...pose,
      lean: 84,
      head: -26,
      tuck: 7,
      squash: 0.88,
      scarf: 90 + (i % 2) * 10,
      plait: 60,
    })),
    speed: 7,
  },
  skid: {
    frames: [
      { lean: -16, arms: arms(50, -40, 20), legs: legs(42, 6, 6, 40), scarf: 130, plait: 110 },
      { lean: -13, arms: arms(44, -36, 20), legs: legs(40, 8, 8, 42), scarf: 110, plait: 100 },
    ],
    speed: 4,
  },
  cold: {
    frames: shiver({
      lean: 12,
      arms: arms(42, 30, 96),
      legs: legs(5, 10, 5, 10),
      scarf: 4,
      plait: 6,
      eyes: 'half',
      mouth: 'wavy',
    }),
    speed: 3,
  },
  win: {
    frames: [
      {
        arms: arms(160, 150, 10),
        legs: legs(4, 2, -4, 4),
        rise: 1,
        scarf: 60,
        plait: 50,
        eyes: 'happy',
        mouth: 'open',
      },
      {
        arms: arms(142, 130, 24),
        legs: legs(10, 20, 0, 20),
        scarf: 90,
        plait: 80,
        eyes: 'happy',
        mouth: 'grin',
      },
    ],
    speed: 10,
  },
  lose: {
    frames: [
      { lean: 24, head: 16, arms: arms(0, -4, 4), legs: legs(6, 8, -2, 6), eyes: 'half', mouth: 'wavy' },
      { lean: 26, head: 18, arms: arms(0, -4, 4), legs: legs(6, 8, -2, 6), eyes: 'shut', mouth: 'wavy' },
    ],
    speed: 24,
  },
  /** Asleep on their feet. */
  nod: {
    frames: [
      { ...still, eyes: 'shut', head: 16, lean: 6 },
      { ...still, eyes: 'shut', head: 19, lean: 7 },
      { ...still, eyes: 'shut', head: 17, lean: 7, mouth: 'open' },
      { ...still, eyes: 'shut', head: 15, lean: 6, mouth: 'open' },
    ],
    speed: 26,
  },
  yawn: {
    frames: [
      { ...still, eyes: 'half' },
      { ...still, eyes: 'half', head: -8, mouth: 'open', rise: 1 },
      { ...still, eyes: 'shut', head: -14, mouth: 'open', rise: 1, arms: arms(116, -30, 90) },
      { ...still, eyes: 'shut', head: -14, mouth: 'open', rise: 1, arms: arms(116, -30, 90) },
      { ...still, eyes: 'half', head: 6 },
      { ...still, eyes: 'shut', head: 14, lean: 6 },
      { ...still, eyes: 'half', head: 4 },
      { ...still, eyes: 'shut', head: 18, lean: 10 },
    ],
    speed: 16,
    once: true,
  },
  sink: {
    frames: [
      {
        legs: legs(40, 70, 36, 74),
        arms: arms(20, 4),
        lean: 14,
        head: 10,
        eyes: 'shut',
        scarf: 60,
        plait: 40,
      },
      {
        legs: legs(66, 60, 60, 64),
        arms: arms(20, 4),
        lean: 10,
        head: 12,
        eyes: 'shut',
        scarf: 70,
        plait: 50,
        lift: 2,
      },
      { ...sitting, eyes: 'half', head: 6 },
      { ...sitting, eyes: 'shut', head: 16 },
    ],
    speed: 20,
    once: true,
  },
  topple: {
    frames: [-14, -38, -66, -86].map((turn, i) => ({
      ...sitting,
      ...lying,
      turn,
      lift: [2, -3, -7, -9][i]!,
    })),
    speed: 6,
    once: true,
    size: long,
  },
  settle: {
    frames: [0, 1, 0, 1, 0].map(rise => ({ ...sitting, ...lying, rise })),
    speed: 10,
    once: true,
    size: long,
  },
  sleep: {
    frames: [0, 1, 1, 0].map(rise => ({ ...sitting, ...lying, rise })),
    speed: 24,
    size: long,
  },
  sit: {
    frames: [{ ...sitting }, { ...sitting, rise: 1 }, { ...sitting, rise: 1, eyes: 'shut' }, { ...sitting }],
    speed: [20, 20, 8, 20],
  },
  meditate: {
    frames: [0, 1, 2, 1].map(up => ({
      ...sitting,
      arms: arms(40, 30, 70),
      eyes: 'shut',
      lift: 8 + up,
    })),
    speed: 14,
  },
  // up and down with the wings under her
  ride: {
    frames: [0, 1, 2, 1].map(up => ({
      ...sitting,
      arms: arms(50, 40, 20),
      legs: legs(58, 62, 50, 60),
      lift: 12 + up,
      plait: up * 34,
    })),
    speed: 5,
  },
  trudge: {
    frames: stride(22, 12, 0).map(pose => ({
      ...pose,
      head: 10,
      eyes: 'half',
      mouth: 'wavy',
      scarf: 6,
      plait: 4,
    })),
    speed: 11,
  },
} satisfies Record<string, Move>

export type MoveName = keyof typeof moves
export const moveOf = (name: MoveName): Move => moves[name]
