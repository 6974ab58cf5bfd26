import { byDifficulty, isEasiest, isHard, isHardest } from '../../../combatdata/byDifficulty.ts'
import { rotationDXDY } from '../../../core/UtilsGeometry.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer, $gameTemp } from '../../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../../model/Game_CharacterBase.ts'
import { Axis } from '../../../physics/body/collisionClasses.ts'
import { send, sendFromMiddle } from '../../../spawned/sending.ts'
import { goOn } from '../../../statem/skills/goOn.ts'
import { action, type SkillAction } from '../../../statem/skills/skillActions.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import {
  Game_DodeCircleBullet,
  Game_DodeCrossBullet,
  Game_DodeDashBullet,
  Game_DodeFollowBullet,
  Game_DodeLaser,
  Game_DodeLockon,
  Game_DodeProp,
  Game_DodeRay,
  Game_DodeRay2,
  Game_DodeRotateAura,
} from './missiles.ts'

const quarter = Math.PI / 2

const hasHitWall = (user: Game_CharacterBase) => user.impactAlong(Axis.horizontal)?.terrain === true

function ringOfBullets(user: Game_CharacterBase, isTurned: boolean): void {
  const count = byDifficulty({ hard: 8, usual: 7, easy: 5 })
  const ring = Array.from({ length: count }, (_, i) => {
    const bullet = new Game_DodeCircleBullet()
    const angle = (2 * Math.PI * i) / count + (isTurned ? Math.PI / count : 0)
    bullet.setupPos(user.eventId(), user.physicsCenterX(), user.physicsCenterY(), angle)
    return bullet
  })
  $gameMap.createCharacters(...ring)
  user.playPlayerRoundSe(randomElement(['dode_circle_bullet1', 'dode_circle_bullet2'])!)
}

function dash(user: Game_CharacterBase, speed: number, every: number): void {
  const { fightState: fight } = user
  fight._bodyAttackParameterA += user.deltaTime()
  if (fight._bodyAttackParameterA % every < user.deltaTime()) sendFromMiddle(new Game_DodeDashBullet(), user)
  if (hasHitWall(user)) goOn(user, '')
  user._vx = speed * user.ahead()
  user._vy = 0
}

// ---- her rays: they keep the aim that was seen

const aims = { ray: 273, crossing: 277 } as const

const muzzle = (user: Game_CharacterBase, x: number, y: number) => ({ x: x * user.ahead(), y: y * user.up })

function aimRays(user: Game_CharacterBase, ahead: number, above: number): void {
  const { x, y } = muzzle(user, ahead, above)
  const dx = $gamePlayer.physicsCenterX() - user.physicsCenterX() - x
  const dy = $gamePlayer.physicsCenterY() - user.physicsCenterY() - y
  const aim = rotationDXDY(dx, dy)
  user.fightState._bodyAttackParameterA = aim
  user.requestAnimation(aims.ray, { physicsPosition: true, x, y, rotation: aim - quarter })
  if (!isEasiest()) user.requestAnimation(aims.crossing, { physicsPosition: true, x, y, rotation: aim })
}

/** The thin lines before them. */
export function hideAims(user: Game_CharacterBase): void {
  for (const effect of Object.values(aims)) $gameTemp.requestRemoveAnimation([user], effect)
}

function shootRays(user: Game_CharacterBase, ahead: number, above: number): void {
  hideAims(user)
  const { x, y } = muzzle(user, ahead, above)
  const aim = user.fightState._bodyAttackParameterA
  const rays = [new Game_DodeRay(aim), ...(isEasiest() ? [] : [new Game_DodeRay2(aim + quarter)])]
  for (const ray of rays) ray.placeAt(user.physicsCenterX() + x, user.physicsCenterY() + y)
  $gameMap.createCharacters(...rays)
}

// ---- she leaps up, and comes down spinning

const spin = { cell: 3, turns: 0.3, above: 12 } as const

function spinDown(user: Game_CharacterBase): void {
  const { fightState: fight } = user
  if (user._vy > 0 && fight._bodyAttackParameterA === 0) {
    fight._bodyAttackParameterA = 1
    const aura = new Game_DodeRotateAura()
    aura.setupOwner(user.eventId())
    sendFromMiddle(aura, user)
    user.setFrameSection(spin.cell, spin.cell)
    user.playPlayerRoundSe(randomElement(['dode_rotate3', 'dode_rotate4'])!)
  } else {
    if (user._vy < 0) {
      const way = $gamePlayer.px - user.px
      const speed = user.battleObject()!.maxMoveSpeed
      fight._bodyAttackParameterB = Math.abs(way) > spin.above ? Math.sign(way) * speed : 0
    }
    user._vx = fight._bodyAttackParameterB
  }
  if (user.isGrounding()) goOn(user, '')
  else if (fight._bodyAttackParameterA !== 0) user.setRotation(user.rotation() + spin.turns)
}

// ---- she sweeps down through the air, from one side to the other

/** Her cells fly right, then left: nothing is mirrored. */
const flight = { right: [0, 2], left: [3, 5], vx: 32, vy: 4, easily: 0.75, past: 600, pause: 20 } as const

const isFirstRight = (user: Game_CharacterBase) =>
  user.fightState._bodyAttackFirstDirection === Direction.right

function showFlight(user: Game_CharacterBase, toRight: boolean): void {
  const [from, to] = toRight ? flight.right : flight.left
  user.setFrameSection(from, to)
}

function turnInFlight(user: Game_CharacterBase): void {
  if (isHard()) sendFromMiddle(new Game_DodeDashBullet(true), user)
  playNormalSe(randomElement([1, 2, 3, 4].map(number => `dode_z_attack${number}`))!)
}

function sweepDown(user: Game_CharacterBase): void {
  const { fightState: fight } = user
  if (fight._bodyAttackParameterB === 0) {
    const pace = isEasiest() ? flight.easily : 1
    const side = isFirstRight(user) ? 1 : -1
    user._vx = flight.vx * pace * side
    user._vy = flight.vy * pace
    if (hasHitWall(user) || (user.px - $gamePlayer.px) * side > flight.past) {
      fight._bodyAttackParameterB = 1
      fight._bodyAttackParameterA = 0
      showFlight(user, !isFirstRight(user))
    }
  } else {
    user._vx = user._vy = 0
    if (fight._bodyAttackParameterA < flight.pause) fight._bodyAttackParameterA += user.deltaTime()
    else {
      fight._bodyAttackParameterA = fight._bodyAttackParameterB = 0
      fight._bodyAttackFirstDirection = isFirstRight(user) ? Direction.left : Direction.right
      turnInFlight(user)
    }
  }
  if (user.isGrounding()) goOn(user, 'dode_z_attack_after', [3, 20, 25])
}

// ---- on the higher difficulties her strokes go on by themselves

const quarters = [0, 1, 2, 3]

function sendWaves(user: Game_CharacterBase, without?: number): void {
  if (!isHard()) return
  const waves = quarters.filter(i => i !== without).map(i => new Game_DodeProp(i * quarter))
  sendFromTop(user, waves)
}

function sendFromTop(user: Game_CharacterBase, made: Game_CharacterBase[]): void {
  for (const one of made) one.placeAt(user.physicsCenterX(), user.py - user.hitOffsetT())
  $gameMap.createCharacters(...made)
}

/** What Dode does in her skills. */
export const dodeActions: Readonly<Record<string, SkillAction>> = {
  dode_follow_bullet: action(0, user => {
    const bullet = new Game_DodeFollowBullet()
    bullet.setupPos(user.eventId(), user.physicsCenterX() + 32, user.physicsCenterY())
    $gameMap.createCharacter(bullet)
    user.playPlayerRoundSe('spark_pierce')
  }),
  dode_circle_bullet: action(0, (user, [isTurned]) => ringOfBullets(user, Boolean(isTurned))),
  dode_lockon_boom: action(0, () =>
    send(new Game_DodeLockon(), $gamePlayer.physicsCenterX(), $gamePlayer.physicsCenterY()),
  ),
  dode_dash_checker: action(2, (user, [speed, every]) => dash(user, speed!, every!)),
  dode_laser: action(0, user => send(new Game_DodeLaser(), user.physicsCenterX(), $gameMap.centerY())),
  dode_cross_bullet: action(0, user => {
    if (!isHardest()) return
    const ways = [
      [0, 1],
      [0, -1],
      [1, 0],
      [-1, 0],
    ] as const
    sendFromTop(
      user,
      ways.map(([x, y]) => new Game_DodeCrossBullet(x, y)),
    )
    user.playPlayerRoundSe('bulwark')
  }),
  dode_laser2_ready: action(2, (user, [ahead, above]) => aimRays(user, ahead!, above!)),
  dode_laser2: action(2, (user, [ahead, above]) => shootRays(user, ahead!, above!)),
  dode_jump_rotate_attack_effect: action(0, spinDown),
  dode_z_attack_init: action(0, user => {
    showFlight(user, isFirstRight(user))
    user.setDirection(Direction.right)
  }),
  dode_z_attack_init_se: action(0, turnInFlight),
  dode_z_attack_controller: action(0, sweepDown),
  dode_prop: action(0, user => sendWaves(user)),
  dode_prop3: action(0, user => sendWaves(user, user.direction() === Direction.left ? 0 : 2)),
}
