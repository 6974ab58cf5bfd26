/*
 * Two tailless creatures from the rat kit: the long-eared one has poses for rising and falling,
 * the other names no moves of its own.
 */
import { paper } from '../kit/palette.ts'
import { fall, rise } from './kits/moves.ts'
import { rat } from './kits/rat.ts'

export const hare = rat({
  name: 'hare',
  body: [52, 46],
  fur: '#F7FBFF',
  belly: paper,
  ears: 'long',
  tail: false,
  room: [0.62, 0.6],
  moves: { jumpup: rise, jumpdown: fall },
})

/** It hangs from the ceiling, and lets go. */
export const groundhog = rat({
  name: 'groundhog',
  body: [52, 60],
  fur: '#A9907C',
  belly: paper,
  ears: 'small',
  tail: false,
})
