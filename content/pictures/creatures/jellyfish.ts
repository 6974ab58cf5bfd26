/*
 * Two jellyfish that float, spit and trail threads.
 */
import { danger, paper } from '../kit/palette.ts'
import { blob } from './kits/blob.ts'
import { float, spit } from './kits/moves.ts'

/**
 * `as const` keeps 'threads' a literal; widened to a string, it would not fit the kit's `under`.
 */
const drifting = { under: 'threads', moves: { stand: float, move: float, attack: spit } } as const

export const glassJellyfish = blob({
  ...drifting,
  name: 'glass_mon',
  body: [56, 64],
  colour: '#A9E0E4',
  core: paper,
})

export const jellyfish = blob({
  ...drifting,
  name: 'jellyfish',
  body: [56, 60],
  colour: '#F7A3C0',
  core: danger,
})
