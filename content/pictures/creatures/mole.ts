import { danger, paperShade } from '../kit/palette.ts'
import { box, circle, put } from '../kit/shapes.ts'
import { bite } from './kits/moves.ts'
import { rat } from './kits/rat.ts'

/** It comes up where you stand. */
export const mole = rat({
  name: 'gopher',
  body: [60, 64],
  fur: '#6A4A58',
  belly: '#8A6A74',
  ears: 'small',
  tail: false,
  extra(pen, width, height) {
    // a lamp, so that it sees where it isn't
    put(pen, box(width * 0.06, -height * 0.5, width * 0.3, height * 0.12, 1), paperShade)
    put(pen, circle(width * 0.36, -height * 0.42, 2.4), danger)
  },
  moves: { attack: bite },
})
