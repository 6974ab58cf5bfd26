import { $gameMap, $gamePlayer, $gameTemp } from '../../engine/model/game.ts'
import { MapSpriteset } from '../../engine/view/map/MapSpriteset.ts'
import { numberOf } from '../tiled/parsedMap.ts'
import { parsedMapOf } from '../tiled/parsedMaps.ts'
import { TileLayer, tickSharedClock } from './TileLayer.ts'

/** Draws the scenery of the map's Tiled file. */
export abstract class TiledSpriteset extends MapSpriteset {
  declare _tileLayers: TileLayer[]

  override createTilemap(): void {
    super.createTilemap()
    this._tileLayers = []
    for (const layer of $gameMap.getCurrentLayers()) {
      if (layer.type !== 'tile' || !layer.visible) continue
      this._tileLayers.push(this._tilemap.addChild(new TileLayer(layer)))
    }
    this.requestMapEffects()
  }

  /** Effects that stand in the middle of the map, asked for at every build: one that a menu has kept plays on. */
  requestMapEffects(): void {
    const { properties } = parsedMapOf($gameMap.mapId())
    const middle = { unique: true, staticPosition: true, x: $gameMap.centerX(), y: $gameMap.centerY() }
    for (const number of ['', '2']) {
      const id = numberOf(properties, `animationId${number}`)
      if (!id) continue
      const z = properties[`animationZ${number}`]
      const options = z === undefined ? middle : { ...middle, z: Number(z) }
      $gameTemp.requestAdvanceAnimation([$gamePlayer], id, options)
    }
  }

  override updateTilemap(): void {
    super.updateTilemap()
    tickSharedClock()
    if ($gameMap.pollRefreshDayNight()) this.refreshDayNight()
    const { x, y } = this._tilemap.origin
    for (const layer of this._tileLayers) {
      layer.updateLayer(-x, -y)
      layer.restBeyondScreen()
    }
  }

  refreshDayNight(): void {
    for (const layer of this._tileLayers) layer.refreshDayNight()
  }
}
