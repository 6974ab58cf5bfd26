/*
 * A winged, striped cat that flies even when standing; it asks for more room than the cat kit's
 * 0.36 and 0.32.
 */
import { gold, paper } from '../kit/palette.ts'
import { cat, stripes } from './kits/cat.ts'
import { dive, fly } from './kits/moves.ts'

export const flyingCat = cat({
  name: 'cat5',
  body: [52, 48],
  room: [0.5, 0.7],
  fur: '#6E5A72',
  belly: '#B49DB4',
  mark: '#4A3A52',
  marks: stripes,
  eyes: gold,
  grumpy: true,
  wings: paper,
  moves: { stand: fly, move: fly, attack: dive },
})
