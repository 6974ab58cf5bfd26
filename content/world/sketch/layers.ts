import {
  columns,
  type Stamp,
  stampRows,
  type TileSet,
  type tileSets,
  tileSize,
} from '../../pictures/tiles.ts'
import { cellsElement, type Properties, polygonElement, propertiesElement } from '../tiled/elements.ts'
import { firstGidOf } from '../tiled/tileIds.ts'
import { element, type XmlElement } from '../tiled/xml.ts'
import { chance, drift } from './chance.ts'
import { Sheet, type Site } from './Sheet.ts'
import { type Rule, type TerrainKind, terrainLetters, terrainRules } from './terrain.ts'

type TileSets = typeof tileSets
/** "barn" stands in the map's first tile set, "pond:reeds" in another one. */
export type StampName = {
  [Set in keyof TileSets]:
    | (string & keyof TileSets[Set]['tiles'])
    | `${Set}:${string & keyof TileSets[Set]['tiles']}`
}[keyof TileSets]

export interface LayerOptions {
  /** What Tiled shows as custom properties. */
  is?: Properties
  /** Shift in Tiled pixels, for what doesn't stand on whole tiles. */
  offset?: [x: number, y: number]
  opacity?: number
  /** Neither drawn nor solid. */
  hidden?: boolean
  /** For drawings of things: the map's row of their last line, where it isn't the sketch's. */
  foot?: number
}

/** Lies over people, without a light of its own: what is behind it shows only to who has found the way in. */
export const hides: Properties = { z: 3.7 }
/** The same over a hollow, until its wall falls: that event is a `wallOfHollow`. */
export const hidesWith = (wall: number): Properties => ({
  ...hides,
  syncEventAlpha: wall,
  syncEventDeath: wall,
  syncEventShake: wall,
})

/** Layers are named in the order in which they are drawn, the farthest first. */
export type Layer = (site: Site) => XmlElement

const mirrored = 0x80000000
const upsideDown = 0x40000000

function layerElement(kind: string, name: string, options: LayerOptions, content: XmlElement[]): XmlElement {
  const { is = {}, offset = [0, 0], opacity, hidden } = options
  const attributes = {
    id: 0,
    name,
    visible: hidden ? 0 : undefined,
    opacity,
    offsetx: offset[0] || undefined,
    offsety: offset[1] || undefined,
  }
  return element(kind, attributes, [...propertiesElement(is), ...content])
}

/** A layer's cells while it is being laid. Two things never share a cell: that would cut one of them. */
class Cells {
  readonly #site: Site
  readonly #cells: Uint32Array

  constructor(site: Site) {
    this.#site = site
    this.#cells = new Uint32Array(site.width * site.height)
  }

  put(x: number, y: number, gid: number): void {
    const { width, height } = this.#site
    if (x < 0 || y < 0 || x >= width || y >= height) return
    if (this.#cells[y * width + x]) throw new Error(`two things meet at (${x}, ${y}): give one its own layer`)
    this.#cells[y * width + x] = gid
  }

  /** Stands on its bottom row; turned round it looks to the other side, hung it stands on its head. */
  stamp(stamp: PlacedStamp, x: number, y: number, { turned = false, hung = false } = {}): void {
    const flips = (turned ? mirrored : 0) + (hung ? upsideDown : 0)
    stampRows(stamp).forEach((row, down) => {
      row.forEach((id, across) => {
        const column = turned ? stamp.width - 1 - across : across
        const line = hung ? down : stamp.height - 1 - down
        this.put(x + column, y - line, stamp.first + id + flips)
      })
    })
  }

  layer(name: string, options: LayerOptions): XmlElement {
    const { width, height } = this.#site
    const layer = layerElement('layer', name, options, [cellsElement(this.#cells, width)])
    layer.attributes.width = `${width}`
    layer.attributes.height = `${height}`
    return layer
  }
}

interface PlacedStamp extends Stamp {
  first: number
}

function find(site: Site, name: StampName): PlacedStamp {
  const [set, own] = name.includes(':') ? (name.split(':') as [string, string]) : [site.sets[0]!.name, name]
  const index = site.sets.findIndex(({ name }) => name === set)
  const stamp = (site.sets[index]?.tiles as Record<string, Stamp> | undefined)?.[own]
  if (!stamp) throw new Error(`the map has no tile "${name}"`)
  return { ...stamp, first: firstGidOf(index) }
}

/** A picture as wide as 20 tiles, again and again, for what lies far off. `row`: its lowest row. */
export function strip(name: string, stamp: StampName, row: number, options: LayerOptions = {}): Layer {
  return site => {
    const cells = new Cells(site)
    for (let x = 0; x < site.width; x += columns) cells.stamp(find(site, stamp), x, row)
    return cells.layer(name, options)
  }
}

/** The same within the ground: holes stay free of it. */
export function seam(name: string, stamp: StampName, row: number, options: LayerOptions = {}): Layer {
  return site => {
    const cells = new Cells(site)
    const found = find(site, stamp)
    for (const [up, ids] of stampRows(found).reverse().entries())
      for (let x = 0; x < site.width; x++)
        if (site.terrain.at(x, row - up) === '#') cells.put(x, row - up, found.first + ids[x % found.width]!)
    return cells.layer(name, options)
  }
}

/** The lowest row of such a picture once more: what goes down there is behind it. */
export function foot(name: string, stamp: StampName, row: number, options: LayerOptions = {}): Layer {
  return site => {
    const cells = new Cells(site)
    const found = find(site, stamp)
    const ids = stampRows(found).at(-1)!
    for (let x = 0; x < site.width; x++) cells.put(x, row, found.first + ids[x % found.width]!)
    return cells.layer(name, options)
  }
}

/** What stands above the row, seen in it: upside down, as far down as the map goes. */
export function reflection(name: string, stamp: StampName, row: number, options: LayerOptions = {}): Layer {
  return site => {
    const cells = new Cells(site)
    const found = find(site, stamp)
    for (const [down, ids] of stampRows(found).reverse().entries())
      for (let x = 0; x < site.width; x++)
        cells.put(x, row + down, found.first + ids[x % found.width]! + upsideDown)
    return cells.layer(name, options)
  }
}

/** Some tiles of a thing whose upper left one is at (x, y): for what has to lie over people, say. */
export function piece(
  name: string,
  stamp: StampName,
  [x, y]: [x: number, y: number],
  [left, top, width, height]: [left: number, top: number, width: number, height: number],
  options: LayerOptions = {},
): Layer {
  return site => {
    const cells = new Cells(site)
    const found = find(site, stamp)
    const rows = stampRows(found).slice(top, top + height)
    for (const [down, ids] of rows.entries())
      for (const [across, id] of ids.slice(left, left + width).entries())
        cells.put(x + left + across, y + top + down, found.first + id)
    return cells.layer(name, options)
  }
}

/** What the letters of the terrain drawing stand for, or those of a drawing of its own. */
export function terrain(
  name: string,
  kind: TerrainKind,
  options: LayerOptions = {},
  drawing?: string,
): Layer {
  return site => {
    const cells = new Cells(site)
    const set = site.sets[0] as TileSet
    const sheet = drawing === undefined ? site.terrain : new Sheet(drawing, site.width, site.height)
    const rules: Record<string, Rule> = terrainRules[kind]
    sheet.each((letter, x, y) => {
      const rule = rules[letter]
      if (rule) cells.put(x, y, firstGidOf(0) + rule(set, sheet, x, y))
      else if (!terrainLetters.has(letter))
        throw new Error(`no terrain has the letter "${letter}": see terrain.ts`)
    })
    return cells.layer(name, options)
  }
}

/**
 * What a letter puts there: a thing whose lower left tile it marks, the same turned round or upside down, or a row with one tile for
 * each letter.
 */
export type Thing =
  | StampName
  | { turned: StampName }
  | { hung: StampName }
  | { row: StampName; left?: StampName; right?: StampName }

/** Things at the places where their letters stand. */
export function things(
  name: string,
  legend: Record<string, Thing>,
  drawing: string,
  options: LayerOptions = {},
): Layer {
  return site => {
    const cells = new Cells(site)
    const sheet = new Sheet(drawing, site.width, site.height, options.foot ?? site.foot)
    sheet.each((letter, x, y) => {
      const thing = legend[letter]
      if (!thing) throw new Error(`nothing stands for the letter "${letter}"`)
      if (typeof thing === 'string') cells.stamp(find(site, thing), x, y)
      else if ('turned' in thing) cells.stamp(find(site, thing.turned), x, y, { turned: true })
      else if ('hung' in thing) cells.stamp(find(site, thing.hung), x, y, { hung: true })
      else {
        const starts = sheet.at(x - 1, y) !== letter || x === 0
        const ends = sheet.at(x + 1, y) !== letter || x === site.width - 1
        const end = starts ? thing.left : ends ? thing.right : undefined
        const { first, id, width } = find(site, end ?? thing.row)
        cells.put(x, y, first + id + (sheet.before(x, y) % width))
      }
    })
    return cells.layer(name, options)
  }
}

export interface Scattered {
  /** Sets of single tiles, with how often each is taken compared with the others. */
  of: Partial<Record<StampName, number>>
  /** Share of the free places that are taken; they come in groups. */
  share: number
  /** Columns that stay free, from and to. */
  except?: [from: number, to: number][]
  /** Under what hangs over instead of on the ground. */
  below?: boolean
  /** Tells apart layers of one map. */
  seed?: number
}

/** Small things all over the ground, never the same twice in a row. */
export function scatter(name: string, scattered: Scattered, options: LayerOptions = {}): Layer {
  return site => {
    const { of, share, except = [], below = false } = scattered
    const seed = site.seed * 100 + (scattered.seed ?? 0)
    const cells = new Cells(site)
    const tiles = (Object.entries(of) as [StampName, number][]).flatMap(([name, weight]) => {
      const { first, id, width } = find(site, name)
      return Array.from({ length: width }, (_, i) => ({ gid: first + id + i, weight: weight / width }))
    })
    const sum = tiles.reduce((sum, { weight }) => sum + weight, 0)
    let last = 0
    site.terrain.each((letter, x, y) => {
      const free = below ? y + 1 : y - 1
      if (letter !== '#' || free < 0 || free >= site.height || site.terrain.at(x, free) !== ' ') return
      if (except.some(([from, to]) => x >= from && x <= to)) return
      if (chance(seed, x, y) >= share * (0.4 + 1.2 * drift(seed, x))) return
      let left = chance(seed + 1, x, y) * sum
      let choice = tiles.findIndex(({ weight }) => (left -= weight) < 0)
      if (tiles[choice]!.gid === last) choice = (choice + 1) % tiles.length
      last = tiles[choice]!.gid
      cells.put(x, free, last)
    })
    return cells.layer(name, options)
  }
}

/**
 * For a map that is seen from so far off that wide screens show more than it: its pictures begin a tile before it, and
 * go on behind it.
 */
export const beyond = (
  name: string,
  layer: (name: string, offset: [x: number, y: number]) => Layer,
  y = 0,
) => [layer(name, [-tileSize, y]), layer(`${name}, on the right`, [(columns - 1) * tileSize, y])]

/** In tiles, fractions allowed: a rectangle or the corners of a convex shape. */
export type Shape =
  | [x: number, y: number, width: number, height: number]
  | { corners: [x: number, y: number][]; is?: Properties }

/** Shapes without a picture: roofs to stand on, places that something notices. */
export function shapes(name: string, list: Shape[], options: LayerOptions = {}): Layer {
  const pixels = (tiles: number) => Math.round(tiles * tileSize)
  return () =>
    layerElement(
      'objectgroup',
      name,
      options,
      list.map(shape => {
        if (Array.isArray(shape)) {
          const [x, y, width, height] = shape.map(pixels)
          return element('object', { id: 0, x, y, width, height })
        }
        const points = shape.corners.map(([x, y]) => [pixels(x), pixels(y)] as const)
        return element('object', { id: 0, x: 0, y: 0 }, [
          ...propertiesElement(shape.is ?? {}),
          polygonElement(points),
        ])
      }),
    )
}

/** At both ends of the map, down to `bottom`, in tiles: nobody should stand half outside the picture. */
const atBothEnds =
  (name: string) =>
  (bottom: number, { top = 0, ...options }: LayerOptions & { top?: number } = {}): Layer =>
  site => {
    const thick = 0.25
    const ends = [0, site.width - thick].map((x): Shape => [x, top, thick, bottom - top])
    return shapes(name, ends, options)(site)
  }

/** Of a room. */
export const walls = atBothEnds('walls')
export const closedSides = atBothEnds('where no way leads on')
