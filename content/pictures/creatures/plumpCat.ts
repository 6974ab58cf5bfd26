import { paper, teal } from '../kit/palette.ts'
import { cat, collar, patches } from './kits/cat.ts'
import { pour } from './kits/moves.ts'

/** It breathes in, and whoever is near comes along. */
export const plumpCat = cat({
  name: 'cat7',
  body: [84, 78],
  fur: paper,
  belly: '#FFFFFF',
  mark: '#D98A5C',
  marks: patches,
  extra: collar(teal),
  moves: { attack: pour },
})
