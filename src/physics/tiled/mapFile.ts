import type { ParsedLayer, ParsedMap, ParsedTileLayer, ParsedTileSet, TileDescription } from './parsedMap.ts'

/** A map without what is only counted out when somebody comes there. A release keeps it as JSON. */
export interface MapFile extends Omit<ParsedMap, 'tileSets' | 'layers'> {
  tileSets: TileSetFile[]
  layers: (TileLayerFile | Exclude<ParsedLayer, ParsedTileLayer>)[]
}

export interface TileSetFile extends Omit<ParsedTileSet, 'tiles'> {
  tiles: [id: number, tile: TileDescription][]
}

export interface TileLayerFile
  extends Omit<ParsedTileLayer, 'map' | 'tiles' | 'horizontalFlips' | 'verticalFlips' | 'diagonalFlips'> {
  /** Their ids with the bits of their flips; packed, as `packCells` does it, in a release. */
  cells: Uint32Array | string
}
