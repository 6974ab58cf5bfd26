import { AttackFrame } from '../combatdata/skills/AttackFrame.ts'
import type { Game_BodyOnHit } from '../combatdata/skills/Game_BodyOnHit.ts'
import { makeRegularPolygon } from '../core/UtilsGeometry.ts'
import { round } from '../core/UtilsNumbers.ts'
import type { Game_RangeRandPoint } from '../core/UtilsRandom.ts'
import { $gamePlayer } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../model/Game_CharacterDynamicCreate.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'

const skill = 'zxc_fish2_p'
const size = 512
const corners = 16
const growth = 0.1

/** The second fish's special: a circle that grows around where the heroine stood. */
export class Game_ZXC2Object extends Game_CharacterDynamicCreate {
  declare _startX: number
  declare _startY: number

  override battleObjectId(): number {
    return 138
  }

  override initialize(): void {
    super.initialize()
    this._physicsFlag = PhysicsFlag.target
    this.lockInvincible()
    this.resetImage(this.battleObject().standingImage)
    this.updateVertices()
  }

  override initMembers(): void {
    super.initMembers()
    this._startX = 0
    this._startY = 0
  }

  storeInitPos(): void {
    this._startX = this.px
    this._startY = this.py
  }

  updateVertices(): void {
    const info = AttackFrame.info(this._bodyAttacking)
    const steps = info ? Math.max(0, this.attackLaunchFrame(info) - 1) : 0
    const scale = growth + growth * steps
    const radius = round(size * scale)
    this.placeAt(this._startX, this._startY + round((scale - 1) * size))
    this.setVertices(makeRegularPolygon(radius, corners).map(({ x, y }) => ({ x, y: y - radius })))
    this.setScale(scale)
  }

  override doPState(): void {
    this.updateVertices()
    this.suspendFriction()
    this.suspendGravity()
    this._vx = this._vy = 0
    if (this.isAttackCD(skill)) {
      // small again, it would show once more
      this.setOpacity(0)
      this.requestRemove()
    } else if (!this.isBodyAttacking()) this.requestBodyAttack(skill)
  }

  override onAttackHit(onHit: Game_BodyOnHit, target: Game_CharacterBase, at: Game_RangeRandPoint): boolean {
    $gamePlayer.simulateBulletHit(this, onHit, target, at)
    return true
  }

  override battleTeam(): number {
    return 0
  }
}
