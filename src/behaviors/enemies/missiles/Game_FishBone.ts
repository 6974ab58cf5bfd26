import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Missile, type MissilePlan, strikesAgain } from '../../../spawned/Missile.ts'

const bone: MissilePlan = {
  template: 215,
  hit: { staggerTime: 35, damage: 14, noHitF: true, ...strikesAgain },
  layer: 5,
}
const spin = 0.18
const enemyOfAll = -1

/** Flies in an arc. Sent back, it strikes whomever it meets, its thrower too. */
export class Game_FishBone extends Missile {
  override get plan(): MissilePlan {
    return bone
  }

  override live(): void {
    this.suspendFriction()
    this.removeOutside()
    if (this.isRemove()) return
    this.setRotation(this.rotation() + spin)
    this.strike()
  }

  override battleTeam(): number {
    return this.beHitNum() > 0 ? enemyOfAll : super.battleTeam()
  }

  override checkSameTeam(other: Game_CharacterBase): boolean {
    return other instanceof Game_FishBone || super.checkSameTeam(other)
  }

  override beHit(...how: Parameters<Game_CharacterBase['beHit']>): void {
    super.beHit(...how)
    if (this.beHitNum() === 1) this.setCommonImage(';fish_bone_attack')
  }
}
