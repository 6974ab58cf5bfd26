/*
 * Describes pond fish to the shared fish builder, among them one that swells in two stages.
 */
import { fish } from './kits/fish.ts'
import { burst } from './kits/moves.ts'
import type { CreatureMove } from './kits/pose.ts'

export const piranha = fish({
  name: 'piranha',
  body: [56, 44],
  scales: '#D65C5C',
  belly: '#F5B942',
  teeth: true,
})

export const tuna = fish({ name: 'tuna', body: [96, 44], scales: '#2F5D8C', belly: '#D8E6F7' })

/**
 * Turns squash values into frames of equal speed, spreading the phase over one cycle: four sizes
 * give 0, 0.25, 0.5 and 0.75.
 */
const swollen = (...sizes: number[]): CreatureMove => ({
  frames: sizes.map((squash, i) => ({ squash, phase: i / sizes.length, eyes: 'wide' })),
  speed: sizes.map(() => 6),
})

/** Swells up. */
export const pufferfish = fish({
  name: 'globefish',
  body: [52, 48],
  room: [0.4, 0.5],
  scales: '#F2C45A',
  belly: '#FFF4D6',
  spikes: true,
  moves: {
    big: swollen(1.12, 1.18, 1.14, 1.2),
    bigger: swollen(1.34, 1.42, 1.36, 1.44),
    attack: burst,
  },
})
