import { endless } from '../../../combatdata/BuffedObject.ts'
import { atDifficulty, isEasiest, isHard, isHardest } from '../../../combatdata/byDifficulty.ts'
import { $gameMap } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { PhysicsFlag } from '../../../physics/body/collisionClasses.ts'
import { sendFromMiddle } from '../../../spawned/sending.ts'
import { giveSign } from '../../enemies/Enemy.ts'
import { BossOfStates, type BossState } from '../BossOfStates.ts'
import {
  Game_DizoBlueBallBoom,
  Game_DizoDollLaser,
  Game_DizoShield,
  Game_DizoTurningBall,
  Game_MechineNeedlesBall,
  sendLasers,
} from './missiles.ts'
import { Control, Skill, states } from './moves.ts'

/** Her rest before a new round; on the hardest difficulty she has none. */
const breath = 30

/** How often she sends a spool before she goes on. */
const spools: ReadonlyMap<number, number> = new Map([
  [-1, 4],
  [0, 4],
  [0.5, 5],
  [1, 6],
])
const { dives, dashesRight, dashesLeft } = Control
/** What she comes out of the air for, one after the other. */
const fromNowhere = [dives, dives, dives, dashesRight, dives, dives, dives, dashesLeft] as const

const needlesFrom = 0.6
const lines = { from: 720, to: 96, stalls: 240 } as const
const shieldBack = 1200

/** A tape-measure doll. She always does the same round of attacks, in the same order. */
export class MeasuringDoll extends BossOfStates {
  override state: number = Control.waits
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

  /** Her states go on while a skill runs. */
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

  // ---- her round ----

  /** `isAtOnce`: what comes next follows without a pause. */
  rest(user: Game_Event, isAtOnce = false): void {
    this.state = Control.rests
    if (isAtOnce) return
    this.idleWait = 0
    if (this.currentSkillIndex !== 0) return
    if (!isHardest()) this.idleWait = -breath
    giveSign(user)
  }

  chooseNext(user: Game_Event): void {
    switch (this.currentSkillIndex) {
      case 0:
        if (!user.requestBodyAttack(Skill.chase)) return
        this.state = Control.chases
        this.goOn()
        break
      case 1:
        this.blinkTo(Control.takesHeight)
        this.goOn()
        break
      case 2:
        this.blinkTo(Control.sendsSpool)
        if (++this.stateRepeat >= atDifficulty(spools)) this.goOn()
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

  // ---- what belongs to her ----

  generateBlueBoom(user: Game_Event): void {
    sendFromMiddle(new Game_DizoBlueBallBoom(), user)
  }

  /** `side`: 1 comes from below, -1 from above. Between the two remains the way that she has taken. */
  generateLaser(user: Game_Event, side: 1 | -1): void {
    const y = user.physicsCenterY()
    sendLasers(y + lines.from * side, y + lines.to * side, side > 0)
    for (const ball of $gameMap.madeOf(Game_MechineNeedlesBall)) ball.requestRealStagger(lines.stalls)
  }

  private loseNeedles(user: Game_Event): void {
    const [width, middle] = [$gameMap.pixelWidth(), $gameMap.centerY()]
    if (isEasiest()) return
    if (!isHard()) {
      const ball = new Game_MechineNeedlesBall(-1, 0)
      ball.initPosition(user.eventId(), width / 2, user._terrainGroundingY - ball.hitOffsetB())
      $gameMap.createCharacter(ball)
      return
    }
    const [up, down] = [new Game_MechineNeedlesBall(0, -1), new Game_MechineNeedlesBall(0, 1)]
    up.initPosition(user.eventId(), up.hitOffsetL(), middle)
    down.initPosition(user.eventId(), width - down.hitOffsetR(), middle)
    $gameMap.createCharacters(up, down)
  }

  createShield(user: Game_Event): void {
    const shield = new Game_DizoShield()
    shield.setupOwner(user)
    $gameMap.createCharacter(shield)
  }

  updateShield(user: Game_Event): void {
    if (!isHardest() || this.state === Control.waits || user.isDeath()) return
    const battleObject = user.battleObject()!
    if ($gameMap.madeOf(Game_DizoShield).length > 0) {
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

  override cleanUp(user: Game_Event): void {
    super.cleanUp(user)
    for (const body of [...$gameMap.madeOf(Game_DizoTurningBall), ...$gameMap.madeOf(Game_DizoDollLaser)])
      body.requestRemove()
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
