import { strFromU8 } from 'fflate'
import { DataManager } from '../engine/model/data/DataManager.ts'
import { $dataMapInfos } from '../engine/model/data.ts'
import { pictureSizes } from '../engine/model/ports.ts'
import { loadDatabase } from '../persist/database.ts'
import { parsedMaps, tmxFileName } from '../physics/tiled/parsedMaps.ts'
import { TiledReader } from '../physics/tiled/reader.ts'

/** All data that the model needs, read into memory once: a page and a run without one begin with this. */
export async function loadGameData(): Promise<void> {
  await Promise.all([loadPictureSizes(), loadDatabase().then(loadMaps)])
}

async function loadPictureSizes(): Promise<void> {
  const sizes = JSON.parse(await readText('data/pictures.json'))
  for (const [name, size] of Object.entries(sizes)) pictureSizes.set(name, size as never)
}

async function loadMaps(): Promise<void> {
  await DataManager.cacheAllMaps()
  TiledReader.readFile = (path, callback) => {
    readText(path).then(
      text => callback('', text),
      error => callback(`${error.message ?? error}`),
    )
  }
  await Promise.all($dataMapInfos.map((info, id) => info && loadTiledMap(tmxFileName(id))))
}

async function loadTiledMap(path: string): Promise<void> {
  const text = await readText(path)
  await new Promise<void>((resolve, reject) => {
    TiledReader.parse(text, path, (error, map) => {
      if (map) parsedMaps.set(path, map)
      if (error) reject(error)
      else resolve()
    })
  })
}

async function readText(path: string): Promise<string> {
  return strFromU8(await DataManager.read(path))
}
