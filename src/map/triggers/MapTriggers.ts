import { $dataMap } from '../../engine/model/data.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import type { Game_Map } from '../../model/Game_Map.ts'

/** Lets events begin at a touch, follow each other, and show hints. */
export class MapTriggers {
  /** Ids of the characters over whom a hint hangs. */
  declare _floaingGuideEvents: number[]

  clearFloatingGuides(): void {
    this._floaingGuideEvents = []
  }

  requestFloatingGuide(id: number): void {
    this._floaingGuideEvents.push(id)
  }

  removeFloatingGuide(id: number): void {
    this._floaingGuideEvents = this._floaingGuideEvents.filter(other => other !== id)
  }

  floatingGuideEvents(): readonly number[] {
    return this._floaingGuideEvents
  }

  checkEventHitPlayer(): void {
    const touched = $gamePlayer.impactObject() ?? $gamePlayer._groundHitObj
    touched?.physicsTriggerTouch()
  }

  updateEventSync(this: Game_Map): void {
    for (const event of this.updatingEvents()) event.updateEventSync()
  }

  updateFloatMessages(this: Game_Map): void {
    for (const character of this.allCharacters()) character.updateFloatMessage()
  }

  /** What the mouse has to fetch, and hasn't yet. */
  catchItems(this: Game_Map): Game_Event[] {
    return this.events().filter(
      event => $dataMap.events[event.eventId()]?.meta.catchitem !== undefined && !event.isErased(),
    )
  }

  checkCatchItemAllObtained(this: Game_Map): boolean {
    return this.catchItems().length === 0
  }
}
