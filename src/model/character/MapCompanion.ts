import { $gameActors } from '../../engine/model/game.ts'
import type { Game_Actor } from '../Game_Actor.ts'
import { Game_Player } from '../Game_Player.ts'

const actorId = 4

/** The companion is one more player on the map, and away from it as long as she is marked as removed. */
export class MapCompanion extends Game_Player {
  override initMembers(): void {
    super.initMembers()
    this._remove = true
  }

  override eventId(): number {
    return -2
  }

  override actor(): Game_Actor {
    return $gameActors.actor(actorId)
  }

  /** The map updates her like any other character that joined it. */
  override updateAnimation(): void {
    this.updateAnimationFT()
  }

  override bringCompanion(): void {}

  /** 0: she fights beside the heroine. */
  lifeMode(): number {
    return 0
  }

  /** Whether no script has sent her anywhere. */
  isSpecMoveCommandComplete(): boolean {
    return true
  }

  /** She plays volleyball, races, or hides from the heroine. */
  isMiniGameState(): boolean {
    return false
  }
}
