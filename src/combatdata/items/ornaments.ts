import { alwaysSold, type ItemRecord, neverSold, rowTexts, textsOf } from './Item.ts'

/** Charms by what they do. How each does it stands where it happens. */
export const Ornament = {
  recoveryMagnet: 0,
  thickSoles: 1,
  firecracker: 2,
  /** Her landing pushes those around her away. */
  bow: 3,
  /** Slow time costs less, and her blows stagger longer. */
  longStagger: 4,
  bombs: 5,
  detector: 6,
  /** Crouching throws up who stands near. */
  crouchLift: 7,
  lightBand: 8,
  moreZp: 9,
  pull: 10,
  coinMagnet: 11,
  strongPush: 12,
  /** Her blows keep her in the air. */
  floating: 13,
  betterClash: 14,
  fastDash: 15,
  deathBlast: 16,
  shockwave: 17,
  squash: 18,
  shootingStrokes: 19,
  lowerGravity: 20,
  noBounce: 21,
  moreSp: 22,
  backBlast: 23,
  /** Keeps her from falling, once. */
  nightLight: 24,
  terrainStrokes: 25,
} as const

/** The world alone has these. */
const found: ReadonlySet<number> = new Set([2, 4, 5, 10, 14, 16, 17, 19, 20, 21, 22, 24, 25])
const price = 900

export const ornaments: readonly ItemRecord[] = Object.values(Ornament).map(idx => ({
  ...rowTexts('ornaments', idx),
  ...(found.has(idx) ? { openTask: neverSold } : { openTask: alwaysSold, price }),
}))

/** A place for one more charm. */
export const bell: ItemRecord = { ...textsOf('BELL'), openTask: alwaysSold, price: 4000 }
