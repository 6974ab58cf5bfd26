import { harder } from '../combatdata/byDifficulty.ts'
import { makeRegularPolygon } from '../core/UtilsGeometry.ts'
import { $gameMap, $gamePlayer } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { Missile, type MissilePlan } from './Missile.ts'

const eye: MissilePlan = {
  template: 143,
  shape: makeRegularPolygon(42, 8),
  effect: 104,
  layer: 5,
  effectLayer: 6,
}
const flies = 480

/** Flies to where the heroine was; the first blow sends it back. */
export class Game_PlagueEyeBullet extends Missile {
  declare dx: number
  declare dy: number
  declare _hasTurned: boolean

  constructor(x: number, y: number) {
    super(x, y)
  }

  override get plan(): MissilePlan {
    return eye
  }

  override initialize(x: number, y: number): void {
    super.initialize()
    this.placeAt(x, y)
    const { a, b } = this.calcAiming($gamePlayer, harder(7, 2))
    this.dx = a
    this.dy = b
  }

  override initMembers(): void {
    super.initMembers()
    this.dx = 0
    this.dy = 0
    this._hasTurned = false
  }

  /** Its time stands still while it reels. */
  override doPState(): void {
    if (this.isRemove()) return
    const { l, r } = this.hitOffsets()
    const isOutside = this.px < -r || this.px > $gameMap.pixelWidth() + l
    if (isOutside || this._age > flies) {
      this.requestRemove()
      return
    }
    this.glow()
    if (this.isStagger()) this.hold()
    else super.doPState()
  }

  override live(): void {
    if (!this.isBodyAttacking()) this.requestBodyAttack('plague_eye_bullet_attack')
    this.fly(this.dx, this.dy)
  }

  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    if (this._hasTurned) return
    this._hasTurned = true
    this.dx *= -1
    this.dy *= -1
  }
}
