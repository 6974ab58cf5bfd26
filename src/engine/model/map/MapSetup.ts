import type { Game_Event } from '../../../model/Game_Event.ts'
import type { Game_Map } from '../../../model/Game_Map.ts'
import { create } from '../classes.ts'
import { $dataMap } from '../data.ts'
import { $gamePlayer, $gameTemp } from '../game.ts'
import { type MusicRecord, ports } from '../ports.ts'

/** How the map is set up, saved and loaded: the orders that all subsystems share. */
export class MapSetup {
  /**
   * The record of the map is the current one by now. The running script goes on: it may have brought the heroine here.
   */
  setup(this: Game_Map, mapId: number): void {
    $gameTemp.leaveMap()
    for (const event of this._events) event.endVisit()
    this.clearDynamicCharacters()
    this.clearFloatingGuides()
    this.clearExternalVertices()
    this.initInWater()
    this._mapId = mapId
    this._displayX = 0
    this._displayY = 0
    this._needsRefresh = false
    this.setupEvents()
    this.resetPhysics()
    this.clearSpecialHits()
    this.checkNewSkillStGuide()
    this.clearGauges()
    this.setupTilemapLayers()
    this.resetScale()
    this.clearBattleMarks()
    this.setupLight()
  }

  /** Overridden by the physics, which has more to forget. */
  resetPhysics(this: Game_Map): void {
    this._pausePhysics = 0
    this._pauseEventWhilePausePhysics = false
    this._updateEvents = []
  }

  clearSpecialHits(): void {}

  setupEvents(this: Game_Map): void {
    this.clearPhysicsObject()
    this.buildTerrain()
    this._events = []
    for (const record of $dataMap.events)
      if (record) this._events.push(this.getReservedEvent(record.id) ?? this.makeEvent(record.id))
    this.setupCommonEvents()
    this.loadMapDeathStatus()
    this.makePhysicsObject(false)
    this.setupStaticCharacters()
  }

  makeEvent(this: Game_Map, eventId: number): Game_Event {
    return create('Game_Event', this._mapId, eventId)
  }

  autoplay(this: Game_Map): void {
    if ($dataMap.autoplayBgm && !$gamePlayer.isDeath()) {
      if (this.isNightSilent()) ports.sound.fadeOutBgm(1)
      else ports.sound.playBgmSoftChange(this.ownMusic())
    }
    if ($dataMap.autoplayBgs) ports.sound.playBgs($dataMap.bgs)
  }

  /** What the map would like to be heard. */
  ownMusic(): MusicRecord {
    return $dataMap.bgm
  }

  /** Takes what links characters to each other off the map, since a save can't hold it. Give it back right after. */
  readyForSave(this: Game_Map): unknown {
    const updating = this._updateEvents
    this._updateEvents = []
    return updating
  }

  completeSave(this: Game_Map, detached: unknown): void {
    this._updateEvents = detached as Game_Event[]
  }

  /** After the saved objects and the data of their map have been put in place. */
  completeLoad(this: Game_Map): void {
    this.dropStrangers()
    this.replaceCompanion()
    this.setupStaticCharacters()
    this.clearReserveCharacter()
    this.clearPhysicsObject()
    this.makePhysicsObject(false)
    this.buildTerrain()
    this.clearNullEvent()
    for (const event of this._events) {
      if (event.record()?.meta.load_refresh) event.unerase()
      event.replaceLostPicture()
    }
    // an older save counts the pages that events had then, and knows how large pictures were
    this.markPages()
    for (const character of this.allCharacters()) character.cacheOneFrameSize()
    this.regenerateGrounding()
    this.completeLoadOther()
  }

  /** Events that the map's data has lost since the game was saved. */
  clearNullEvent(this: Game_Map): void {
    this._events = this._events.filter(event => event.record())
  }

  /** Tasks, kept effects, fades. */
  completeLoadOther(): void {}
}
