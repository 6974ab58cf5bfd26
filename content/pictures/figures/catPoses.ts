import type { Eyes, Mouth } from './poses.ts'

/** A cat is a ball with ears: it speaks by its height, its tail and its face. */
export interface CatPose {
  /** Height of the ball, 1 is round. */
  squash?: number
  lift?: number
  /** Degrees that the whole cat leans forward. */
  tilt?: number
  /** Tail: 0 lies behind, 90 stands up. */
  tail?: number
  /** Front and back paws, forward is plus, in pixels. */
  paws?: readonly [number, number]
  ears?: number
  eyes?: Eyes
  mouth?: Mouth
}

export interface CatMove {
  frames: readonly CatPose[]
  speed: number | readonly number[]
}

export const catMoves = {
  stand: {
    frames: [
      { tail: 30 },
      { tail: 40, squash: 1.03 },
      { tail: 52, squash: 1.05 },
      { tail: 40, squash: 1.03, eyes: 'shut' },
    ],
    speed: [16, 14, 16, 8],
  },
  move: {
    frames: [
      { squash: 0.92, tail: 30, paws: [3, -3] },
      { squash: 1.04, tail: 42, paws: [1, -1], lift: 2, tilt: 4 },
      { squash: 1.06, tail: 55, paws: [-2, 2], lift: 3, tilt: 2 },
      { squash: 0.92, tail: 48, paws: [-3, 3] },
      { squash: 1.04, tail: 36, paws: [-1, 1], lift: 2, tilt: 4 },
      { squash: 1.06, tail: 26, paws: [2, -2], lift: 3, tilt: 2 },
    ],
    speed: 6,
  },
  stagger: {
    frames: [
      { squash: 0.86, tilt: -16, tail: 80, ears: 12, eyes: 'tight', mouth: 'open' },
      { squash: 0.94, tilt: -11, tail: 70, ears: 10, eyes: 'tight', mouth: 'wavy' },
    ],
    speed: 6,
  },
  jumpup: {
    frames: [
      { squash: 1.16, lift: 2, tail: 8, paws: [2, -3], eyes: 'wide' },
      { squash: 1.12, lift: 2, tail: 14, paws: [3, -2], eyes: 'wide' },
    ],
    speed: 6,
  },
  jumpdown: {
    frames: [
      { squash: 1.05, lift: 2, tail: 84, ears: -6, paws: [4, -4], eyes: 'wide', mouth: 'open' },
      { squash: 1.02, lift: 2, tail: 94, ears: -6, paws: [3, -3], eyes: 'wide', mouth: 'open' },
    ],
    speed: 6,
  },
} satisfies Record<string, CatMove>

export type CatMoveName = keyof typeof catMoves
export const catMoveOf = (name: CatMoveName): CatMove => catMoves[name]

/** Body width and height in pixels of the sheet: half of what a blow hits. */
export interface CatRole {
  body: readonly [width: number, height: number]
  keys: Record<string, CatMoveName>
}

const usual = { stand: 'stand', move: 'move', stagger: 'stagger' } as const
const jumper = { ...usual, jumpup: 'jumpup', jumpdown: 'jumpdown' } as const

export const catCast = {
  cat1: { body: [24, 22], keys: usual },
  cat2: { body: [28, 30], keys: usual },
  cat3: { body: [28, 26], keys: { stand: 'stand' } },
  cat4: { body: [30, 28], keys: { stand: 'stand' } },
  cat5: { body: [26, 26], keys: { stand: 'stand' } },
  cat6: { body: [88, 74], keys: jumper },
  cat7: { body: [42, 38], keys: { move: 'move', stagger: 'stagger' } },
  orange_cat: { body: [62, 70], keys: { ...jumper, fast_move: 'move' } },
  small_orange_cat: { body: [26, 24], keys: usual },
  orange_cat_s: { body: [40, 44], keys: jumper },
  horn_cat: { body: [36, 34], keys: jumper },
  muscle_cat: { body: [56, 60], keys: usual },
  penny: { body: [30, 46], keys: { standing: 'stand', move: 'move' } },
  angora_cat: {
    body: [28, 26],
    keys: {
      standing: 'stand',
      move: 'move',
      move2: 'move',
      jump_up: 'jumpup',
      jump_down: 'jumpdown',
      stagger: 'stagger',
    },
  },
} satisfies Record<string, CatRole>

export type CatName = keyof typeof catCast

/** Room for ears, tail and hops; the ground lies two pixels above the lower edge. */
export const catFrame = ([width, height]: CatRole['body']): [
  width: number,
  height: number,
  ground: number,
] => [Math.ceil((width * 1.7) / 2) * 2, Math.ceil(height * 1.5) + 6, Math.ceil(height * 1.5) + 4]
