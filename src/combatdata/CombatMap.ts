import { $gameSwitches } from '../engine/model/game.ts'
import { MapCamera } from '../physics/camera/MapCamera.ts'

const bossRoomSwitch = 173

/** What a map knows of the fights on it. */
export class CombatMap extends MapCamera {
  /** Old bosses are fought again here. */
  isInBossRoom(): boolean {
    return $gameSwitches.value(bossRoomSwitch)
  }
}
