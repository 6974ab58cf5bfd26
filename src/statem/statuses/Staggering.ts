import { round } from '../../core/UtilsNumbers.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/** Struck: out of control for a while. Held still, or thrown at once. */
export class Staggering {
  requestStagger(this: Game_CharacterBase, time: number, fx = 0, fy = 0, fix = true): void {
    this.requestRealStagger(this.staggerRealTime(time), fx, fy, fix)
  }

  staggerRealTime(this: Game_CharacterBase, time: number): number {
    return round(time * (1 - (this.battleObject()?.getBuffVal('anti_stagger') ?? 0)))
  }

  /** `fix`: held still without gravity, and thrown only when it ends. A new stagger takes the place of the old one. */
  requestRealStagger(this: Game_CharacterBase, time: number, fx = 0, fy = 0, fix = true): void {
    if (!(time > 0)) return
    const { fightState: fight, bodyState: body } = this
    body._staggerTime = time
    body._isFixStagger = fix
    if (fix) {
      fight._staggerFx = fx
      fight._staggerFy = fy
      return
    }
    if (fy < 0 && this.vy > 0) this._vy = 0
    this.impu(fx, fy)
  }

  updateStagger(this: Game_CharacterBase): void {
    const { fightState: fight, bodyState: body } = this
    body._staggerTime = Math.max(0, body._staggerTime - this.deltaTime())
    if (!body._isFixStagger) return
    if (body._staggerTime === 0) this.impu(fight._staggerFx, fight._staggerFy)
    else this._vx = this._vy = 0
  }

  /** Nobody is thrown. */
  clearStagger(this: Game_CharacterBase): void {
    if (this.bodyState._staggerTime === 0) return
    this.resumeGravity()
    this.bodyState._staggerTime = 0
  }
}
