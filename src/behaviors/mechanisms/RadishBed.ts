import { create, nameOf } from '../../engine/model/classes.ts'
import { $gameMap } from '../../engine/model/game.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { Game_EventBehavior } from '../Game_EventBehavior.ts'
import type { Game_FlyingRadish } from './Game_FlyingRadish.ts'

const radish = 'Game_FlyingRadish'

/** There is always one radish in it. */
export class RadishBed extends Game_EventBehavior {
  override initStatemMembers(user: Game_Event): void {
    user.lockSkillInvincible()
  }

  override doPState(user: Game_Event): void {
    user._vx = user._vy = 0
    const all = [...$gameMap.dynamicCharacters(), ...$gameMap.reserveCharacters()]
    const id = user.eventId()
    if (all.some(body => nameOf(body) === radish && (body as Game_FlyingRadish).parentId === id)) return
    const next = create<Game_FlyingRadish>(radish, id)
    next.placeAt(user.px, user.py)
    $gameMap.createCharacter(next)
  }
}
