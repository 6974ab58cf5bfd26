/*
 * Three blobs from one kit, told apart by colour, anchor, trimmings and attack. Two of them float
 * about their middle, and one hangs from the ceiling.
 */
import { danger, moss } from '../kit/palette.ts'
import { blob } from './kits/blob.ts'
import { burst, float, spit } from './kits/moves.ts'

/** Cells of the plague. */
export const cell = blob({
  name: 'black_cell',
  body: [92, 92],
  anchor: 'middle',
  colour: '#5A4C8A',
  core: '#B9E06A',
  under: 'drops',
  moves: { attack: burst },
})

export const contaminant = blob({
  name: 'contaminants',
  body: [108, 60],
  anchor: 'ceiling',
  colour: moss,
  core: danger,
  under: 'drops',
  moves: { attack: spit },
})

/**
 * Unlike the two above, it replaces standing and moving as well as the attack.
 */
export const pathogen = blob({
  name: 'pathogens',
  body: [80, 80],
  anchor: 'middle',
  room: [0.4, 0.5],
  colour: '#B45C8A',
  top: 'spikes',
  under: 'threads',
  moves: { stand: float, move: float, attack: spit },
})
