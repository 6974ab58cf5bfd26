import { baseName } from '../../core/UtilsText.ts'
import { DataManager } from '../../engine/model/data/DataManager.ts'
import type { ParsedMap, ParsedTileSet } from '../../physics/tiled/parsedMap.ts'
import { parsedMaps } from '../../physics/tiled/parsedMaps.ts'
import { isReady, openReady, TiledReader } from '../../physics/tiled/reader.ts'
import { picture, type Resource } from './resources.ts'

TiledReader.readFile = (path, callback) => {
  DataManager.readText(path).then(
    text => callback('', text),
    (error: Error) => callback(error.message),
  )
}

/** Answers what else has to be loaded for it. In a release, where maps lie ready, that is there. */
export async function loadTiledMap(path: string): Promise<Resource[]> {
  const text = await DataManager.readText(path)
  if (isReady(text)) {
    parsedMaps.set(path, () => openReady(text))
    return []
  }
  const map = await new Promise<ParsedMap>((resolve, reject) => {
    TiledReader.parse(text, path, (error, map) => {
      if (map) resolve(map)
      else reject(error)
    })
  })
  parsedMaps.set(path, map)
  return map.tileSets.map(tileSetPicture)
}

export const tileSetPicture = ({ image }: ParsedTileSet): Resource =>
  picture('tilesets', baseName(image.source))
