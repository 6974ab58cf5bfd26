import { isHard } from '../../../combatdata/byDifficulty.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gameScreen } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Axis } from '../../../physics/body/collisionClasses.ts'
import { Game_IceBoom } from '../../../spawned/iceBlasts.ts'
import { send } from '../../../spawned/sending.ts'
import { goOn } from '../../../statem/skills/goOn.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { Game_HeartSnowBall } from './snow.ts'

const rattle = [4, 20, 30] as const
const snowAhead = 58
/** Rows of the wall of light, from the ceiling down, and how far beyond the edge they begin. */
const rows = { bullet: 'heart_laser_bullet', first: 50, apart: 100, beyond: 44 } as const

function shineAcross(user: Game_CharacterBase): void {
  const from = user.direction() === Direction.left ? $gameMap.pixelWidth() + rows.beyond : -rows.beyond
  const kind = user.difficultySkillName(rows.bullet)
  for (let y = 0; y < $gameMap.pixelHeight(); y += rows.apart)
    user.createBulletDirectly(from, rows.first + y, kind)
}

function land(user: Game_CharacterBase): void {
  if (!user.isGrounding()) return
  goOn(user, '')
  const blast = new Game_IceBoom()
  blast.setupOwner(user)
  $gameMap.createCharacter(blast)
}

/** What Heart does in her skills. */
export const heartActions: Readonly<Record<string, SkillAction>> = {
  heart_up_dash_end_checker: action(0, user => {
    if (!user.impactObject()?.terrain || user._impactDirection !== Axis.vertical) return
    goOn(user, 'heart_ice_down')
    user.clearSquash()
  }),
  heart_ice_down_end_checker: action(0, land),
  heart_up_dash_se: action(0, user => user.playPlayerRoundSe(randomElement(['heart_dash1', 'heart_dash2'])!)),
  heart_laser_summon_end_checker: action(0, user => goOn(user, 'heart_laser')),
  heart_laser_bullet: action(0, shineAcross),
  heart_summon_effect: action(0, () => {
    playNormalSe('heart_summon')
    $gameScreen.startShake(...rattle)
  }),
  heart_laser_hard_se: action(0, () => {
    if (isHard()) playNormalSe('Ice_Buff_03')
  }),
  heart_laser_se: action(0, () => playNormalSe(randomElement(['Ice_Buff_04', 'Ice_Buff_05'])!)),
  heart_snow_ball: action(0, user => {
    const ball = new Game_HeartSnowBall()
    ball.setupOwner(user.eventId())
    send(ball, user.px + snowAhead * user.ahead(), user.py - ball.hitOffsetB())
    user.playPlayerRoundSe('snow_ball_gen')
  }),
}
