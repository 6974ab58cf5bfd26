import { atDifficulty } from '../../../combatdata/byDifficulty.ts'
import { rotationDXDY } from '../../../core/UtilsGeometry.ts'
import { $gamePlayer, $gameTemp } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'

/** The line that shows the aim is drawn from the middle of who aims. */
const aim = { effect: 61, ahead: 18 } as const

/** Where the heroine is from there; without `isLevel`, also how far above or below. */
function aimAtHer(user: Game_CharacterBase, isLevel: boolean): void {
  const x = $gamePlayer.px - user.px
  const y = isLevel ? 0 : $gamePlayer.py - user.py
  user.fightState._bodyAttackParameterA = x
  user.fightState._bodyAttackParameterB = y
  user.requestAnimation(aim.effect, {
    physicsPosition: true,
    rotation: rotationDXDY(x, y),
    x: aim.ahead * user.ahead(),
    y: 0,
  })
}

/** Of Volmira's last HP, by difficulty. */
const secondBreath: ReadonlyMap<number, number> = new Map([
  [-1, -80],
  [0, 0],
  [0.5, 70],
  [1, 140],
])

function beginAnew(user: Game_CharacterBase): void {
  const battleObject = user.battleObject()!
  battleObject.mhp += atDifficulty(secondBreath)
  battleObject.hp = battleObject.mhp
  battleObject.delBuff('hp_lock')
  battleObject.delBuff('anti_stagger')
}

/** What Volmira does in her skills. */
export const volmiraActions: Readonly<Record<string, SkillAction>> = {
  line_lockon_effect: action(0, (user, [isLevel]) => aimAtHer(user, isLevel !== undefined)),
  line_bullet_cell: action(
    2,
    (user, [x, y]) =>
      void user.createBulletDirectly(
        user.physicsCenterX() + x! * user.ahead(),
        user.physicsCenterY() + y!,
        'volmira_line',
      ),
  ),
  line_lockon_effect_clear: action(0, user => {
    $gameTemp.requestRemoveAnimation([user], aim.effect)
    playNormalSe('Ice5')
  }),
  volmira_stage2: action(0, beginAnew),
}
