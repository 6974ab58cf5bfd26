import type { Point } from '../../core/UtilsGeometry.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Squash } from '../../physics/body/ShapedBody.ts'

const usualTime = 600

/** Pressed flat, or narrow: half the size, and weaker. */
export class Squashing {
  makeSquash(this: Game_CharacterBase, time: number, mode: number = Squash.flat): void {
    this.fightState._squashTime = time
    this.fightState._squashMode = mode
  }

  requestSquashEffect(
    this: Game_CharacterBase,
    mode: number = Squash.flat,
    time = usualTime,
    buff = true,
  ): boolean {
    const battleObject = this.battleObject()
    if (this.isSquash() || !battleObject || battleObject.immueSquash) return false
    this.makeSquash(time, mode)
    if (buff) {
      battleObject.addBuff('atk_down', time, 0.5)
      battleObject.addBuff('jump_down', time, 0.3)
      battleObject.addBuff('mov_down', time, 0.3)
    }
    this.resetHitOffset()
    this.setImage(this._characterName, this._characterIndex)
    this.playPlayerRoundSe('squash')
    return true
  }

  isSquash(this: Game_CharacterBase): boolean {
    return this.fightState._squashTime > 0
  }

  squashMode(this: Game_CharacterBase): number {
    return this.fightState._squashMode
  }

  /** Below a low ceiling it stays as it is until there is room. */
  updateSquash(this: Game_CharacterBase): void {
    const fight = this.fightState
    const time = this.deltaTime()
    if (fight._squashTime <= time && !this.resumeSquashRect()) return
    fight._squashTime -= time
    if (!this.isSquash()) this.setImage(this._characterName, this._characterIndex)
  }

  /** Takes its full size again, if there is room. */
  resumeSquashRect(this: Game_CharacterBase): boolean {
    const fight = this.fightState
    const time = fight._squashTime
    fight._squashTime = 0
    const fits = this.reshape(() => this.resetHitOffset())
    fight._squashTime = time
    return fits
  }

  /** With the next step, if there is room. */
  clearSquash(this: Game_CharacterBase): void {
    if (this.isSquash()) this.fightState._squashTime = 1
  }

  /** Points halfway to the feet, or to the anchor. */
  modifyVerticesForSquash(this: Game_CharacterBase, points: readonly Point[]): readonly Point[] {
    const { _px, _py } = this.bodyState
    if (this.squashMode() === Squash.narrow) return points.map(({ x, y }) => ({ x: x + (_px - x) / 2, y }))
    const feet = _py + this.hitOffsetB()
    return points.map(({ x, y }) => ({ x, y: y + (feet - y) / 2 }))
  }
}
