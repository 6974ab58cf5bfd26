import type { Point } from '../../../src/core/UtilsGeometry.ts'
import { getCollidables, mapScale, tmxObjectToVertices } from '../../../src/physics/terrain/shapes.ts'
import type { ParsedLayer, ParsedMap } from '../../../src/physics/tiled/parsedMap.ts'
import { TiledReader } from '../../../src/physics/tiled/reader.ts'
import type { XmlElement } from './xml.ts'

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

/** What is there whatever the switches say, as the game finds it. */
export function solidsOf(map: ParsedMap): Solid[] {
  return map.layers.filter(layer => layer.visible).flatMap(layer => shapesOf(map, layer))
}

function shapesOf({ tileWidth }: ParsedMap, layer: ParsedLayer): Solid[] {
  const { name, properties, offsetx, offsety } = layer
  const oneWay = !!properties.vground
  const size = tileWidth * mapScale
  return verticesOf(layer, oneWay).map(vertices => ({
    layer: name,
    oneWay,
    corners: vertices.map(({ x, y }) => ({
      x: (x + offsetx * mapScale) / size,
      y: (y + offsety * mapScale) / size,
    })),
  }))
}

function verticesOf(layer: ParsedLayer, oneWay: boolean): Point[][] {
  if (layer.type === 'object')
    return layer.objects.flatMap(object => {
      const vertices = object.properties.id ? undefined : tmxObjectToVertices(object)
      return vertices ? [vertices] : []
    })
  if (layer.type !== 'tile' || !layer.properties.collision || layer.properties.collisionSwitchId) return []
  return getCollidables(layer, oneWay).map(({ vertices }) => vertices)
}

/** The side on which a corner lies, seen along an edge. */
const turn = (a: Point, b: Point, c: Point) => (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)

function isConvex(corners: readonly Point[]): boolean {
  const count = corners.length
  const turns = corners.map((corner, i) => turn(corner, corners[(i + 1) % count]!, corners[(i + 2) % count]!))
  return turns.every(side => side >= 0) || turns.every(side => side <= 0)
}

/** Shapes that wouldn't do what they are drawn for. */
export function shapeFaults(map: XmlElement): string[] {
  return map.all('objectgroup').flatMap(layer => {
    const place = `layer "${layer.attributes.name}"`
    const isSwitched = layer
      .child('properties')
      ?.all('property')
      .some(({ attributes }) => attributes.name === 'collisionSwitchId')
    return [
      ...(isSwitched ? [`${place}: no switch takes shapes away, only tiles`] : []),
      ...layer
        .all('object')
        .filter(object => !isConvex(pointsOf(object)))
        .map(({ attributes }) => `${place}, object ${attributes.id}: not convex; draw two that are`),
      ...layer
        .all('object')
        .filter(object => object.number('rotation') !== 0)
        .map(({ attributes }) => `${place}, object ${attributes.id}: turned; draw it as a polygon`),
    ]
  })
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
