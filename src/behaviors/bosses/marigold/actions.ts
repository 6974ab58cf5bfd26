import { $gameMap } from '../../../engine/model/game.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { Game_OrangeCatObsorb } from './missiles.ts'

/** The event of this id stands in its place again, as its page has it. */
function callBack(id: number): void {
  const event = $gameMap.mapEvent(id)
  const record = event?.record()
  if (!event || !record) return
  event.locate(record.x, record.y)
  event.respawn()
  event.resetStatem()
  event.setOpacity(255)
}

/** What Marigold does in her skills. */
export const marigoldActions: Readonly<Record<string, SkillAction>> = {
  orange_cat_absorb: action(1, (user, [power]) => {
    const hole = new Game_OrangeCatObsorb()
    hole.setupPosition(user.physicsCenterX(), user.physicsCenterY() - 300, power!, user)
    $gameMap.createCharacter(hole)
  }),
  orange_cat_summon: action(1, (_, ids) => ids.forEach(callBack)),
}
