import { expect, test } from 'vitest'
import type { ParsedTileLayer, ParsedTileSet } from '../tiled/parsedMap.ts'
import { batchTiles, cellOf, FLOATS_PER_TILE } from './TileBatch.ts'

test('cells are counted by the declared size; a torn column counts', () => {
  const tileSet = { tileWidth: 48, tileHeight: 48, margin: 0, spacing: 0, image: { width: 100, height: 96 } }
  expect([0, 2, 3].map(id => cellOf(tileSet as ParsedTileSet, id))).toEqual([
    { x: 0, y: 0 },
    { x: 96, y: 0 },
    { x: 0, y: 48 },
  ])
  const spaced = { ...tileSet, margin: 1, spacing: 2 } as ParsedTileSet
  expect(cellOf(spaced, 3)).toEqual({ x: 51, y: 51 })
})

test('edges go on beyond the map as far as its picture may shake', () => {
  const tileSet = {
    firstGid: 1,
    tileWidth: 1,
    tileHeight: 1,
    margin: 0,
    spacing: 0,
    tileOffset: { x: 0, y: 0 },
    image: { width: 3, height: 1 },
  } as ParsedTileSet
  const [grass, soil] = [1, 2].map(gid => ({ gid, animations: [] }))
  const layer = {
    map: { width: 2, tileWidth: 1, tileHeight: 1, tileSets: [tileSet] },
    tiles: [undefined, grass, soil, soil],
    horizontalFlips: [],
    verticalFlips: [],
    diagonalFlips: [],
  } as unknown as ParsedTileLayer
  const numbers = batchTiles(layer, 1).get(tileSet)!
  const rows = Array.from({ length: 4 }, () => Array(4).fill('  '))
  // as in a mirror: 1 across, 2 upside down
  for (let i = 0; i < numbers.length; i += FLOATS_PER_TILE)
    rows[numbers[i + 1]! + 1]![numbers[i]! + 1] = `${'gs'[numbers[i + 2]!]}${numbers[i + 4]}`
  expect(rows.map(row => row.join(''))).toEqual(['    g2g3', '    g0g1', 's1s0s0s1', 's3s2s2s3'])
})
