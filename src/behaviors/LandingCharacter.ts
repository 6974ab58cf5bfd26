import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { $gameMap } from '../model/globals.ts'
import { PathFollower } from '../physics/paths/PathFollower.ts'

/** How a character comes to the ground, and what throws it up again. */
export class LandingCharacter extends PathFollower {
  /** It was put into the air above its floor; else it may stand too deep. */
  declare searchSmoothFloorOutside: boolean
  declare _skipFloorSearch: boolean

  override initMembers(): void {
    super.initMembers()
    this.searchSmoothFloorOutside = true
    this._skipFloorSearch = false
  }

  /** At most a tile down to the floor, or up out of it. */
  override executeFloorSearch(this: Game_CharacterBase): void {
    if (!this._physics || this._skipFloorSearch) return
    const height = $gameMap.tileHeight()
    let way = 0
    if (this.searchSmoothFloorOutside) {
      while (way < height && !this.hitPreview(0, way + 1)) way++
      if (way < height) this.shift(0, way)
    } else {
      while (way < height && this.hitPreview(0, -way)) way++
      if (way < height) this.shift(0, -way)
    }
  }

  /** The speed that a jump or a spring gives this character. */
  hyperGravityJumpAdd(speed: number): number {
    return speed
  }

  onMushroomHit(): void {}

  /** Heard the louder, the nearer the heroine is. */
  playPlayerRoundSe(_name: string, _volumeRate = 1): void {}
}
