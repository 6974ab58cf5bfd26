import { expect, test } from 'vitest'
import { blank, type Picture } from '../../../content/pictures/kit/canvas.ts'
import { columns, tileSize } from '../../../content/pictures/tiles.ts'
import { packSheet } from '../../../content/pictures/tilesets/pack.ts'
import type { ParsedTileLayer, ParsedTileSet, PlacedTile } from '../tiled/parsedMap.ts'
import { batchTiles } from './TileBatch.ts'

/** Two rows: letters are colours, a space is an empty cell. The frames of 3 and 6 hold cells that stand elsewhere, too. */
const sheet = ['rgbrgbbgr  r        ', 'r yy y           rgb']
const frames = new Map([
  [3, 3],
  [6, 4],
  [20, 18],
])
const colours: Record<string, string> = { r: '#f00', g: '#0f0', b: '#00f', y: '#ff08' }

function paint(): Picture {
  const picture = blank(columns * tileSize, sheet.length * tileSize)
  const pen = picture.getContext('2d')
  for (const [y, row] of sheet.entries())
    for (const [x, letter] of [...row].entries()) {
      pen.fillStyle = colours[letter] ?? '#0000'
      pen.fillRect(x * tileSize + 1, y * tileSize, tileSize - 1, tileSize)
    }
  return picture
}

test('from a packed sheet, each tile and each of its frames looks as from the whole one', () => {
  const whole = paint()
  const { picture, cells } = packSheet(whole, frames)
  const tileSet = {
    firstGid: 1,
    tileWidth: tileSize,
    tileHeight: tileSize,
    margin: 0,
    spacing: 0,
    tileOffset: { x: 0, y: 0 },
    image: { source: '', width: whole.width, height: whole.height },
  } as ParsedTileSet
  const tiles = Array.from({ length: columns * sheet.length }, (_, id) => ({
    gid: id + 1,
    animations: Array.from({ length: frames.get(id) ?? 0 }, (_, i) => ({ tileId: id + i, duration: 100 })),
  })) as PlacedTile[]
  const layer = {
    map: { width: tiles.length, tileWidth: 1, tileHeight: 1, tileSets: [tileSet] },
    tiles,
    horizontalFlips: [],
    verticalFlips: [],
    diagonalFlips: [],
  } as unknown as ParsedTileLayer

  /** What each place of the layer shows, frame by frame. */
  const looks = (from: Picture, numbers: Float32Array) => {
    const seen = tiles.map((): string[] => [])
    for (let i = 0; i < numbers.length; i += 9) {
      const [place, , x, y, , count, stepX, stepY] = numbers.subarray(i, i + 9) as unknown as number[]
      for (let frame = 0; frame < count!; frame++) {
        const corner = [x! + frame * stepX!, y! + frame * stepY!] as const
        const { data } = from.getContext('2d').getImageData(...corner, tileSize, tileSize)
        seen[place!]!.push(Buffer.from(data.buffer).toString('hex'))
      }
    }
    return seen
  }
  const empty = '0'.repeat(tileSize * tileSize * 8)
  const plain = looks(whole, batchTiles(layer).get(tileSet)!)
  const packed = looks(picture, batchTiles(layer, () => cells).get(tileSet)!)
  expect(packed.map(frames => (frames.length ? frames : [empty]))).toEqual(plain)
  expect(cells[11]).toBe(cells[0])
})
