/*
 * Defines the big ginger cat, the sewn copy of her and a kitten, along with the moves that are
 * hers alone. Most of those moves are made by `blow`, which joins wind-up, strike and rest and
 * counts the frames of each; the others list their frames and speeds by hand, and there both lists
 * must stay equally long. The big cat and her copy have the same body size and share walk, rise
 * and fall, but the copy has no attacks and gets a stagger instead. The move names are the keys
 * under which the kit receives them.
 */
import { paper } from '../kit/palette.ts'
import { cat, stripes } from './kits/cat.ts'
import { cushionCat } from './kits/cushion.ts'
import { blow, fall, hurt, rise, walk } from './kits/moves.ts'
import type { CreatureMove } from './kits/pose.ts'

/**
 * Shared by the big cat and the kitten, so a change of colour reaches both. The copy has its own
 * colours. Both spread it first, so a key written after it would win.
 */
const ginger = { fur: '#F0A050', belly: '#FFE3B8', mark: '#CF6F38' }

/** Her whole weight goes to the front, and stays there for a while. */
const flop = blow({
  windUp: [
    { squash: 0.92, tilt: -6, eyes: 'half' },
    { squash: 1.1, tilt: -16, reach: -3, spread: 1, eyes: 'wide' },
  ],
  active: [{ squash: 0.5, reach: 13, spread: 0.5, open: 0.7, eyes: 'tight', slash: [112, -8] }],
  rest: [
    { squash: 0.46, reach: 13, spread: 0.4, eyes: 'tight' },
    { squash: 0.54, reach: 12, spread: 0.4, eyes: 'shut' },
    { squash: 0.7, reach: 6, spread: 0.2, eyes: 'half' },
    { squash: 0.94, eyes: 'half' },
  ],
})

/** As cats stretch, but upwards. */
const stretch = blow({
  windUp: [
    { squash: 0.86, eyes: 'half' },
    { squash: 0.68, spread: 0.1, eyes: 'wide' },
  ],
  active: [{ squash: 1.5, spread: 1, open: 0.7, eyes: 'tight', glow: 1 }],
  rest: [{ squash: 1.3, spread: 0.8, eyes: 'tight' }, { squash: 0.84, spread: 0.2 }, { squash: 1.03 }],
})

/** Full of air, then down on her front. */
const drop = blow(
  {
    windUp: [
      { squash: 1.08, spread: 0.5, eyes: 'wide' },
      { squash: 1.02, size: 1.1, spread: 0.9, eyes: 'tight' },
    ],
    active: [
      { squash: 0.84, tilt: 20, spread: 1, open: 1, eyes: 'wide', glow: 1, phase: 0.2 },
      { squash: 0.88, tilt: 24, spread: 0.9, open: 1, eyes: 'wide', glow: 1, phase: 0.7 },
    ],
    rest: [],
  },
  4,
)

/** Flat on the floor after her fall. */
const flattened = blow({
  windUp: [
    { squash: 0.6, spread: 0.8, eyes: 'tight' },
    { squash: 0.5, spread: 0.6, eyes: 'tight' },
  ],
  active: [{ squash: 0.46, spread: 0.7, open: 0.4, eyes: 'tight' }],
  rest: [
    { squash: 0.56, spread: 0.5, eyes: 'shut' },
    { squash: 0.7, spread: 0.3, eyes: 'half' },
    { squash: 0.95, spread: 0.1, eyes: 'half' },
  ],
})

/**
 * Two blows in a row, the fall and the landing. `drop` counts 2, 8 and 0 frames, `flattened` 2, 1
 * and 3; cutting off the empty rest gives the phases 2, 8, 2, 1, 3, which add up to the 16 frames
 * and 16 speeds. Left in, that 0 would push the landing's phases one place on. Should `drop` ever
 * get a rest, its frames would be joined in here but not counted, so the slice would have to
 * change with it.
 */
const plunge: CreatureMove = {
  ...drop,
  frames: [...drop.frames, ...flattened.frames],
  phases: [...drop.phases!.slice(0, 2), ...flattened.phases!],
  speed: [...drop.speed, ...flattened.speed],
}

/** A yawn that draws light in. */
const yawn = blow({
  windUp: [
    { squash: 0.96, tilt: -4, open: 0.2, eyes: 'half' },
    { squash: 1.06, tilt: -10, open: 0.7, spread: 0.4, eyes: 'shut' },
  ],
  active: [{ squash: 1.14, tilt: -14, open: 1, spread: 0.6, eyes: 'shut' }],
  rest: [
    { squash: 1.1, tilt: -12, open: 1, spread: 0.5, eyes: 'shut' },
    { squash: 0.94, open: 0.3, eyes: 'shut' },
    { squash: 1, eyes: 'half' },
  ],
})

/** Claps for her cushions. */
const clap = blow({
  windUp: [
    { squash: 1.02, spread: 0.5, eyes: 'half' },
    { squash: 1.06, tilt: -6, spread: 0.8, eyes: 'half' },
  ],
  active: [{ squash: 0.96, tilt: 4, spread: 0.1, open: 0.8, eyes: 'tight' }],
  rest: [{ squash: 0.98, spread: 0.3, open: 0.4, eyes: 'happy' }, { squash: 1 }],
})

/**
 * Rocks from side to side while crouching: each lean back by 7 degrees goes with a reach of -2,
 * each lean forward with -1. The first frame is held for 10 steps, and the whole takes 36. Three
 * frames make a round of the feet, so the six make two. It doesn't loop but stays on the last
 * frame.
 */
const wiggle: CreatureMove = {
  frames: [-7, 7, -7, 7, -7, 7].map((tilt, i) => ({
    squash: 0.78,
    tilt,
    reach: i % 2 ? -1 : -2,
    phase: i / 3,
    stride: 0.5,
    eyes: 'wide',
  })),
  speed: [10, 5, 5, 5, 5, 6],
  once: true,
}

/** At full speed. */
const gallop: CreatureMove = {
  frames: [
    { squash: 0.74, tilt: 16, reach: 2, phase: 0, stride: 1.6 },
    { squash: 0.86, tilt: 24, lift: 4, reach: 4, phase: 0.25, stride: 1.6 },
    { squash: 0.94, tilt: 18, lift: 5, reach: 4, phase: 0.5, stride: 1.6 },
    { squash: 0.8, tilt: 8, lift: 1, reach: 2, phase: 0.75, stride: 1.6 },
  ].map(pose => ({ ...pose, eyes: 'wide' })),
  speed: [4, 4, 4, 4],
}

/** Lying down, paws tucked in. */
const loaf: CreatureMove = {
  frames: [
    { squash: 0.8, eyes: 'shut' },
    { squash: 0.83, phase: 0.3, eyes: 'shut' },
    { squash: 0.85, phase: 0.5, eyes: 'shut' },
    { squash: 0.83, phase: 0.8, eyes: 'shut' },
  ],
  speed: [34, 14, 30, 14],
}

/** Marigold, the landlady. */
export const marigold = cushionCat({
  ...ginger,
  name: 'orange_cat',
  body: [140, 146],
  moves: {
    move: walk,
    jumpup: rise,
    jumpdown: fall,
    fast_move: gallop,
    fast_move_ready: wiggle,
    loaf,
    attack: flop,
    up_attack: stretch,
    down_attack: plunge,
    black_hole: yawn,
    summon: clap,
  },
})

/** A cushion sewn in her shape. */
export const herClone = cushionCat({
  fur: '#D9A7B4',
  belly: paper,
  mark: '#A2607C',
  sewn: true,
  name: 'orange_cat_s',
  body: [140, 146],
  moves: { move: walk, stagger: hurt, jumpup: rise, jumpdown: fall },
})

/** A kitten that shoves. */
export const gingerKitten = cat({ ...ginger, marks: stripes, name: 'small_orange_cat', body: [50, 46] })
