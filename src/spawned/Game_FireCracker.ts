import type { Game_BodyHit } from '../combatdata/skills/Game_BodyHit.ts'
import type { Game_BodyOnHit } from '../combatdata/skills/Game_BodyOnHit.ts'
import { makeRegularPolygon } from '../core/UtilsGeometry.ts'
import type { Game_RangeRandPoint } from '../core/UtilsRandom.ts'
import { $gameMap, $gameTemp } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../model/Game_CharacterDynamicCreate.ts'
import { PhysicsFlag } from '../physics/body/collisionClasses.ts'
import { strikeForHeroine } from './asHeroinesHit.ts'
import { ownHit } from './ownHit.ts'

const arming = { steps: 120, opacity: 100 } as const
const blast = { steps: 30, from: 2, growth: 8, corners: 16, damage: 7, effect: 147 } as const
const probes = [
  [2, 0],
  [0, 2],
  [-2, 0],
  [0, -2],
] as const

/** Hangs on an enemy, and goes off when that one touches another. */
export class Game_FireCracker extends Game_CharacterDynamicCreate {
  declare _targetId: number
  declare _exploded: boolean
  declare _boomTime: number
  declare _readyCounter: number
  declare _ownHit: Game_BodyHit

  override battleObjectId(): number {
    return 231
  }

  override initialize(): void {
    super.initialize()
    this._physicsFlag = PhysicsFlag.target
    this.suspendGravity()
    this.lockSkillInvincible()
    this._ownHit = ownHit({ damage: blast.damage, noHitF: true })
  }

  override initMembers(): void {
    super.initMembers()
    this._targetId = 0
    this._exploded = false
    this._boomTime = 0
    this._readyCounter = 0
  }

  setupTarget(id: number): void {
    this._targetId = id
  }

  targetEvent(): Game_CharacterBase | undefined {
    return $gameMap.event(this._targetId)
  }

  override detectState(): void {
    super.detectState()
    const target = this._exploded ? undefined : this.targetEvent()
    if (target) this.placeAt(target.physicsCenterX(), target.physicsCenterY())
  }

  override doPState(): void {
    this.suspendGravity()
    this._vx = this._vy = 0
    const target = this.targetEvent()
    if (this._exploded) this.updateBoom()
    else if (!target || target.isDeath()) this.requestRemove()
    else if (this._readyCounter < arming.steps) {
      this._readyCounter += this.deltaTime()
      this.setOpacity(arming.opacity)
    } else {
      this.setOpacity(255)
      if (!this.findCharacterAround(target)) return
      this._exploded = true
      this.requestAnimation(blast.effect, { physicsPosition: true })
    }
  }

  private updateBoom(): void {
    this._boomTime += this.deltaTime()
    if (this._boomTime >= blast.steps) this.requestRemove()
    else if (this._boomTime > blast.from) {
      this.setVertices(makeRegularPolygon(blast.growth * (this._boomTime - blast.from), blast.corners))
      this.bodyAttackHit(this._ownHit)
    }
  }

  /** Whether its host touches somebody who can be hurt. */
  findCharacterAround(host: Game_CharacterBase): boolean {
    const flag = host._physicsFlag
    host._physicsFlag = PhysicsFlag.skill
    const found = probes.flatMap(([x, y]) => host.hitPreview(x, y) ?? [])
    host._physicsFlag = flag
    return found.some(body => {
      const battleObject = body === host ? null : body.battleObject()
      const isFragile = battleObject !== null && !battleObject.unlimitHp && battleObject.mhp > 1
      return isFragile && !body.isInvincible() && !this.checkSameTeam(body)
    })
  }

  override onAttackHit(onHit: Game_BodyOnHit, target: Game_CharacterBase, at: Game_RangeRandPoint): boolean {
    strikeForHeroine(this, onHit, target, at)
    return true
  }

  override requestRemove(): void {
    super.requestRemove()
    $gameTemp.requestRemoveAnimation([this], blast.effect)
  }

  override screenZ(): number {
    return (this.targetEvent()?.screenZ() ?? 1) + 1
  }
}
