/*
 * Puts one event at another's position and copies its velocity, so that the two stay together.
 */
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'

/** Both move in the same step. */
export function goAlong(user: Game_Event, owner: Game_CharacterBase): void {
  user.placeAt(owner.px, owner.py)
  user._vx = owner._vx
  user._vy = owner._vy
}
