import { block } from '../../../combatdata/shapes.ts'
import type { Game_BodyHit } from '../../../combatdata/skills/Game_BodyHit.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../../../model/Game_CharacterDynamicCreate.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { ownHit } from '../../../spawned/ownHit.ts'
import { SlimeRat } from '../SlimeRat.ts'

/** Steps that it lies there before it goes off. */
const fuse = 60
const looks = { lies: ';mucus_ready_boom', bursts: ';mucus_boom' } as const
const reach = 112
/** Pictures of the blast: those that strike, and the last. */
const strikes = { from: 1, to: 3 }
const end = { frame: 7, steps: 6 }

/** A lump of slime that flies, sticks where it lands, and goes off. */
export class Game_Mucus extends Game_CharacterDynamicCreate {
  declare _hasLanded: boolean
  declare _boomWait: number
  declare _boomBodyHit: Game_BodyHit

  override battleObjectId(): number {
    return 239
  }

  override initialize(): void {
    super.initialize()
    this._physicsFlag = PhysicsFlag.ghost
    this._boomBodyHit = ownHit({ damage: 16, staggerTime: 45, hitCDTime: 60 }, block(reach))
  }

  override initMembers(): void {
    super.initMembers()
    this._hasLanded = false
    this._boomWait = 0
  }

  /** It hurts slime rats, who throw it, only while they lie there. */
  override checkSameTeam(other: Game_CharacterBase): boolean {
    const behavior = (other as Partial<Game_Event>).statemBehavior?.()
    const isLyingRat = behavior instanceof SlimeRat && behavior.isDeathing
    return !isLyingRat && super.checkSameTeam(other)
  }

  override doPState(): void {
    if (!this._hasLanded && this.isGrounding()) {
      this._hasLanded = true
      this.setCommonImage(looks.lies)
      this.resumeFriction()
    }
    if (!this._hasLanded) this.suspendFriction()
    else if (this._boomWait < fuse) this._boomWait += this.deltaTime()
    else this.goOff()
  }

  goOff(): void {
    this._vx = this._vy = 0
    if (this.battleObject().standingImage !== looks.bursts) {
      this.setCommonImage(looks.bursts)
      this.lockSkillInvincible()
      this.playPlayerRoundSe(randomElement(['mucus_boom1', 'mucus_boom2', 'mucus_boom3'])!)
    }
    const frame = this.framePos()
    if (frame >= strikes.from && frame <= strikes.to) this.bodyAttackHit(this._boomBodyHit)
    if (frame >= end.frame && this._frameAnimationCounter >= end.steps) this.requestRemove()
  }
}
