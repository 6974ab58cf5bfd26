const evening = 18
const morning = 6

/** Outside, where the player sits. */
export function isNight(): boolean {
  const hour = new Date().getHours()
  return hour >= evening || hour < morning
}
