import { basename } from 'node:path'
import { readCells } from '../../../src/physics/tiled/cellData.ts'
import { type TileSet, tileSets } from '../../pictures/tiles.ts'
import { tileSetFile } from '../../pictures/tilesets/file.ts'
import { cellsElement, type Properties, polygonElement, propertiesElement } from './elements.ts'
import { Floor, type Piece } from './floor.ts'
import { firstGidOf, type MapSet, presentTileIds, renumber, type TileIds, tileIdsOfMaps } from './tileIds.ts'
import { element, parseXml, writeXml, type XmlElement } from './xml.ts'

const idBits = 0x1fffffff

/** What the game reads instead of a map's source: tile sets inside, and painted ground as shapes to stand on. */
export function gameMap(source: string, idsOfMaps: TileIds = tileIdsOfMaps()): string {
  const map = parseXml(source)
  const sets = setsOf(map)
  let count = 0
  const now = presentTileIds()
  const children = map.children.flatMap(child => {
    if (child.name === 'tileset') return embed(sets[count]!.name, count++)
    if (child.name !== 'layer') return child
    const width = child.number('width')
    const cells = renumber(
      readCells(child.child('data')!, width * child.number('height')),
      sets,
      idsOfMaps,
      now,
    )
    child.children.splice(child.children.indexOf(child.child('data')!), 1, cellsElement(cells, width))
    return isGround(child) ? [child, floorOf(child, tileSetOf(sets[0]!.name), width, cells)] : child
  })
  map.children.splice(0, map.children.length, ...children)
  return writeXml(map)
}

/** The Tiled editor may have embedded them: then they have a name in place of a file. */
export const setsOf = (map: XmlElement): MapSet[] =>
  map.all('tileset').map(reference => ({
    name: basename(reference.attributes.source ?? reference.attributes.name ?? '', '.tsx'),
    firstGid: reference.number('firstgid'),
  }))

function tileSetOf(name: string): TileSet {
  const set = Object.values(tileSets).find(set => set.name === name)
  if (!set) throw new Error(`there is no tile set "${name}" in pictures/tiles.ts`)
  return set
}

function embed(name: string, index: number): XmlElement {
  const embedded = parseXml(tileSetFile(tileSetOf(name)))
  embedded.attributes.firstgid = `${firstGidOf(index)}`
  return embedded
}

const flag = (layer: XmlElement, name: string) =>
  layer
    .child('properties')
    ?.all('property')
    .find(({ attributes }) => attributes.name === name)

/** Solid for good: planks and what switches take away keep their tiles' own shapes. */
function isGround(layer: XmlElement): boolean {
  return (
    flag(layer, 'collision')?.attributes.value === 'true' &&
    !flag(layer, 'vground') &&
    !flag(layer, 'collisionSwitchId')
  )
}

/** Takes over what the layer says about its ground, and the duty to be solid. */
function floorOf(layer: XmlElement, set: TileSet, width: number, cells: Uint32Array): XmlElement {
  const properties = layer.child('properties')!
  const solid = flag(layer, 'collision')!
  properties.children.splice(properties.children.indexOf(solid), 1)
  const tiles = Int32Array.from(cells, cell => (cell & idBits) - 1)
  const own: Properties = { autoAlignTile: true }
  const floor = element('objectgroup', { name: `${layer.attributes.name} floor` }, [
    ...propertiesElement(own),
    ...new Floor(set, width, tiles).pieces().map(pieceElement),
  ])
  floor.child('properties')!.children.push(...properties.children)
  for (const key of ['offsetx', 'offsety', 'visible'])
    if (layer.attributes[key]) floor.attributes[key] = layer.attributes[key]
  return floor
}

function pieceElement(piece: Piece): XmlElement {
  if ('points' in piece) return element('object', { x: 0, y: 0 }, [polygonElement(piece.points)])
  const { x, y, width, height } = piece
  return element('object', { x, y, width, height })
}
