import { DataManager } from '../../../engine/model/data/DataManager.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import { ImageManager } from '../../../engine/view/base/ImageManager.ts'
import { picturesOfPlace } from '../placePictures.ts'

/** Begins to unpack what a map will show. The running scene keeps it, and waits for it if it hasn't started yet. */
export function unpackPlace(mapId: number): void {
  const running = $gameMap.interpreter()
  const guide = DataManager.getCachedData(running.mapId())?.events[running.eventId()]
  for (const { sub, src } of picturesOfPlace(mapId, guide))
    if (sub === 'characters') ImageManager.characterPicture(src)
    else ImageManager.loadBitmap(`img/${sub}/`, src)
}
