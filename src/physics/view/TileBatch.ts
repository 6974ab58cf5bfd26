import { EMPTY, type PackedCells } from '../tiled/packedCells.ts'
import type { ParsedTileLayer, ParsedTileSet, PlacedTile } from '../tiled/parsedMap.ts'
import { tileSetIndexOf } from '../tiled/reader.ts'

/** Place, picture cell, orientation, frames. */
export const FLOATS_PER_TILE = 9

/** The bits of a tile's orientation: it is turned over along its diagonal after the two others. */
const HORIZONTAL = 1
const VERTICAL = 2
const DIAGONAL = 4

const STEPS_PER_MILLISECOND = 60 / 1000

interface Cell {
  x: number
  y: number
}

/** Picture cells lie row by row; a torn cell at the right or bottom edge counts. */
export function cellOf(tileSet: ParsedTileSet, tileId: number): Cell {
  const { margin, spacing, tileWidth, tileHeight, image } = tileSet
  const columns = Math.ceil((image.width - margin) / (tileWidth + spacing))
  return {
    x: margin + (tileId % columns) * (tileWidth + spacing),
    y: margin + Math.floor(tileId / columns) * (tileHeight + spacing),
  }
}

interface Animation {
  /** The leftmost, topmost frame. */
  origin: Cell
  frames: number
  stepX: number
  stepY: number
  /** In steps; all frames last as long as the first. */
  duration: number
}

/** None for a tile that shows nothing. */
function animationOf(tileSet: ParsedTileSet, packed: PackedCells | null, tile: PlacedTile): Animation | null {
  const sheetIds = tile.animations.length
    ? tile.animations.map(frame => frame.tileId)
    : [tile.gid - tileSet.firstGid]
  const ids = packed ? sheetIds.map(id => packed[id] ?? EMPTY) : sheetIds
  if (ids.every(id => id === EMPTY)) return null
  const cells = ids.map(id => cellOf(tileSet, id))
  const origin = { x: Math.min(...cells.map(cell => cell.x)), y: Math.min(...cells.map(cell => cell.y)) }
  if (cells.length < 2) return { origin, frames: 1, stepX: 0, stepY: 0, duration: 1 }
  const stepX = spacingOf(cells.map(cell => cell.x))
  return {
    origin,
    frames: cells.length,
    stepX,
    stepY: stepX > 0 ? 0 : spacingOf(cells.map(cell => cell.y)),
    duration: Math.max(1, Math.round(tile.animations[0]!.duration * STEPS_PER_MILLISECOND)),
  }
}

/** Frames are evenly spaced; the third tells the spacing when the second begins a new row. */
function spacingOf(places: number[]): number {
  const [first = 0, second = 0, third] = places
  const spacing = Math.abs(second - first)
  return third === undefined ? spacing : Math.min(spacing, Math.abs(third - second))
}

const orientationOf = ({ horizontalFlips, verticalFlips, diagonalFlips }: ParsedTileLayer, index: number) =>
  (horizontalFlips[index] ? HORIZONTAL : 0) |
  (verticalFlips[index] ? VERTICAL : 0) |
  (diagonalFlips[index] ? DIAGONAL : 0)

/**
 * The tiles of a layer, one list of numbers for each tile set that it uses, ready for the graphics card.
 * `packedCellsOf`: where the cells of a sheet lie in its picture, if that is packed.
 */
export function batchTiles(
  layer: ParsedTileLayer,
  packedCellsOf: (tileSet: ParsedTileSet) => PackedCells | null = () => null,
): Map<ParsedTileSet, Float32Array> {
  const { map, tiles } = layer
  const lists = new Map<ParsedTileSet, number[]>()
  const packed = new Map<ParsedTileSet, PackedCells | null>()
  const animations = new Map<PlacedTile, Animation | null>()
  tiles.forEach((tile, index) => {
    const tileSet = tile && map.tileSets[tileSetIndexOf(map.tileSets, tile.gid)]
    if (!tile || !tileSet) return
    let animation = animations.get(tile)
    if (animation === undefined) {
      if (!packed.has(tileSet)) packed.set(tileSet, packedCellsOf(tileSet))
      animations.set(tile, (animation = animationOf(tileSet, packed.get(tileSet)!, tile)))
    }
    if (!animation) return
    let list = lists.get(tileSet)
    if (!list) lists.set(tileSet, (list = []))
    list.push(
      (index % map.width) * map.tileWidth + tileSet.tileOffset.x,
      Math.floor(index / map.width) * map.tileHeight + tileSet.tileOffset.y,
      animation.origin.x,
      animation.origin.y,
      orientationOf(layer, index),
      animation.frames,
      animation.stepX,
      animation.stepY,
      animation.duration,
    )
  })
  return new Map([...lists].map(([tileSet, list]) => [tileSet, Float32Array.from(list)]))
}
