const evening = 18
const morning = 6

/** By the clock of the player's device. */
export function isNight(): boolean {
  const hour = new Date().getHours()
  return hour >= evening || hour < morning
}
