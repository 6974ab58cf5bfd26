import { TerrainPiece } from '../physics/TerrainPiece.ts'

export class Game_Terrain extends TerrainPiece {}
