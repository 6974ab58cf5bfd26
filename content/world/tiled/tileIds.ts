import { readFileSync } from 'node:fs'
import { tileSetIndexOf } from '../../../src/physics/tiled/reader.ts'
import { columns, type Stamp, tileSets } from '../../pictures/tiles.ts'

/** Where the tiles of each set stood when the maps were drawn last: set -> stamp -> id, width, height. */
export type TileIds = Record<string, Record<string, [id: number, width: number, height: number]>>

const file = new URL('../maps/tileIds.json', import.meta.url)

/**
 * In the game each tile set has so many ids of a map for itself: they may grow without touching each other. The Tiled
 * editor numbers them without gaps.
 */
const idsOfSet = 10_000
export const firstGidOf = (index: number): number => index * idsOfSet + 1

/** A tile set as a map's source has it. */
export interface MapSet {
  name: string
  firstGid: number
}

const flips = 0xe0000000

export function presentTileIds(): TileIds {
  return Object.fromEntries(
    Object.values(tileSets).map(({ name, tiles }) => [
      name,
      Object.fromEntries(
        (Object.entries(tiles) as [string, Stamp][]).map(([stamp, { id, width, height }]) => [
          stamp,
          [id, width, height],
        ]),
      ),
    ]),
  )
}

export function tileIdsOfMaps(): TileIds {
  return JSON.parse(readFileSync(file, 'utf8'))
}

/** Until `npm run lay` has given the maps their new ids, the Tiled editor shows wrong tiles. */
export const haveTilesMoved = (): boolean =>
  JSON.stringify(tileIdsOfMaps()) !== JSON.stringify(presentTileIds())

/** By stamp and place in it: "crate 0 1". */
function idsOfTiles(stamps: TileIds[string]): Map<string, number> {
  const ids = new Map<string, number>()
  for (const [name, [id, width, height]] of Object.entries(stamps))
    for (let y = 0; y < height; y++)
      for (let x = 0; x < width; x++) ids.set(`${name} ${x} ${y}`, id + y * columns + x)
  return ids
}

/** From old ids to new ones for one tile set; tiles that are gone lead nowhere. */
function movesOf(old: TileIds[string], now: TileIds[string]): Map<number, number> {
  const [before, after] = [idsOfTiles(old), idsOfTiles(now)]
  // a number that no tile had then was painted since, with a new tile
  const moves = new Map(Array.from(after.values(), id => [id, id]))
  for (const [tile, id] of before) {
    const place = after.get(tile)
    if (place === undefined) moves.delete(id)
    else moves.set(id, place)
  }
  return moves
}

/** A change of the tile table moves tiles: gives every cell of a map the id that its tile has now, in the game. */
export function renumber(cells: Uint32Array, sets: MapSet[], from: TileIds, to: TileIds): Uint32Array {
  const moves = sets.map(({ name }) => movesOf(from[name] ?? {}, to[name] ?? {}))
  return cells.map(cell => {
    const gid = cell & ~flips
    if (gid === 0) return 0
    const set = tileSetIndexOf(sets, gid)
    const { name, firstGid } = sets[set]!
    const id = moves[set]!.get(gid - firstGid)
    if (id === undefined) throw new Error(`Tile ${gid - firstGid} of "${name}" is no longer there`)
    return ((cell & flips) | (id + firstGidOf(set))) >>> 0
  })
}
