/** How near somebody has come to where a script has sent it, and the steps since. */
export interface Approach {
  nearest: number
  steps: number
}

/** Steps without coming nearer, after which a scripted walk is put to its end. */
const patience = 300

/** Asked in each step of the walk. */
export function hasGivenUp(walk: { tries?: Approach }, distance: number): boolean {
  const tries = (walk.tries ??= { nearest: distance, steps: 0 })
  if (distance < tries.nearest) {
    tries.nearest = distance
    tries.steps = 0
  } else tries.steps++
  return tries.steps >= patience
}
