import { endless } from '../../../combatdata/BuffedObject.ts'
import { atDifficulty, isEasiest, isHardest } from '../../../combatdata/byDifficulty.ts'
import type { Game_BodyAttackExtensions } from '../../../combatdata/skills/Game_BodyAttackExtensions.ts'
import { round } from '../../../core/UtilsNumbers.ts'
import { $gameMap, $gamePlayer, $gameScreen } from '../../../engine/model/game.ts'
import type { Game_Event } from '../../../model/Game_Event.ts'
import { send, sendFromMiddle } from '../../../spawned/sending.ts'
import { linkedEvent } from '../../linkedEvent.ts'
import { BlinkingBoss } from '../BlinkingBoss.ts'
import { appear, stayAway } from '../blink.ts'
import { faceMiddle } from '../roomHalves.ts'
import { Game_Dovo2EyesBall, Game_Dovo2EyesRegion } from './eye.ts'
import { Game_Dovo2DownDashWarning, Game_Dovo2FakeBody } from './missiles.ts'
import { skillsInTurn } from './round.ts'

const Skill = {
  sleepless: 'dovo2_floating_eye_closed',
  columns: 'dovo2_vertical_bullet',
  dive: 'dovo2_down_dash',
  dash: 'dovo2_dash_attack',
  drains: 'dovo2_lockon_attack',
  resists: 'dovo2_resist',
  wakes: 'dovo2_dode_awake',
} as const

const Control = { cycle: 0, standsStill: 1, dashes: 2, awakes: 4 } as const

/** What she does when she comes out of the air. */
const After = { columns: 0, falseSelves: 1, dive: 2, story: 3 } as const

const blinking = { steps: 75, effect: 296 } as const
const comesOut = { aboveFloor: 96, high: 100, floor: 1020 } as const
const divesAfter = 90
const amongFalseSelves = 180

const eye = { below: 200, glint: 58, front: 99, rests: 180 } as const
const resistance = { effect: 300, pause: 30 } as const
const waking = { steps: 75, effect: 301, shake: [4, 20, 30] } as const
const rematchHp = 475
const asksForEnd = 648

const waitRates: ReadonlyMap<number, number> = new Map([
  [-1, 1],
  [0, 0.7],
  [0.5, 0.5],
  [1, 0.5],
])

/** The witch who can't sleep. `factorB`: the places where she stands among her false selves. */
export class Dovo extends BlinkingBoss {
  /** One of `Control`. */
  override state: number = Control.cycle
  /** Steps of the present wait. */
  stateCounter = 0
  skillIndex = 0
  /** One of `After`. */
  blinkAfterState: number = After.columns
  fakeBodyPositionType = 0
  /** The story has weakened her. */
  isWeakMode = false
  waitingForLockonAttack = false
  isPerformRabbitDollTransfer = false
  previousHp = 0

  override initStatemMembers(user: Game_Event): void {
    super.initStatemMembers(user)
    user.lockSkillInvincible()
    user.requestBodyAttack(Skill.sleepless)
    user.setFriction(1)
    user.setAirFriction(1)
    const battleObject = user.battleObject()!
    if ($gameMap.isInBossRoom()) battleObject.mhp = battleObject.hp = battleObject.hpNumericalStep(rematchHp)
    else battleObject.immueDeath = true
    this.previousHp = battleObject.hp
  }

  // ---- what the story asks of her ----

  override start(user: Game_Event): void {
    user.endBodyAttack(false)
    super.start(user)
    user.unlockSkillInvincible()
  }

  /** Dode has woken up, and will strike her: she waits in the middle. */
  performDodeAwake(user: Game_Event): void {
    user.endBodyAttack(false)
    user.setFastMoveEffect(false)
    if (this.isBlinking) {
      this.isBlinking = false
      appear(user, user.px, user.py)
    }
    user.lockSkillInvincible()
    this.state = Control.awakes
    this.stateCounter = 0
    user.placeAt($gameMap.centerX(), $gamePlayer.py)
    $gameMap.clearSpecProgress()
  }

  /** She waits in the middle until the heroine is back. */
  performRabbitDollTransfer(user: Game_Event): void {
    user.endBodyAttack(false)
    this.isPerformRabbitDollTransfer = true
    if (!this.isBlinking) this.startBlink(user)
    this.blinkAfterState = After.story
    $gamePlayer.battleObject().clearDebuff()
    $gamePlayer.lockSkillInvincible()
  }

  cancelPerformRabbitDollTransfer(user: Game_Event): void {
    this.isPerformRabbitDollTransfer = false
    user.unlockSkillInvincible()
    $gamePlayer.unlockSkillInvincible()
  }

  // ---- each step ----

  override doPState(user: Game_Event): void {
    if (!this.isStarted) {
      stayAway(user)
      return
    }
    if (this.updatePerformRabbitDollTransfer(user)) {
      if (this.isBlinking) this.updateBlink(user)
      return
    }
    this.updateResist(user)
    this.updateEyes(user)
    this.updateJumpCD(user)
    if (this.isBlinking) this.updateBlink(user)
    else if (!user.isBodyAttacking() && !user.isAttackOutControl()) this.updateState(user)
  }

  override doPStateChange(user: Game_Event, old: number, state: number): void {
    user.commonDoPStateChangeWithJumpMiddle(old, state)
  }

  /** Whether the story holds her. */
  updatePerformRabbitDollTransfer(user: Game_Event): boolean {
    const { hp, mhp, immueDeath } = user.battleObject()!
    if (hp !== this.previousHp) {
      this.previousHp = hp
      if (immueDeath && hp < mhp / 3) user.requestFloatMessage(asksForEnd)
    }
    if (this.isPerformRabbitDollTransfer) user.lockSkillInvincible()
    return this.isPerformRabbitDollTransfer
  }

  /** Counts to so many steps; then true, once. */
  private hasWaited(user: Game_Event, steps: number): boolean {
    if (this.stateCounter < steps) {
      this.stateCounter += user.deltaTime()
      return false
    }
    this.stateCounter = 0
    return true
  }

  updateState(user: Game_Event): void {
    if (this.state === Control.awakes) {
      if (this.hasWaited(user, waking.steps)) this.awake(user)
      return
    }
    if (this.state === Control.standsStill) {
      stayAway(user)
      if (this.stateCounter < amongFalseSelves) this.stateCounter += user.deltaTime()
      else if (this.ask(user, user.difficultySkillName(Skill.dash))) {
        user.faceToPlayer()
        user.setFastMoveEffect(true)
        this.state = Control.dashes
      }
      return
    }
    if (this.state === Control.dashes) {
      this.state = Control.cycle
      this.stateCounter = 0
      user.setFastMoveEffect(false)
      return
    }
    const next = skillsInTurn[this.skillIndex]!
    if (this.hasWaited(user, this.skillWaitTime(next.wait))) {
      next.begins(this, user)
      this.addSkillIndex(user)
    } else next.moves?.(this, user)
  }

  skillWaitTime(time: number): number {
    return round(time * atDifficulty(waitRates))
  }

  isStep2(user: Game_Event): boolean {
    return this.stillToCome(user) < 0.5
  }

  addSkillIndex(user: Game_Event): void {
    const last = this.isStep2(user) ? skillsInTurn.length - 1 : skillsInTurn.length - 2
    this.skillIndex = this.skillIndex < last ? this.skillIndex + 1 : 0
  }

  ask(user: Game_Event, skill: string): boolean {
    return user.requestBodyAttack(skill, extensions => this.weakExtensions(extensions))
  }

  weakExtensions(extensions: Game_BodyAttackExtensions): void {
    extensions.dovo2WeakMode = this.isWeakMode
  }

  private awake(user: Game_Event): void {
    user.requestBodyAttack(Skill.wakes)
    const battleObject = user.battleObject()!
    battleObject.hp = battleObject._hp / 2
    this.state = Control.cycle
    this.isWeakMode = true
    $gameScreen.startShake(...waking.shake)
    user.requestAnimation(waking.effect, { physicsPosition: true, unique: true })
  }

  // ---- out of the air ----

  verticalBullet(user: Game_Event): void {
    this.startBlink(user)
    this.blinkAfterState = After.columns
  }

  fakeBody(user: Game_Event): void {
    this.startBlink(user)
    this.blinkAfterState = After.falseSelves
  }

  downDash(user: Game_Event): void {
    this.startBlink(user)
    this.blinkAfterState = After.dive
    const warning = new Game_Dovo2DownDashWarning(divesAfter)
    warning.setupOwner(user.eventId())
    sendFromMiddle(warning, $gamePlayer)
  }

  override get blinking() {
    return blinking
  }

  override comeBack(user: Game_Event): void {
    appear(user, user.px, user.py)
    this.afterBlink(user)
  }

  afterBlink(user: Game_Event): void {
    switch (this.blinkAfterState) {
      case After.columns:
        user.placeAt($gamePlayer.px, $gameMap.centerY() + comesOut.aboveFloor)
        this.clampPositionXForMapEdge(user)
        this.ask(user, Skill.columns)
        break
      case After.falseSelves:
        this.hideAmongFalseSelves(user)
        break
      case After.dive:
        user.placeAt($gamePlayer.px, comesOut.high)
        this.clampPositionXForMapEdge(user)
        this.ask(user, user.difficultySkillName(Skill.dive))
        break
      default:
        user.placeAt($gameMap.centerX(), comesOut.floor)
        user.faceToPlayer()
    }
  }

  clampPositionXForMapEdge(user: Game_Event): void {
    const [left, right] = [user.hitOffsetL() + 1, $gameMap.pixelWidth() - user.hitOffsetR() - 1]
    user.placeAt(Math.min(Math.max(user.px, left), right), user.py)
  }

  private hideAmongFalseSelves(user: Game_Event): void {
    const places = user
      .battleObject()!
      .factorB.map(id => linkedEvent(user, id, 'place'))
      .filter(place => place !== undefined)
    for (const [i, { px, py }] of places.entries()) {
      const body = i === this.fakeBodyPositionType ? user : new Game_Dovo2FakeBody()
      if (body === user) user.placeAt(px, py)
      else send(body, px, py)
      faceMiddle(body)
    }
    this.fakeBodyPositionType = (this.fakeBodyPositionType + 1) % Math.max(1, places.length)
    this.state = Control.standsStill
    this.stateCounter = 0
  }

  // ---- her great eye ----

  updateEyes(user: Game_Event): void {
    if (this.waitingForLockonAttack) {
      if (user.isBodyAttacking()) return
      this.waitingForLockonAttack = false
      $gameMap.madeOf(Game_Dovo2EyesRegion)[0]?.setRegionCd(eye.rests)
      user.setFastMoveEffect(false)
      return
    }
    const [ball] = $gameMap.madeOf(Game_Dovo2EyesBall)
    if (!ball) {
      if (!this.isWeakMode)
        send(new Game_Dovo2EyesBall(user.eventId()), $gameMap.centerX(), $gameMap.pixelHeight() + eye.below)
    } else if (isHardest() && ball.isAttackState() && user.fightState._bodyAttacking !== Skill.drains) {
      if (!this.ask(user, Skill.drains)) return
      this.waitingForLockonAttack = true
      ball.requestAnimation(eye.glint, { physicsPosition: true, unique: true, z: eye.front })
      user.setFastMoveEffect(true)
    }
  }

  // ---- blows ----

  /** Whether she answers blows: between two skills she does. */
  isResist(user: Game_Event): boolean {
    const skill = user.fightState._bodyAttacking
    return !user.isStagger() && !isEasiest() && !this.isWeakMode && (skill === '' || skill === Skill.resists)
  }

  updateResist(user: Game_Event): void {
    const battleObject = user.battleObject()!
    const isShown = battleObject.beAttackSlashAnimations.length > 0
    if (this.isResist(user) === isShown) return
    if (isShown) {
      battleObject.beAttackSlashAnimations = []
      battleObject.onHitSe = battleObject.templateData()?.onHitSe ?? []
      battleObject.delBuff('anti_stagger')
      battleObject.delBuff('skill_force_immue')
      battleObject.beAttackPause = 0
      return
    }
    battleObject.beAttackSlashAnimations = [resistance.effect]
    battleObject.onHitSe = []
    battleObject.addBuff('anti_stagger', endless)
    battleObject.addBuff('skill_force_immue', endless)
    battleObject.beAttackPause = resistance.pause
  }

  override overrideBeAttackDamage(user: Game_Event, damage: number): number {
    const { immueDeath, _hp, mhp } = user.battleObject()!
    if (immueDeath && _hp < mhp / 3) return 0
    if (!this.isResist(user)) return damage
    this.ask(user, Skill.resists)
    return Math.trunc(damage / 2)
  }
}
