import { $gameSwitches } from '../../engine/model/game.ts'
import { PhysicalMap } from '../PhysicalMap.ts'
import type { ParsedLayer, ParsedObjectLayer } from './parsedMap.ts'
import { parsedMapOf, parsedMaps, tmxFileName } from './parsedMaps.ts'
import { SwitchLayers } from './SwitchLayers.ts'

/** Follows from the map and its switches, so no save holds it. */
const switchLayers = new WeakMap<MapScenery, SwitchLayers>()

const isOn = (switchId: number) => $gameSwitches.value(switchId)

/** The Tiled map that belongs to the map: all scenery, and all ground under the feet. */
export class MapScenery extends PhysicalMap {
  getCurrentLayers(): readonly ParsedLayer[] {
    return parsedMapOf(this._mapId).layers
  }

  /** Of two layers with one name the first. */
  getLayerByName(name: string): ParsedLayer | undefined {
    return this.getCurrentLayers().find(layer => layer.name === name)
  }

  switchLayers(): SwitchLayers {
    let layers = switchLayers.get(this)
    if (!layers) {
      layers = new SwitchLayers(parsedMaps.get(tmxFileName(this._mapId))?.layers ?? [], isOn)
      switchLayers.set(this, layers)
    }
    return layers
  }

  override setupTilemapLayers(): void {
    super.setupTilemapLayers()
    switchLayers.delete(this)
    this.switchLayers()
  }

  /** Also after a load, the layers are those for which the ground is built: the first step may change a switch. */
  override buildTerrain(): void {
    this.switchLayers()
    super.buildTerrain()
  }

  override updateSwitchLayers(): void {
    if (this.switchLayers().update(isOn)) this.buildTerrain()
  }

  isNight(): boolean {
    return false
  }

  /** Whether the heroine touches a shape of the layer. */
  isPlayerWithin(_layer: ParsedObjectLayer): boolean {
    return false
  }
}
