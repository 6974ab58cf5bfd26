import { expect, test } from 'vitest'
import type { ParsedTileSet } from '../tiled/parsedMap.ts'
import { cellOf } from './TileBatch.ts'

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
