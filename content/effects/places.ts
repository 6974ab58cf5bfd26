import { loops, once } from './effect.ts'
import {
  blowing,
  bubbles,
  cloud,
  GOLD,
  later,
  puffs,
  rising,
  SLEEP,
  sparks,
  stars,
  WATER,
  WHITE,
  YAWN,
  zs,
} from './shapes.ts'

/** What only maps ask for. */
export const places = [
  // a yawn that goes from one to the next
  once(400, 'yawn', 90, [puffs(70, YAWN, 5, { ...rising(40), size: [16, 40] }), later(10, zs(90, SLEEP, 3))]),
  // all over the pond
  loops(440, 'bubbles-rise', 320, [
    bubbles(420, WATER, 44, { area: [3840, 1000], spread: 16, size: [32, 24], alpha: [0.9, 0.7] }),
  ]),
  // out of a lion's mouth, as far as it is felt
  loops(441, 'wind', 60, [
    sparks(460, WHITE, 10, { ...blowing(110), size: [26, 18], stretch: 4, alpha: [0.6, 0] }),
    puffs(420, WHITE, 9, { ...blowing(110), size: [20, 52], alpha: [0.7, 0] }),
  ]),
  // a current of the pond, 700 long, around its middle
  loops(442, 'current', 60, [
    sparks(260, WATER, 20, {
      direction: -90,
      spread: 2,
      brake: 0,
      stretch: 3,
      area: [76, 440],
      place: [0, 130],
    }),
    bubbles(260, WATER, 12, { spread: 3, brake: 0, area: [70, 440], place: [0, 130] }),
  ]),
  // soap bubbles rise in light air, two tiles wide
  loops(443, 'light-air', 240, [
    bubbles(260, WATER, 26, {
      area: [170, 420],
      place: [0, 90],
      spread: 6,
      size: [30, 18],
      alpha: [0.9, 0.5],
    }),
  ]),
  // thick from the first step: behind it somebody comes or goes
  once(401, 'another-shape', 26, [
    cloud(170, WHITE, { life: 16, age: [0.2, 1] }),
    puffs(130, WHITE, 9, { size: [30, 60] }),
    stars(90, GOLD, 6),
  ]),
]
