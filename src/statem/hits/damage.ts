import type { AttackFrameOnHitData } from '../../combatdata/skills/AttackFrameHitData.ts'
import { round } from '../../core/UtilsNumbers.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'

/**
 * What a blow takes, before the target has its say. `reference`: the bullet or thing that strikes, else the attacker
 * himself. No share falls below 0: armour never heals.
 */
export function damageOfHit(
  info: AttackFrameOnHitData,
  attacker: Game_CharacterBase,
  reference: Game_CharacterBase,
  target: Game_CharacterBase,
): number {
  const own = attacker.battleObject()
  const others = target.battleObject()!
  if (others.immueStaggerAttack && info.staggerTime > 0) return 0
  const attack = 1 + (own?.getBuffVal('atk_up') ?? 0) - (own?.getBuffVal('atk_down') ?? 0)
  const defence = 1 - others.getBuffVal('def_up') + others.getBuffVal('def_down')
  const armour = 1 - others.getBuffVal('def_up2')
  return round(
    (info.damage + attacker.skillAttackUp(info)) *
      Math.max(0, attack) *
      Math.max(0, defence) *
      Math.max(0, armour) *
      (1 + reference.launchAttackUp(attacker)) *
      (1 + reference.internalAttackUp()) *
      (1 + attacker.numericalAttackUp()) *
      (info.terrain ? target.terrainDamageRate() : 1) *
      attacker.attackIntervalDamageRate(),
  )
}
