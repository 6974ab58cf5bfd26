import { TerrainPiece } from '../physics/TerrainPiece.ts'
import { FightState } from './FightState.ts'

const peace = new FightState()

/** No ground ever fights: all pieces share one record that says so. */
export class PeacefulTerrain extends TerrainPiece {
  override get fightState(): FightState {
    return peace
  }
}
