/** `npx tsx content/world/sketch/look.ts 9 picture.png [--night]`: a whole map at once, as Tiled holds it. */
import { readFile, writeFile } from 'node:fs/promises'
import { argv } from 'node:process'
import { fileURLToPath } from 'node:url'
import { type Canvas, createCanvas, loadImage, type SKRSContext2D } from '@napi-rs/canvas'
import { readCells } from '../../../src/physics/tiled/cellData.ts'
import { columns, tileSize } from '../../pictures/tiles.ts'
import { gameMap } from '../tiled/gameMap.ts'
import { parseXml, type XmlElement } from '../tiled/xml.ts'

const project = fileURLToPath(new URL('../../../', import.meta.url))
const [id, out] = argv.slice(2)
const night = argv.includes('--night')
const source = `${project}content/world/maps/Map${id!.padStart(3, '0')}.tmx`
const map = parseXml(gameMap(await readFile(source, 'utf8')))
const pictures = await Promise.all(
  map.all('tileset').map(set => loadImage(`${project}build/content/img/tilesets/${set.attributes.name}.png`)),
)
const canvas = createCanvas(map.number('width') * tileSize, map.number('height') * tileSize)
const pen = canvas.getContext('2d')

const has = (layer: XmlElement, name: string) =>
  layer
    .child('properties')
    ?.all('property')
    .some(({ attributes }) => attributes.name === name) ?? false

function shadeOver(picture: Canvas): void {
  const pen = picture.getContext('2d')
  pen.globalCompositeOperation = 'source-atop'
  pen.fillStyle = 'rgba(0, 0, 0, 0.33)'
  pen.fillRect(0, 0, picture.width, picture.height)
}

function drawTile(pen: SKRSContext2D, cell: number, x: number, y: number): void {
  const gid = cell & 0x1fffffff
  const tile = (gid - 1) % 10_000
  const picture = pictures[Math.floor((gid - 1) / 10_000)]!
  pen.save()
  pen.translate(x + tileSize / 2, y + tileSize / 2)
  if (cell >= 0x80000000) pen.scale(-1, 1)
  const from = [(tile % columns) * tileSize, Math.floor(tile / columns) * tileSize] as const
  pen.drawImage(picture, ...from, tileSize, tileSize, -tileSize / 2, -tileSize / 2, tileSize, tileSize)
  pen.restore()
}

for (const layer of map.all('layer')) {
  if (layer.attributes.visible === '0' || has(layer, night ? 'day' : 'night')) continue
  const picture = createCanvas(canvas.width, canvas.height)
  const width = layer.number('width')
  readCells(layer.child('data')!, width * layer.number('height')).forEach((cell, index) => {
    const x = (index % width) * tileSize + layer.number('offsetx')
    const y = Math.floor(index / width) * tileSize + layer.number('offsety')
    if (cell) drawTile(picture.getContext('2d'), cell, x, y)
  })
  if (has(layer, 'darker') && (night || !has(layer, 'nightHSLOrDarker'))) shadeOver(picture)
  pen.globalAlpha = layer.number('opacity', 1)
  pen.drawImage(picture, 0, 0)
}
if (argv.includes('--shapes'))
  for (const layer of map.all('objectgroup'))
    for (const object of layer.all('object')) {
      const points = object
        .child('polygon')
        ?.attributes.points?.split(' ')
        .map(point => point.split(',').map(Number))
      pen.globalAlpha = 1
      pen.lineWidth = 3
      pen.strokeStyle = layer.attributes.visible === '0' ? '#06f' : '#f0f'
      pen.beginPath()
      if (points) for (const [x, y] of points) pen.lineTo(object.number('x') + x!, object.number('y') + y!)
      else pen.rect(object.number('x'), object.number('y'), object.number('width'), object.number('height'))
      pen.closePath()
      pen.stroke()
    }
await writeFile(out!, canvas.toBuffer('image/png'))
