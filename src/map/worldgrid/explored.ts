import { $gameSelfSwitches, $gameSystem } from '../../engine/model/game.ts'
import { collectItem, worldGrid } from './places.ts'
import type { ThumbnailCell } from './ThumbnailCell.ts'
import { makePosKey } from './WorldGrid.ts'

/** How much there is, and how much of it the heroine has seen or found. */
export interface Explored {
  has: number
  all: number
}

const cellsOf = (regionId: number) =>
  [...worldGrid().cells.values()].filter(cell => regionId !== 0 && cell.regionId === regionId)

/** Cells of the world's map. */
export function getRegionThumbnailExplore(regionId: number): Explored {
  const cells = cellsOf(regionId)
  const isKnown = ({ x, y }: ThumbnailCell) => $gameSystem.isThumbnailActive(makePosKey(x, y))
  return { has: cells.filter(isKnown).length, all: cells.length }
}

/** Things to be found. */
export function getRegionExploreItem(regionId: number): Explored {
  const finds = cellsOf(regionId).flatMap(cell => collectItem(cell).map(id => [cell.mapId, id, 'A'] as const))
  return { has: finds.filter(key => $gameSelfSwitches.value([...key])).length, all: finds.length }
}
