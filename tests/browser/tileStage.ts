/*
 * Draws a row of tiny tiles with the real renderer and tells what came out as letters. A painted
 * picture serves as the tile set, a hand-made layer goes through the batching and the mesh, and
 * the pixels are read back from a texture. The renderer is kept between calls, while picture,
 * layer and mesh are made anew.
 */
import { CanvasSource, Container } from 'pixi.js'
import { Graphics } from '../../src/engine/view/Graphics.ts'
import type {
  ParsedMap,
  ParsedTileLayer,
  ParsedTileSet,
  PlacedTile,
} from '../../src/physics/tiled/parsedMap.ts'
import { batchTiles } from '../../src/physics/view/TileBatch.ts'
import { createTileClock, TileMesh } from '../../src/physics/view/TileMesh.ts'

const letters: Record<string, string> = { f00: 'r', '0f0': 'g', '00f': 'b', fff: 'w', '000': ' ' }

/** Three tiles of 2 x 2 pixels side by side; each has its corners one place further round than the last. */
function picture(): HTMLCanvasElement {
  // Read as top left, top right, bottom left, bottom right, the tiles are rgbw, brwg and wbgr. No
  // two corners of a tile are alike, so each turn or flip gives another word.
  const canvas = document.createElement('canvas')
  canvas.width = 6
  canvas.height = 2
  const context = canvas.getContext('2d')!
  for (const [y, row] of ['#f00 #0f0 #00f #f00 #fff #00f', '#00f #fff #fff #0f0 #0f0 #f00'].entries())
    for (const [x, colour] of row.split(' ').entries()) {
      context.fillStyle = colour
      context.fillRect(x, y, 1, 1)
    }
  return canvas
}

export interface Cell {
  /**
   * Must be 1 (still) or 2 (animated), the keys of the table below.
   */
  gid: number
  /** Letters h, v, d for the flips that Tiled stores. */
  flips?: string
}

const still: PlacedTile = { gid: 1, properties: {}, animations: [], objectGroups: [] }
const tiles: Record<number, PlacedTile> = {
  1: still,
  /** 100 ms are six steps. */
  2: { ...still, gid: 2, animations: [0, 1, 2].map(tileId => ({ tileId, duration: 100 })) },
}

/** What is seen of a row of cells: the four corners of each, as letters of their colours. */
export async function drawTiles(cells: Cell[], clock = 0): Promise<string[]> {
  if (!Graphics.renderer) await Graphics.initialize(1152)
  const tileSet = {
    firstGid: 1,
    tileWidth: 2,
    tileHeight: 2,
    margin: 0,
    spacing: 0,
    tileOffset: { x: 0, y: 0 },
    image: { source: '', width: 6, height: 2 },
  } as ParsedTileSet
  const layer = {
    map: { width: cells.length, tileWidth: 2, tileHeight: 2, tileSets: [tileSet] } as unknown as ParsedMap,
    tiles: cells.map(cell => tiles[cell.gid]),
    horizontalFlips: cells.map(cell => cell.flips?.includes('h') ?? false),
    verticalFlips: cells.map(cell => cell.flips?.includes('v') ?? false),
    diagonalFlips: cells.map(cell => cell.flips?.includes('d') ?? false),
  } as ParsedTileLayer
  // Without nearest, tiles this small would blend with their neighbours and match no letter.
  const source = new CanvasSource({ resource: picture(), scaleMode: 'nearest' })
  const stage = new Container()
  stage.addChild(new TileMesh(batchTiles(layer).get(tileSet)!, source, 2, 2, createTileClock(clock, 0)))
  const { pixels, width } = Graphics.renderer.extract.pixels({ target: Graphics.renderToTexture(stage) })
  const at = (x: number, y: number) => {
    // Four bytes a pixel, of which the upper half of red, green and blue is kept: 255 gives f. A
    // colour without a letter comes back as its digits.
    const hex = [0, 1, 2].map(i => (pixels[(y * width + x) * 4 + i]! >> 4).toString(16)).join('')
    return letters[hex] ?? hex
  }
  return cells.map((_, i) => [at(i * 2, 0), at(i * 2 + 1, 0), at(i * 2, 1), at(i * 2 + 1, 1)].join(''))
}
