import type { ParsedLayer, ParsedMap, ParsedObject } from '../../../src/physics/tiled/parsedMap.ts'
import { TiledReader } from '../../../src/physics/tiled/reader.ts'
import type { XmlElement } from './xml.ts'

type Point = { x: number; y: number }

/** Something to stand on or to bump into, in tiles; its corners in order. */
export interface Solid {
  layer: string
  corners: Point[]
  oneWay: boolean
}

export function readGameMap(text: string): ParsedMap {
  let map: ParsedMap | undefined
  TiledReader.parse(text, 'map', (error, parsed) => {
    if (error) throw error
    map = parsed
  })
  return map!
}

const cornersOf = ({ x, y, width, height, polygon }: ParsedObject): Point[] =>
  polygon?.map(point => ({ x: x + point.x, y: y + point.y })) ?? [
    { x, y },
    { x: x + width, y },
    { x: x + width, y: y + height },
    { x, y: y + height },
  ]

/** What is there whatever the switches say. */
export function solidsOf(map: ParsedMap): Solid[] {
  return map.layers.filter(layer => layer.visible).flatMap(layer => shapesOf(map, layer))
}

function shapesOf({ width, tileWidth: size }: ParsedMap, layer: ParsedLayer): Solid[] {
  const { name, properties, offsetx, offsety } = layer
  const solid = (object: ParsedObject, left = 0, top = 0): Solid => ({
    layer: name,
    oneWay: properties.vground === true,
    corners: cornersOf(object).map(({ x, y }) => ({
      x: (x + left + offsetx) / size,
      y: (y + top + offsety) / size,
    })),
  })
  if (layer.type === 'object')
    return layer.objects.filter(object => object.properties.id === undefined).map(object => solid(object))
  if (layer.type !== 'tile' || !properties.collision || properties.collisionSwitchId) return []
  const whole: ParsedObject = { x: 0, y: 0, width: size, height: size, properties: {}, ellipse: false }
  return layer.tiles.flatMap((tile, cell) => {
    if (!tile) return []
    const shapes = tile.objectGroups.length > 0 ? tile.objectGroups : [whole]
    return shapes.map(shape => solid(shape, (cell % width) * size, Math.floor(cell / width) * size))
  })
}

/** The side on which a corner lies, seen along an edge. */
const turn = (a: Point, b: Point, c: Point) => (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)

function isConvex(corners: readonly Point[]): boolean {
  const count = corners.length
  const turns = corners.map((corner, i) => turn(corner, corners[(i + 1) % count]!, corners[(i + 2) % count]!))
  return turns.every(side => side >= 0) || turns.every(side => side <= 0)
}

/** Layer and number of every shape that bodies could not collide with. Two convex ones do what it was meant for. */
export function bentShapes(map: XmlElement): string[] {
  return map.all('objectgroup').flatMap(layer =>
    layer
      .all('object')
      .filter(object => !isConvex(pointsOf(object)))
      .map(({ attributes }) => `layer "${layer.attributes.name}", object ${attributes.id}`),
  )
}

const pointsOf = (object: XmlElement): Point[] =>
  (object.child('polygon')?.attributes.points ?? '')
    .split(' ')
    .filter(point => point !== '')
    .map(point => point.split(',').map(Number))
    .map(([x = 0, y = 0]) => ({ x, y }))

export function covers({ corners }: Solid, point: Point): boolean {
  const sides = corners.map((corner, i) => turn(corner, corners[(i + 1) % corners.length]!, point))
  return sides.every(side => side >= 0) || sides.every(side => side <= 0)
}
