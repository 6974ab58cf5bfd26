import { danger, gold, mix, rose, stone } from '../kit/palette.ts'
import { box, circle, polygon, put } from '../kit/shapes.ts'
import { burst, fall, rise, swipe, walk } from './kits/moves.ts'
import type { CreatureMove } from './kits/pose.ts'
import { rat } from './kits/rat.ts'

const body = [50, 54] as const

export const blackRat = rat({
  name: 'black_rat',
  called: { stand: 'black_rat' },
  body,
  fur: '#3D3354',
  iris: danger,
})

/** It comes up to you, and goes off. */
export const purpleRat = rat({
  name: 'purple_rat',
  body,
  fur: '#9A78C4',
  belly: '#B9E06A',
  moves: { attack: burst },
})

/** Teeth first, from above. */
const pounce: CreatureMove = {
  frames: [
    { tilt: 40, open: 1, eyes: 'wide' },
    { tilt: 46, open: 0.8, eyes: 'wide' },
  ],
  speed: [5, 5],
}

export const redRat = rat({ name: 'red_rat', body, fur: '#C4605A', moves: { attack: pounce } })

/** Clings on by its teeth, small enough to let one see whom it hangs on. */
const hang: CreatureMove = {
  frames: [-12, -5, 2, -5].map(tilt => ({ size: 0.68, lift: 9, tilt, open: 1, eyes: 'tight' })),
  speed: [7, 7, 7, 7],
}

/** It bites, and doesn't let go. */
export const greyRat = rat({
  name: 'gray_rat',
  called: { stand: 'gray_rat' },
  body,
  fur: stone,
  moves: { running: walk, jump: hang },
})

const fur = '#7C7488'

export const scimitarRat = rat({
  name: 'sword_rat',
  body: [62, 84],
  room: [0.94, 0.4],
  fur,
  belly: '#A9A2B4',
  iris: danger,
  held(pen, size) {
    put(
      pen,
      polygon(-1, -2, -size * 0.08, -size * 0.4, size * 0.1, -size * 0.8, size * 0.14, -size * 0.4, 3, -2),
      '#E4E9F7',
    )
    put(pen, box(-3, -3, 8, 2), gold)
    put(pen, circle(1, 1, 3), mix(rose, fur, 0.25))
  },
  moves: { jumpup: rise, jumpdown: fall, attack: swipe },
})
