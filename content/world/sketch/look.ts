/** `npm run look -- 9 [picture.png] [--night] [--shapes]`: a whole map at once. */
import { existsSync } from 'node:fs'
import { mkdir, writeFile } from 'node:fs/promises'
import { dirname } from 'node:path'
import { argv, exit } from 'node:process'
import { fileURLToPath } from 'node:url'
import { type Canvas, createCanvas, loadImage, type SKRSContext2D } from '@napi-rs/canvas'
import {
  numberOf,
  type ParsedObjectLayer,
  type ParsedTileLayer,
} from '../../../src/physics/tiled/parsedMap.ts'
import { tileSetIndexOf } from '../../../src/physics/tiled/reader.ts'
import { buildContent } from '../../build.ts'
import { columns, tileSize } from '../../pictures/tiles.ts'
import { tiledFile, tiledSource } from '../files.ts'
import { gameMap } from '../tiled/gameMap.ts'
import { readGameMap } from '../tiled/solids.ts'

const tileSetFolder = fileURLToPath(new URL('../../../build/content/img/tilesets/', import.meta.url))
/**
 * Flags may stand anywhere: the first word without dashes is the map, the second the picture. With
 * 9 alone it is build/shots/map9.png.
 */
const [id = '', out = `build/shots/map${id}.png`] = argv.slice(2).filter(word => !word.startsWith('--'))
if (!existsSync(tiledFile(id))) {
  console.error(`There is no map "${id}": npm run look -- 9 [picture.png] [--night] [--shapes]`)
  exit(1)
}
// The pictures loaded below lie in the build's output, so the build has to finish first.
await buildContent()
const night = argv.includes('--night')
const map = readGameMap(gameMap(await tiledSource(id)))
/**
 * Same order as the map's tile sets, so that in drawTile one index finds both a set and its
 * picture.
 */
const pictures = await Promise.all(map.tileSets.map(({ image }) => loadImage(tileSetFolder + image.source)))
const canvas = createCanvas(map.width * tileSize, map.height * tileSize)
const pen = canvas.getContext('2d')

/**
 * Darkens by a third only where the picture already has something; what is transparent stays so,
 * and the layers behind keep their light.
 */
function shadeOver(picture: Canvas): void {
  const pen = picture.getContext('2d')
  pen.globalCompositeOperation = 'source-atop'
  pen.fillStyle = 'rgba(0, 0, 0, 0.33)'
  pen.fillRect(0, 0, picture.width, picture.height)
}

function drawTile(
  pen: SKRSContext2D,
  gid: number,
  x: number,
  y: number,
  across: boolean,
  down: boolean,
): void {
  const set = tileSetIndexOf(map.tileSets, gid)
  const tile = gid - map.tileSets[set]!.firstGid
  pen.save()
  // The pen goes to the tile's middle before it is scaled, so a flipped tile turns in its own
  // place.
  pen.translate(x + tileSize / 2, y + tileSize / 2)
  pen.scale(across ? -1 : 1, down ? -1 : 1)
  const from = [(tile % columns) * tileSize, Math.floor(tile / columns) * tileSize] as const
  pen.drawImage(pictures[set]!, ...from, tileSize, tileSize, -tileSize / 2, -tileSize / 2, tileSize, tileSize)
  pen.restore()
}

/** What a player sees of a map at a time. */
const screen = { width: 1280 / 2, height: 720 / 2 }

/**
 * A layer that goes along with the camera is stretched as if this stood in every place at once: over each place then
 * lies what the game shows there.
 */
function followCamera({ properties }: ParsedTileLayer): void {
  const stretch = (axis: 'X' | 'Y', size: number, seen: number) => {
    const share = numberOf(properties, `parallax${axis}`)
    // A share of 1 spreads one screen over the whole map: 1920 pixels with 640 seen give 1 / (1 -
    // 2/3) = 3. Where the map is smaller than the screen, the 0 keeps the scale at 1.
    const scale = 1 / (1 - share * Math.max(0, 1 - seen / size))
    // The centre counts in tiles: a share of 0.12 with a centre of 14 moves the layer back by 1.68
    // tiles, stretched like the rest.
    return { scale, move: -share * numberOf(properties, `parallaxCenter${axis}`) * tileSize * scale }
  }
  const x = stretch('X', canvas.width, screen.width)
  const y = stretch('Y', canvas.height, screen.height)
  pen.setTransform(x.scale, 0, 0, y.scale, x.move, y.move)
}

function drawTiles(layer: ParsedTileLayer): void {
  const { tiles, horizontalFlips, verticalFlips, offsetx, offsety, opacity, properties } = layer
  // Each layer gets a canvas of its own, so that shade, opacity and stretch fall on it as a whole
  // and not on what is drawn already.
  const picture = createCanvas(canvas.width, canvas.height)
  tiles.forEach((tile, cell) => {
    const x = (cell % map.width) * tileSize + offsetx
    const y = Math.floor(cell / map.width) * tileSize + offsety
    if (tile) drawTile(picture.getContext('2d'), tile.gid, x, y, horizontalFlips[cell]!, verticalFlips[cell]!)
  })
  // Only the presence of "darker" counts here, not its number. With "nightHSLOrDarker" beside it,
  // the shade waits for --night.
  if ('darker' in properties && (night || !('nightHSLOrDarker' in properties))) shadeOver(picture)
  pen.globalAlpha = opacity
  followCamera(layer)
  pen.drawImage(picture, 0, 0)
  pen.resetTransform()
}

function outline({ objects, visible }: ParsedObjectLayer): void {
  // The last tile layer may have left its own opacity in the shared pen.
  pen.globalAlpha = 1
  pen.lineWidth = 3
  pen.strokeStyle = visible ? '#f0f' : '#06f'
  for (const { x, y, width, height, polygon } of objects) {
    pen.beginPath()
    // A polygon's points count from its object's place; the first lineTo of a new path only sets
    // the start.
    if (polygon) for (const point of polygon) pen.lineTo(x + point.x, y + point.y)
    else pen.rect(x, y, width, height)
    pen.closePath()
    pen.stroke()
  }
}

// Later layers cover earlier ones, so the map's order has to be kept. By day the layers marked
// "night" are left out, by night those marked "day".
for (const layer of map.layers)
  if (layer.type === 'tile' && layer.visible && !((night ? 'day' : 'night') in layer.properties))
    drawTiles(layer)
if (argv.includes('--shapes')) for (const layer of map.layers) if (layer.type === 'object') outline(layer)
await mkdir(dirname(out), { recursive: true })
await writeFile(out, canvas.toBuffer('image/png'))
console.log(out)
