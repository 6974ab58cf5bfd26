import { $dataMap } from '../../engine/model/data.ts'
import { $gameMap, $gameSelfSwitches } from '../../engine/model/game.ts'
import { collectItem, getCurrentThumbnailCell, worldGrid } from './places.ts'

/** From how far each kind of find is felt, and how it shows: by the hidden type of its event. */
const kinds = [
  { range: 568, effect: 142 },
  { range: 1200, effect: 144 },
  { range: 728, effect: 143 },
  { range: 2000, effect: 145 },
  { range: 1400, effect: 190 },
  { range: 2000, effect: 191 },
] as const

export interface Find {
  range: number
  effect: number
  distance: number
}

/** What nobody has taken yet, in the heroine's part of the map and in those around it. */
export function nearestFind(): Find | undefined {
  const here = getCurrentThumbnailCell()
  if (!here) return undefined
  const around = [-1, 0, 1].flatMap(x => [-1, 0, 1].map(y => worldGrid().cellAt(here.x + x, here.y + y)))
  return around
    .flatMap(cell => (cell?.mapId === here.mapId ? collectItem(cell) : []))
    .filter(id => !$gameSelfSwitches.value([here.mapId, id, 'A']))
    .flatMap(id => findOf(id) ?? [])
    .sort((a, b) => a.distance - b.distance)[0]
}

function findOf(id: number): Find | undefined {
  const event = $gameMap.mapEvent(id)
  const kind = kinds[$dataMap.events[id]?.hiddenType ?? -1]
  const distance = event?.pixelDistanceToPlayer()
  return kind && distance !== undefined && distance < kind.range ? { ...kind, distance } : undefined
}
