/*
 * A large, grumpy cat whose arms are painted through `extra`: over the ball, but under the face.
 */
import { shade } from '../kit/palette.ts'
import { circle, put } from '../kit/shapes.ts'
import { cat } from './kits/cat.ts'
import { slam } from './kits/moves.ts'

const fur = '#8FA4C8'

/** A cat with a gorilla's arms. */
export const gorilla = cat({
  name: 'gorilla_cat',
  body: [112, 140],
  fur,
  belly: '#D8E6F7',
  grumpy: true,
  extra(pen, width, height) {
    for (const x of [-0.46, 0.5]) {
      // At 112 wide, the left arm's middle lies 51.5 left of the ball's.
      put(pen, circle(width * x, height * 0.08, width * 0.14, height * 0.2), fur)
      put(pen, circle(width * x, height * 0.3, width * 0.13, height * 0.08), shade(fur))
    }
  },
  moves: { attack: slam },
})
