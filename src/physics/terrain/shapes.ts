import type { Point } from '../../core/UtilsGeometry.ts'
import { round, roundWith2 } from '../../core/UtilsNumbers.ts'
import type { ParsedObject, ParsedTileLayer, PlacedTile } from '../tiled/parsedMap.ts'

/** Pixels of the map for one of Tiled. */
export const mapScale = 2

/** Half a tile: ground that was painted in tiles has its corners on this lattice. */
const lattice = 48

/** How a cell shows its tile: mirrored across the falling diagonal first, then left to right, then top to bottom. */
export interface Flips {
  diagonal: boolean
  horizontal: boolean
  vertical: boolean
}

/** What one tile of a layer holds up, in pixels of the map. */
export interface Collidable {
  vertices: Point[]
  tile: PlacedTile
}

/** None for an ellipse. */
export function tmxObjectToVertices(object: ParsedObject, left = 0, top = 0): Point[] | undefined {
  if (object.ellipse) return undefined
  const { x, y, width, height } = object
  const corners = object.polygon ?? [
    { x: 0, y: 0 },
    { x: width, y: 0 },
    { x: width, y: height },
    { x: 0, y: height },
  ]
  return corners.map(corner => ({
    x: round((corner.x + x) * mapScale + left),
    y: round((corner.y + y) * mapScale + top),
  }))
}

/** Every cell of a layer that holds something up; of a layer of planks only the tiles that are planks. */
export function getCollidables(layer: ParsedTileLayer, onlyPlanks: boolean): Collidable[] {
  const { map, tiles, diagonalFlips, horizontalFlips, verticalFlips } = layer
  const width = map.tileWidth * mapScale
  const height = map.tileHeight * mapScale
  const whole = { x: 0, y: 0, width: map.tileWidth, height: map.tileHeight, properties: {}, ellipse: false }
  const collidables: Collidable[] = []
  tiles.forEach((tile, cell) => {
    if (!tile || (onlyPlanks && !tile.properties.vground)) return
    const left = (cell % map.width) * width
    const top = Math.floor(cell / map.width) * height
    const flips = {
      diagonal: diagonalFlips[cell]!,
      horizontal: horizontalFlips[cell]!,
      vertical: verticalFlips[cell]!,
    }
    for (const object of tile.objectGroups.length > 0 ? tile.objectGroups : [whole]) {
      const vertices = tmxObjectToVertices(object, left, top)
      if (!vertices) continue
      if (object !== whole) flip(vertices, flips, left + width / 2, top + height / 2)
      collidables.push({ vertices, tile })
    }
  })
  return collidables
}

function flip(points: Point[], { diagonal, horizontal, vertical }: Flips, cx: number, cy: number): void {
  for (const point of points) {
    const x = diagonal ? point.y - cy : point.x - cx
    const y = diagonal ? point.x - cx : point.y - cy
    point.x = cx + (horizontal ? -x : x)
    point.y = cy + (vertical ? -y : y)
  }
}

/**
 * Puts the corners of a triangle on the lattice, and its upright edge beside the ground that it leans on: shapes own the
 * pixels of their edges.
 */
export function autoAlignTile(points: Point[]): void {
  const [a, b, c] = points
  if (!a || !b || !c || points.length !== 3) return
  const sides = [
    { width: Math.abs(a.x - b.x), near: a, far: c },
    { width: Math.abs(b.x - c.x), near: b, far: a },
    { width: Math.abs(c.x - a.x), near: c, far: b },
  ]
  const upright = sides.reduce((best, side) => (side.width < best.width ? side : best))
  const shift = upright.far.x < upright.near.x ? -1 : 1
  for (const point of points) {
    point.x = roundWith2(point.x, lattice) + shift
    point.y = roundWith2(point.y, lattice)
  }
}
