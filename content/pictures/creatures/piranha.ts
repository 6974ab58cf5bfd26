/*
 * A red fish with teeth, made by the shared fish builder.
 */
import { fish } from './kits/fish.ts'

export const piranha = fish({
  name: 'piranha',
  body: [56, 44],
  scales: '#D65C5C',
  belly: '#F5B942',
  teeth: true,
})
