import type { Game_BodyOnHit } from '../../../combatdata/skills/Game_BodyOnHit.ts'
import type { Game_RangeRandPoint } from '../../../core/UtilsRandom.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { type BoomPlan, Game_CommonBoom } from '../../../spawned/Game_CommonBoom.ts'

const song: BoomPlan = {
  template: 159,
  damage: -100,
  onHitSe: [''],
  radiusPerScale: 260,
  scaleIncreasePerFrame: 0.018,
  boomEffectId: 115,
  maxExistTime: 120,
}
/** The beak of a singer who turns its back to the heroine. */
const beak = { behind: 51, below: 20 }
const healed = 22

/** A song that heals whoever isn't on the heroine's side. */
export class Game_CureCatBirdBoom extends Game_CommonBoom {
  override get plan(): BoomPlan {
    return song
  }

  override setupOwner(owner: Game_CharacterBase): void {
    super.setupOwner(owner)
    this.shift(owner.direction() === Direction.left ? beak.behind : -beak.behind, beak.below)
  }

  override onAttackHit(onHit: Game_BodyOnHit, target: Game_CharacterBase, at: Game_RangeRandPoint): boolean {
    const isHealed = super.onAttackHit(onHit, target, at)
    if (isHealed) target.requestAnimation(healed, { physicsPosition: true })
    return isHealed
  }
}
