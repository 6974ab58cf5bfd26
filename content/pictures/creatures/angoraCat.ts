import { rose, wine } from '../kit/palette.ts'
import { cat, collar } from './kits/cat.ts'
import { fall, rise, walk } from './kits/moves.ts'

/** Tobrel in the shape of a cat, with her scarf. */
export const angoraCat = cat({
  name: 'angora_cat',
  called: { stand: 'angora_cat_standing' },
  body: [56, 52],
  fur: '#FFF8F0',
  belly: '#FFFFFF',
  mark: rose,
  extra: collar(wine),
  eyes: rose,
  moves: { move2: walk, jump_up: rise, jump_down: fall },
})
