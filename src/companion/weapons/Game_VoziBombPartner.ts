import { round } from '../../core/UtilsNumbers.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Game_VoziBomb } from './Game_VoziBomb.ts'

const wallX = 240

/** The companion's: it flies where she looks, and spares the heroine's side. */
export class Game_VoziBombPartner extends Game_VoziBomb {
  declare _battleTeam: number

  override initMembers(): void {
    super.initMembers()
    this._battleTeam = -1
  }

  override startLevel(): number {
    return 6
  }

  override battleTeam(): number {
    return this._hasBoom ? 0 : this._battleTeam
  }

  override numericalAttackUp(): number {
    return this.partnerAttackUp()
  }

  override initBomb(owner: Game_CharacterBase): void {
    super.initBomb(owner)
    this._vx = Math.abs(this._vx) * owner.ahead()
  }

  initBombWall(owner: Game_CharacterBase): void {
    this.initBomb(owner)
    this.placeAt(wallX, this.py)
    this._battleTeam = 1
  }

  /** Anybody below sets it off, once it falls. */
  override isBoom(): boolean {
    if (this._bombLevel === 0) return true
    return round(this._vy) >= 0 && this.hitPreview(0, this._vy + 1) !== null
  }

  override makeUntouchable(): void {
    this.lockSkillInvincible()
  }

  override shrink(): void {
    super.shrink()
    this.makeInvincible(1)
  }
}
