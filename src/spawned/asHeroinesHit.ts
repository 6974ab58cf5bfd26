import { Ornament } from '../combatdata/items/ornaments.ts'
import type { Game_BodyOnHit } from '../combatdata/skills/Game_BodyOnHit.ts'
import type { Game_RangeRandPoint } from '../core/UtilsRandom.ts'
import { $gamePlayer } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'

/** The blow counts as the heroine's, but of her charms only one has a say in it: no firecracker lights another. */
export function strikeForHeroine(
  striker: Game_CharacterBase,
  onHit: Game_BodyOnHit,
  target: Game_CharacterBase,
  effectPos: Game_RangeRandPoint,
): void {
  const { _ornaments } = $gamePlayer.actor()
  const worn = _ornaments._equip
  _ornaments._equip = worn.filter(charm => charm === Ornament.betterClash)
  try {
    $gamePlayer.simulateBulletHit(striker, onHit, target, effectPos)
  } finally {
    _ornaments._equip = worn
  }
}
