import type { Point } from '../../core/UtilsGeometry.ts'
import { Game_Terrain } from '../../model/Game_Terrain.ts'
import { TerrainType } from '../body/collisionClasses.ts'
import { PhysicsGrid } from '../solver/PhysicsGrid.ts'
import { MapBodies } from './MapBodies.ts'

/** A shape drawn on the map for an event to take; its points are relative to (ox, oy). */
export interface ExternalVertices {
  ox: number
  oy: number
  vertices: readonly Point[]
}

/** The ground of the map and its three bounds. */
export class MapTerrain extends MapBodies {
  declare _tmxExternalVertices: Record<string, ExternalVertices>

  override initialize(): void {
    super.initialize()
    this._tmxExternalVertices = {}
  }

  override clearExternalVertices(): void {
    this._tmxExternalVertices = {}
  }

  getExternalVertices(id: string | number): ExternalVertices | undefined {
    return Object.hasOwn(this._tmxExternalVertices, id) ? this._tmxExternalVertices[id] : undefined
  }

  override buildTerrain(): void {
    this._terrain = new PhysicsGrid([], false)
    this.tilemapTerrain()
    const left = new Game_Terrain(0, 0, TerrainType.leftBound)
    const right = new Game_Terrain(0, 0, TerrainType.rightBound)
    const bottom = new Game_Terrain(0, 0, TerrainType.killFloor)
    left.makeMapBoundL()
    right.makeMapBoundR()
    bottom.makeMapBoundB()
    this._terrain.push(left, right, bottom)
    this._terrain.rebuild()
  }

  /** Whoever knows the ground of the map pushes its pieces into `_terrain` here. */
  tilemapTerrain(): void {}
}
