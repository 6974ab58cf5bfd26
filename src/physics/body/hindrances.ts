import type { BodyState } from './BodyState.ts'

export const isFrozen = (body: BodyState) => body._frozenTime > 0

/** Struck, and held where it is. */
export const isHeldByHit = (body: BodyState) => body._isFixStagger && body._staggerTime !== 0

/** Friction doesn't slow who was thrown. */
export const isThrown = (body: BodyState) =>
  body._noControlTimeEx > 0 || body._noControlTimeEx2 > 0 || body._noControlTimeEx3 > 0
