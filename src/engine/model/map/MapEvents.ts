import type { Game_Event } from '../../../model/Game_Event.ts'
import type { Game_Map } from '../../../model/Game_Map.ts'
import { $commonEvents } from '../data.ts'
import { $gameMessage, $gameTemp } from '../game.ts'
import { Game_Interpreter } from '../interpreter/Game_Interpreter.ts'
import { Trigger } from '../records.ts'
import { warnOnce } from '../warn.ts'
import { CommonEventRunner } from './CommonEventRunner.ts'

/** Lists that one step takes up: events that keep on starting each other go on in the next. */
const maxListsInStep = 100

/** What the events of the map do: which of their pages holds, which one starts, which ones run beside it. */
export class MapEvents {
  declare _interpreter: Game_Interpreter
  declare _commonEvents: CommonEventRunner[]
  /** The events that are near enough to take part in this step. */
  declare _updateEvents: Game_Event[]
  declare _needsRefresh: boolean

  initEvents(): void {
    this._interpreter = new Game_Interpreter()
    this._commonEvents = []
    this._updateEvents = []
    this._needsRefresh = false
  }

  interpreter(): Game_Interpreter {
    return this._interpreter
  }

  updatingEvents(): readonly Game_Event[] {
    return this._updateEvents
  }

  calcHibernate(this: Game_Map): void {
    const updating = this._updateEvents
    let count = 0
    for (const event of this._events) {
      event.calcHibernate()
      if (!event.shouldHibernate()) updating[count++] = event
    }
    updating.length = count
    for (const character of this._dynamicCharacters) character.calcHibernate()
  }

  /** The events look at their pages when the map is updated next, never in the middle of what is going on. */
  markPages(): void {
    this._needsRefresh = true
  }

  refreshPages(this: Game_Map): void {
    if (!this._needsRefresh) return
    this._needsRefresh = false
    for (const event of this._events) event.refresh()
  }

  /** Only the map's own interpreter counts, not what runs in parallel or is about to start. */
  isEventCurrentRunning(): boolean {
    return this._interpreter.isRunning()
  }

  /** The player reads and watches, and nothing else counts. */
  isStoryTold(): boolean {
    return $gameMessage.isBusy() || this.isEventCurrentRunning()
  }

  isEventBusy(): boolean {
    return this._interpreter.isRunning() || this.isAnyEventStarting()
  }

  isAnyEventStarting(): boolean {
    for (const event of this._updateEvents) if (event.isAboutToStart()) return true
    return false
  }

  updateInterpreter(this: Game_Map): void {
    for (let lists = 0; lists < maxListsInStep; lists++) {
      this._interpreter.update()
      if (this._interpreter.isRunning() || !this.setupStartingEvent()) return
    }
  }

  setupStartingEvent(this: Game_Map): boolean {
    return this.setupQueuedCommonEvent() || this.setupStartingMapEvent()
  }

  setupQueuedCommonEvent(this: Game_Map): boolean {
    const id = $gameTemp.takeCommonEvent()
    if (id === undefined) return false
    const event = $commonEvents[id]
    if (event) this._interpreter.setup(event.list, 0)
    else warnOnce(`Map ${this._mapId}: there is no common event ${id}`)
    return true
  }

  setupStartingMapEvent(): boolean {
    for (const event of this._updateEvents) {
      if (!event.isAboutToStart()) continue
      this._interpreter.setup(event.takeStart(), event.eventId())
      return true
    }
    return false
  }

  setupCommonEvents(): void {
    this._commonEvents = []
    $commonEvents.forEach((event, id) => {
      if (event?.trigger === Trigger.Parallel) this._commonEvents.push(new CommonEventRunner(id))
    })
  }

  updateEvents(this: Game_Map): void {
    for (const event of this._updateEvents) event.update()
    for (const runner of this._commonEvents) runner.update()
    this.updateDynamicCharacters()
  }
}
