import { wine } from '../kit/palette.ts'
import { circle, put } from '../kit/shapes.ts'
import { cat, collar } from './kits/cat.ts'
import { slam, swipe } from './kits/moves.ts'

const fur = '#6C76A4'

/** Two proud arms and a belt. */
export const muscleCat = cat({
  name: 'muscle_cat',
  body: [108, 136],
  fur,
  belly: '#A9B2D4',
  grumpy: true,
  extra(pen, width, height, colour) {
    for (const x of [-0.42, 0.46]) put(pen, circle(width * x, height * 0.1, width * 0.14, height * 0.16), fur)
    collar(wine)(pen, width, height, colour)
  },
  moves: { attack: swipe, jump_attack: slam },
})
