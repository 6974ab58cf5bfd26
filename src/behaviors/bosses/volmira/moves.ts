import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { Axis } from '../../../physics/body/collisionClasses.ts'
import { distanceX, distanceY } from '../../enemies/Enemy.ts'
import { appear, stayAway, vanish } from '../blink.ts'
import { type Blow, isReady, nameOfBlow } from '../blows.ts'
import type { Volmira } from './Volmira.ts'

export const Control = {
  pause: 0,
  approach: 1,
  awayToRush: 2,
  toWall: 3,
  wallSlide: 4,
  headAttack: 5,
  awayAbove: 6,
  electrify: 7,
  headPause: 8,
} as const

/** One of her states: what she does in each step of it, and when another one follows. */
interface Move {
  enter?(she: Volmira, user: Game_Event): void
  act?(she: Volmira, user: Game_Event): void
  leave?(she: Volmira, user: Game_Event): void
  /** Undefined: she stays in it. */
  next(she: Volmira, user: Game_Event): number | undefined
}

const fromWall: Blow = { skill: 'volmira_wall_attack', varies: true }
const fromAbove: Blow = { skill: 'volmira_prop_down_attack', varies: true }
const head: Blow = { skill: 'volmira_head_attack', varies: true }

/** Pixels. Heights are those of the map: she climbs until she is as high as `grips`. */
const near = 200
const beside = 50
const high = { approach: 144, climbs: 240, grips: 144, rushes: 192 } as const
const corner = 240
const besideWall = 192
const above = { player: 192, least: 96 } as const
const levelWith = 36
const falls = 6
const thrownUp = -6

/** Steps. */
const away = 40
const charging = 120

const Effect = { vanishes: 60, electrified: 64 } as const
const looks = {
  up: ';volmira_jumpup',
  down: ';volmira_jumpdown',
  wall: ';volmira_wall_down',
  magnet: ';volmira_magnet',
} as const

function showJumping(user: Game_Event, up: string = looks.up, down: string = looks.down): void {
  const battleObject = user.battleObject()!
  battleObject.jumpUpImage = up
  battleObject.jumpDownImage = down
  user.requestStateChange()
}

const isInRightHalf = ({ px }: { px: number }) => px > $gameMap.centerX()

/** Beside the wall of the heroine's half. */
const cornerOfPlayer = () => (isInRightHalf($gamePlayer) ? $gameMap.pixelWidth() - besideWall : besideWall)

const isPlayerInCorner = () => $gamePlayer.px < corner || $gamePlayer.px > $gameMap.pixelWidth() - corner

/** The heroine has got on top of her. */
export const isStoodOn = (user: Game_Event) => $gamePlayer._groundHitObj === user

const waitAway = (steps: number, then: number) => (she: Volmira, user: Game_Event) => {
  she.stateCounter += user.deltaTime()
  return she.stateCounter > steps ? then : undefined
}

const hang = (_: Volmira, user: Game_Event) => stayAway(user)

/** By the numbers of `Control`. */
export const controls: Readonly<Record<number, Move>> = {
  [Control.pause]: {
    enter(she, user) {
      she.stateCounter = 0
      user.setFastMoveEffect(false)
      showJumping(user, '', '')
    },
    act: hang,
    next(she, user) {
      if (she.stateCounter < she.pauseFloatTime) {
        she.stateCounter += user.deltaTime()
        return
      }
      if (she.endPause(user)) return
      if (she.stage === 1 && she.shouldUseHeadAttack) {
        she.shouldUseHeadAttack = false
        return Control.awayToRush
      }
      if (she.stage === 1 && she.isCurrentDue()) return Control.electrify
      if (isPlayerInCorner() && isReady(user, fromAbove)) return Control.awayAbove
      const climbs = she.stage === 0 && user.battleObject()!.getBuffVal('hp_lock') === 0 && !isStoodOn(user)
      if (climbs && isReady(user, fromWall)) return Control.toWall
      if (user.pixelDistanceToPlayer() >= near) return Control.approach
      she.stateCounter = 0
    },
  },

  [Control.approach]: {
    enter: (_, user) => showJumping(user),
    act(she, user) {
      if (distanceX(user) >= beside) user.updateMoveSimple($gamePlayer.px < user.px)
      if (user.py > $gamePlayer.py && user.py > high.approach && user.vy > falls) she.executeJump(user)
    },
    next(_, user) {
      if (user.pixelDistanceToPlayer() < near) return Control.pause
      return isPlayerInCorner() && isReady(user, fromAbove) ? Control.awayAbove : undefined
    },
  },

  // she comes back on the floor, where she has the whole room before her
  [Control.awayToRush]: {
    enter(she, user) {
      showJumping(user)
      she.stateCounter = 0
      vanish(user, Effect.vanishes)
      user.setFastMoveEffect(true)
    },
    act: hang,
    leave(she, user) {
      she.shouldBreakHeadAttack = false
      she.isTriggerLeft = isInRightHalf($gamePlayer)
      appear(user, cornerOfPlayer(), $gameMap.pixelHeight() - $gameMap.tileHeight())
    },
    next: waitAway(away, Control.headPause),
  },

  [Control.toWall]: {
    enter(she, user) {
      she.isTriggerLeft = isInRightHalf($gamePlayer)
      showJumping(user)
    },
    act(she, user) {
      user.updateMoveSimple(she.isTriggerLeft)
      // from the floor she would never get up the wall
      const sinks = user.isGrounding() || user.vy > falls * user.deltaTime()
      if (user.py > high.climbs && sinks) she.executeJump(user)
    },
    next(_, user) {
      const hasWall = user.impactAlong(Axis.horizontal)?.terrain === true
      if (hasWall && user.py <= high.grips) return Control.wallSlide
      return isStoodOn(user) ? Control.pause : undefined
    },
  },

  [Control.wallSlide]: {
    enter(she, user) {
      she.isTriggerLeft = !isInRightHalf(user)
      showJumping(user, looks.wall, looks.wall)
      user._mg = -$gameMap.mg() / 2
      user._vy = 0
    },
    act(she, user) {
      const { maxMoveSpeed } = user.battleObject()!
      user._vx = she.isTriggerLeft ? -maxMoveSpeed : maxMoveSpeed
      user.setDirection(she.isTriggerLeft ? 6 : 4)
      if (distanceY(user) <= levelWith) user.requestBodyAttack(nameOfBlow(user, fromWall))
    },
    leave(_, user) {
      user._mg = 0
    },
    next: (_, user) =>
      user.isGrounding() || isStoodOn(user) || user.vy < thrownUp ? Control.pause : undefined,
  },

  // the blow itself takes her across the room
  [Control.headAttack]: {
    enter(she, user) {
      showJumping(user)
      user.setDirection(she.isTriggerLeft ? 4 : 6)
      user.requestBodyAttack(nameOfBlow(user, head))
      she.isTriggerLeft = !she.isTriggerLeft
    },
    next: she => (she.shouldBreakHeadAttack ? Control.pause : Control.headPause),
  },

  [Control.headPause]: {
    enter: (_, user) => showJumping(user),
    act: hang,
    next: (_, user) => (user.py >= high.rushes ? Control.headAttack : Control.pause),
  },

  [Control.awayAbove]: {
    enter(she, user) {
      showJumping(user)
      she.stateCounter = 0
      vanish(user, Effect.vanishes)
    },
    act: hang,
    leave(_, user) {
      appear(user, cornerOfPlayer(), Math.max(above.least, $gamePlayer.py - above.player))
      user.requestBodyAttack(nameOfBlow(user, fromAbove))
    },
    next: waitAway(away, Control.pause),
  },

  [Control.electrify]: {
    enter(she, user) {
      she.stateCounter = she.emStateStartCounter = she.emStateEndCounter = 0
      // also where she stands on the floor
      user.battleObject()!.standingImage = looks.magnet
      showJumping(user, looks.magnet, looks.magnet)
      she.withCurrent(user, (_, event) => event.unlockInvincible())
      user.lockInvincible()
      user.requestAnimation(Effect.electrified, { physicsPosition: true })
      user.playPlayerRoundSe('Thunder12')
    },
    act: hang,
    leave(she, user) {
      user.resetCommonImage()
      she.withCurrent(user, (current, event) => current.light(event))
      she.emState = true
    },
    next: waitAway(charging, Control.pause),
  },
}
