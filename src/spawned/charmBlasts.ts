import type { Game_BodyOnHit } from '../combatdata/skills/Game_BodyOnHit.ts'
import type { Game_RangeRandPoint } from '../core/UtilsRandom.ts'
import { $gamePlayer } from '../engine/model/game.ts'
import type { Game_CharacterBase } from '../model/Game_CharacterBase.ts'
import { strikeForHeroine } from './asHeroinesHit.ts'
import { type BoomPlan, Game_CommonBoom } from './Game_CommonBoom.ts'

const deathBoom: BoomPlan = {
  template: 232,
  damage: 12,
  radiusPerScale: 44,
  initScale: 1.4,
  scaleIncreasePerFrame: 0.15,
  boomEffectId: 151,
  maxExistTime: 38,
}

/** With the right charm, enemies whom the heroine beats burst. */
export class Game_EnemyDeathBoom extends Game_CommonBoom {
  override get plan(): BoomPlan {
    return deathBoom
  }

  override onAttackHit(onHit: Game_BodyOnHit, target: Game_CharacterBase, at: Game_RangeRandPoint): boolean {
    strikeForHeroine(this, onHit, target, at)
    return true
  }
}

const backBoom: BoomPlan = {
  template: 314,
  damage: 6,
  radiusPerScale: 50,
  initScale: 1,
  boomEffectId: 218,
  maxExistTime: 25,
}

/** With the right charm, the heroine's strokes also reach behind her. */
export class Game_OrnamentBackBoom extends Game_CommonBoom {
  override get plan(): BoomPlan {
    return backBoom
  }

  override battleTeam(): number {
    return 0
  }

  override onAttackHit(onHit: Game_BodyOnHit, target: Game_CharacterBase, at: Game_RangeRandPoint): boolean {
    return $gamePlayer.onAttackHit(onHit, target, at)
  }
}
