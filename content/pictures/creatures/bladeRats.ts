/*
 * Two rats made with the same rat kit, which differ by what they add to it. One draws a weapon
 * through the `held` hook, the other draws spots on its body through `extra`. The second also gets
 * its way back up from the move with which it lies down, so a change to that shared move alters
 * both directions.
 */
import { danger, gold, leaf, light, mix, moss, rose } from '../kit/palette.ts'
import { box, circle, fill, polygon, put } from '../kit/shapes.ts'
import { nodOff, swipe } from './kits/moves.ts'
import type { CreatureMove } from './kits/pose.ts'
import { rat } from './kits/rat.ts'

/**
 * Shared by the coat and by the tint of the grip, so that both change together.
 */
const fur = '#565470'

/** The blade is longer than the rat. */
export const longBladeRat = rat({
  name: 'blade_rat',
  body: [56, 92],
  room: [1.8, 0.6],
  fur,
  belly: '#8C8AA3',
  iris: danger,
  // The origin is the grip and up is negative. With size 20 the tip lies 22 above it. Guard and
  // grip are painted after the blade and hide its lower end.
  held(pen, size) {
    put(pen, polygon(-1, -2, -2, -size * 0.9, 2, -size * 1.1, 4, -size * 0.9, 3, -2), '#E4E9F7')
    put(pen, box(-4, -3, 10, 2), gold)
    put(pen, circle(1, 1, 3), mix(rose, fur, 0.25))
  },
  moves: { attack: swipe },
})

/**
 * The frames are copied before `reverse`, which works in place: without the copy `nodOff` itself
 * would turn round, and `death` with it. The five speeds replace those of `nodOff`; its other
 * fields carry over.
 */
const up: CreatureMove = { ...nodOff, frames: [...nodOff.frames].reverse(), speed: [9, 9, 9, 9, 9] }

/** Slime with a rat in it. It lies down, and gets up again. */
export const slimeRat = rat({
  name: 'mucus_rat',
  body: [48, 66],
  fur: leaf,
  belly: '#B9E06A',
  // Places are fractions of the body, but spot sizes are fixed. With 48 by 66 the first spot lies
  // at -14.4 and 19.8.
  extra(pen, width, height) {
    for (const [x, y, size] of [
      [-0.3, 0.3, 3],
      [-0.1, 0.44, 2.4],
      [0.2, 0.38, 3],
    ] as const)
      fill(pen, circle(width * x, height * y, size, size * 1.3), moss)
    fill(pen, circle(-width * 0.1, -height * 0.1, 3), light(leaf, 0.6))
  },
  moves: { death: nodOff, rebirth: up },
})
