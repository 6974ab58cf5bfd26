import { once } from './effect.ts'
import { later, puffs, rising, SLEEP, YAWN, zs } from './shapes.ts'

/** What only maps ask for. */
export const places = [
  // a yawn that goes from one to the next
  once(400, 'yawn', 90, [puffs(70, YAWN, 5, { ...rising(40), size: [16, 40] }), later(10, zs(90, SLEEP, 3))]),
]
