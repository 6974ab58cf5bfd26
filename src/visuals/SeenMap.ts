import { $dataMap } from '../engine/model/data.ts'
import { $gamePlayer } from '../engine/model/game.ts'
import { mixIn } from '../engine/model/mixIn.ts'
import type { MusicRecord } from '../engine/model/ports.ts'
import type { Game_Map } from '../model/Game_Map.ts'
import { PhysicalMap } from '../physics/PhysicalMap.ts'
import { MapFilters } from './MapFilters.ts'
import { MapLight } from './MapLight.ts'
import { MapOverlays } from './MapOverlays.ts'
import { MapSounds } from './MapSounds.ts'

export interface SeenMap extends MapSounds, MapFilters, MapLight, MapOverlays {}

/** How a map looks and sounds, by day and by night. The display polls it. */
export class SeenMap extends PhysicalMap {
  override initialize(): void {
    super.initialize()
    this.stopAllRandLoopSe()
    this.initFilters()
    this.initLight()
    this.initOverlays()
  }

  override setupTilemapLayers(this: Game_Map): void {
    super.setupTilemapLayers()
    this.setupOverlays()
  }

  override ownMusic(): MusicRecord {
    return (this._night && $dataMap.nightBgm) || super.ownMusic()
  }

  /** Whoever loads a game comes to its map by no transfer. */
  override completeLoadOther(): void {
    super.completeLoadOther()
    $gamePlayer.clearTransferFade()
  }
}

mixIn(SeenMap, MapSounds, MapFilters, MapLight, MapOverlays)
