import { send } from '../../../spawned/sending.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { Game_WallDivisionBullet } from './missiles.ts'

/** Right across the room, from the eye to the left. */
const wallLaser = (kind: string) =>
  action(0, user => void user.createBulletDirectly(user.px - 980, user.py, kind))

/** What the Wall sends out in its skills. */
export const wallActions: Readonly<Record<string, SkillAction>> = {
  evil_wall_purple_bullet: action(0, (user, [isSick]) =>
    send(new Game_WallDivisionBullet(Boolean(isSick)), user.px - 24, user.py),
  ),
  evil_wall_laser_bullet: wallLaser('evil_wall_laser_bullet'),
  evil_wall_laser_bullet2: wallLaser('evil_wall_laser_bullet2'),
}
