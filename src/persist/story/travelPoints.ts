import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $dataRegion } from './tables.ts'

/** The cell of the world grid at a tile of a map. */
export type CellLookup = (mapId: number, x: number, y: number) => { region: number } | undefined

/** Gives every region its travel cell: the first travel point of the last of its maps that has one. */
export function findTransportCells(cellAt: CellLookup): void {
  for (const mapId of DataManager.cachedMapIds()) {
    const [point] = (DataManager.getCachedData(mapId)?.transport ?? []) as [number, number][]
    const cell = point && cellAt(mapId, ...point)
    const region = cell && $dataRegion.get(cell.region)
    if (region) region.transportCell = cell
  }
}
