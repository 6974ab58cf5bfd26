import { Database } from '../../engine/model/data/Database.ts'
import { $gameSystem, $gameTemp } from '../../engine/model/game.ts'
import { regionId, travelCell } from './places.ts'

/** The common event that carries out the journey. */
const journey = 26

/** From one travel stone to another. False when the heroine is there already, or hasn't found the stone there. */
export function travelTo(region: number): boolean {
  const mapId = travelCell(region)?.mapId ?? 0
  const stone = Database.getCachedData(mapId)?.transport?.[0]
  if (!stone || region === regionId() || !$gameSystem.isRegionUnlock(region)) return false
  $gameTemp.setTransport(mapId, ...stone)
  $gameTemp.queueCommonEvent(journey)
  return true
}
