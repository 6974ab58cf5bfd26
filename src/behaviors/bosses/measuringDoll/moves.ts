import { endless } from '../../../combatdata/BuffedObject.ts'
import { harder, isEasiest, isHardest } from '../../../combatdata/byDifficulty.ts'
import { octagon } from '../../../combatdata/shapes.ts'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { randomElement } from '../../../core/UtilsRandom.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { easings } from '../../../engine/model/tween/easing.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { Game_WarningSignature } from '../../../spawned/Game_WarningSignature.ts'

import { send } from '../../../spawned/sending.ts'
import { Blink } from '../../../visuals/SeenCharacter.ts'
import type { BossState } from '../BossOfStates.ts'
import { stayAway, vanish } from '../blink.ts'
import type { MeasuringDoll } from './MeasuringDoll.ts'

export const Control = {
  waits: 0,
  rests: 1,
  chases: 2,
  vanishes: 3,
  appears: 4,
  takesHeight: 5,
  sendsSpool: 6,
  dives: 7,
  dashesRight: 8,
  dashesLeft: 9,
  swells: 10,
  bursts: 11,
} as const

export const Skill = {
  chase: 'dizo_doll_red_ball',
  height: 'dizo_doll_laser_summon',
  spool: 'dizo_doll_ball_summon',
  dive: 'dizo_doll_down_dash',
  dash: 'dizo_doll_dash',
  swell: 'dizo_doll_blue_ball',
  burst: 'dizo_doll_blue_ball_summon',
} as const

const pause = 35

type State = BossState<MeasuringDoll>

/** Steps that her running skill still has. */
const stepsLeft = (user: Game_Event) => user.fightState._attackingCounter
const isAt = (user: Game_Event, skill: string) => user.fightState._bodyAttacking === skill

/** A state in which she does one thing, and rests after it. */
const does = (enter: State['enter'], leave?: State['leave'], isAtOnce = false): State => ({
  enter,
  leave,
  act(she, user) {
    if (!user.isBodyAttacking()) she.rest(user, isAtOnce)
  },
})

// ---- rolled up ----

const rolledUp = octagon(26, 11)

function rollUp(she: MeasuringDoll, user: Game_Event): void {
  she.terrainGroundingY = user._terrainGroundingY
  user.setVertices(rolledUp)
}

function unroll(she: MeasuringDoll, user: Game_Event): void {
  user.setVertices(null)
  user.resetHitOffset()
  user._terrainGroundingY = she.terrainGroundingY
  if (user.py > she.terrainGroundingY) user.placeAt(user.px, she.terrainGroundingY)
}

const ball = { jumps: 8, beyond: 168, marked: 50, aside: 48, highest: 144, aboveFloor: 32 } as const
const clamp = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most)

/** Aims at the heroine; above the easiest difficulty, at a point beyond her. */
function aim(she: MeasuringDoll, user: Game_Event): void {
  const { px, py } = user
  const [x, y] = [$gamePlayer.physicsCenterX(), $gamePlayer.physicsCenterY()]
  const distance = Math.hypot(x - px, y - py)
  const beyond = isEasiest() || distance === 0 ? 0 : ball.beyond / distance
  const targetX = x + round((x - px) * beyond)
  const targetY = y + round((y - py) * beyond)
  she.followSourceX = px
  she.followSourceY = py
  she.followTargetX = clamp(targetX, ball.aside, $gameMap.pixelWidth() - ball.aside)
  she.followTargetY = clamp(targetY, ball.highest, she.terrainGroundingY - ball.aboveFloor)
  send(new Game_WarningSignature(ball.marked), she.followTargetX, she.followTargetY)
  user.playPlayerRoundSe(randomElement(['Wind_Buff_01', 'Wind_Buff_02', 'Wind_Buff_03'])!)
}

function chase(she: MeasuringDoll, user: Game_Event): void {
  if (she.followTime === 0) aim(she, user)
  const steps = harder(55, -10)
  she.followTime += user.deltaTime()
  const share = easings.easeOutQuad(Math.min(1, she.followTime / steps))
  const between = (from: number, to: number) => round(from + (to - from) * share)
  user.placeAt(between(she.followSourceX, she.followTargetX), between(she.followSourceY, she.followTargetY))
  stayAway(user)
  if (she.followTime < steps) return
  she.followTime = 0
  if (++she.followCount >= ball.jumps) she.rest(user)
}

const follows = { speed: 4, stops: 90, earlier: -15 } as const

/** Goes slowly after the heroine, and stops before it bursts. */
function follow(user: Game_Event): void {
  const length = user.getAttackingCounter(AttackFrame.info(Skill.swell)!)
  $gameMap.setSpecProgress(1 - stepsLeft(user) / length)
  stayAway(user)
  if (stepsLeft(user) < harder(follows.stops, follows.earlier)) return
  const dx = $gamePlayer.physicsCenterX() - user.physicsCenterX()
  const dy = $gamePlayer.physicsCenterY() - user.physicsCenterY()
  const speed = follows.speed / Math.max(follows.speed, Math.hypot(dx, dy))
  user._vx = dx * speed
  user._vy = dy * speed
}

// ---- here and there ----

const gone = 60
const blinks = { golden: 222, purple: 223 } as const
const beside = { pixels: 96, wall: 120 } as const
const above = 24
const quarter = Math.PI / 2

/** Where she comes out of the air, by what she is going to do there. */
function placeToAppear({ afterBlinkState }: MeasuringDoll, user: Game_Event): [x: number, y: number] {
  const { px, py } = $gamePlayer
  const width = $gameMap.pixelWidth()
  const tile = $gameMap.tileWidth()
  switch (afterBlinkState) {
    case Control.takesHeight:
      return [width / 2, user._terrainGroundingY]
    case Control.sendsSpool: {
      const isBehindRight = $gamePlayer.direction() === Direction.left
      const isRight = px < beside.wall || (px <= width - beside.wall && isBehindRight)
      return [px + (isRight ? beside.pixels : -beside.pixels), py]
    }
    case Control.dives: {
      const overHead = py - $gamePlayer.hitOffsetT() - above
      return [$gamePlayer.physicsCenterX(), Math.min($gameMap.centerY(), overHead)]
    }
    default:
      return [afterBlinkState === Control.dashesRight ? -tile : width + tile, py]
  }
}

/** Feet first, from one wall to the other. */
const dashes = (direction: number): State =>
  does(
    (_, user) => {
      const { l, t, r, b } = user.battleObject()!.hitRect
      user.setDirection(direction)
      user.setRotation(direction === Direction.right ? 3 * quarter : quarter)
      user._physicsFlag = PhysicsFlag.target
      user.setHitRect({ l: (t + b) / 2, r: (t + b) / 2, t: l + r, b: 0 })
      user.requestBodyAttack(user.difficultySkillName(Skill.dash))
    },
    (she, user) => {
      user._physicsFlag = PhysicsFlag.unit
      user.setRotation(0)
      user.resetHitOffset()
      if (!isHardest()) return
      she.generateLaser(user, 1)
      she.generateLaser(user, -1)
    },
  )

const secondBlast = 35

/** By the numbers of `Control`. */
export const states: Readonly<Record<number, State>> = {
  [Control.waits]: {
    act(she, user) {
      if (she.isStarted) she.rest(user)
    },
    leave(she, user) {
      user.unlockSkillInvincible()
      if (isHardest()) she.createShield(user)
    },
  },

  [Control.rests]: {
    act(she, user) {
      if (she.idleWait < pause) she.idleWait += user.deltaTime()
      else she.chooseNext(user)
    },
  },

  [Control.chases]: {
    enter(she, user) {
      she.followCount = she.followTime = 0
      rollUp(she, user)
      user.battleObject()!.addBuff('anti_stagger', endless, 1, true)
    },
    act(she, user) {
      if (isAt(user, Skill.chase)) chase(she, user)
      else she.rest(user)
    },
    leave(she, user) {
      user.battleObject()!.delBuff('anti_stagger')
      user.endBodyAttack(false)
      unroll(she, user)
    },
  },

  [Control.vanishes]: {
    enter(she, user) {
      const isSeen = she.afterBlinkState === Control.takesHeight || she.afterBlinkState === Control.sendsSpool
      vanish(user, isSeen ? blinks.golden : blinks.purple)
      she.idleWait = 0
    },
    act(she, user) {
      stayAway(user)
      she.idleWait += user.deltaTime()
      if (she.idleWait >= gone) she.state = Control.appears
    },
  },

  [Control.appears]: {
    enter(she, user) {
      user.placeAt(...placeToAppear(she, user))
      user.makeBlinkEffect(Blink.appearing, 0)
      stayAway(user)
    },
    act(she, user) {
      if (user.blinkEffectType() === Blink.none) she.state = she.afterBlinkState
    },
    leave(_, user) {
      user.unlockSkillInvincible()
      user._physicsFlag = PhysicsFlag.unit
    },
  },

  [Control.takesHeight]: does((_, user) => void user.requestBodyAttack(Skill.height)),

  [Control.sendsSpool]: does((_, user) => {
    user.faceToPlayer()
    user.requestBodyAttack(user.difficultySkillName(Skill.spool))
  }),

  [Control.dives]: does(
    (_, user) => {
      user.requestBodyAttack(user.difficultySkillName(Skill.dive))
      user.setFastMoveEffect(true)
    },
    (_, user) => user.setFastMoveEffect(false),
    true,
  ),

  [Control.dashesRight]: dashes(Direction.right),
  [Control.dashesLeft]: dashes(Direction.left),

  [Control.swells]: {
    enter(she, user) {
      user.requestBodyAttack(Skill.swell)
      rollUp(she, user)
      user._physicsFlag = PhysicsFlag.target
    },
    act(she, user) {
      if (isAt(user, Skill.swell)) follow(user)
      else she.rest(user, true)
    },
    leave(she, user) {
      // a blow may have met her in the wall
      user.placeAt(clamp(user.px, ball.aside, $gameMap.pixelWidth() - ball.aside), user.py)
      unroll(she, user)
      $gameMap.clearSpecProgress()
      user._physicsFlag = PhysicsFlag.unit
    },
  },

  [Control.bursts]: {
    enter(she, user) {
      she.generateBlueBoom(user)
      user.playPlayerRoundSe('dizo_blue_ball_boom')
      user.requestBodyAttack(Skill.burst)
    },
    act(she, user) {
      if (!user.isBodyAttacking()) {
        she.rest(user)
        return
      }
      const before = stepsLeft(user) + user.deltaTime()
      if (stepsLeft(user) > secondBlast || before <= secondBlast) return
      she.generateBlueBoom(user)
      user.playPlayerRoundSe('dizo_blue_ball_boom2')
    },
  },
}
