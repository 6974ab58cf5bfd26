import { harder } from '../../combatdata/byDifficulty.ts'
import { randomElement } from '../../core/UtilsRandom.ts'
import { $gameMap, $gamePlayer, $gameScreen } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { Game_PlagueEyeBullet } from '../../spawned/Game_PlagueEyeBullet.ts'
import { Game_SmallBomb } from '../../spawned/Game_SmallBomb.ts'
import { Game_WarningSignature } from '../../spawned/Game_WarningSignature.ts'
import { Game_BlackCellBoom, Game_BlackFogRay, Game_PathogensSpike } from '../../spawned/plagues.ts'
import { othersOnTheGround, send, sendFromMiddle } from '../../spawned/sending.ts'
import { goOn } from '../../statem/skills/goOn.ts'
import { action, type SkillAction } from '../../statem/skills/skillActions.ts'
import { Game_BlackFlowerBall } from './missiles/blackFlower.ts'
import { Game_CureCatBirdBoom } from './missiles/Game_CureCatBirdBoom.ts'
import { Game_FishBone } from './missiles/Game_FishBone.ts'
import { Game_GorillaIceNeedle } from './missiles/Game_GorillaIceNeedle.ts'
import { Game_SnowBall } from './missiles/Game_SnowBall.ts'
import { Game_SnowLionIce } from './missiles/Game_SnowLionIce.ts'
import { Game_IronPieThrow } from './missiles/ironDiscs.ts'
import { Game_LabMaidSummonBullet, Game_SummonDizoDownAttack } from './missiles/labMaids.ts'
import { Game_WallBoomBullet, Sent } from './missiles/lightBullets.ts'

const warningSteps = 50
const crowBeam = { bullet: 'crow_laser', pieces: 41, length: 68 }
const quake = { power: 4, speed: 20, steps: 30, stagger: 60 } as const
/** Steps of a jump after which a fall counts. */
const longJump = 20
const overHer = 320
const copiesOfSpike = 2

/** On the same floor as who sends it. */
const sendAlongFloor = (made: Game_CharacterBase, user: Game_CharacterBase, x: number) =>
  send(made, x, user.py + user.hitOffsetB() - made.hitOffsetB())

/** In an arc that comes to where the heroine is after so many steps. */
function lob(
  made: Game_CharacterBase,
  user: Game_CharacterBase,
  [x, y]: [number, number],
  steps: number,
): void {
  send(made, user.physicsCenterX() + x * user.ahead(), user.physicsCenterY() + y)
  made._vx = ($gamePlayer.px - made.px) / Math.max(1, steps)
}

/** Comes down from a leap: whoever stands on the ground loses his footing. */
function landWithCrash(user: Game_CharacterBase): void {
  if (!user.isGrounding()) return
  goOn(user, 'muscle_cat_jump_attack_boom')
  $gameScreen.startShake(quake.power, quake.speed, quake.steps)
  user.playPlayerRoundSe('Explosion1')
  for (const other of othersOnTheGround(user)) other.requestStagger(quake.stagger, 0, 0, false)
}

/** From far above to far below it. */
function shineThrough(user: Game_CharacterBase): void {
  const { bullet, pieces, length } = crowBeam
  const name = user.difficultySkillName(bullet)
  for (let i = 0; i < pieces; i++)
    user.createBulletDirectly(user.px, user.py + (i - (pieces - 1) / 2) * length, name)
}

/** To the sides and up; in the air also down. */
function shootAllWays(user: Game_CharacterBase): void {
  const { up, left, right, down } = Sent
  for (const way of user.isGrounding() ? [right, left, up] : [down, right, left, up])
    sendFromMiddle(new Game_WallBoomBullet(way), user)
  user.playPlayerRoundSe('lab_maid4_attack')
}

/** What enemies throw, send out and summon, and how their leaps end. */
export const enemyActions: Readonly<Record<string, SkillAction>> = {
  warning_signature: action(2, (user, [x, y]) =>
    send(new Game_WarningSignature(warningSteps), user.px + x! * user.ahead(), user.py + y! * user.up),
  ),
  lion_throw_pie: action(3, (user, [x, y, vy]) => {
    const disc = new Game_IronPieThrow()
    disc.setDirection(user.direction())
    disc._vy = vy!
    send(disc, user.px + x! * user.ahead(), user.py + y!)
    user.playPlayerRoundSe('throw_pie')
  }),
  small_bomb: action(0, user => send(new Game_SmallBomb(), user.px, user.py)),
  plague_eye_bullet: action(0, user =>
    $gameMap.createCharacter(new Game_PlagueEyeBullet(user.physicsCenterX(), user.physicsCenterY())),
  ),
  muscle_cat_jump_controller_p1: action(0, (user, _, frame) => {
    if (user.vy >= 0 && frame > longJump) goOn(user, 'muscle_cat_jump_attack_p2')
  }),
  muscle_cat_jump_controller_p2: action(0, landWithCrash),
  cure_cat_bird: action(0, user => {
    const song = new Game_CureCatBirdBoom()
    song.setupOwner(user)
    $gameMap.createCharacter(song)
  }),
  fish_bone: action(2, (user, [steps, vy]) => {
    const bone = new Game_FishBone()
    bone._vy = vy!
    lob(bone, user, [130, -20], steps!)
    user.playPlayerRoundSe(randomElement(['fish_bone1', 'fish_bone2'])!)
  }),
  crow_laser: action(0, shineThrough),
  black_flower_attack: action(0, user => sendFromMiddle(new Game_BlackFlowerBall(), user)),
  snow_lion_ice: action(0, user => {
    const ice = new Game_SnowLionIce(0, Math.trunc(harder(1, 1)))
    sendAlongFloor(ice, user, user.px)
    ice.initPosition()
  }),
  gorilla_needle: action(0, user => {
    const needle = new Game_GorillaIceNeedle(1)
    needle.setOwner(user.eventId())
    send(needle, $gamePlayer.px, $gamePlayer.py + overHer * $gamePlayer.up)
  }),
  groundhog_attack: action(0, user => goOn(user, user.difficultySkillName('groundhog_attack'))),
  snow_ball: action(2, (user, [steps, vy]) => {
    const ball = new Game_SnowBall()
    ball.setInvertMode(user._invertMode)
    ball._vy = vy! * -user.up
    lob(ball, user, [60, 30 * user.up], steps!)
    user.playPlayerRoundSe(randomElement(['snow_ball1', 'snow_ball2'])!)
  }),
  drill_cat_attack_end_checker: action(1, (user, [axis]) => {
    const hasHit = user.impactAlong(axis!) !== null
    if (!hasHit && !(axis === Axis.vertical && user.isGrounding())) return
    goOn(user, '')
    user.setInvertMode(false)
  }),
  lab_maid2_summon: action(0, () =>
    send(new Game_SummonDizoDownAttack(), $gamePlayer.px, $gamePlayer.py - overHer),
  ),
  lab_maid3_bullet: action(0, user => {
    const wave = new Game_LabMaidSummonBullet()
    wave.setDirection(user.direction())
    sendAlongFloor(wave, user, user.px + 72 * user.ahead())
    user.playPlayerRoundSe('lab_maid3_attack1')
  }),
  lab_maid4_bullet: action(0, shootAllWays),
  black_cell_attack: action(0, () => sendFromMiddle(new Game_BlackCellBoom(), $gamePlayer)),
  pathogens_bullet: action(0, user => {
    const spike = new Game_PathogensSpike(copiesOfSpike, 0, -1)
    send(spike, user.physicsCenterX(), user.py - user.hitOffsetT())
    spike.playStartSe()
  }),
  flower_attack_reverse: action(0, user => goOn(user, 'flower_attack_reverse')),
  black_fog_ray: action(0, () => sendFromMiddle(new Game_BlackFogRay(), $gamePlayer)),
}
