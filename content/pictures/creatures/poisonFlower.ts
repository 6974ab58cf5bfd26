/*
 * A grumpy flower with pointed petals, from the shared flower builder.
 */
import { flower } from './kits/flower.ts'

export const poisonFlower = flower({
  name: 'poison_flower',
  body: [64, 84],
  petals: '#A98BC9',
  heart: '#B9E06A',
  shape: 'pointed',
  grumpy: true,
})
