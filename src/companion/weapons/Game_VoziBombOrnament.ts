import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Game_VoziBomb } from './Game_VoziBomb.ts'

const above = 300

/** With the right charm, bombs fall from above the heroine. */
export class Game_VoziBombOrnament extends Game_VoziBomb {
  override startLevel(): number {
    return 4
  }

  override initBomb(owner: Game_CharacterBase): void {
    super.initBomb(owner)
    this.initBombPosition(owner)
    this._vx = this._vy = 0
  }

  override adjustInitPosition(): void {}

  initBombPosition(owner: Game_CharacterBase): void {
    this.placeAt(owner.px, owner.py - above)
  }
}
