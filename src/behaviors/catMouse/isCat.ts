import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'

const behavior = 169

/** One of those who run after the heroine. */
export const isCat = (body: Game_CharacterBase): boolean =>
  (body as Partial<Game_Event>).statemType?.() === behavior
