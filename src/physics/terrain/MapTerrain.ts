import type { Point } from '../../core/UtilsGeometry.ts'
import type { Game_Map } from '../../model/Game_Map.ts'
import { Game_Terrain } from '../../model/Game_Terrain.ts'
import { TerrainType } from '../body/collisionClasses.ts'
import { PhysicsGrid } from '../solver/PhysicsGrid.ts'

/** A shape drawn on the map for an event to take; its points are relative to (ox, oy). */
export interface ExternalVertices {
  ox: number
  oy: number
  vertices: readonly Point[]
}

/** The ground of the map and its three bounds. */
export class MapTerrain {
  declare _tmxExternalVertices: Record<string, ExternalVertices>

  clearExternalVertices(): void {
    this._tmxExternalVertices = {}
  }

  getExternalVertices(id: string | number): ExternalVertices | undefined {
    return Object.hasOwn(this._tmxExternalVertices, id) ? this._tmxExternalVertices[id] : undefined
  }

  buildTerrain(this: Game_Map): void {
    // also after a load: the first step may change a switch
    this.settleLayers()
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
}
