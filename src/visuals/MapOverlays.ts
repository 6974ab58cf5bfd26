import { tryParseInt } from '../core/UtilsText.ts'
import { $dataMap } from '../engine/model/data.ts'
import { $gameSwitches } from '../engine/model/game.ts'
import type { Game_Map } from '../model/Game_Map.ts'
import { type MapLayer, makeMapLayer, type Tag, updateMapLayer } from './MapLayer.ts'

const isOn = (switchId: string | true | undefined) => $gameSwitches.value(Number(switchId))
/** Written without a number, it says nothing. */
const isSet = (value: string | true | undefined) => tryParseInt(String(value ?? '')) !== 0

/** Clouds, fog, leaves: what a map's note lays over it. */
export class MapOverlays {
  declare _layerInfo: Record<string, MapLayer>
  declare _refreshDayNight: boolean
  /** Screen pictures are part of the map's own picture: from the next display on. */
  declare _pictureContainerLowerMode: boolean

  initOverlays(): void {
    this._layerInfo = {}
    this._refreshDayNight = false
    this._pictureContainerLowerMode = false
  }

  /** By name, in the order in which they are drawn where they are equally deep. */
  layerInfo(): Readonly<Record<string, MapLayer>> {
    return this._layerInfo
  }

  setLayerInfo(layers: Record<string, MapLayer>): void {
    this._layerInfo = layers
  }

  setupOverlays(this: Game_Map): void {
    this._layerInfo = {}
    for (const tag of this.layerTags()) this.createTilemapLayer(tag)
    this._refreshDayNight = false
  }

  private layerTags(): readonly Tag[] {
    return $dataMap.richMeta.layer ?? []
  }

  /** In place of another of its name, if its time of day and its switches allow it. */
  createTilemapLayer(this: Game_Map, tag: Tag): void {
    if (isSet(tag.day) && this.isNight()) return
    if (isSet(tag.night) && this.isDay()) return
    if (tag.switchId && !isOn(tag.switchId)) return
    if (tag.nswitchId && isOn(tag.nswitchId)) return
    const layer = makeMapLayer(tag)
    this._layerInfo[layer.name] = layer
  }

  /** After day has turned into night, or night into day. Layers of both may share a name. */
  refreshDayNightLayers(this: Game_Map): void {
    const changing = this.layerTags().filter(({ day, night }) => isSet(day) || isSet(night))
    for (const { name, res } of changing) delete this._layerInfo[String(name || res)]
    for (const tag of changing) this.createTilemapLayer(tag)
    this._refreshDayNight = true
  }

  /** For the display: whether its scenery has to change, too. */
  pollRefreshDayNight(): boolean {
    const isAsked = this._refreshDayNight
    this._refreshDayNight = false
    return isAsked
  }

  updateTilemapLayers(): void {
    for (const name in this._layerInfo) updateMapLayer(this._layerInfo[name]!)
  }

  pictureContainerLowerMode(): boolean {
    return this._pictureContainerLowerMode
  }

  setPictureContainerLowerMode(isLower: boolean): void {
    this._pictureContainerLowerMode = isLower
  }
}
