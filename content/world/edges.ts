import { extractMetadata } from '../../src/engine/model/data/notes.ts'
import type { MapRecord } from '../../src/engine/model/records.ts'
import { placeBeyond } from '../../src/map/worldgrid/placeBeyond.ts'
import { type Side, sides, type ThumbnailCell } from '../../src/map/worldgrid/ThumbnailCell.ts'
import { WorldGrid } from '../../src/map/worldgrid/WorldGrid.ts'
import { world } from './events/map001.ts'
import { covers, type Solid } from './tiled/solids.ts'

export interface Ground {
  width: number
  height: number
  solids: Solid[]
}

interface Place {
  x: number
  y: number
}

/** The heroine's body, in tiles from her feet. */
const body = { l: 0.25, t: 0.92, r: 0.25, b: 0 }
/** What a slope or a low kerb lifts her by as she arrives. */
const lifts = 0.35
const step = 1 / 8
/** Maps whose ends are hidden by something that stands in front of them. */
const hiddenEnds: ReadonlySet<number> = new Set([22])

/**
 * Walks to every edge of the world, wherever there is room to do so. One line for each stretch that leads into a wall of
 * the next map, and for each that leads nowhere and has no wall: whoever stands there is half outside the picture.
 */
export function edgeFaults(grounds: ReadonlyMap<number, Ground>): string[] {
  const grid = worldGrid()
  return [...grid.cells.values()].flatMap(here =>
    (Object.keys(sides) as Side[]).flatMap(side => {
      const next = grid.next(here, side)
      if (next?.mapId === here.mapId) return []
      const isUpright = side === 'left' || side === 'right'
      const intoWalls: Place[] = []
      const nowhere: Place[] = []
      for (const feet of alongEdge(grid, grounds, here, side)) {
        const place = next && placeBeyond(grid, id => grounds.get(id), [here, side, next], feet, body)
        if (!place) nowhere.push(feet)
        else if (!hasRoom(grounds.get(next.mapId)!, place, lifts)) intoWalls.push(feet)
      }
      const axis = isUpright ? 'y' : 'x'
      const stretch = (places: Place[]) =>
        `${side} at ${axis} ${places[0]![axis].toFixed(1)} to ${places.at(-1)![axis].toFixed(1)}`
      const faults: string[] = []
      if (intoWalls.length > 0)
        faults.push(`who leaves it ${stretch(intoWalls)} arrives in a wall of map ${next!.mapId}`)
      if (isUpright && nowhere.length > 0 && !hiddenEnds.has(here.mapId))
        faults.push(`it ends ${stretch(nowhere)} with neither a way nor a wall`)
      return faults.map(fault => `map ${here.mapId}: ${fault}`)
    }),
  )
}

function worldGrid(): WorldGrid {
  const record = structuredClone(world) as unknown as MapRecord
  for (const event of record.events) if (event) extractMetadata(event)
  return new WorldGrid(record)
}

/** Feet of whoever is about to leave a cell, wherever she fits in. */
function alongEdge(
  grid: WorldGrid,
  grounds: ReadonlyMap<number, Ground>,
  cell: ThumbnailCell,
  side: Side,
): Place[] {
  const ground = grounds.get(cell.mapId)
  if (!ground) return []
  const { minX, maxX, minY, maxY } = grid.maps.get(cell.mapId)!
  const part = (at: number, least: number, most: number, tiles: number) => {
    const length = tiles / (most - least + 1)
    return Array.from({ length: length / step }, (_, i) => (at - least) * length + (i + 0.5) * step)
  }
  const places =
    side === 'left' || side === 'right'
      ? part(cell.y, minY, maxY, ground.height).map(y => ({
          x: side === 'left' ? body.l : ground.width - body.r,
          y,
        }))
      : part(cell.x, minX, maxX, ground.width).map(x => ({
          x,
          y: side === 'up' ? body.t : ground.height - step,
        }))
  return places.filter(feet => hasRoom(ground, feet))
}

function hasRoom({ solids }: Ground, { x, y }: { x: number; y: number }, lifted = 0): boolean {
  const points = [-0.8 * body.l, 0, 0.8 * body.r].flatMap(dx =>
    [0.9, 0.6, 0.3, 0.03].map(up => ({ x: x + dx, y: y - Math.max(up, lifted) })),
  )
  return !solids.some(solid => !solid.oneWay && points.some(point => covers(solid, point)))
}
