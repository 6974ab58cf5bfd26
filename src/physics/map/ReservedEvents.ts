import { MapSetup } from '../../engine/model/map/MapSetup.ts'
import type { Game_Event } from '../../model/Game_Event.ts'

interface ReservedEvent {
  mapId: number
  event: Game_Event
}

/** Events that were set aside: the next visit to their map finds them as they are now. */
export class ReservedEvents extends MapSetup {
  declare _reservedEvents: ReservedEvent[]

  override initialize(): void {
    super.initialize()
    this._reservedEvents = []
  }

  addReservedEvent(event: Game_Event): void {
    event.clearPhysicsObject()
    this._reservedEvents.push({ mapId: this._mapId, event })
  }

  override setupEvents(): void {
    // since then they have touched what stays behind
    for (const { event } of this._reservedEvents) event.clearPhysicsObject()
    super.setupEvents()
  }

  override getReservedEvent(eventId: number): Game_Event | undefined {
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
