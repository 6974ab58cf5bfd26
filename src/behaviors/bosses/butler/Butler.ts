import { endless } from '../../../combatdata/BuffedObject.ts'
import { harder } from '../../../combatdata/byDifficulty.ts'
import { Direction } from '../../../engine/model/character/PlacedCharacter.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { Axis, PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { State } from '../../../statem/machine/states.ts'
import { giveSign } from '../../enemies/Enemy.ts'
import type { BossState } from '../BossOfStates.ts'
import { BossOfStates } from '../BossOfStates.ts'
import { isPlayerRight } from '../roomHalves.ts'
import { Game_DraculaDollSmall } from './missiles.ts'

const Control = { pause: 0, flies: 1, zigzag: 2, bats: 3, thunder: 4, waits: 5, dizzy: 6 } as const

const up = 'dracula_doll_v_attack_up'
const down = 'dracula_doll_v_attack_down'
const thunder = 'dracula_doll_thunder_attack'

const mass = 5
const near = 20
const rush = 1.5
const anger = 5

/** Where he hangs between his skills: two places in the half without the heroine, and one beside her by turns. */
const places = [
  { aside: 260, y: 800 },
  { aside: 640, y: 620 },
] as const
const besideHer = { aside: 210, above: 280, highest: 120 } as const
/** From here he dashes off. */
const wallY = 900

const Effect = { comesApart: 123, isBack: 124 } as const
const fades = 60
const batsLive = 1200
/** How high each of them flies, to which side first, and from which difficulty on. */
const flock = [
  { y: 924, direction: Direction.left, from: -1 },
  { y: 784, direction: Direction.right, from: -1 },
  { y: 644, direction: Direction.left, from: -1 },
  { y: 504, direction: Direction.right, from: 0 },
  { y: 924, direction: Direction.right, from: 1 },
] as const
const dizzy = { steps: 180, image: ';dracula_doll_stagger' } as const
const purple = 1

const pause = () => harder(40, -20)
const skillEvery = () => harder(180, 30)

/**
 * The count's butler. He hangs in the air, and has three skills by turns: he dashes from wall to wall, comes apart into
 * bats, or calls lightning. Only when all his bats are beaten does he lie on the floor.
 */
export class Butler extends BossOfStates {
  override state: number = Control.waits
  /** The next of his three skills, and how long ago the last one was. */
  skillIndex = 0
  skillCD = 0
  /** 0: one of `places`, 1: beside the heroine. */
  idleModeIndex = 0
  idleFixModeIndex = 0
  /** To the left of the middle, or of the heroine. */
  idleModeLeft = false
  targetBaseX = 0
  targetBaseY = 0
  /** Of a skill that he does twice, the first time is over. */
  firstAttack = false

  override get states(): Readonly<Record<number, BossState<this>>> {
    return states
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.m = mass
    user.lockSkillInvincible()
  }

  override doPState(user: Game_Event): void {
    if (this.state !== Control.dizzy) {
      user.suspendGravity()
      user.executeFrictionY()
    }
    this.updateState(user)
  }

  /** He looks as if he stood, also in the air. */
  override detectState(user: Game_Event): void {
    if (user.pstate() < State.staggered) user.setPstate(State.standing)
  }

  /** Whether it is time for one of his skills. They come in turn. */
  detectLaunchSkill(user: Game_Event): boolean {
    if (this.skillCD >= skillEvery()) return true
    this.skillCD += user.deltaTime()
    if (this.skillCD < skillEvery()) return false
    this.state = Control.zigzag + this.skillIndex
    this.skillIndex = (this.skillIndex + 1) % 3
    return true
  }

  /** The skill begins once more; after that he pauses. */
  repeatStateOnce(): void {
    if (this.firstAttack) this.state = Control.pause
    else this.firstAttack = this.repeatState = true
  }

  idlePoint(): { x: number; y: number } {
    const side = this.idleModeLeft ? -1 : 1
    if (this.idleModeIndex === 0) {
      const { aside, y } = places[this.idleFixModeIndex]!
      return { x: $gameMap.centerX() + side * aside, y }
    }
    const y = Math.max(besideHer.highest, this.targetBaseY - besideHer.above)
    return { x: this.targetBaseX + side * besideHer.aside, y }
  }

  chooseNextIdlePoint(): void {
    this.idleModeIndex = 1 - this.idleModeIndex
    if (this.idleModeIndex === 0) this.idleFixModeIndex = 1 - this.idleFixModeIndex
    else {
      this.targetBaseX = $gamePlayer.physicsCenterX()
      this.targetBaseY = $gamePlayer.physicsCenterY()
    }
    this.idleModeLeft = isPlayerRight()
  }

  moveToTarget(user: Game_Event, x: number, y: number, rate = 1): void {
    if (user.noControlTime()) return
    const [dx, dy] = [x - user.physicsCenterX(), y - user.physicsCenterY()]
    const speed = (user.battleObject()!.maxMoveSpeed * rate) / Math.max(1, Math.hypot(dx, dy))
    user.setVXWithAttackDragFx(dx * speed)
    user._vy = dy * speed
    user.setDirection(dx > 0 ? Direction.right : Direction.left)
  }

  /** Off the wall, and on with each leg until he meets the other one. */
  zigzag(user: Game_Event): void {
    if (this.stateTime === 0) this.toWall(user)
    else if (user.impactAlong(Axis.horizontal)?.terrain) this.repeatStateOnce()
    else {
      const isLow = user.impactObject()?.terrain && user.py > $gameMap.centerY()
      user.requestBodyAttack(user.difficultySkillName(isLow ? up : down))
    }
  }

  private toWall(user: Game_Event): void {
    const side = this.idleModeLeft ? -1 : 1
    const x = $gameMap.centerX() + side * ($gameMap.centerX() - user.hitOffsetL() - user.hitOffsetR())
    const dx = x - user.physicsCenterX()
    const isThere = Math.hypot(dx, wallY - user.physicsCenterY()) < near
    if (!isThere && !(user.isGrounding() && Math.abs(x - user.px) < near)) {
      this.moveToTarget(user, x, wallY, rush)
      return
    }
    user.setDirection(this.idleModeLeft ? Direction.right : Direction.left)
    this.stateTime = 1
    user.setFastMoveEffect(false)
    user.requestBodyAttack(user.difficultySkillName(up))
  }

  /** He fades, the bats fly, and when none is left he lies there. */
  comeApart(user: Game_Event): void {
    if (this.stateTime < fades) {
      this.stateTime += user.deltaTime()
      user.setOpacity(Math.trunc(Math.max(0, 1 - this.stateTime / fades) * 255))
      if (this.stateTime >= fades) this.generateSmallDoll(user)
      return
    }
    if (this.stateTime >= fades + batsLive) this.state = Control.pause
    else if ($gameMap.madeOf(Game_DraculaDollSmall).length === 0) this.state = Control.dizzy
    else {
      this.stateTime += user.deltaTime()
      $gameMap.setSpecProgress(Math.min(1, (this.stateTime - fades) / batsLive))
    }
  }

  generateSmallDoll(user: Game_Event): void {
    const made = flock
      .filter(({ from }) => $gameSystem.difficulty() >= from)
      .map(({ y, direction }) => {
        const bat = new Game_DraculaDollSmall()
        bat.placeAt($gameMap.centerX(), y)
        bat.setDirection(direction)
        bat.setBossEventId(user.eventId())
        bat.setMaxExistTime(batsLive)
        return bat
      })
    $gameMap.createCharacters(...made)
  }

  /** The count puts away what he leaves behind. */
  override onDeath(): void {}

  override leave(user: Game_Event): void {
    super.leave(user)
    user.setFastMoveEffect(false)
    user.setOpacity(255)
    user._physicsFlag = PhysicsFlag.unit
  }
}

const states: Readonly<Record<number, BossState<Butler>>> = {
  [Control.waits]: {
    act(he) {
      if (he.isStarted) he.state = Control.pause
    },
    leave: (_, user) => user.unlockSkillInvincible(),
  },

  [Control.pause]: {
    enter(he) {
      he.firstAttack = false
    },
    act(he, user) {
      if (he.detectLaunchSkill(user)) return
      he.stateTime += user.deltaTime()
      if (he.stateTime > pause()) he.state = Control.flies
    },
    leave(he) {
      he.stateTime = 0
    },
  },

  [Control.flies]: {
    act(he, user) {
      if (he.detectLaunchSkill(user)) return
      const { x, y } = he.idlePoint()
      if (Math.hypot(x - user.physicsCenterX(), y - user.physicsCenterY()) < near) he.state = Control.pause
      else he.moveToTarget(user, x, y)
    },
    leave: he => he.chooseNextIdlePoint(),
  },

  [Control.zigzag]: {
    enter(he, user) {
      if (he.firstAttack) he.idleModeLeft = !he.idleModeLeft
      else {
        he.idleModeLeft = isPlayerRight()
        user.requestBalloon(anger)
      }
      user.setFastMoveEffect(true)
    },
    act: (he, user) => he.zigzag(user),
    leave(he, user) {
      he.stateTime = he.skillCD = 0
      user.setFastMoveEffect(false)
    },
  },

  [Control.bats]: {
    enter(_, user) {
      user.lockSkillInvincible()
      user.requestAnimation(Effect.comesApart, { physicsPosition: true })
      user._physicsFlag = PhysicsFlag.ghost
      user.playPlayerRoundSe('dracula_doll_field_start')
    },
    act: (he, user) => he.comeApart(user),
    leave(he, user) {
      he.stateTime = he.skillCD = 0
      user.unlockSkillInvincible()
      user.requestAnimation(Effect.isBack, { physicsPosition: true })
      user.setOpacity(255)
      user._physicsFlag = PhysicsFlag.unit
      user.playPlayerRoundSe('dracula_doll_field_end')
      $gameMap.clearSpecProgress()
    },
  },

  [Control.thunder]: {
    enter(_, user) {
      user.requestBodyAttack(thunder)
      giveSign(user)
    },
    act: he => he.repeatStateOnce(),
    leave(he) {
      he.stateTime = he.skillCD = 0
    },
  },

  [Control.dizzy]: {
    enter(_, user) {
      user.setCommonImage(dizzy.image)
      user.resumeGravity()
      user.battleObject()!.addBuff('anti_stagger', endless)
    },
    act(he, user) {
      he.stateTime += user.deltaTime()
      $gameMap.setSpecProgress(Math.min(1, he.stateTime / dizzy.steps), purple)
      if (he.stateTime >= dizzy.steps) he.state = Control.pause
    },
    leave(he, user) {
      he.stateTime = 0
      $gameMap.clearSpecProgress()
      user.resetCommonImage()
      user.requestStateChange()
      user.battleObject()!.delBuff('anti_stagger')
    },
  },
}
