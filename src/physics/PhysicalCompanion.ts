import { $gamePlayer } from '../engine/model/game.ts'
import { MapCompanion } from '../model/character/MapCompanion.ts'
import { emptyPhysicsGrid } from './solver/PhysicsGrid.ts'

export class PhysicalCompanion extends MapCompanion {
  override generateOtherPhysicsInfo(): void {}

  override isJumpGrounding(): boolean {
    return this.isGrounding()
  }

  /** The companion comes back where the heroine does: at a place of her own she might be alone. */
  override revertToLastGroundingPos(): void {
    this.placeAt($gamePlayer._terrainGroundingX, $gamePlayer._terrainGroundingY)
    this._vx = 0
    this._vy = 0
    this.stepOutOfWall()
  }

  /** She is broader than the heroine: next to a wall, where the heroine stands, she would be in it. */
  stepOutOfWall(): void {
    const broader = this.hitOffsetL() - $gamePlayer.hitOffsetL()
    const besideWall = [0, -broader, broader].find(x => !this.hitPreview(x, 0, emptyPhysicsGrid))
    this.shift(besideWall ?? 0, 0)
  }
}
