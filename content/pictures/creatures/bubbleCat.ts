/*
 * Describes a striped lilac cat with a teal collar to the cat kit, with spitting as its attack.
 */
import { paper, teal } from '../kit/palette.ts'
import { cat, collar, stripes } from './kits/cat.ts'
import { spit } from './kits/moves.ts'

export const bubbleCat = cat({
  name: 'cat1',
  body: [44, 46],
  fur: '#D9C7E8',
  belly: paper,
  mark: '#A98BC9',
  marks: stripes,
  extra: collar(teal),
  moves: { attack: spit },
})
