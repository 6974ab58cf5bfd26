import { endless } from '../../combatdata/BuffedObject.ts'
import { octagon } from '../../combatdata/shapes.ts'
import { AttackFrame } from '../../combatdata/skills/AttackFrame.ts'
import { round } from '../../core/UtilsNumbers.ts'
import { randomElement } from '../../core/UtilsRandom.ts'
import { Direction } from '../../engine/model/character/PlacedCharacter.ts'
import { easings } from '../../engine/model/tween/easing.ts'
import type { Game_Event } from '../../model/Game_Event.ts'
import { $gameMap, $gamePlayer, $gameSystem } from '../../model/globals.ts'
import { PhysicsFlag } from '../../physics/body/collisionClasses.ts'
import { Game_WarningSignature } from '../../spawned/Game_WarningSignature.ts'
import { harder } from '../../spawned/Missile.ts'
import {
  Game_DizoBlueBallBoom,
  Game_DizoShield,
  Game_MechineNeedlesBall,
  sendLasers,
} from '../../spawned/measuringDoll.ts'
import { sendFromMiddle } from '../../spawned/sending.ts'
import { Blink } from '../../visuals/SeenCharacter.ts'
import { giveSign } from '../enemies/Enemy.ts'
import { isLoose } from './Boss.ts'
import { BossOfStates, type BossState } from './BossOfStates.ts'
import { stayAway, vanish } from './blink.ts'

const Control = {
  ...{ waits: 0, rests: 1, chases: 2, vanishes: 3, appears: 4, takesHeight: 5, sendsSpool: 6 },
  ...{ dives: 7, dashesRight: 8, dashesLeft: 9, swells: 10, bursts: 11 },
} as const

const Skill = {
  ...{ chase: 'dizo_doll_red_ball', height: 'dizo_doll_laser_summon', spool: 'dizo_doll_ball_summon' },
  ...{ dive: 'dizo_doll_down_dash', dash: 'dizo_doll_dash' },
  ...{ swell: 'dizo_doll_blue_ball', burst: 'dizo_doll_blue_ball_summon' },
} as const

const hardest = 1
const rests = 35
/** Before she begins anew, unless nothing can stop her. */
const breath = 30

const rolledUp = octagon(26, 11)
const chase = { jumps: 8, beyond: 168, marked: 50, aside: 48, highest: 144, aboveFloor: 32 } as const
const gone = 60
const blinks = { golden: 222, purple: 223 } as const
const beside = { pixels: 96, wall: 120 } as const
const above = 24
/** How often she sends a spool before she goes on. */
const spools: ReadonlyMap<number, number> = new Map([
  [0.5, 5],
  [1, 6],
])
const fewSpools = 4
const { dives, dashesRight, dashesLeft } = Control
/** One after the other, always from where nobody looks. */
const fromNowhere = [dives, dives, dives, dashesRight, dives, dives, dives, dashesLeft] as const
const quarter = Math.PI / 2

const follows = { speed: 4, stops: 90, earlier: -15 } as const
const secondBlast = 35

const needlesFrom = 0.6
const lines = { from: 720, to: 96, stalls: 240 } as const
const shieldBack = 1200

const needlesBalls = () =>
  $gameMap.dynamicCharacters().filter(body => body instanceof Game_MechineNeedlesBall)

/** Steps that her running skill still has. */
const left = (user: Game_Event) => user.fightState._attackingCounter
const isAt = (user: Game_Event, skill: string) => user.fightState._bodyAttacking === skill

/** Takes Tobrel's measurements: always in the same order, and never with her consent. */
export class MeasuringDoll extends BossOfStates {
  override state: number = Control.waits
  isStarted = false
  /** Step of her round, and how often she has done it. */
  currentSkillIndex = 0
  stateRepeat = 0
  afterBlinkState: number = Control.rests
  idleWait = 0
  /** Jumps of the red ball, and steps of the present one. */
  followCount = 0
  followTime = 0
  followSourceX = 0
  followSourceY = 0
  followTargetX = 0
  followTargetY = 0
  /** Her floor, while her body is that of a ball. */
  terrainGroundingY = 0
  hasGenNeedlesBall = false
  /** There was a shield, and how long ago it broke. */
  hasGenerateField = false
  shieldRespawnCounter = 0

  override get states(): Readonly<Record<number, BossState<this>>> {
    return states
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.requestStateChange()
    user.lockSkillInvincible()
  }

  start(_user: Game_Event): void {
    this.isStarted = true
  }

  /** She chooses what comes next while a skill still runs. */
  override mayAct(user: Game_Event): boolean {
    return !user.isAttackOutControl()
  }

  override doPState(user: Game_Event): void {
    if (this.mayAct(user) && !this.hasGenNeedlesBall && this.stillToCome(user) < needlesFrom) {
      this.hasGenNeedlesBall = true
      this.loseNeedles(user)
    }
    this.updateState(user)
    this.updateShield(user)
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChangeWithJumpMiddle(old, state)
  }

  override detectState(): void {}

  /** `isAtOnce`: what comes next follows without a pause. */
  rest(user: Game_Event, isAtOnce = false): void {
    this.state = Control.rests
    if (isAtOnce) return
    this.idleWait = 0
    if (this.currentSkillIndex !== 0) return
    if ($gameSystem.difficulty() !== hardest) this.idleWait = -breath
    giveSign(user)
  }

  chooseNext(user: Game_Event): void {
    switch (this.currentSkillIndex) {
      case 0:
        if (!user.requestBodyAttack(Skill.chase)) return
        this.state = Control.chases
        this.currentSkillIndex = 1
        break
      case 1:
        this.blinkTo(Control.takesHeight)
        this.goOn()
        break
      case 2:
        this.blinkTo(Control.sendsSpool)
        if (++this.stateRepeat >= (spools.get($gameSystem.difficulty()) ?? fewSpools)) this.goOn()
        break
      case 3:
        this.blinkTo(fromNowhere[this.stateRepeat]!)
        if (++this.stateRepeat >= fromNowhere.length) this.goOn()
        break
      case 4:
        this.state = Control.swells
        this.goOn()
        break
      default:
        this.state = Control.bursts
        this.currentSkillIndex = 0
    }
  }

  private goOn(): void {
    this.currentSkillIndex++
    this.stateRepeat = 0
  }

  private blinkTo(then: number): void {
    this.state = Control.vanishes
    this.afterBlinkState = then
  }

  // ---- rolled up ----

  rollUp(user: Game_Event): void {
    this.terrainGroundingY = user._terrainGroundingY
    user.setVertices(rolledUp)
  }

  unroll(user: Game_Event): void {
    user.setVertices(null)
    user.resetHitOffset()
    user._terrainGroundingY = this.terrainGroundingY
    if (user.py > this.terrainGroundingY) user.placeAt(user.px, this.terrainGroundingY)
  }

  chase(user: Game_Event): void {
    if (this.followTime === 0) this.aim(user)
    const steps = harder(55, -10)
    this.followTime += user.deltaTime()
    const share = easings.easeOutQuad(Math.min(1, this.followTime / steps))
    const between = (from: number, to: number) => round(from + (to - from) * share)
    user.placeAt(
      between(this.followSourceX, this.followTargetX),
      between(this.followSourceY, this.followTargetY),
    )
    stayAway(user)
    if (this.followTime < steps) return
    this.followTime = 0
    if (++this.followCount >= chase.jumps) this.rest(user)
  }

  /** At her, and right through her where that is any use. */
  private aim(user: Game_Event): void {
    this.followSourceX = user.px
    this.followSourceY = user.py
    const [x, y] = [$gamePlayer.physicsCenterX(), $gamePlayer.physicsCenterY()]
    const distance = Math.hypot(x - user.px, y - user.py)
    const beyond = $gameSystem.difficulty() < 0 || distance === 0 ? 0 : chase.beyond / distance
    const clamp = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most)
    const { aside, highest, aboveFloor } = chase
    this.followTargetX = clamp(x + round((x - user.px) * beyond), aside, $gameMap.pixelWidth() - aside)
    this.followTargetY = clamp(
      y + round((y - user.py) * beyond),
      highest,
      this.terrainGroundingY - aboveFloor,
    )
    const mark = new Game_WarningSignature(chase.marked)
    mark.placeAt(this.followTargetX, this.followTargetY)
    $gameMap.createCharacter(mark)
    user.playPlayerRoundSe(randomElement(['Wind_Buff_01', 'Wind_Buff_02', 'Wind_Buff_03'])!)
  }

  /** Slowly after her, until it is time to hold one's breath. */
  swell(user: Game_Event): void {
    const length = user.getAttackingCounter(AttackFrame.info(Skill.swell)!)
    user.setSpecProgress(1 - left(user) / length)
    stayAway(user)
    if (left(user) < harder(follows.stops, follows.earlier)) return
    const dx = $gamePlayer.physicsCenterX() - user.physicsCenterX()
    const dy = $gamePlayer.physicsCenterY() - user.physicsCenterY()
    const speed = follows.speed / Math.max(follows.speed, Math.hypot(dx, dy))
    user._vx = dx * speed
    user._vy = dy * speed
  }

  generateBlueBoom(user: Game_Event): void {
    sendFromMiddle(new Game_DizoBlueBallBoom(), user)
  }

  // ---- here and there ----

  /** Where she comes out of the air, by what she is going to do there. */
  placeOfState(user: Game_Event): [x: number, y: number] {
    const { px, py } = $gamePlayer
    const width = $gameMap.pixelWidth()
    const tile = $gameMap.tileWidth()
    switch (this.afterBlinkState) {
      case Control.takesHeight:
        return [width / 2, user._terrainGroundingY]
      case Control.sendsSpool: {
        const isBehindRight = $gamePlayer.direction() === Direction.left
        const isRight = px < beside.wall || (px <= width - beside.wall && isBehindRight)
        return [px + (isRight ? beside.pixels : -beside.pixels), py]
      }
      case Control.dives:
        return [
          $gamePlayer.physicsCenterX(),
          Math.min($gameMap.pixelHeight() / 2, py - $gamePlayer.hitOffsetT() - above),
        ]
      default:
        return [this.afterBlinkState === Control.dashesRight ? -tile : width + tile, py]
    }
  }

  isOutside(): boolean {
    return this.afterBlinkState === Control.dashesRight || this.afterBlinkState === Control.dashesLeft
  }

  /** Feet first, from one wall to the other. */
  dash(user: Game_Event, direction: number): void {
    const { l, t, r, b } = user.battleObject()!.hitRect
    user.setDirection(direction)
    user.setRotation(direction === Direction.right ? 3 * quarter : quarter)
    user._physicsFlag = PhysicsFlag.target
    user.setHitRect({ l: (t + b) / 2, r: (t + b) / 2, t: l + r, b: 0 })
    user.requestBodyAttack(user.difficultySkillName(Skill.dash))
  }

  endDash(user: Game_Event): void {
    // beyond the wall there is no floor
    if (!user.isOutMapBound()) user._physicsFlag = PhysicsFlag.unit
    stayAway(user)
    user.setRotation(0)
    user.resetHitOffset()
    if ($gameSystem.difficulty() !== hardest) return
    this.generateLaser(user, 1)
    this.generateLaser(user, -1)
  }

  /** `side`: 1 comes from below, -1 from above. Between the two remains the way that she has taken. */
  generateLaser(user: Game_Event, side: 1 | -1): void {
    const y = user.physicsCenterY()
    sendLasers(y + lines.from * side, y + lines.to * side, side > 0)
    for (const ball of needlesBalls()) ball.requestRealStagger(lines.stalls)
  }

  // ---- what belongs to her ----

  private loseNeedles(user: Game_Event): void {
    const difficulty = $gameSystem.difficulty()
    const [width, middle] = [$gameMap.pixelWidth(), $gameMap.pixelHeight() / 2]
    if (difficulty < 0) return
    if (difficulty === 0) {
      const ball = new Game_MechineNeedlesBall(-1, 0)
      ball.initPosition(user.eventId(), width / 2, user._terrainGroundingY - ball.hitOffsetB())
      $gameMap.createCharacter(ball)
      return
    }
    const balls = [new Game_MechineNeedlesBall(0, -1), new Game_MechineNeedlesBall(0, 1)] as const
    balls[0].initPosition(user.eventId(), balls[0].hitOffsetL(), middle)
    balls[1].initPosition(user.eventId(), width - balls[1].hitOffsetR(), middle)
    $gameMap.createCharacters(...balls)
  }

  createShield(user: Game_Event): void {
    const shield = new Game_DizoShield()
    shield.setupOwner(user)
    $gameMap.createCharacter(shield)
  }

  updateShield(user: Game_Event): void {
    if ($gameSystem.difficulty() !== hardest || this.state === Control.waits || user.isDeath()) return
    const battleObject = user.battleObject()!
    if (isLoose('Game_DizoShield')) {
      battleObject.addBuff('unvisible_invincible', endless, 1, true)
      this.shieldRespawnCounter = 0
      this.hasGenerateField = true
      return
    }
    if (!this.hasGenerateField) return
    battleObject.delBuff('unvisible_invincible')
    this.shieldRespawnCounter += user.deltaTime()
    user.setSpecProgress(Math.min(1, this.shieldRespawnCounter / shieldBack))
    if (this.shieldRespawnCounter <= shieldBack) return
    this.shieldRespawnCounter = 0
    this.createShield(user)
    user.clearSpecProgress()
  }

  override leave(user: Game_Event): void {
    super.leave(user)
    user._physicsFlag = PhysicsFlag.unit
    user.setVertices(null)
    user.setRotation(0)
    user.setFastMoveEffect(false)
    user.resetHitOffset()
  }
}

/** Where there is no floor. */
function hang(user: Game_Event): void {
  user.suspendGravity()
  stayAway(user)
}

type State = BossState<MeasuringDoll>

/** Does one thing, and rests. */
const does = (enter: State['enter'], leave?: State['leave'], isAtOnce = false): State => ({
  ...{ enter, leave },
  act(she, user) {
    if (!user.isBodyAttacking()) she.rest(user, isAtOnce)
  },
})

const states: Readonly<Record<number, State>> = {
  [Control.waits]: {
    act(she, user) {
      if (she.isStarted) she.rest(user)
    },
    leave(she, user) {
      user.unlockSkillInvincible()
      if ($gameSystem.difficulty() === hardest) she.createShield(user)
    },
  },

  [Control.rests]: {
    act(she, user) {
      if (user.isOutMapBound()) hang(user)
      if (she.idleWait < rests) she.idleWait += user.deltaTime()
      else she.chooseNext(user)
    },
  },

  [Control.chases]: {
    enter(she, user) {
      she.followCount = she.followTime = 0
      she.rollUp(user)
      user.battleObject()!.addBuff('anti_stagger', endless, 1, true)
    },
    act(she, user) {
      if (isAt(user, Skill.chase)) she.chase(user)
      else she.rest(user)
    },
    leave(she, user) {
      user.battleObject()!.delBuff('anti_stagger')
      user.endBodyAttack(false)
      she.unroll(user)
    },
  },

  [Control.vanishes]: {
    enter(she, user) {
      const isAhead =
        she.afterBlinkState === Control.takesHeight || she.afterBlinkState === Control.sendsSpool
      vanish(user, isAhead ? blinks.golden : blinks.purple)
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
      user.placeAt(...she.placeOfState(user))
      // outside there is no floor, and a wall
      if (she.isOutside()) user._physicsFlag = PhysicsFlag.target
      user.makeBlinkEffect(Blink.appearing, 0)
      stayAway(user)
    },
    act(she, user) {
      hang(user)
      if (user.blinkEffectType() === Blink.none) she.state = she.afterBlinkState
    },
    leave(_, user) {
      user.resumeGravity()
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

  [Control.dashesRight]: does(
    (she, user) => she.dash(user, Direction.right),
    (she, user) => she.endDash(user),
  ),
  [Control.dashesLeft]: does(
    (she, user) => she.dash(user, Direction.left),
    (she, user) => she.endDash(user),
  ),

  [Control.swells]: {
    enter(she, user) {
      user.requestBodyAttack(Skill.swell)
      she.rollUp(user)
      user._physicsFlag = PhysicsFlag.target
    },
    act(she, user) {
      if (isAt(user, Skill.swell)) she.swell(user)
      else she.rest(user, true)
    },
    leave(she, user) {
      she.unroll(user)
      user.clearSpecProgress()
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
      const before = left(user) + user.deltaTime()
      if (left(user) > secondBlast || before <= secondBlast) return
      she.generateBlueBoom(user)
      user.playPlayerRoundSe('dizo_blue_ball_boom2')
    },
  },
}
