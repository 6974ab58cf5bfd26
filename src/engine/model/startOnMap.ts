import { Direction } from './character/PlacedCharacter.ts'
import { DataManager } from './data/DataManager.ts'
import { $systemData } from './data.ts'
import { $gamePlayer } from './game.ts'

/** For tools: a new game begins on any map; where no place is told, at the game's own start or in the middle. */
export function startOnMap(mapId: number, x?: number, y?: number): void {
  const { start } = $systemData
  const map = DataManager.getCachedData(mapId)
  if (!map) throw new Error(`There is no map ${mapId}`)
  const usual = mapId === start.map ? start : { x: map.width >> 1, y: map.height >> 1 }
  $gamePlayer.reserveTransfer(mapId, x ?? usual.x, y ?? usual.y, Direction.down, 0)
}
