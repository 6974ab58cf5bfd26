import type { Point } from '../../core/UtilsGeometry.ts'
import { packCells, readCells, unpackCells } from './cellData.ts'
import type { MapFile, TileLayerFile, TileSetFile } from './mapFile.ts'
import type {
  ParsedMap,
  ParsedObject,
  ParsedTileLayer,
  PlacedTile,
  Properties,
  TileDescription,
} from './parsedMap.ts'
import { parseXml, type XmlElement } from './xml.ts'

export type MapCallback = (error: Error | null, map?: ParsedMap) => void
export type FileCallback = (error: string, text?: string) => void

const HORIZONTAL = 0x80000000
const VERTICAL = 0x40000000
const DIAGONAL = 0x20000000
const ID = 0x1fffffff

/** Reads Tiled maps, in the page as well as without one. */
export const TiledReader = {
  /** The map at `path`. Calls back at once unless `readFile` takes its time. */
  parse(text: string, path: string, callback: MapCallback): void {
    const fail = (error: unknown) => callback(new Error(`${path}: ${messageOf(error)}`))
    const root = attempt(() => parseXml(text), fail)
    if (!root) return
    const folder = path.slice(0, path.lastIndexOf('/') + 1)
    readSharedTileSets(root.all('tileset'), folder, fail, shared => {
      const map = attempt(() => openMap(readMap(root, shared)), fail)
      if (map) callback(null, map)
    })
  },

  /** Fetches a tile set that is kept in a file of its own. Whoever knows where the files lie replaces it. */
  readFile(path: string, callback: FileCallback): void {
    callback(`no way to read "${path}"`)
  },
}

/** The same map without anything to parse. Nothing when it needs other files, or when something is wrong with it. */
export function makeReady(text: string): string | undefined {
  const pack = (_: string, value: unknown) => (value instanceof Uint32Array ? packCells(value) : value)
  const make = () => {
    const root = parseXml(text)
    const isWhole = root.all('tileset').every(({ attributes }) => !attributes.source)
    return isWhole ? JSON.stringify(readMap(root, new Map()), pack) : undefined
  }
  return attempt(make, () => {})
}

/** Whether `makeReady` has made it. */
export const isReady = (text: string): boolean => text.startsWith('{')

export const openReady = (text: string): ParsedMap => openMap(JSON.parse(text))

function messageOf(error: unknown): string {
  return error instanceof Error ? error.message : String(error)
}

function attempt<T>(work: () => T, fail: (error: unknown) => void): T | undefined {
  try {
    return work()
  } catch (error) {
    fail(error)
    return undefined
  }
}

type SharedTileSets = Map<string, XmlElement>

function readSharedTileSets(
  tileSets: XmlElement[],
  folder: string,
  fail: (error: unknown) => void,
  done: (shared: SharedTileSets) => void,
): void {
  const shared: SharedTileSets = new Map()
  const sources = [...new Set(tileSets.map(tileSet => tileSet.attributes.source ?? ''))].filter(Boolean)
  const readNext = (index: number): void => {
    const source = sources[index]
    if (source === undefined) {
      done(shared)
      return
    }
    TiledReader.readFile(joined(folder, source), (error, text = '') => {
      if (error) fail(error)
      else if (attempt(() => shared.set(source, parseXml(text)), fail)) readNext(index + 1)
    })
  }
  readNext(0)
}

/** Packs know their files by plain paths: "data/" and "../img/wood.tsx" give "img/wood.tsx". */
function joined(folder: string, source: string): string {
  const parts: string[] = []
  for (const part of (folder + source).split('/'))
    if (part === '..') parts.pop()
    else parts.push(part)
  return parts.join('/')
}

function readMap(root: XmlElement, shared: SharedTileSets): MapFile {
  if (root.name !== 'map') throw new Error(`"${root.name}" is no Tiled map`)
  const [width, height] = [root.number('width'), root.number('height')]
  return {
    width,
    height,
    tileWidth: root.number('tilewidth'),
    tileHeight: root.number('tileheight'),
    properties: readProperties(root),
    tileSets: root
      .all('tileset')
      .map(tileSet => readTileSet(shared.get(tileSet.attributes.source ?? '') ?? tileSet, tileSet)),
    layers: root.children.flatMap(element => readLayer(element, width * height) ?? []),
  }
}

function readTileSet(element: XmlElement, reference: XmlElement): TileSetFile {
  const offset = element.child('tileoffset')
  const image = element.child('image')
  return {
    firstGid: reference.number('firstgid'),
    tileWidth: element.number('tilewidth'),
    tileHeight: element.number('tileheight'),
    margin: element.number('margin'),
    spacing: element.number('spacing'),
    tileOffset: { x: offset?.number('x') ?? 0, y: offset?.number('y') ?? 0 },
    image: {
      source: image?.attributes.source ?? '',
      width: image?.number('width') ?? 0,
      height: image?.number('height') ?? 0,
    },
    tiles: element.all('tile').map(tile => [tile.number('id'), readTile(tile)]),
  }
}

function readTile(tile: XmlElement): TileDescription {
  const frames = tile.child('animation')?.all('frame') ?? []
  return {
    properties: readProperties(tile),
    animations: frames.map(frame => ({
      tileId: frame.number('tileid'),
      duration: frame.number('duration'),
    })),
    objectGroups: tile.all('objectgroup').flatMap(group => group.all('object').map(readObject)),
  }
}

function readLayer(element: XmlElement, count: number): MapFile['layers'][number] | null {
  const base = {
    name: element.attributes.name ?? '',
    visible: element.number('visible', 1) !== 0,
    offsetx: Math.round(element.number('offsetx')),
    offsety: Math.round(element.number('offsety')),
    properties: readProperties(element),
  }
  if (element.name === 'imagelayer') return { ...base, type: 'image' }
  if (element.name === 'objectgroup') {
    return { ...base, type: 'object', objects: element.all('object').map(readObject) }
  }
  if (element.name === 'group') throw new Error(`The layers in the group "${base.name}" would be lost`)
  if (element.name !== 'layer') return null
  const data = element.child('data')
  if (!data) throw new Error(`The layer "${base.name}" has no tiles`)
  return {
    ...base,
    type: 'tile',
    opacity: element.number('opacity', 1),
    cells: readCells(data, count),
  }
}

function openMap(file: MapFile): ParsedMap {
  const tileSets = file.tileSets.map(tileSet => ({ ...tileSet, tiles: new Map(tileSet.tiles) }))
  const map: ParsedMap = { ...file, tileSets, layers: [] }
  const tiles = new Map<number, PlacedTile>()
  map.layers = file.layers.map(layer => (layer.type === 'tile' ? openLayer(layer, map, tiles) : layer))
  return map
}

function openLayer(
  { cells, ...layer }: TileLayerFile,
  map: ParsedMap,
  tiles: Map<number, PlacedTile>,
): ParsedTileLayer {
  let unfolded: Cells | undefined
  const unfold = () =>
    (unfolded ??= cellsOf(typeof cells === 'string' ? unpackCells(cells) : cells, map, tiles))
  return {
    ...layer,
    map,
    // most maps wait long for somebody who comes there
    get tiles() {
      return unfold().tiles
    },
    get horizontalFlips() {
      return unfold().horizontalFlips
    },
    get verticalFlips() {
      return unfold().verticalFlips
    },
    get diagonalFlips() {
      return unfold().diagonalFlips
    },
  }
}

type Cells = Pick<ParsedTileLayer, 'tiles' | 'horizontalFlips' | 'verticalFlips' | 'diagonalFlips'>

function cellsOf(cells: Uint32Array, map: ParsedMap, known: Map<number, PlacedTile>): Cells {
  const flips = (bit: number) => Array.from(cells, cell => (cell & bit) !== 0)
  return {
    tiles: Array.from(cells, cell => placedTile(cell & ID, map, known)),
    horizontalFlips: flips(HORIZONTAL),
    verticalFlips: flips(VERTICAL),
    diagonalFlips: flips(DIAGONAL),
  }
}

function placedTile(gid: number, map: ParsedMap, known: Map<number, PlacedTile>): PlacedTile | undefined {
  if (gid === 0) return undefined
  let tile = known.get(gid)
  if (!tile) {
    const tileSet = map.tileSets[tileSetIndexOf(map.tileSets, gid)]
    const description = tileSet?.tiles.get(gid - tileSet.firstGid)
    tile = { properties: {}, animations: [], objectGroups: [], ...description, gid }
    known.set(gid, tile)
  }
  return tile
}

/** The tile set with the greatest first id that is not above `gid`. */
export function tileSetIndexOf(tileSets: readonly { firstGid: number }[], gid: number): number {
  return tileSets.findLastIndex(tileSet => tileSet.firstGid <= gid)
}

function readObject(element: XmlElement): ParsedObject {
  const polygon = element.child('polygon')
  return {
    x: element.number('x'),
    y: element.number('y'),
    width: element.number('width'),
    height: element.number('height'),
    properties: readProperties(element),
    ellipse: element.child('ellipse') !== undefined,
    ...(polygon && { polygon: readPoints(polygon.attributes.points ?? '') }),
  }
}

function readPoints(text: string): Point[] {
  return text
    .trim()
    .split(/\s+/)
    .map(point => {
      const [x, y] = point.split(',')
      return { x: Number(x), y: Number(y) }
    })
}

function readProperties(element: XmlElement): Properties {
  const properties: Properties = {}
  for (const property of element.child('properties')?.all('property') ?? []) {
    const { name, type, value = property.text } = property.attributes
    properties[name ?? ''] = typed(type, value)
  }
  return properties
}

function typed(type: string | undefined, value: string): string | number | boolean {
  if (type === 'int' || type === 'float') return Number(value)
  if (type === 'bool') return value === 'true'
  return value
}
