/*
 * A striped cat from the shared cat builder, whose attack is the shared roll.
 */
import { slate } from '../kit/palette.ts'
import { cat, stripes } from './kits/cat.ts'
import { roll } from './kits/moves.ts'

export const rollingCat = cat({
  name: 'cat2',
  body: [52, 68],
  fur: '#8C8AA3',
  belly: '#E4DDE8',
  mark: slate,
  marks: stripes,
  eyes: '#E8B23A',
  moves: { attack: roll },
})
