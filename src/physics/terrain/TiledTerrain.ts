import { type Point, verticesBound } from '../../core/UtilsGeometry.ts'
import { $gamePlayer, $gameSwitches } from '../../engine/model/game.ts'
import type { Game_Map } from '../../model/Game_Map.ts'
import { Game_Terrain } from '../../model/Game_Terrain.ts'
import { TerrainType } from '../body/collisionClasses.ts'
import { PhysicsGrid } from '../solver/PhysicsGrid.ts'
import {
  numberOf,
  type ParsedObject,
  type ParsedObjectLayer,
  type ParsedTileLayer,
} from '../tiled/parsedMap.ts'
import { parsedMaps, tmxFileName } from '../tiled/parsedMaps.ts'
import { type LayerTraits, traitsOf } from './LayerTraits.ts'
import { autoAlignTile, getCollidables, mapScale, tmxObjectToVertices } from './shapes.ts'

/** Ground that comes so near to the top edge of the map, in pixels, goes on above it. */
const nearTop = 24

const wallAbove = 9999

/** For questions whether the heroine stands behind something. The layers never change. */
const areas = new WeakMap<ParsedObjectLayer, PhysicsGrid>()

/** Ground, planks and hazards, as the map's Tiled file and its switches have them. */
export class TiledTerrain {
  /** Adds the pieces of the map to its `_terrain`. */
  tilemapTerrain(this: Game_Map): void {
    for (const layer of parsedMaps.get(tmxFileName(this._mapId))?.layers ?? []) {
      if (!layer.visible) continue
      if (layer.type === 'object') this.addObjects(layer)
      else if (layer.type === 'tile' && isSolid(layer)) this.addTiles(layer)
    }
  }

  addObjects(this: Game_Map, layer: ParsedObjectLayer): void {
    const traits = traitsOf(layer, this.isEasy())
    for (const object of layer.objects) {
      const vertices = tmxObjectToVertices(object)
      if (!vertices) continue
      if (layer.properties.autoAlignTile) autoAlignTile(vertices)
      if (object.properties.id) this.addExternalVertices(object, traits, vertices)
      else this.addPiece(ownTraits(traits, object), vertices)
    }
  }

  addTiles(this: Game_Map, layer: ParsedTileLayer): void {
    const traits = traitsOf(layer, this.isEasy())
    for (const { vertices, tile } of getCollidables(layer, traits.type === TerrainType.plank)) {
      const antiWallJump = traits.antiWallJump || !!tile.properties.antiWallJump
      this.addPiece({ ...traits, antiWallJump, footstepId: numberOf(tile.properties, 'footstep') }, vertices)
    }
  }

  /** No ground, but the shape of an event that asks for it. */
  addExternalVertices(
    this: Game_Map,
    { properties }: ParsedObject,
    { x, y }: LayerTraits,
    points: Point[],
  ): void {
    const { minX, maxX, minY, maxY } = verticesBound(points)
    const ox = Math.trunc((minX + maxX) / 2)
    const oy = Math.trunc((minY + maxY) / 2)
    this._tmxExternalVertices[String(properties.id)] = {
      ox: x + ox,
      oy: y + oy,
      vertices: points.map(point => ({ x: point.x - ox, y: point.y - oy })),
    }
  }

  addPiece(this: Game_Map, traits: LayerTraits, vertices: Point[]): void {
    const piece = new Game_Terrain(traits.x, traits.y, traits.type, vertices)
    piece.upElastic = traits.elastic
    piece.elasticSe = traits.elasticSe
    piece.triggerDamage = traits.triggerDamage
    piece.antiWallJump = traits.antiWallJump
    piece.useMiniumFriction(traits.useMinimumFriction)
    if (traits.friction !== undefined) piece.setFriction(traits.friction)
    piece.footstepId = traits.footstepId
    this._terrain.push(piece)
    if (isUpright(vertices)) this.autoGenerateTopTerrain(piece)
  }

  /** Nobody gets over a wall that ends at the top of the map. */
  autoGenerateTopTerrain(this: Game_Map, piece: Game_Terrain): void {
    if (piece.type !== TerrainType.solid || piece.py - piece.hitOffsetT() >= nearTop) return
    const wall = new Game_Terrain(piece.px, 0)
    wall._hitOffsetL = piece.hitOffsetL()
    wall._hitOffsetR = piece.hitOffsetR()
    wall._hitOffsetT = wallAbove
    wall._hitOffsetB = 0
    wall.triggerDamage = piece.triggerDamage
    this._terrain.push(wall)
  }

  /** Whether the heroine touches a shape of the layer. */
  isPlayerWithin(this: Game_Map, layer: ParsedObjectLayer): boolean {
    let area = areas.get(layer)
    if (!area) areas.set(layer, (area = areaOf(layer)))
    return this.hitTest($gamePlayer, area, false) !== null
  }
}

const isSolid = ({ properties }: ParsedTileLayer): boolean =>
  !!properties.collision &&
  (!properties.collisionSwitchId || $gameSwitches.value(numberOf(properties, 'collisionSwitchId')))

/** Whether all edges of a convex shape run along the axes: drawn by hand, a box may have more than four points. */
const isUpright = (points: readonly Point[]): boolean =>
  points.every(({ x, y }, i) => {
    const next = points[(i + 1) % points.length]!
    return x === next.x || y === next.y
  })

/** What an object says of itself wins over its layer, but for a friction of 0. */
function ownTraits(traits: LayerTraits, { properties }: ParsedObject): LayerTraits {
  const { friction, useMinimumFriction, footstep } = properties
  if (friction === undefined && !useMinimumFriction && !footstep) return traits
  return {
    ...traits,
    friction: friction === undefined ? traits.friction : Number(friction) || traits.friction || 0,
    useMinimumFriction: traits.useMinimumFriction || !!useMinimumFriction,
    footstepId: footstep ? Number(footstep) : traits.footstepId,
  }
}

function areaOf(layer: ParsedObjectLayer): PhysicsGrid {
  const [x, y] = [layer.offsetx * mapScale, layer.offsety * mapScale]
  const shapes = layer.objects.flatMap(object => {
    const vertices = tmxObjectToVertices(object)
    return vertices ? new Game_Terrain(x, y, TerrainType.solid, vertices) : []
  })
  return new PhysicsGrid(shapes, false)
}
