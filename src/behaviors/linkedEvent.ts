import { $gameMap } from '../engine/model/game.ts'
import type { Game_Event } from '../model/Game_Event.ts'

/** The event whose number stands in the settings of another. Undefined, with a warning, when the map has none. */
export function linkedEvent(user: Game_Event, id: number, what: string): Game_Event | undefined {
  const event = $gameMap.mapEvent(id)
  if (!event) user.warn(`there is no event ${id}, which should be its ${what}`)
  return event
}
