import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Game_VoziBomb } from './Game_VoziBomb.ts'

/** Was in a row of falling blocks that is full now: it goes off at once, and nobody near it gets up again. */
export class Game_TumbloxVoziBomb extends Game_VoziBomb {
  override initMembers(): void {
    super.initMembers()
    this._hasGuide = true
  }

  override startLevel(): number {
    return 5
  }

  override initBomb(owner: Game_CharacterBase, x = owner.px, y = owner.py): void {
    this._ownerId = owner.eventId()
    this.placeAt(x, y)
  }

  override isBoom(): boolean {
    return true
  }

  override currentBoomAttackPower(): number {
    return 1100
  }

  override numericalAttackUp(): number {
    return 0
  }
}
