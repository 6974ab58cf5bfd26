import { paperShade, wine } from '../kit/palette.ts'
import { cat, collar, stripes } from './kits/cat.ts'
import { fall, rise, slam, swipe } from './kits/moves.ts'

/** So heavy that the floor shakes where it lands. */
export const heavyCat = cat({
  name: 'cat6',
  body: [182, 156],
  fur: '#B98A72',
  belly: paperShade,
  mark: '#86584E',
  marks: stripes,
  extra: collar(wine),
  grumpy: true,
  moves: { jumpup: rise, jumpdown: fall, attack: swipe, jump_attack: slam },
})
