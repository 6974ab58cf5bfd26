import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Game_CharacterDynamicCreate } from '../../../model/Game_CharacterDynamicCreate.ts'
import { Game_Event } from '../../../model/Game_Event.ts'
import { Game_Player } from '../../../model/Game_Player.ts'

/** Pictures of a small bar; "_progress" and "_letter" go with each. */
const bars = { enemy: 'map_hp_small_enemy', heroine: 'map_hp_small', sp: 'map_sp_small' } as const

export function hpSmallBarName(character: Game_CharacterBase): string | null {
  if (character instanceof Game_Player) return bars.heroine
  const canBeEnemy = character instanceof Game_Event || character instanceof Game_CharacterDynamicCreate
  return canBeEnemy ? bars.enemy : null
}

/** Only the heroine shows hers. */
export function spSmallBarName(character: Game_CharacterBase): string | null {
  return character instanceof Game_Player ? bars.sp : null
}
