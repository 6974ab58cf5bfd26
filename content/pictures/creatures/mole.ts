import { danger, paperShade } from '../kit/palette.ts'
import { box, circle, put } from '../kit/shapes.ts'
import type { CreatureMove } from './kits/pose.ts'
import { rat } from './kits/rat.ts'

/** The earth moves first. */
const comeUp: CreatureMove = {
  frames: [
    { sunk: 1 },
    { sunk: 0.8 },
    { squash: 1.16, lift: 4, tilt: -20, open: 1, eyes: 'wide' },
    { squash: 1.08, lift: 2, tilt: -12, open: 1, eyes: 'wide' },
    { squash: 0.84, eyes: 'tight' },
    { squash: 1 },
  ],
  speed: [5, 5, 4, 4, 8, 24],
  once: true,
}

/** For as long as it digs it can be struck. */
const digIn: CreatureMove = {
  frames: [
    ...[0.1, 0.16, 0.1, 0.2].map((sunk, i) => ({ sunk, tilt: i % 2 ? 22 : 14, eyes: 'tight' as const })),
    { sunk: 0.45, tilt: 24, eyes: 'tight' },
    { sunk: 0.75, tilt: 24, eyes: 'tight' },
    { sunk: 1 },
  ],
  speed: [8, 8, 8, 8, 9, 9, 74],
  once: true,
}

/** A mole that comes up below the heroine. */
export const mole = rat({
  name: 'gopher',
  body: [60, 64],
  fur: '#6A4A58',
  belly: '#8A6A74',
  ears: 'small',
  tail: false,
  extra(pen, width, height) {
    // a lamp
    put(pen, box(width * 0.06, -height * 0.5, width * 0.3, height * 0.12, 1), paperShade)
    put(pen, circle(width * 0.36, -height * 0.42, 2.4), danger)
  },
  moves: { appear: comeUp, disappear: digIn },
})
