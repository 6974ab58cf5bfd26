import { $gameMap } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import { Game_FlyingRadish } from './Game_FlyingRadish.ts'

/** There is always one radish in it. */
export class RadishBed extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.lockSkillInvincible()
    user.resetImage(user.battleObject()!.standingImage)
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    const id = user.eventId()
    const all = [...$gameMap.dynamicCharacters(), ...$gameMap.reserveCharacters()]
    if (all.some(body => body instanceof Game_FlyingRadish && body.parentId === id)) return
    const next = new Game_FlyingRadish(id)
    next.placeAt(user.px, user.py)
    $gameMap.createCharacter(next)
  }
}
