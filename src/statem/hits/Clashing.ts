import type { Game_BodyHit } from '../../combatdata/skills/Game_BodyHit.ts'
import type { Point } from '../../core/UtilsGeometry.ts'
import { $gameSystem } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

const none = -2

/** Remembers the blade of a running skill: when two of them meet early enough, neither strikes. */
export class Clashing {
  recordSpar(this: Game_CharacterBase, { metaData }: Game_BodyHit, polygon: readonly Point[]): void {
    if (!metaData.spar) return
    const fight = this.fightState
    fight._sparVertices = polygon
    if (metaData.delay === fight._sparId) return
    const { fx, fy, sfx, sfy, noHitF, noControlTime } = metaData.onHit
    fight._sparId = metaData.delay
    fight._sparTime = 0
    fight._sparSfx = noHitF ? 0 : sfx
    fight._sparSfy = noHitF ? 0 : sfy
    fight._sparFx = fx
    fight._sparFy = fy
    fight._sparNoControlTime = noControlTime
  }

  resetSpar(this: Game_CharacterBase): void {
    const fight = this.fightState
    fight._sparVertices = null
    fight._sparId = none
    fight._sparTime = 0
    fight._sparSfx = fight._sparSfy = fight._sparFx = fight._sparFy = 0
    fight._sparNoControlTime = 0
    fight._hasSpar = false
  }

  updateSpar(this: Game_CharacterBase): void {
    if (!this.hasSpar()) return
    this.fightState._sparTime++
    this.fightState._sparCountedIn = $gameSystem.frameCount()
  }

  /** For how many steps before this one its blade has been out: the same for who has moved already and who hasn't. */
  sparAge(this: Game_CharacterBase): number {
    const { _sparTime, _sparCountedIn } = this.fightState
    return _sparCountedIn === $gameSystem.frameCount() ? _sparTime - 1 : _sparTime
  }

  /** Its blade is out and has met no other yet. */
  hasSpar(this: Game_CharacterBase): boolean {
    const { _sparId, _hasSpar } = this.fightState
    return _sparId !== none && !_hasSpar
  }

  /** Only the heroine looks for other blades. */
  checkSpar(): boolean {
    return false
  }

  beHitCheckSpar(this: Game_CharacterBase): boolean {
    return this.checkSpar()
  }
}
