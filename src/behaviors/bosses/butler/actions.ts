import { $gameMap } from '../../../engine/model/game.ts'
import { Axis } from '../../../physics/body/collisionClasses.ts'
import { goOn } from '../../../statem/skills/goOn.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { Game_DraculaDollThunder } from './missiles.ts'

/** What the butler does in his skills. */
export const butlerActions: Readonly<Record<string, SkillAction>> = {
  dracula_doll_v_attack_end_checker: action(0, user => {
    if (user.impactAlong(Axis.horizontal)) goOn(user, '')
  }),
  dracula_doll_thunder_attack: action(0, user => {
    const mark = new Game_DraculaDollThunder()
    mark.setupBossEventId(user.eventId())
    $gameMap.createCharacter(mark)
  }),
}
