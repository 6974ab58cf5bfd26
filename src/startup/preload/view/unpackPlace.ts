import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { ScenePictures } from '../../../engine/view/base/ScenePictures.ts'
import { picturesOfAnyPlace, picturesOfPlace } from '../placePictures.ts'
import type { Resource } from '../resources.ts'

let everywhere: Resource[] | null = null

/** Begins to unpack what a map will show. The running scene keeps it, and waits for it if it hasn't started yet. */
export function unpackPlace(mapId: number): void {
  const running = $gameMap.interpreter()
  const guide = DataManager.getCachedData(running.mapId())?.events[running.eventId()]
  for (const { sub, src } of picturesOfPlace(mapId, guide))
    if (sub === 'characters') ImageManager.characterPicture(src)
    else ImageManager.loadBitmap(`img/${sub}/`, src)
  // tools don't wait for pictures, and draw few
  if (!ScenePictures.waits) return
  // whoever is there already may look different from what the tables say
  for (const character of $gameMap.allCharacters()) ImageManager.characterPicture(character.bitmapName())
  everywhere ??= picturesOfAnyPlace()
  for (const { sub, src } of everywhere) ImageManager.loadBitmap(`img/${sub}/`, src)
}
