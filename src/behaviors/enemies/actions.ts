import { rotationDXDY } from '../../core/UtilsGeometry.ts'
import { randomElement } from '../../core/UtilsRandom.ts'
import { $gameMap, $gamePlayer, $gameScreen, $gameSystem, $gameTemp } from '../../engine/model/game.ts'
import type { Game_CharacterBase } from '../../model/Game_CharacterBase.ts'
import { Axis } from '../../physics/body/collisionClasses.ts'
import { Game_PlagueEyeBullet } from '../../spawned/Game_PlagueEyeBullet.ts'
import { Game_SmallBomb } from '../../spawned/Game_SmallBomb.ts'
import { Game_WarningSignature } from '../../spawned/Game_WarningSignature.ts'
import { Game_BlackCellBoom, Game_BlackFogRay, Game_PathogensSpike } from '../../spawned/plagues.ts'
import { othersOnTheGround, send, sendFromMiddle } from '../../spawned/sending.ts'
import { goOn } from '../../statem/skills/goOn.ts'
import { action, type SkillAction, skillActions } from '../../statem/skills/skillActions.ts'
import { playNormalSe } from '../../visuals/soundCues.ts'
import { castleActions } from '../bosses/count/actions.ts'
import { dizoActions } from '../bosses/dizo/actions.ts'
import { dodeActions } from '../bosses/dode/actions.ts'
import { dovoActions } from '../bosses/dovo/actions.ts'
import { durodActions } from '../bosses/durod/actions.ts'
import { heartActions } from '../bosses/heart/actions.ts'
import { Game_OrangeCatObsorb } from '../bosses/marigold/missiles.ts'
import { measuringDollActions } from '../bosses/measuringDoll/actions.ts'
import { otherSelfActions } from '../bosses/otherSelf/actions.ts'
import { suvikaActions } from '../bosses/suvika/actions.ts'
import { Game_WallDivisionBullet } from '../bosses/theWall/missiles.ts'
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

/** In an arc that comes to where she is after so many steps. */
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

/** The line that shows her aim is drawn from her middle. */
const aim = { effect: 61, ahead: 18 } as const

/** Where she is from there; without `isLevel`, also how far above or below. */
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
  battleObject.mhp += secondBreath.get($gameSystem.difficulty()) ?? 0
  battleObject.hp = battleObject.mhp
  battleObject.delBuff('hp_lock')
  battleObject.delBuff('anti_stagger')
}

const wallBallAhead = 40
/** Right across the room, from the eye to the left. */
const wallLaser = (kind: string) =>
  action(0, user => void user.createBulletDirectly(user.px - 980, user.py, kind))

/** What enemies throw, send out and summon, and how their leaps end. */
const actions: Readonly<Record<string, SkillAction>> = {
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
    const ice = new Game_SnowLionIce(0, Math.trunc(1 + $gameSystem.difficulty()))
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
    const hasHit = user.impactObject() !== null && user._impactDirection === axis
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
  orange_cat_absorb: action(1, (user, [power]) => {
    const hole = new Game_OrangeCatObsorb()
    hole.setupPosition(user.physicsCenterX(), user.physicsCenterY() - 300, power!, user)
    $gameMap.createCharacter(hole)
  }),
  orange_cat_summon: action(1, (_, ids) => ids.forEach(callBack)),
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
  // none below the lowest place of the eye: there is the floor
  evil_wall_ball: action(1, (user, [below]) => {
    const y = user.py + below!
    const lowest = user.battleObject()!.factorB[1]!
    if (y <= lowest)
      user.createBulletDirectly(user.px + wallBallAhead * user.ahead(), y, 'evil_wall_thick_bullet')
  }),
  evil_wall_purple_bullet: action(0, (user, [isSick]) =>
    send(new Game_WallDivisionBullet(Boolean(isSick)), user.px - 24, user.py),
  ),
  evil_wall_laser_bullet: wallLaser('evil_wall_laser_bullet'),
  evil_wall_laser_bullet2: wallLaser('evil_wall_laser_bullet2'),
  black_fog_ray: action(0, () => sendFromMiddle(new Game_BlackFogRay(), $gamePlayer)),
  ...durodActions,
  ...heartActions,
  ...otherSelfActions,
  ...castleActions,
  ...dizoActions,
  ...dodeActions,
  ...measuringDollActions,
  ...suvikaActions,
  ...dovoActions,
}

for (const [name, made] of Object.entries(actions)) skillActions.set(name, made)
