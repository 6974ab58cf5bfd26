import { harder, isEasiest, isHard } from '../../../combatdata/byDifficulty.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { $gameMap, $gamePlayer, $gameScreen, $gameSystem } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Axis } from '../../../physics/body/collisionClasses.ts'
import { angleToHeroine } from '../../../spawned/angleToHeroine.ts'
import { send } from '../../../spawned/sending.ts'
import { goOn } from '../../../statem/skills/goOn.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import {
  Game_Dovo2BackFlipBullet,
  Game_Dovo2BlackBullet,
  Game_Dovo2Lightning,
  Game_Dovo2MagicBullet,
  Game_Dovo2VerticalBullet,
} from './missiles.ts'

const isWeak = (user: Game_CharacterBase) => user.fightState._bodyAttackExtensions.dovo2WeakMode
const crash = [4, 20, 30] as const

// ---- rows of columns: one can stand between two

const rowReach = 5
const apart = 192

/** Up and down from one place. */
function sendColumn(x: number, y: number, delay = 0): void {
  for (const dirY of [1, -1]) send(new Game_Dovo2VerticalBullet(dirY, delay), x, y)
}

function sendRow(user: Game_CharacterBase): void {
  const delay = isWeak(user) ? 40 : harder(12, -12)
  for (let i = -rowReach; i <= rowReach; i++)
    if (i !== 0) sendColumn(user.physicsCenterX() + apart * i, user.physicsCenterY(), delay)
  playNormalSe('Shadow_Buff_01')
}

// ---- her dash, and her leap backwards

const weakly = 0.8

function dash(user: Game_CharacterBase, speed: number): void {
  const aim = user.fightState._bodyAttackParameterA
  const pace = isWeak(user) ? speed * weakly : speed
  user.setVXWithAttackDragFx(Math.sin(aim) * pace)
  user._vy = -Math.cos(aim) * pace
}

function endLeap(user: Game_CharacterBase): void {
  const hasMet = user.impactObject() !== null
  if (hasMet && user._impactDirection === Axis.horizontal) goOn(user, 'dovo2_wall')
  else if (hasMet || user.isGrounding()) goOn(user, 'dovo2_landing')
}

// ---- she comes down on the heroine

/** How far aside lightning follows, when, and from which difficulty on. */
const aftershocks = [
  { aside: 96, after: 60, from: -1 },
  { aside: 192, after: 80, from: 0 },
  { aside: 288, after: 100, from: 0.5 },
] as const

function land(user: Game_CharacterBase): void {
  if (!user.isGrounding()) return
  goOn(user, 'dovo2_landing')
  $gameScreen.startShake(...crash)
  user.playPlayerRoundSe('vozi_zxc_shake')
  const thought = new Game_Dovo2BlackBullet(isWeak(user))
  thought.setupOwner(user.eventId())
  send(thought, user.physicsCenterX(), user.physicsCenterY())
  for (const { aside, after, from } of aftershocks)
    if ($gameSystem.difficulty() >= from)
      for (const x of [-aside, aside])
        $gameMap.createCharacter(new Game_Dovo2Lightning(after, user.px + x, user.py))
}

// ---- orbs that burst unless somebody strikes them down in time

const glides = 35

function sendOrbs(user: Game_CharacterBase): void {
  const width = $gameMap.pixelWidth()
  const middle = $gameMap.centerY()
  const places = [
    [width / 4, middle + 100],
    [(3 * width) / 4, middle + 100],
    ...(isWeak(user)
      ? []
      : [
          [width / 8, middle + 300],
          [(7 * width) / 8, middle + 300],
          ...(!isEasiest() ? [[width / 2, middle + 200]] : []),
          ...(isHard() ? [[width / 2, middle + 450]] : []),
        ]),
  ]
  for (const [x, y] of places) {
    const orb = new Game_Dovo2MagicBullet()
    send(orb, user.physicsCenterX(), user.py - user.hitOffsetT())
    orb.setTarget(round(x!), y!, glides)
  }
  playNormalSe('tobrel_summon')
}

// ---- a blow for a blow

function resist(user: Game_CharacterBase): void {
  user.faceToPlayer()
  if (!isHard()) return
  const dx = Math.abs($gamePlayer.physicsCenterX() - user.physicsCenterX())
  const dy = $gamePlayer.physicsCenterY() - user.physicsCenterY()
  const side = dx > Math.abs(dy) ? 'front' : dy > 0 ? 'down' : 'up'
  goOn(user, `dovo2_normal_attack_${side}`)
}

const drained = 303

/** Hurts the heroine wherever she is. */
function drain(damage: number): void {
  $gamePlayer.requestDamage(damage)
  $gamePlayer.requestAnimation(drained, { physicsPosition: true })
  $gameScreen.startShake(...crash)
  $gamePlayer.triggerBossScoreOnHit()
}

/** What the witch who can't sleep does in her skills. */
export const dovoActions: Readonly<Record<string, SkillAction>> = {
  dovo2_vertical_bullet_center: action(0, user => {
    sendColumn(user.physicsCenterX(), user.physicsCenterY())
    playNormalSe('Shadow_Buff_03')
  }),
  dovo2_vertical_bullet_lr: action(0, sendRow),
  dovo2_dash_attack_direction_init: action(0, user => {
    user.fightState._bodyAttackParameterA = angleToHeroine(user.physicsCenterX(), user.physicsCenterY())
  }),
  dovo2_dash_attack: action(1, (user, [speed]) => dash(user, speed!)),
  dovo2_lightning: action(0, user => {
    if (!isWeak(user)) $gameMap.createCharacter(new Game_Dovo2Lightning())
  }),
  dovo2_backflip_end_checker: action(0, endLeap),
  dovo2_dash: action(0, user => goOn(user, user.difficultySkillName('dovo2_dash_attack'))),
  dovo2_backflip_bullet: action(0, user => {
    if (!isWeak(user))
      $gameMap.createCharacter(new Game_Dovo2BackFlipBullet(user.physicsCenterX(), user.physicsCenterY()))
    user.playPlayerRoundSe(randomElement(['Shadow_Spell_02', 'Shadow_Spell_04'])!)
  }),
  dovo2_down_dash_end_checker: action(0, land),
  dovo2_magic_bullet: action(0, sendOrbs),
  dovo2_resist: action(0, resist),
  dovo2_damage_player: action(1, (_, [damage]) => drain(damage!)),
}
