import { $gameMap } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import type { Game_Event } from '../../model/Game_Event.ts'

/** Everybody who can move and stands within its shape, though it is no body to them. It is of class `flag` from then on. */
export function whoIsIn(user: Game_Event, flag: number): Game_CharacterBase[] {
  const found = user.overlapped($gameMap._physicsDynamicGrid)
  user._physicsFlag = flag
  return found.filter(body => !body.terrain)
}
