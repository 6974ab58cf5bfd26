import type { CreatureMove, CreaturePose } from './pose.ts'

/** Every frame as long. */
export const each = (speed: number, frames: CreaturePose[], once = false): CreatureMove => ({
  frames,
  speed: frames.map(() => speed),
  once,
})

export const stand: CreatureMove = {
  frames: [
    { phase: 0 },
    { phase: 0.25, squash: 1.03 },
    { phase: 0.5, squash: 1.05 },
    { phase: 0.75, squash: 1.03 },
    { phase: 0.9, eyes: 'shut' },
  ],
  speed: [34, 14, 24, 14, 6],
}

/** Two hops a round, one for each leg. */
export const walk = each(
  6,
  [
    { squash: 0.93 },
    { squash: 1.04, lift: 2, tilt: 4 },
    { squash: 1.05, lift: 3, tilt: 2 },
    { squash: 0.93 },
    { squash: 1.04, lift: 2, tilt: 4 },
    { squash: 1.05, lift: 3, tilt: 2 },
  ].map((pose, i) => ({ ...pose, phase: i / 6, stride: 1 })),
)

/** Beats its wings, or whatever it has in their place, and hangs in the air by them. */
export const fly = each(
  4,
  [2, 4, 5, 4, 2, 1].map((lift, i) => ({ phase: i / 6, lift, spread: 1 })),
)

/** Rises and sinks, in no hurry. */
export const float = each(
  10,
  [2, 3, 4, 4, 3, 2].map((lift, i) => ({ phase: i / 6, lift, squash: i < 3 ? 1.04 : 0.97 })),
)

export const hurt = each(6, [
  { squash: 0.86, tilt: -16, open: 0.7, eyes: 'tight' },
  { squash: 0.94, tilt: -11, open: 0.2, eyes: 'tight' },
])

export const rise = each(6, [
  { squash: 1.16, lift: 2, phase: 0.1, eyes: 'wide' },
  { squash: 1.12, lift: 2, phase: 0.2, eyes: 'wide' },
])

export const fall = each(6, [
  { squash: 1.05, lift: 2, phase: 0.6, open: 0.6, eyes: 'wide' },
  { squash: 1.02, lift: 2, phase: 0.7, open: 0.6, eyes: 'wide' },
])

/** Nobody dies here: a yawn, a nod, and down it goes. */
export const nodOff: CreatureMove = {
  frames: [
    { squash: 1.1, tilt: -6, open: 1, eyes: 'shut' },
    { squash: 0.96, tilt: 6, eyes: 'half' },
    { squash: 0.86, tilt: 12, eyes: 'shut' },
    { squash: 0.72, tilt: 4, eyes: 'shut' },
    { squash: 0.76, tilt: 4, eyes: 'shut' },
  ],
  speed: [8, 5, 6, 26, 26],
  once: true,
}

interface Phases {
  /** The first leans away, the second holds. */
  windUp: readonly [away: CreaturePose, held: CreaturePose]
  /** The trace shows in the very step that hurts. */
  active: readonly CreaturePose[]
  rest: readonly CreaturePose[]
}

/** What lasts goes round a few times. */
export function blow({ windUp, active, rest }: Phases, rounds = 1): CreatureMove {
  const striking = Array.from({ length: rounds }, () => active).flat()
  return {
    frames: [...windUp, ...striking, ...rest],
    phases: [windUp.length, striking.length, rest.length],
    speed: [8, 16, ...striking.map(() => 4), ...rest.map(() => 6)],
    once: true,
  }
}

const home: CreaturePose[] = [{ squash: 0.9, tilt: 4 }, { squash: 1.02 }]

/** Forward, mouth first. */
export const bite = blow({
  windUp: [
    { squash: 0.94, tilt: -8, reach: -2, eyes: 'half' },
    { squash: 0.84, tilt: -16, reach: -4, open: 0.3, eyes: 'half' },
  ],
  active: [{ squash: 0.88, tilt: 16, reach: 8, lift: 2, open: 1, eyes: 'wide' }],
  rest: [{ squash: 0.9, tilt: 14, reach: 7, eyes: 'tight' }, ...home],
})

/** Breathes in until it is round, and lets go. */
export const spit = blow({
  windUp: [
    { squash: 1.06, tilt: -5, eyes: 'half' },
    { squash: 1.16, tilt: -12, reach: -2, glow: 1, eyes: 'tight' },
  ],
  active: [{ squash: 0.84, tilt: 12, reach: 3, open: 1, eyes: 'wide' }],
  rest: [{ squash: 0.9, tilt: -6, reach: -2, open: 0.6 }, ...home],
})

/** With paw or blade, from above its head down to the floor. */
export const swipe = blow({
  windUp: [
    { squash: 1.04, tilt: -8, reach: -2, phase: 0.4 },
    { squash: 1.1, tilt: -18, reach: -4, phase: 0.5, eyes: 'half' },
  ],
  active: [{ squash: 0.9, tilt: 18, reach: 5, phase: 0.9, open: 0.8, slash: [100, -30] }],
  rest: [{ squash: 0.86, tilt: 14, reach: 4, phase: 0.9 }, ...home],
})

/** Throws something from behind its head. */
export const toss = blow({
  windUp: [
    { squash: 1.02, tilt: -10, reach: -2 },
    { squash: 0.92, tilt: -22, reach: -5, eyes: 'half' },
  ],
  active: [{ squash: 1.06, tilt: 20, reach: 5, open: 0.8, eyes: 'wide' }],
  rest: [{ squash: 0.9, tilt: 12, reach: 4 }, ...home],
})

/** Head down, and through. */
export const ram = blow({
  windUp: [
    { squash: 0.94, tilt: -8, reach: -2, eyes: 'half' },
    { squash: 0.84, tilt: 14, reach: -5, eyes: 'half' },
  ],
  active: [
    { squash: 0.9, tilt: 30, reach: 4, lift: 1, eyes: 'tight', phase: 0.2, stride: 1 },
    { squash: 0.94, tilt: 26, reach: 5, lift: 2, eyes: 'tight', phase: 0.7, stride: 1 },
  ],
  rest: [{ squash: 0.86, tilt: 8, reach: 2, eyes: 'wide' }, ...home],
})

/** Rolled up, over and over. */
export const roll = blow(
  {
    windUp: [
      { squash: 0.9, tilt: -10, reach: -2 },
      { squash: 0.78, tilt: -18, reach: -4, eyes: 'tight' },
    ],
    active: [40, 100, 160, 220, 280, 340].map(turn => ({ turn, lift: 1, eyes: 'tight' })),
    rest: [{ squash: 0.82, tilt: -8, eyes: 'wide' }, ...home],
  },
  2,
)

/** Up, and down with its whole weight. */
export const slam = blow({
  windUp: [
    { squash: 0.76, eyes: 'half' },
    { squash: 1.2, lift: 2, tilt: -8, eyes: 'wide' },
  ],
  active: [{ squash: 0.66, open: 1, eyes: 'tight' }],
  rest: [{ squash: 0.74, eyes: 'tight' }, { squash: 0.9 }, { squash: 1.04 }],
})

/** Gathers itself, trembling, and goes off to all sides. */
export const burst = blow({
  windUp: [
    { squash: 0.86, glow: 0.4, eyes: 'tight' },
    { squash: 0.78, glow: 1, eyes: 'tight' },
  ],
  active: [{ squash: 1.2, open: 1, glow: 1, eyes: 'wide' }],
  rest: [{ squash: 1.04, open: 0.6, eyes: 'half' }, ...home],
})

/** Out of the air, beak first. */
export const dive = blow({
  windUp: [
    { lift: 4, tilt: -12, phase: 0.25, spread: 1 },
    { lift: 7, tilt: -26, reach: -4, phase: 0.2, spread: 1, eyes: 'half' },
  ],
  active: [{ lift: 1, tilt: 26, reach: 9, phase: 0.5, spread: 0.5, open: 1, eyes: 'wide' }],
  rest: [
    { lift: 1, tilt: 16, reach: 7, phase: 0.75, spread: 1 },
    { lift: 3, tilt: -6, phase: 0.25, spread: 1 },
  ],
})

/** Holds still, mouth or eye wide, while something pours out of it. */
export const pour = blow(
  {
    windUp: [
      { squash: 0.94, tilt: -6, glow: 0.4, eyes: 'half' },
      { squash: 0.9, tilt: -8, glow: 1, eyes: 'half' },
    ],
    active: [
      { tilt: 4, open: 1, glow: 1, eyes: 'wide' },
      { tilt: 5, reach: -1, open: 0.9, glow: 0.7, eyes: 'wide' },
    ],
    rest: [{ squash: 0.9, open: 0.3, eyes: 'half' }, ...home],
  },
  3,
)
