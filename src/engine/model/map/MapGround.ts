import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { $dataMap } from '../data.ts'
import { view } from '../ports.ts'

/** Pixels. */
const tileSize = 96

/** Which map it is, how large, and which part of it the screen shows. */
export class MapGround {
  declare _mapId: number
  declare _displayX: number
  declare _displayY: number
  declare _scale: number

  initGround(): void {
    this._mapId = 0
    this._displayX = 0
    this._displayY = 0
    this._scale = 1
  }

  /** 0 before the first map. */
  mapId(): number {
    return this._mapId
  }

  /** In tiles. */
  width(): number {
    return $dataMap.width
  }

  height(): number {
    return $dataMap.height
  }

  tileWidth(): number {
    return tileSize
  }

  tileHeight(): number {
    return tileSize
  }

  pixelWidth(): number {
    return this.width() * tileSize
  }

  pixelHeight(): number {
    return this.height() * tileSize
  }

  /** The middle of the map in pixels. */
  centerX(): number {
    return this.pixelWidth() / 2
  }

  centerY(): number {
    return this.pixelHeight() / 2
  }

  /** How much larger than usual the map is shown. */
  scale(): number {
    return this._scale
  }

  /** Nothing can be shown at no size at all: the zoom stays then. */
  setScale(scale: number): void {
    if (scale > 0 && Number.isFinite(scale)) this._scale = scale
  }

  resetScale(): void {
    this._scale = 1
  }

  /** Tiles that fit on the screen, with fractions. */
  screenTileX(): number {
    return view.width / tileSize / this.scale()
  }

  screenTileY(): number {
    return view.height / tileSize / this.scale()
  }

  /** The tile in the top left corner of the screen, with fractions. */
  displayX(): number {
    return this._displayX
  }

  displayY(): number {
    return this._displayY
  }

  /** The same corner in pixels of the map. */
  displayLeft(): number {
    return this._displayX * tileSize
  }

  displayTop(): number {
    return this._displayY * tileSize
  }

  placeDisplay(x: number, y: number): void {
    this._displayX = keepInside(x, this.width() - this.screenTileX())
    this._displayY = keepInside(y, this.height() - this.screenTileY())
  }

  pixelDistance(x1: number, y1: number, x2: number, y2: number): number {
    return Math.hypot(x2 - x1, y2 - y1)
  }

  distancePixel(a: Game_CharacterBase, b: Game_CharacterBase): number {
    return this.pixelDistance(a.px, a.py, b.px, b.py)
  }

  /** Scenery and terrain come from other files than the tiles of the map's data. */
  tilesetId(): number {
    return 0
  }

  parallaxName(): string {
    return ''
  }
}

/** `room`: how far the screen can go; below 0 on a map that is smaller, which then stands in the middle. */
function keepInside(position: number, room: number): number {
  return room < 0 ? room / 2 : Math.min(Math.max(position, 0), room)
}
