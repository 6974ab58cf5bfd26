import { isHardest } from '../../../combatdata/byDifficulty.ts'
import { $gameMap, $gamePlayer } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { Boss } from '../Boss.ts'
import type { Blow } from '../blows.ts'
import { chooseBlow, isReady, strikeIn } from '../blows.ts'

const Control = {
  retreat: 0,
  panJump: 1,
  fan: 2,
  leap: 3,
  bomb: 4,
  approach: 5,
  pan: 6,
  float: 7,
  nothing: 9,
} as const

const pan: Blow = {
  state: Control.pan,
  skill: 'vozi_pan_attack',
  varies: true,
  within: 120,
  height: 60,
  aimed: true,
}
const panJump: Blow = {
  state: Control.panJump,
  skill: 'vozi_pan_jump_attack',
  varies: true,
  within: 240,
  height: 100,
  aimed: true,
}
const fan: Blow = { state: Control.fan, skill: 'vozi_fan', varies: true, beyond: 660, aimed: true }
const bomb: Blow = { state: Control.bomb, skill: 'vozi_throw_bomb' }
const floating: Blow = { state: Control.float, skill: 'vozi_floating' }

const storySwitch = 56

/** The most important first. */
const blows: readonly Blow[] = [
  { state: Control.leap, skill: 'vozi_zxc', varies: true, upToHp: 0.5 },
  bomb,
  pan,
  panJump,
  fan,
]
const firstBreath = 60
const friction = 3
const near = 240
const far = 480
/** Near enough to where she wants to be. */
const arrived = 100
const jumpsEvery = 180
/** So far above the heroine's ground she opens her tablecloth. */
const high = 320

const shield = { event: 6, fadesIn: 10, regrows: 0.0018, safeSteps: 40 } as const
const Shield = { stands: 0, broken: 1 } as const

/** Keeps her distance, strikes with her pan, and throws bombs. On the hardest difficulty a shield covers her. */
export class FirstZozuz extends Boss {
  /** The map's event that is her shield. */
  shieldEventId: number = shield.event
  shieldState: number = Shield.stands
  shieldOpacity = 0
  /** Of a new shield, 0 to 1. */
  shieldGrowth = 0
  /** Steps in which she does nothing yet. */
  initCD = firstBreath

  override get gate(): number {
    return storySwitch
  }

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    this.commonInit(user)
    user.setFriction(friction)
    user.setAirFriction(friction)
  }

  override watch(user: Game_Event): void {
    if (user.isDeath()) return
    if (isHardest()) this.updateShieldEvent(user)
    else {
      user.unlockSkillInvincible()
      $gameMap.clearHotEvent()
    }
  }

  override act(user: Game_Event): void {
    if (this.initCD > 0) {
      this.initCD -= user.deltaTime()
      return
    }
    this.updateControlState(user)
    this.updateControl(user)
  }

  setControlState(state: number = Control.nothing): void {
    this.state = state
  }

  updateControlState(user: Game_Event): void {
    const { _bodyAttacking, _changeAttackInfo } = user.fightState
    if (_bodyAttacking || _changeAttackInfo) {
      this.setControlState(_bodyAttacking === floating.skill ? Control.retreat : Control.nothing)
      return
    }
    const mayStrike = user.isGrounding() && !$gamePlayer.isInvincible()
    const blow = mayStrike ? chooseBlow(user, blows) : undefined
    const distance = user.pixelDistanceToPlayer()
    if (blow) this.setControlState(blow.state)
    else if (this.isHighUp(user) && isReady(user, floating)) this.setControlState(Control.float)
    else if (distance < near) this.setControlState(Control.retreat)
    else if (distance > far && (isReady(user, pan) || isReady(user, panJump)))
      this.setControlState(Control.approach)
  }

  /** Whether she opens her tablecloth; behind her shield she never does. */
  isHighUp(user: Game_Event): boolean {
    return this.shieldState === Shield.broken && $gamePlayer._terrainGroundingY - high > user.py
  }

  updateControl(user: Game_Event): void {
    if (this.state === Control.retreat) this.retreat(user)
    else if (this.state === Control.approach) this.walkTo(user, $gamePlayer.px)
    else strikeIn(user, [...blows, floating], this.state)
  }

  /** To the end that is farther from the heroine. */
  retreat(user: Game_Event): void {
    const { left, right } = this.arena(user)
    const isWalking = this.walkTo(user, $gamePlayer.px - left > right - $gamePlayer.px ? left : right)
    if (isWalking && user.isGrounding() && !user.isBodyAttacking()) this.executeJump(user, jumpsEvery)
  }

  /** False: she is there, and looks at the heroine. */
  walkTo(user: Game_Event, x: number): boolean {
    const isWalking = Math.abs(x - user.px) > arrived
    if (isWalking) user.updateMoveSimple(x < user.px)
    else user.faceToPlayer()
    return isWalking
  }

  /** Nobody can hurt her while it stands; once it is broken, it grows again. */
  updateShieldEvent(user: Game_Event): void {
    const event = linkedEvent(user, this.shieldEventId, 'shield')
    if (!event?.physics) {
      user.unlockSkillInvincible()
      return
    }
    $gameMap.setHotEvent(this.shieldEventId)
    if (event.isDeathAnimationComplete() && this.shieldState === Shield.stands) this.loseShield(user, event)
    if (this.shieldState === Shield.broken) this.regrowShield(user, event)
    if (this.shieldState === Shield.broken) user.unlockSkillInvincible()
    else {
      user.lockSkillInvincible()
      if (this.shieldOpacity === 255) return
      this.shieldOpacity = Math.min(255, this.shieldOpacity + shield.fadesIn)
      event.setOpacity(this.shieldOpacity)
    }
  }

  /** For a moment nothing hurts her. */
  loseShield(user: Game_Event, event: Game_Event): void {
    this.shieldState = Shield.broken
    this.shieldOpacity = 0
    this.shieldGrowth = 0
    user.battleObject()!.addBuff('invincible', shield.safeSteps)
    event.setOpacity(0)
  }

  regrowShield(user: Game_Event, event: Game_Event): void {
    this.shieldGrowth += shield.regrows
    $gameMap.setSpecProgress(this.shieldGrowth)
    if (this.shieldGrowth < 1) return
    this.shieldState = Shield.stands
    user.playPlayerRoundSe('Raise3')
    event.respawn()
    $gameMap.clearSpecProgress()
  }

  override detectState(user: Game_Event): void {
    user.smoothDirection2(user.battleObject()!.maxMoveSpeed / 2)
  }
}
