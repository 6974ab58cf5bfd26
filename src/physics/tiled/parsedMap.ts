import type { Point } from '../../core/UtilsGeometry.ts'

/** A Tiled map as the game uses it. All lengths are Tiled pixels: half of those on the map. */
export interface ParsedMap {
  /** In cells. */
  width: number
  height: number
  tileWidth: number
  tileHeight: number
  properties: Properties
  /** In file order, which is the order of their `firstGid`. */
  tileSets: ParsedTileSet[]
  layers: ParsedLayer[]
}

/** Typed in Tiled: int and float are numbers, bool true or false, everything else text. */
export type Properties = Record<string, string | number | boolean>

export interface ParsedTileSet {
  firstGid: number
  tileWidth: number
  tileHeight: number
  margin: number
  spacing: number
  tileOffset: Point
  image: { source: string; width: number; height: number }
  /** By local id; only tiles of which the file tells something. */
  tiles: Map<number, TileDescription>
}

export interface TileDescription {
  properties: Properties
  /** Durations in milliseconds. */
  animations: { tileId: number; duration: number }[]
  /** Collision shapes, relative to the tile. */
  objectGroups: ParsedObject[]
}

/** One for each global id: all cells with the same tile hold the same record. */
export interface PlacedTile extends TileDescription {
  gid: number
}

export type ParsedLayer = ParsedTileLayer | ParsedObjectLayer | ParsedImageLayer

interface LayerBase {
  name: string
  visible: boolean
  /** Whole pixels. */
  offsetx: number
  offsety: number
  properties: Properties
}

export interface ParsedTileLayer extends LayerBase {
  type: 'tile'
  opacity: number
  map: ParsedMap
  /** Row by row. */
  tiles: (PlacedTile | undefined)[]
  horizontalFlips: boolean[]
  verticalFlips: boolean[]
  diagonalFlips: boolean[]
}

export interface ParsedObjectLayer extends LayerBase {
  type: 'object'
  objects: ParsedObject[]
}

/** Has no effect in the game. */
export interface ParsedImageLayer extends LayerBase {
  type: 'image'
}

export interface ParsedObject {
  x: number
  y: number
  width: number
  height: number
  properties: Properties
  ellipse: boolean
  /** Relative to the object's place. */
  polygon?: Point[]
}

/** A number from a property; absent, it is the default. */
export function numberOf(properties: Properties, name: string, otherwise = 0): number {
  const value = properties[name]
  if (value === undefined) return otherwise
  return Number(value) || 0
}
