import { endless } from '../../../combatdata/BuffedObject.ts'
import { atDifficulty, isHardest } from '../../../combatdata/byDifficulty.ts'
import { outline } from '../../../combatdata/shapes.ts'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer, $gameVozi } from '../../../engine/model/game.ts'
import { ports } from '../../../engine/model/ports.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag, TerrainType } from '../../../physics/body/collisionClasses.ts'
import { sendFromMiddle } from '../../../spawned/sending.ts'
import { Blink } from '../../../visuals/SeenCharacter.ts'
import { distanceX, distanceY } from '../../enemies/Enemy.ts'
import { hang } from '../../hang.ts'
import type { BossState } from '../BossOfStates.ts'
import { type Blow, isReady, nameOfBlow } from '../blows.ts'
import { faceMiddle } from '../roomHalves.ts'
import type { Heart } from './Heart.ts'
import {
  Game_HeartIceFrozen,
  Game_HeartIceFrozenUpper,
  Game_IceMagicBall,
  Game_IceMagicField,
} from './iceBlock.ts'
import { Game_HeartSnowBall, Game_IceShield } from './snow.ts'

const dive: Blow = { skill: 'heart_up_dash', varies: true }
const laser: Blow = { skill: 'heart_laser_summon' }
export const snow: Blow = { skill: 'heart_snow_ball' }
const spatula: Blow = { skill: 'heart_spatula_attack', varies: true, within: 200, height: 140 }

export const Control = {
  waits: 0,
  vanishes: 1,
  frozen: 2,
  breaksFree: 3,
  walks: 4,
  dives: 5,
  summons: 6,
  rollsSnow: 7,
} as const

const heartBalloon = 5

/** To her place in the middle of the room, with a ball so far below the middle. */
const blink = { steps: 60, effect: 60, y: 942, ball: 95 } as const
const secondVoice = { name: 'boss_devod_b', volume: 90, pan: 0, pitch: 100, pos: 0 } as const

/** Once she is higher than this above her floor she goes on up. */
const takesOff = 88
const walksFor: ReadonlyMap<number, number> = new Map([
  [-1, 300],
  [0, 240],
  [0.5, 210],
  [1, 300],
])
const jumpsEvery = 12
const restsFor = 120

const spin = {
  skill: 'heart_ice_down',
  shape: outline([24, -42, 48, 0, 24, 42, -24, 42, -48, 0, -24, -42]),
  turn: 0.08,
  follows: 180,
  near: 10,
} as const
const order = { upToHp: 0.6, steps: 270, guard: 0.8 } as const
const orderBuffs = ['skill_force_immue', 'anti_stagger', 'def_up'] as const

// ---- in the ice ----

function freeze(user: Game_Event): void {
  user.battleObject()!.addBuff('unvisible_invincible', endless, 1, true)
  user.makeBlinkEffect(Blink.appearing, 0)
  user.suspendGravity()
  const [x, y] = [user.physicsCenterX(), user.physicsCenterY()]
  const ice = new Game_HeartIceFrozen()
  ice.placeAt(x, y)
  const front = new Game_HeartIceFrozenUpper()
  front.placeAt(x, y)
  const field = new Game_IceMagicField()
  field.setupOwner(user.eventId())
  field.placeAt(x, user._terrainGroundingY)
  const ball = new Game_IceMagicBall()
  ball.placeAt(x, $gameMap.centerY() + blink.ball)
  $gameMap.createCharacters(ice, front, field, ball)
  $gameMap.setBossEvent(user.eventId())
}

function breakFree(user: Game_Event): void {
  user._physicsFlag = PhysicsFlag.unit
  user.resumeGravity()
  if (!$gameVozi.isRemove()) $gameVozi.startIceHeartFightPhase2()
  user.resetCommonImage()
  user.requestStateChange()
  for (const piece of [...$gameMap.madeOf(Game_HeartIceFrozen), ...$gameMap.madeOf(Game_IceMagicField)])
    piece.battleObject().hp = 0
  ports.sound.playBgsSyncBgmSeek(secondVoice)
}

function comeOut(her: Heart, user: Game_Event): void {
  user.unlockSkillInvincible()
  user.battleObject()!.delBuff('unvisible_invincible')
  if (isHardest()) sendFromMiddle(new Game_IceShield(user.eventId()), user)
  her.createGenerate(user, 0)
}

// ---- on her feet ----

/** The first that fits. */
function choose(her: Heart, user: Game_Event): void {
  if (user.py < user._terrainGroundingY - takesOff) {
    her.state = Control.dives
    return
  }
  const isOrderTime = her.stillToCome(user) < order.upToHp && her.checkSpikeGenerateWithLaserConditions()
  const isNear = distanceY(user) < spatula.height! && distanceX(user) < spatula.within!
  if (isOrderTime && isReady(user, laser)) {
    faceMiddle(user)
    her.state = Control.summons
    if (!her.hasMachine()) her.createGenerate(user)
  } else if (isReady(user, snow) && $gameMap.madeOf(Game_HeartSnowBall).length === 0) {
    faceMiddle(user)
    her.state = Control.rollsSnow
  } else if (isNear && isReady(user, spatula)) {
    user.faceToPlayer()
    user.requestBodyAttack(nameOfBlow(user, spatula))
  } else walk(her, user)
}

/** From one end of the map to the other; then she jumps about, or on the hardest difficulty rests. */
function walk(her: Heart, user: Game_Event): void {
  if (her.moveTime < atDifficulty(walksFor)) {
    her.moveTime += user.deltaTime()
    const end = user._impact?.type
    const isLeft = user.direction() === Direction.left
    user.updateMoveSimple(end === TerrainType.rightBound || (isLeft && end !== TerrainType.leftBound))
  } else if (!isHardest()) {
    if (user.isGrounding()) her.executeJump(user, jumpsEvery)
  } else if (her.waitTime < restsFor) her.waitTime += user.deltaTime()
  else her.moveTime = her.waitTime = 0
}

// ---- up, and down again ----

function spinDown(her: Heart, user: Game_Event): void {
  if (her.stateTime === 0) user.setVertices(spin.shape)
  if (her.stateTime < spin.follows && distanceX(user) > spin.near)
    user.updateMoveSimple(user.px > $gamePlayer.px, 1, true)
  her.stateTime += user.deltaTime()
  user.setRotation(user.rotation() + spin.turn)
}

function land(her: Heart, user: Game_Event): void {
  user._physicsFlag = PhysicsFlag.unit
  user.setRotation(0)
  user.setVertices(null)
  user.resetHitOffset()
  if (user.isGrounding()) user.placeAt(user.px, user._terrainGroundingY)
  if (!isHardest()) her.moveTime = 0
}

export interface HeartState extends BossState<Heart> {
  /** In each step, also in the middle of a skill. */
  always?(her: Heart, user: Game_Event): void
}

/** What she is up to. */
export const states: Readonly<Record<number, HeartState>> = {
  [Control.waits]: {
    act(her) {
      if (her.isStarted) her.state = Control.vanishes
    },
  },
  [Control.vanishes]: {
    enter(her, user) {
      user.makeBlinkEffect(Blink.vanishing, blink.effect)
      her.blinkTime = 0
      her.blinkEndTime = blink.steps
      user._physicsFlag = PhysicsFlag.target
      hang(user)
    },
    act(her, user) {
      her.blinkTime += user.deltaTime()
      if (her.blinkTime >= her.blinkEndTime) her.state = Control.frozen
    },
    leave(_, user) {
      user.placeAt($gameMap.centerX(), blink.y)
      user.setCommonImage(';heart_frozen')
      user.requestStateChange()
    },
  },
  [Control.frozen]: {
    enter: (_, user) => freeze(user),
    act(her, user) {
      user._vx = user._vy = 0
      if ($gameMap.madeOf(Game_IceMagicBall).length === 0) her.state = Control.breaksFree
    },
  },
  [Control.breaksFree]: {
    enter: (_, user) => breakFree(user),
    act(her, user) {
      user.requestBalloon(heartBalloon)
      $gameMap.clearSpecProgress()
      her.state = Control.walks
    },
    leave: comeOut,
  },
  [Control.walks]: { act: choose },
  [Control.dives]: {
    enter(her, user) {
      user.requestBodyAttack(nameOfBlow(user, dive))
      her.stateTime = 0
    },
    always(her, user) {
      const skill = user.fightState._bodyAttacking
      const isCrouching = skill === nameOfBlow(user, dive) && user.framePos() === 0
      if (!isCrouching) user._physicsFlag = PhysicsFlag.ghost
      if (skill === spin.skill) spinDown(her, user)
    },
    act(her) {
      her.state = Control.walks
    },
    leave: land,
  },
  [Control.summons]: {
    enter(_, user) {
      const battleObject = user.battleObject()!
      for (const buff of orderBuffs)
        battleObject.addBuff(buff, endless, buff === 'def_up' ? order.guard : 1, true)
      user.requestBodyAttack(laser.skill)
    },
    always(_, user) {
      if (user.fightState._bodyAttacking !== laser.skill) return
      const steps = user.attackLaunchFrame(AttackFrame.info(laser.skill)!)
      $gameMap.setSpecProgress(Math.min(1, steps / order.steps))
    },
    act(her) {
      her.state = Control.walks
    },
    leave(_, user) {
      for (const buff of orderBuffs) user.battleObject()!.delBuff(buff)
      $gameMap.clearSpecProgress()
    },
  },
  [Control.rollsSnow]: {
    enter: (_, user) => void user.requestBodyAttack(snow.skill),
    act(her) {
      her.state = Control.walks
    },
  },
}
