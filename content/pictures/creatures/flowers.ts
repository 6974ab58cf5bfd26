/*
 * Three flowers from one kit that differ in size, colours, petal shape and count; only the thorny
 * one names a move, a swipe for its attack.
 */
import { flower } from './kits/flower.ts'
import { swipe } from './kits/moves.ts'

export const poisonFlower = flower({
  name: 'poison_flower',
  body: [64, 84],
  petals: '#A98BC9',
  heart: '#B9E06A',
  shape: 'pointed',
  grumpy: true,
})

export const blackFlower = flower({
  name: 'black_flower',
  body: [72, 96],
  petals: '#4A3B66',
  heart: '#D34F7A',
  shape: 'pointed',
  count: 6,
  grumpy: true,
})

export const thornFlower = flower({
  name: 'thorn_flower',
  body: [76, 100],
  petals: '#D34F7A',
  heart: '#FFD6E4',
  shape: 'thorns',
  count: 10,
  moves: { attack: swipe },
})
