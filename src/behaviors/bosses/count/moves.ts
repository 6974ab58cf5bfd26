import { endless } from '../../../combatdata/BuffedObject.ts'
import { ImageFrame } from '../../../engine/model/data/ImageFrame.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import { ports } from '../../../engine/model/ports.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { Axis, PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { send } from '../../../spawned/sending.ts'
import { Blink } from '../../../visuals/SeenCharacter.ts'
import { distanceX, distanceY } from '../../enemies/Enemy.ts'
import { hang } from '../../hang.ts'
import type { BossState } from '../BossOfStates.ts'
import { isPlayerRight } from '../roomHalves.ts'
import type { Count } from './Count.ts'
import { Game_DraculaCup } from './missiles.ts'

export const Control = {
  throne: 0,
  standsUp: 1,
  vanishes: 2,
  appears: 3,
  fights: 4,
  hangs: 5,
  leaps: 6,
  blades: 7,
  toMiddle: 8,
  moonrise: 9,
  stunned: 10,
} as const

export const isOnThrone = (state: number) => state === Control.throne || state === Control.standsUp

const floor = 968
/** The height from which he dives at the heroine, or throws his blades. */
const line = { y: 520, at: 12, near: 40 } as const
const kick = 170
const dash = { from: 260, to: 560, height: 100 } as const
const close = 80
const besideMiddle = 20
const fullMoonBelow = 0.6
const turnsAfter = 20
const nextDive = 140

const ups = { image: ';dracula_sit_down_up', smoke: 50, cup: 79, last: 2 } as const
const away = { steps: 150, smoke: 90 } as const
const sorry = 60
const smoke = 126

const showSmoke = (user: Game_Event, x: number, y: number) =>
  user.requestAnimation(smoke, { staticPosition: true, x, y })

/** Whether the step from `before` reaches it. */
const reaches = (before: number, { stateTime }: Count, time: number) => before < time && stateTime >= time

const tick = (he: Count, user: Game_Event) => {
  const before = he.stateTime
  he.stateTime += user.deltaTime()
  return before
}

const startAnew = (he: Count) => {
  he.stateTime = 0
}

/** The first that fits. Whatever is refused is tried again in the next step. */
function fight(he: Count, user: Game_Event): void {
  const { hp, mhp } = user.battleObject()!
  if (hp / mhp < fullMoonBelow && !he.fullMoon) {
    he.state = Control.toMiddle
    return
  }
  const named = (skill: string) => {
    const name = user.difficultySkillName(skill)
    return { name, isReady: !user.isAttackCD(name) }
  }
  const feet = named('dracula_feet_attack')
  const rush = named('dracula_dash_attack_ready')
  const dive = named('dracula_down_dash')
  const blades = named('dracula_prop')
  const [dx, dy, isRight] = [distanceX(user), distanceY(user), $gamePlayer.px > user.px]

  if (feet.isReady && user.pixelDistanceToPlayer() < kick) {
    user.backToPlayer()
    he.strike(user, feet.name)
  } else if (rush.isReady && dx > dash.from && dx < dash.to && dy < dash.height && user.isGrounding()) {
    user.faceToPlayer()
    he.strike(user, rush.name)
  } else if (dive.isReady && user.py > line.y && he.downDashCD <= 0) {
    if (he.strike(user, 'dracula_up_dash')) he.state = Control.hangs
  } else if (blades.isReady && user.isGrounding()) he.state = Control.leaps
  else if (feet.isReady) {
    if (dx > close) he.walk(user, !isRight, dx)
    else if (user.isGrounding()) he.executeJump(user)
  } else if (!rush.isReady) hopAcross(he, user)
  else if (dx < dash.from) he.walk(user, isRight)
  else if (dx > dash.to) he.walk(user, !isRight, dx)
}

function hopAcross(he: Count, user: Game_Event): void {
  if (user.isGrounding()) he.executeJump(user)
  he.walk(user, he.isTriggerLeft)
  const isAtWall = user.impactAlong(Axis.horizontal)?.terrain
  if (!isAtWall || he.directionChangeCD > 0) return
  he.isTriggerLeft = !he.isTriggerLeft
  he.directionChangeCD = turnsAfter
}

/** By the numbers of `Control`. */
export const states: Readonly<Record<number, BossState<Count>>> = {
  [Control.throne]: {
    act(he, user) {
      hang(user)
      if (!he.butler(user)?.isDeath()) return
      tick(he, user)
      if (he.stateTime <= sorry) return
      $gameMap.clearSpecProgress()
      he.state = Control.standsUp
    },
  },

  [Control.standsUp]: {
    enter(he, user) {
      user.setCommonImage(ups.image)
      startAnew(he)
    },
    act(he, user) {
      const before = tick(he, user)
      if (reaches(before, he, ups.smoke)) showSmoke(user, user.px, user.py)
      if (reaches(before, he, ups.cup)) send(new Game_DraculaCup(), user.px - 20, user.py - 51)
      if (he.stateTime >= user.getAllFrameTime(ImageFrame.info(ups.image)) - ups.last)
        he.state = Control.vanishes
    },
  },

  [Control.vanishes]: {
    enter(he, user) {
      user.makeBlinkEffect(Blink.vanishing, 0)
      user.resetCommonImage()
      user.requestStateChange()
      startAnew(he)
    },
    act(he, user) {
      const before = tick(he, user)
      if (reaches(before, he, away.smoke)) showSmoke(user, $gameMap.centerX(), floor)
      if (he.stateTime >= away.steps) he.state = Control.appears
    },
    leave(_, user) {
      user.placeAt($gameMap.centerX(), floor)
      user.makeBlinkEffect(Blink.appearing, 0)
    },
  },

  [Control.appears]: {
    enter(he, user) {
      startAnew(he)
      user.resumeGravity()
    },
    act(he, user) {
      tick(he, user)
      if (he.stateTime >= sorry) he.state = Control.fights
    },
    leave(he, user) {
      user.unlockSkillInvincible()
      user._physicsFlag = PhysicsFlag.unit
      $gameMap.setBossEvent(user.eventId())
      he.downDashCD = 0
    },
  },

  [Control.fights]: { act: fight },

  [Control.hangs]: {
    act(he, user) {
      if (Math.abs(user.py - line.y) < line.near) {
        user.faceToPlayer()
        if (!he.strike(user, user.difficultySkillName('dracula_down_dash'))) return
      }
      he.state = Control.fights
    },
  },

  [Control.leaps]: {
    enter: (he, user) => he.executeJump(user),
    act(he, user) {
      he.walk(user, isPlayerRight())
      if (user.isGrounding()) {
        if (user.vy >= 0) he.state = Control.fights
      } else if (Math.abs(user.py - line.y) < line.at) he.state = Control.blades
    },
  },

  [Control.blades]: {
    enter(he, user) {
      user.faceToPlayer()
      he.strike(user, user.difficultySkillName('dracula_prop'))
    },
    act(he) {
      he.state = Control.fights
    },
    leave(he) {
      he.downDashCD = nextDive
    },
  },

  [Control.toMiddle]: {
    enter(_, user) {
      user.battleObject()!.addBuff('unvisible_invincible', endless)
      user._physicsFlag = PhysicsFlag.ghost
      ports.sound.fadeOutBgm(1)
    },
    act(he, user) {
      const way = $gameMap.centerX() - user.px
      if (Math.abs(way) > besideMiddle) he.walk(user, way < 0, Math.abs(way))
      else if (user.isGrounding()) he.executeJump(user)
      else if (user.vy === 0) he.state = Control.moonrise
    },
  },

  [Control.moonrise]: {
    enter(he, user) {
      user.requestBodyAttack('dracula_fullmoon')
      he.requestFullMoon()
    },
    act(he, user) {
      const isReady = !user.isAttackCD(user.difficultySkillName('dracula_down_dash'))
      he.state = isReady ? Control.hangs : Control.fights
    },
    leave(he, user) {
      user.battleObject()!.delBuff('unvisible_invincible')
      user._physicsFlag = PhysicsFlag.unit
      he.beginSecondStage(user)
    },
  },

  [Control.stunned]: {
    enter(_, user) {
      user.requestBodyAttack('dracula_stun')
      user.battleObject()!.addBuff('anti_stagger', endless)
    },
    act(he) {
      he.state = Control.fights
    },
    leave(_, user) {
      $gameMap.clearSpecProgress()
      user.backToPlayer()
      user.requestBodyAttack('dracula_dash')
      user.battleObject()!.delBuff('anti_stagger')
    },
  },
}
