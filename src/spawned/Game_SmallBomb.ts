import type { Game_BodyHit } from '../combatdata/skills/Game_BodyHit.ts'
import { makeRegularPolygon } from '../core/UtilsGeometry.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../model/Game_CharacterDynamicCreate.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { ownHit } from './ownHit.ts'

const shape = [
  { x: -4, y: -16 },
  { x: 4, y: -16 },
  { x: 8, y: -6 },
  { x: -8, y: 20 },
  { x: -18, y: 20 },
  { x: -22, y: 16 },
]
export const caution = ';small_bomb_caution'
const blast = { radius: 96, corners: 16, damage: 15, staggerTime: 35, effect: 46, steps: 20, strikesFrom: 17 }
const bounces = 4

/** Falls, bounces, warns, and goes off; or at once, when somebody strikes it. */
export class Game_SmallBomb extends Game_CharacterDynamicCreate {
  declare _exploded: boolean
  declare _boomBodyHit: Game_BodyHit | null
  declare _removeCounter: number
  declare _bounceCount: number

  override battleObjectId(): number {
    return 95
  }

  override initialize(): void {
    super.initialize()
    this._physicsFlag = PhysicsFlag.ghost
    this.setVertices(shape)
  }

  override initMembers(): void {
    super.initMembers()
    this._exploded = false
    this._boomBodyHit = null
    this._removeCounter = blast.steps
    this._bounceCount = bounces
  }

  override doSpecialElastic(surface: Game_CharacterBase, direction: number): void {
    super.doSpecialElastic(surface, direction)
    if (this._exploded) return
    this._bounceCount--
    if (this._bounceCount === 1) this.setCommonImage(caution)
    else if (this._bounceCount === 0) this.requestBomb()
  }

  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    this.requestBomb()
  }

  /** Once, whatever comes together in a step. */
  requestBomb(): void {
    if (this._exploded) return
    this.setCommonImage('')
    this.requestAnimation(blast.effect, { physicsPosition: true, z: 7 })
    this._exploded = true
    const { radius, corners, damage, staggerTime } = blast
    this._boomBodyHit = ownHit({ damage, staggerTime }, makeRegularPolygon(radius, corners))
    this.playPlayerRoundSe('vozi_bomb_boom')
    this.lockSkillInvincible()
  }

  override doPState(): void {
    if (!this._exploded || !this._boomBodyHit) return
    this._vx = this._vy = 0
    if (this._removeCounter <= 0) {
      this.requestRemove()
      return
    }
    this._removeCounter -= this.deltaTime()
    if (this._removeCounter < blast.strikesFrom) this.bodyAttackHit(this._boomBodyHit)
  }
}
