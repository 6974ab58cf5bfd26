import { harder } from '../../../combatdata/byDifficulty.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'

import { send, sendFromMiddle } from '../../../spawned/sending.ts'
import { goOn } from '../../../statem/skills/goOn.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { Game_LabMaidSummonBullet } from '../../enemies/missiles/labMaids.ts'
import {
  Game_DizoBlueBallBoom2,
  Game_DizoFollowBullet,
  Game_DizoHeadBulletGenerator,
  Game_DizoJumpAttackBoom,
  Game_DizoProp,
} from './missiles.ts'

// ---- she leaps to where the heroine stands

const leap = -20
/** Cells of her picture on the way up, and down. */
const cells = { rising: [1, 2], falling: [3, 4] } as const

function leapAtHeroine(user: Game_CharacterBase): void {
  const gravity = user.g() + $gameMap.g()
  user._vy = leap
  user.faceToPlayer()
  user.fightState._bodyAttackParameterA =
    gravity === 0 ? 0 : ($gamePlayer.px - user.px) / Math.abs((leap / gravity) * 2)
  user.playPlayerRoundSe('dizo_jump_attack')
}

function comeDown(user: Game_CharacterBase): void {
  user._vx = user.fightState._bodyAttackParameterA
  if (user.isGrounding()) {
    goOn(user, 'dizo_positive_jump_attack_boom')
    send(new Game_DizoJumpAttackBoom(), user.physicsCenterX(), user.py + user.hitOffsetB())
  } else if (user._vy > 0) showHalf(user, cells.rising, cells.falling)
  else if (user._vy < 0) showHalf(user, cells.falling, cells.rising)
}

type Section = readonly [from: number, to: number]

function showHalf(user: Game_CharacterBase, before: Section, now: Section): void {
  if (user._frameStartPos === before[0]) user.setFrameSection(...now)
}

// ---- from both of her hands

const handsApart = 120

function pushBothWays(user: Game_CharacterBase, fadesBy: number): void {
  const waves = [Direction.right, Direction.left].map(direction => {
    const wave = new Game_LabMaidSummonBullet()
    const aside = direction === Direction.right ? handsApart : -handsApart
    wave.setDirection(direction)
    wave.placeAt(user.px + aside, user.py + user.hitOffsetB() - wave.hitOffsetB())
    return wave
  })
  $gameMap.createCharacters(...waves)
  for (const wave of waves) wave.setLaunchSpeed(fadesBy)
  user.playPlayerRoundSe('lab_maid3_attack1')
}

function holdItIn(user: Game_CharacterBase): void {
  const { fightState: fight } = user
  fight._bodyAttackParameterA += user.deltaTime()
  const most = harder(180, -30)
  if (fight._bodyAttackParameterA < most) {
    user.setSpecProgress(fight._bodyAttackParameterA / most)
    return
  }
  user.clearSpecProgress()
  goOn(user, 'dizo_huge_boom_summon_after')
  sendFromMiddle(new Game_DizoBlueBallBoom2(), user)
}

/** Shadows of hers fly up, down and to both sides. */
function scatterShadows(user: Game_CharacterBase): void {
  const { px, py } = user
  const ways = 4
  for (const [order, aside] of [-40, 0, 40].entries())
    user.createBulletDirectly(px + aside, py, 'dizo_shadow', order, ways, true)
  user.createBulletDirectly(px, py, 'dizo_shadow2', 1, ways, true).setDirection(-1)
  user.playPlayerRoundSe('Wind9')
}

function sendFromHead(made: Game_DizoFollowBullet | Game_DizoHeadBulletGenerator, user: Game_CharacterBase) {
  made.setOwner(user.eventId())
  send(made, user.physicsCenterX(), user.py - user.hitOffsetT())
}

/** What Dizo does in her skills, in a good mood and in a bad one. */
export const dizoActions: Readonly<Record<string, SkillAction>> = {
  dizo_positive_jump_attack_init: action(0, leapAtHeroine),
  dizo_positive_jump_attack_end_checker: action(0, comeDown),
  dizo_double_long_bullet: action(1, (user, [fadesBy]) => pushBothWays(user, fadesBy!)),
  dizo_follow_bullet_summon: action(0, user => {
    sendFromHead(new Game_DizoFollowBullet(), user)
    user.playPlayerRoundSe('Negative_Aura_08')
  }),
  dizo_huge_boom_summon_init: action(0, user => {
    user.fightState._bodyAttackParameterA = 0
  }),
  dizo_huge_boom_summon_progress: action(0, holdItIn),
  dizo_head_bullet_summon: action(0, user => sendFromHead(new Game_DizoHeadBulletGenerator(), user)),
  dizo_shadow_summon: action(0, scatterShadows),
  dizo_prop: action(0, user => {
    sendFromMiddle(new Game_DizoProp(user.eventId()), user)
    user.playPlayerRoundSe('dizo_n_prop_attack')
  }),
}
