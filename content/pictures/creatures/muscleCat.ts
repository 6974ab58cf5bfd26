/*
 * Describes a big grumpy cat to the shared cat builder and adds a jump attack made of three moves
 * of its own. The leap and the landing play once; the fall lacks that flag. In all three, frames
 * and speeds are lists of equal length, so a frame added to one needs a speed in the other.
 */
import { wine } from '../kit/palette.ts'
import { circle, put } from '../kit/shapes.ts'
import { cat, collar } from './kits/cat.ts'
import { swipe } from './kits/moves.ts'
import type { CreatureMove } from './kits/pose.ts'

const fur = '#6C76A4'

const leap: CreatureMove = {
  frames: [
    { squash: 0.9, eyes: 'half' },
    { squash: 0.74, tilt: -6, eyes: 'half' },
    { squash: 1.2, lift: 2, tilt: 6, eyes: 'wide' },
  ],
  speed: [6, 12, 8],
  once: true,
}
const comeDown: CreatureMove = {
  frames: [
    { squash: 1.06, tilt: 8, open: 0.8, eyes: 'wide' },
    { squash: 1.02, tilt: 12, open: 1, eyes: 'wide' },
  ],
  speed: [5, 5],
}
const land: CreatureMove = {
  frames: [
    { squash: 0.64, open: 1, eyes: 'tight' },
    { squash: 0.74, eyes: 'tight' },
    { squash: 0.92 },
    { squash: 1.03 },
  ],
  speed: [10, 12, 8, 10],
  once: true,
}

/** Two proud arms and a belt. */
export const muscleCat = cat({
  name: 'muscle_cat',
  body: [108, 136],
  fur,
  belly: '#A9B2D4',
  grumpy: true,
  extra(pen, width, height, colour) {
    // The arms sit off centre: for a width of 108 they are at about -45 and 50.
    for (const x of [-0.42, 0.46]) put(pen, circle(width * x, height * 0.1, width * 0.14, height * 0.16), fur)
    collar(wine)(pen, width, height, colour)
  },
  moves: { attack: swipe, jump_attack: leap, jump_attack_p2: comeDown, jump_attack_boom: land },
})
