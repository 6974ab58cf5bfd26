import { endless } from '../../../combatdata/BuffedObject.ts'
import { type ByDifficulty, byDifficulty, isHardest } from '../../../combatdata/byDifficulty.ts'
import { AttackFrame } from '../../../combatdata/skills/AttackFrame.ts'
import { $gameMap, $gamePlayer, $gameSwitches } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { sendFromMiddle } from '../../../spawned/sending.ts'
import { playNormalSe } from '../../../visuals/soundCues.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { Boss } from '../Boss.ts'
import { appear, stayAway, vanish } from '../blink.ts'
import type { DreamEye } from './DreamEye.ts'
import { Game_BearEye, Game_TobrelBoom } from './missiles.ts'

const Skill = {
  claw: 'tobrel_grab_attack',
  smash: 'tobrel_down_attack_p1',
  leap: 'tobrel_jump_attack',
  roll: 'tobrel_rolling',
  orbs: 'tobrel_bullet',
} as const

const State = {
  picks: -1,
  willClaw: 0,
  claws: 1,
  willSmash: 2,
  smashes: 3,
  comesNear: 4,
  blinks: 5,
  leapsBack: 6,
  summons: 7,
  rolls: 8,
} as const
const rotation = [State.willClaw, State.willSmash, State.comesNear, State.rolls, State.summons] as const

/** Where she comes out of the air. */
const Side = { left: 0, right: 1, above: 2 } as const
const blinking = { steps: 40, effect: 60, aside: 90, above: 300 } as const

const clawBlows = 5
const waits: ByDifficulty<number> = { hard: 0, usual: 30, easy: 45 }
const approach = { steps: 180, near: 140 } as const

/** The ball: it winds up, then bounces, and bursts where it comes down. */
const ball = { windUp: 35, jumpsEvery: 20, blastsEvery: 10, damage: 20, guard: 0.75, height: 70 } as const
const blastScales: ByDifficulty<number> = { hard: 4.5, usual: 3.5, easy: 2.5 }

const height = 88
const friction = 1.5
const fadesIn = 5
const arrival = 105

/** The doll of a rabbit appears after a minute. Once both eyes are where his are missing, he ends the fight. */
const rabbit = { after: 3600, sees: 100 } as const
const ending = { flash: 90, flashEffect: 113, over: 100, overEffect: 111, front: 99 } as const

/** The heroine's other self, in her dream. `factorB`: her four eyes, which come back on the hardest difficulty. */
export class OtherSelf extends Boss {
  hasAppear = false
  /** The clock of all her eyes. */
  eyesStateTime = 60
  /** Steps since the rabbit has both eyes. */
  storyWaitTime = 0
  override state: number = State.picks
  /** Steps in this state. */
  attackWait = 0
  /** Claws still to come. */
  grabCounter = 0
  /** One of `Side`. */
  blinkTarget: number = Side.left
  blinkAfterState: number = State.picks
  boomCd = 0
  rollingDirIsLeft = false
  skillIndex = 0
  rabbitAppear = false
  rabbitAppearTime = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.setOpacity(0)
    user.requestAnimation(arrival, { physicsPosition: true })
    // until she comes out of the air for the first time
    user.lockSkillInvincible()
    user.setFriction(friction)
    user.setAirFriction(friction)
  }

  override doPState(user: Game_Event): void {
    if (!this.hasAppear) {
      user.setOpacity(Math.min(255, user.opacity() + fadesIn))
      this.hasAppear = user.opacity() === 255
    }
    if (!this.isStarted || user.isDeath()) return
    this.eyesStateTime += user.deltaTime()
    if (isHardest()) this.updatePlagueEyes(user)
    this.updateRabbit(user)
    this.updateJumpCD(user)
    const isRolling = user.fightState._bodyAttacking === Skill.roll
    if (user.isAttackOutControl() || (user.isBodyAttacking() && !isRolling)) return
    const old = this.state
    this.state = this.nextState(user)
    if (this.state === old) {
      this.attackWait += user.deltaTime()
      return
    }
    this.attackWait = 0
    this.enter(user)
    if (old === State.leapsBack) user.battleObject()!.delBuff('skill_force_immue')
    if (old === State.rolls) this.unroll(user)
  }

  // ---- her round of attacks ----

  private nextState(user: Game_Event): number {
    const hasWaited = this.attackWait >= byDifficulty(waits)
    switch (this.state) {
      case State.picks: {
        const next = rotation[this.skillIndex]!
        this.skillIndex = (this.skillIndex + 1) % rotation.length
        return next
      }
      case State.willClaw:
        return hasWaited ? this.blinkTo(State.claws, Side.left) : this.state
      case State.claws:
        if (this.grabCounter <= 0) return State.picks
        return hasWaited ? this.blinkTo(State.claws, 1 - this.blinkTarget) : this.state
      case State.willSmash:
        return hasWaited ? this.blinkTo(State.smashes, Side.above) : this.state
      case State.comesNear:
        return this.comeNear(user, hasWaited)
      case State.blinks:
        return this.blink(user)
      case State.summons:
        user.requestBodyAttack(Skill.orbs)
        return State.picks
      case State.rolls:
        return this.roll(user)
      default:
        return State.picks
    }
  }

  private enter(user: Game_Event): void {
    const battleObject = user.battleObject()!
    if (this.state === State.willClaw) this.grabCounter = clawBlows
    else if (this.state === State.claws && this.grabCounter > 0) {
      user.requestBodyAttack(user.difficultySkillName(Skill.claw))
      this.grabCounter--
    } else if (this.state === State.smashes) user.requestBodyAttack(user.difficultySkillName(Skill.smash))
    else if (this.state === State.blinks) vanish(user, blinking.effect)
    else if (this.state === State.leapsBack) {
      user.faceToPlayer()
      user.requestBodyAttack(Skill.leap)
      battleObject.addBuff('skill_force_immue', endless, 1, true)
    } else if (this.state === State.rolls) {
      user.requestBodyAttack(Skill.roll)
      this.boomCd = ball.windUp
      battleObject.addBuff('def_up', endless, ball.guard, true)
      user.setHitRect({ ...user.hitOffsets(), t: ball.height })
    }
  }

  private blinkTo(then: number, side: number): number {
    this.blinkTarget = side
    this.blinkAfterState = then
    return State.blinks
  }

  private blink(user: Game_Event): number {
    stayAway(user)
    if (this.attackWait < blinking.steps) return this.state
    const { px, py } = $gamePlayer
    if (this.blinkTarget === Side.above) appear(user, px, py - blinking.above)
    else {
      const aside = this.blinkTarget === Side.left ? -blinking.aside : blinking.aside
      const right = $gameMap.pixelWidth() - user.hitOffsetR()
      appear(user, Math.min(Math.max(px + aside, user.hitOffsetL()), right), py)
    }
    user.faceToPlayer()
    return this.blinkAfterState
  }

  private comeNear(user: Game_Event, hasWaited: boolean): number {
    if (this.attackWait > approach.steps) return State.leapsBack
    if (user.pixelDistanceToPlayer() > approach.near) user.updateMoveSimple($gamePlayer.px < user.px)
    else if (user.isGrounding() && hasWaited) return State.leapsBack
    return this.state
  }

  private roll(user: Game_Event): number {
    if (user.fightState._bodyAttacking !== Skill.roll) return State.picks
    if (user.attackLaunchFrame(AttackFrame.info(Skill.roll)!) < ball.windUp) return this.state
    if (this.boomCd > 0) this.boomCd -= user.deltaTime()
    if (user.isGrounding()) {
      this.executeJump(user, ball.jumpsEvery)
      if (user._groundHitObj?.terrain) this.bounce(user)
    } else if (user.impactObject()?.terrain) this.rollingDirIsLeft = !this.rollingDirIsLeft
    user.updateMoveSimple(this.rollingDirIsLeft)
    return this.state
  }

  private bounce(user: Game_Event): void {
    this.rollingDirIsLeft = $gamePlayer.px < user.px
    if (this.boomCd > 0) return
    const boom = new Game_TobrelBoom(ball.damage)
    boom.setScaleRate(byDifficulty(blastScales))
    sendFromMiddle(boom, user)
    this.boomCd = ball.blastsEvery
    user.playPlayerRoundSe('globefish_attack')
  }

  private unroll(user: Game_Event): void {
    user.battleObject()!.delBuff('def_up')
    user.setHitRect({ ...user.hitOffsets(), t: height })
  }

  // ---- her eyes ----

  updatePlagueEyes(user: Game_Event): void {
    for (const eye of this.eyes(user)) this.updatePlagueEye(eye)
  }

  private eyes(user: Game_Event): Game_Event[] {
    return user.battleObject()!.factorB.flatMap(id => linkedEvent(user, id, 'eye') ?? [])
  }

  /** A beaten eye comes back where it fell, and only looks on for a while. */
  updatePlagueEye(eye: Game_Event): void {
    if (!eye.isDeath() || !eye.isDeathAnimationComplete()) return
    const { px, py } = eye
    eye.respawn()
    eye.placeAt(px, py)
    const behavior = eye.statemBehavior() as DreamEye
    behavior.respawnReady = true
    $gameMap.clearHotEvent()
  }

  // ---- the rabbit who had no eyes ----

  updateRabbit(user: Game_Event): void {
    if ($gameMap.isInBossRoom()) return
    if (!this.rabbitAppear) this.waitForRabbit(user)
    const seeing = $gameMap.madeOf(Game_BearEye).filter(eye => eye.isInTarget())
    if (seeing.length < 2) return
    if (this.storyWaitTime === 0) {
      $gameSwitches.set(rabbit.sees, true)
      $gamePlayer.battleObject().addBuff('unvisible_invincible', endless)
    }
    this.storyWaitTime++
    if (this.storyWaitTime === ending.flash)
      user.requestAnimation(ending.flashEffect, { physicsPosition: true, z: user.screenZ() + 1 })
    if (this.storyWaitTime === ending.over) this.endByRabbit(user)
  }

  private waitForRabbit(user: Game_Event): void {
    this.rabbitAppearTime += user.deltaTime()
    $gameMap.setSpecProgress(Math.min(1, this.rabbitAppearTime / rabbit.after))
    if (this.rabbitAppearTime < rabbit.after) return
    this.rabbitAppear = true
    $gameMap.clearSpecProgress()
    playNormalSe('bell')
  }

  private endByRabbit(user: Game_Event): void {
    const all = isHardest() ? [user, ...this.eyes(user)] : [user]
    for (const body of all) body.battleObject()!.deathAnimation = 0
    user.battleObject()!.hp = 0
    user.requestAnimation(ending.overEffect, {
      staticPosition: true,
      z: ending.front,
      x: $gameMap.centerX(),
      y: $gameMap.centerY(),
    })
  }

  /** Whom the rabbit has helped is safe until this is over. */
  override leave(user: Game_Event): void {
    super.leave(user)
    this.endVisit()
  }

  override endVisit(): void {
    if (this.storyWaitTime > 0) $gamePlayer.battleObject().delBuff('unvisible_invincible')
  }

  override detectState(): void {}
}
