/*
 * A patched cat with a ring of petals, painted before the ball so that it hides their inner
 * halves.
 */
import { blush, paper, rose } from '../kit/palette.ts'
import { circle, put } from '../kit/shapes.ts'
import { cat, patches } from './kits/cat.ts'
import { swipe } from './kits/moves.ts'

export const flowerFaceCat = cat({
  name: 'cat4',
  body: [56, 54],
  fur: paper,
  belly: '#FFFFFF',
  mark: '#F0B078',
  marks: patches,
  behind(pen, width, height) {
    // none below: it sits on those
    for (let i = 0; i < 9; i++) {
      // Runs from 151 to 389 degrees; y grows downwards, so `i` = 4 gives 270, the top.
      const turn = Math.PI * (0.84 + (i / 8) * 1.32)
      const [x, y] = [Math.cos(turn) * width * 0.5, Math.sin(turn) * height * 0.52]
      put(pen, circle(x, y, width * 0.17), i % 2 ? rose : blush)
    }
  },
  moves: { attack: swipe },
})
