/*
 * A pale blob with a core and hanging threads, which floats and spits.
 */
import { paper } from '../kit/palette.ts'
import { blob } from './kits/blob.ts'
import { float, spit } from './kits/moves.ts'

export const glassJellyfish = blob({
  name: 'glass_mon',
  body: [56, 64],
  colour: '#A9E0E4',
  core: paper,
  under: 'threads',
  moves: { stand: float, move: float, attack: spit },
})
