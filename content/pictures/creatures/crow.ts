/*
 * Two crows painted by the bird kit from one shared pair of colours; the smaller differs in name,
 * size and moves.
 */
import { bird } from './kits/bird.ts'
import { fly, pour } from './kits/moves.ts'

const black = { feathers: '#3D3354', belly: '#5A4C78' }

export const crow = bird({
  ...black,
  name: 'crow',
  body: [60, 56],
  moves: { stand: fly, move: fly, attack: pour },
})

/** It only sits there, until somebody comes. */
export const smallCrow = bird({
  ...black,
  name: 'small_crow',
  called: { stand: 'small_crow' },
  body: [46, 40],
  moves: { fly },
})
