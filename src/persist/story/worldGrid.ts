import { DataManager } from '../../engine/model/data/DataManager.ts'
import { $dataRegion } from './tables.ts'

/** A cell of the grid that the maps of the world make together. */
export interface WorldCell {
  regionId: number
}

/** How places on maps find their cells. None until there is a grid. */
export const worldGrid = {
  getThumbnailCell: (_x: number, _y: number, _mapId: number): WorldCell | undefined => undefined,
}

/** Gives every region its travel cell: the first travel point of the last of its maps that has one. */
export function findTransportCells(): void {
  for (const mapId of DataManager.cachedMapIds()) {
    const point = DataManager.getCachedData(mapId)?.transport?.[0]
    const cell = point && worldGrid.getThumbnailCell(...point, mapId)
    const region = cell && $dataRegion.get(cell.regionId)
    if (region) region.transportCell = cell
  }
}
