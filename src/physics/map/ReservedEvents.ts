import type { Game_Event } from '../../model/Game_Event.ts'
import type { Game_Map } from '../../model/Game_Map.ts'

interface ReservedEvent {
  mapId: number
  event: Game_Event
}

/** Events that were set aside: the next visit to their map finds them as they are now. */
export class ReservedEvents {
  declare _reservedEvents: ReservedEvent[]

  addReservedEvent(this: Game_Map, event: Game_Event): void {
    event.clearPhysicsObject()
    this._reservedEvents.push({ mapId: this._mapId, event })
  }

  /** Since they were set aside they have touched what stays behind. */
  detachReservedEvents(): void {
    for (const { event } of this._reservedEvents) event.clearPhysicsObject()
  }

  getReservedEvent(this: Game_Map, eventId: number): Game_Event | undefined {
    const reserved = this._reservedEvents
    const index = reserved.findIndex(
      ({ mapId, event }) => mapId === this._mapId && event.eventId() === eventId,
    )
    return index < 0 ? undefined : reserved.splice(index, 1)[0]!.event
  }

  clearReservedEvent(): void {
    this._reservedEvents = []
  }
}
