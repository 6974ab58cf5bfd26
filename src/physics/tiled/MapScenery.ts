import { $gameSwitches } from '../../engine/model/game.ts'
import type { Game_Map } from '../../model/Game_Map.ts'
import type { ParsedLayer } from './parsedMap.ts'
import { parsedMapOf, parsedMaps, tmxFileName } from './parsedMaps.ts'
import { SwitchLayers } from './SwitchLayers.ts'

/** Follows from the map and its switches, so no save holds it. */
const switchLayers = new WeakMap<Game_Map, SwitchLayers>()

const isOn = (switchId: number) => $gameSwitches.value(switchId)

/** The Tiled map that belongs to the map: all scenery, and all ground under the feet. */
export class MapScenery {
  getCurrentLayers(this: Game_Map): readonly ParsedLayer[] {
    return parsedMapOf(this._mapId).layers
  }

  /** Of two layers with one name the first. */
  getLayerByName(this: Game_Map, name: string): ParsedLayer | undefined {
    return this.getCurrentLayers().find(layer => layer.name === name)
  }

  switchLayers(this: Game_Map): SwitchLayers {
    let layers = switchLayers.get(this)
    if (!layers) {
      layers = new SwitchLayers(parsedMaps.get(tmxFileName(this._mapId))?.layers ?? [], isOn)
      switchLayers.set(this, layers)
    }
    return layers
  }

  /** Those that belong to a switch are there, or not, as it is now; from then on they follow it. */
  settleLayers(this: Game_Map): void {
    this.switchLayers()
  }

  setupTilemapLayers(this: Game_Map): void {
    switchLayers.delete(this)
    this.settleLayers()
  }

  updateSwitchLayers(this: Game_Map): void {
    if (this.switchLayers().update(isOn)) this.buildTerrain()
  }
}
