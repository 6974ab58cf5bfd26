/*
 * Runs the map's side of triggering: it passes the heroine's contact on to the event touched, lets
 * following events catch up with their targets, and updates the floating messages of all
 * characters. The hints are a plain list of ids that others add to, remove from and read. It also
 * answers which items are still to be caught, judged by a note tag and by whether the event is
 * erased.
 */
import { $dataMap } from '../../engine/model/data.ts'
import { $gamePlayer } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { FightingMap } from '../../statem/hits/FightingMap.ts'

/** Lets events begin at a touch, follow each other, and show hints. */
export class TriggeringMap extends FightingMap {
  /** Ids of the characters over whom a hint hangs. */
  declare _floaingGuideEvents: number[]

  override initialize(): void {
    super.initialize()
    this._floaingGuideEvents = []
  }

  override clearFloatingGuides(): void {
    this._floaingGuideEvents = []
  }

  /**
   * Duplicates aren't checked for; removeFloatingGuide drops every copy of an id at once.
   */
  requestFloatingGuide(id: number): void {
    this._floaingGuideEvents.push(id)
  }

  removeFloatingGuide(id: number): void {
    this._floaingGuideEvents = this._floaingGuideEvents.filter(other => other !== id)
  }

  floatingGuideEvents(): readonly number[] {
    return this._floaingGuideEvents
  }

  override checkEventHitPlayer(): void {
    // What she runs into goes before what she stands on, and only one of them is touched in a
    // call.
    const touched = $gamePlayer.impactObject() ?? $gamePlayer._groundHitObj
    touched?.physicsTriggerTouch()
  }

  override updateEventSync(): void {
    for (const event of this.updatingEvents()) event.updateEventSync()
  }

  override updateSpeech(): void {
    super.updateSpeech()
    for (const character of this.allCharacters()) character.updateFloatMessage()
  }

  /** What the mouse has to fetch, and hasn't yet. */
  catchItems(): Game_Event[] {
    return this.events().filter(
      event => $dataMap.events[event.eventId()]?.meta.catchitem !== undefined && !event.isErased(),
    )
  }

  /**
   * Also true on a map that has no such items.
   */
  checkCatchItemAllObtained(): boolean {
    return this.catchItems().length === 0
  }

  /**
   * Measured between positions, not hit boxes: offsets of 30 and 40 pixels give 50.
   */
  distancePixel(a: Game_CharacterBase, b: Game_CharacterBase): number {
    return Math.hypot(a.px - b.px, a.py - b.py)
  }
}
