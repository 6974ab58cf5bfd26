import { $gameMap } from '../../../engine/model/game.ts'

/** What the eye is doing. Lamps, rats, flowers and Zozuz go by it, too. */
export const Eye = { open: 0, shut: 1, dazed: 2, waits: 3 } as const

/** Of the event that is the eye. */
export function stateOfEye(id: number): number {
  const behavior = $gameMap.mapEvent(id)?.statemBehavior() as { state?: number } | undefined
  return behavior?.state ?? Eye.waits
}
