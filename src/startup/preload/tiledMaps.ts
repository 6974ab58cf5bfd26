import { baseName } from '../../core/UtilsText.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import type { ParsedMap, ParsedTileSet } from '../../physics/tiled/parsedMap.ts'
import { parsedMaps } from '../../physics/tiled/parsedMaps.ts'
import { TiledReader } from '../../physics/tiled/reader.ts'
import { picture, type Resource } from './resources.ts'

TiledReader.readFile = (path, callback) => {
  DataManager.readText(path).then(
    text => callback('', text),
    (error: Error) => callback(error.message),
  )
}

/** Reads a map once and for all. */
export async function loadTiledMap(path: string): Promise<ParsedMap> {
  const text = await DataManager.readText(path)
  const map = await new Promise<ParsedMap>((resolve, reject) => {
    TiledReader.parse(text, path, (error, map) => {
      if (map) resolve(map)
      else reject(error)
    })
  })
  parsedMaps.set(path, map)
  return map
}

export const tileSetPicture = ({ image }: ParsedTileSet): Resource =>
  picture('tilesets', baseName(image.source))
